/*
 * Builds the row of offer slides for an area and opens the matching modal when one is tapped. The
 * list is made again when the area, the page mode, the active operation or a coupon's state
 * changes; reward slides are worked out asynchronously, then the area's other offers follow. Each
 * new list is announced both through `slidesDisplay` and to `AreaService`. Closing a coupon feeds
 * back into the same stream, so the row reflects what happened in the modal.
 */
import { Component, ElementRef, computed, effect, inject, input, output } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Subject, combineLatest, merge, startWith, switchMap } from 'rxjs';

import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { RewardService } from '@domain/options/club/reward.service';

import type { AreaGetV2 } from '../area';
import { AreaOfferTag } from '../area-offer-tag';
import { AreaService } from '../area.service';
import { type AreaOfferSlide, type CouponSlide, createCouponSlides, createOfferSlides } from './area-offer-slide';
import { AreaSpecialOfferSlideComponent } from './area-special-offer-slide.component';

/** What an area offers now, rewards first. Without offers it takes no room. */
@Component({
  selector: 'app-area-offers-slider',
  imports: [AreaSpecialOfferSlideComponent],
  template: `
    @for (slide of slides(); track $index) {
      <button type="button" (click)="open(slide)"><app-area-special-offer-slide [offer]="slide" /></button>
    }
  `,
  host: { class: 'card-row' },
})
export class AreaOffersSliderComponent {
  private readonly areaService = inject(AreaService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly modalService = inject(ModalService);
  private readonly rewardService = inject(RewardService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  readonly area = input.required<AreaGetV2>();
  /** What analytics call the page. */
  readonly screenPath = input.required<string>();
  /** Whether the area fills the screen: no message then takes the place of a reward that cannot be had. */
  readonly fullPage = input(false);
  /** Whether the page is left once a coupon was revealed. */
  readonly fromRewardsAroundMe = input(false);
  /** Tells whether there are slides, each time that they are made. */
  readonly slidesDisplay = output<boolean>();

  /** Emits when the user closes a coupon, whose time may have run out meanwhile. */
  private readonly couponClosed = new Subject<void>();
  /**
   * Must stay below `rewardService` and `couponClosed`, which its initializer reads.
   * `combineLatest` waits for a value from every source, so the two `startWith` calls let the
   * first slides appear before an operation or a coupon event arrives; coupons then lack an end
   * date until the operation is known. `switchMap` drops the result of a run that a newer change
   * has overtaken, so slides of a former area cannot replace those of the current one.
   */
  protected readonly slides = toSignal(
    combineLatest([
      toObservable(this.area),
      toObservable(this.fullPage),
      this.rewardService.getActiveOperation().pipe(startWith(null)),
      merge(this.rewardService.watchCouponStart(), this.couponClosed).pipe(startWith(undefined)),
    ]).pipe(
      switchMap(async ([area, fullPage, operation]) => [
        ...(await this.createRewardSlides(area, fullPage, operation?.endDate)),
        ...createOfferSlides(area),
      ]),
    ),
  );
  /**
   * A computed string changes only with its value, so a new object for the same area does not
   * scroll the row back.
   */
  private readonly areaId = computed(() => this.area().guid);

  constructor() {
    effect(() => {
      const slides = this.slides();
      // Undefined means that no list was made yet, and nothing is announced. An empty list passes
      // this check and is announced as false.
      if (slides) {
        this.slidesDisplay.emit(slides.length > 0);
        this.areaService.updateAreaOffersSlidesDisplay(slides.length > 0);
      }
    });
    effect(() => {
      // Read only to make the effect depend on the area's guid.
      this.areaId();
      this.showFirst();
    });
  }

  /**
   * The tag narrows the slide's type, so each case gets the right kind of `offer`.
   */
  protected async open(slide: AreaOfferSlide): Promise<void> {
    switch (slide.offerType) {
      case AreaOfferTag.Reward:
        await this.openCoupon(slide);
        break;
      case AreaOfferTag.RewardMessage:
        await this.modalService.open(
          () => import('@domain/options/club/pelm-team-presentation.page'),
          { isModal: true },
          { isTracked: true },
        );
        break;
      case AreaOfferTag.Event:
        await this.modalService.open(
          async () => (await import('./kalvo-event.component')).KalvoEventComponent,
          { event: slide.offer },
          { cssClass: 'pop-in-modal', isTracked: true },
        );
        break;
      case AreaOfferTag.PelmTeam:
        await this.modalService.open(
          async () => (await import('./pelm-team-offer-detail.component')).PelmTeamOfferDetailComponent,
          { pelmTeamOffer: slide.offer },
          { cssClass: 'pop-in-modal', isTracked: true },
        );
        break;
      // What remains are the animation tags, whose slides all hold an `AreaAnimation`. A new tag
      // with another kind of offer needs its own case above.
      default:
        await this.areaService.showAnimationOfferModal(slide.offer, this.screenPath());
    }
  }

  private async openCoupon({ area, rewardCouponIndex: couponIndex }: CouponSlide): Promise<void> {
    const modal = await this.modalService.show(
      async () => (await import('@domain/options/club/reward-details.component')).RewardDetailsComponent,
      { area, couponIndex, fromRewardsAroundMe: this.fromRewardsAroundMe() },
      { isTracked: true },
    );
    // Without a modal there is no tap to report and no answer to wait for.
    if (modal) {
      this.trackingService.sendCTAEvent(this.screenPath(), 'solvis-clic-tuile');
      // Settles when the modal is done. Only then are the slides made again, since the coupon may
      // have been revealed inside, and the row returns to its start.
      await modal.answer;
      this.couponClosed.next();
      this.showFirst();
    }
  }

  private showFirst(): void {
    this.element.scrollLeft = 0;
  }

  /** A customer can reveal only one coupon for each operation, at whichever area. */
  private async createRewardSlides(area: AreaGetV2, fullPage: boolean, endDate?: string): Promise<AreaOfferSlide[]> {
    if (!this.rewardService.areaHasReward(area)) {
      return [];
    }
    // The three checks do not depend on each other, so they run together. The non-null assertion
    // relies on the `areaHasReward` check above.
    const [revealedHere, isRevealedElsewhere, isOver] = await Promise.all([
      this.rewardService.areaHasActiveReward(area),
      this.rewardService.otherAreaHasActiveReward(area),
      this.rewardService.couponIsExpired(area.operation!.id),
    ]);
    // A coupon revealed here comes before the other two answers.
    if (revealedHere) {
      const { rewardShopId, expirationDate: endDateTime } = revealedHere;
      // Filtered after mapping, so `rewardCouponIndex` still counts in the full list: with coupons
      // A and B and a `rewardShopId` of 1, only B stays. It carries the end of its own time
      // instead of the operation's end date.
      return createCouponSlides(area)
        .filter(({ rewardCouponIndex }) => rewardCouponIndex === rewardShopId)
        .map((slide) => ({ ...slide, endDateTime }));
    }
    // Nothing was revealed yet, so all coupons can still be chosen.
    if (!isRevealedElsewhere && !isOver) {
      return createCouponSlides(area, endDate);
    }
    if (fullPage) {
      return [];
    }
    // An expired coupon takes precedence over one revealed elsewhere. Its list has one key, so
    // `link` stays undefined.
    const [title, link] = (
      isOver
        ? ['components.area-offers.coupon-used']
        : ['components.area-offers.coupon-elsewhere', 'components.area-offers.more-information']
    ).map((key) => this.translateService.instant(key) as string);
    return [{ area, offerType: AreaOfferTag.RewardMessage, title, link }];
  }
}
