/*
 * Fetches the running operation anew each time the page comes into view, and turns it into one of
 * three states: coupon not revealed, revealed and valid, or used. Entering and leaving feed one
 * subject, and each change drops the lookup still under way. The handlers lead on to the map, to
 * the coupon's details or to the partners' web site.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Subject, switchMap } from 'rxjs';

import { injectModalRef } from '@core/overlays/modal-ref';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import type { LoyaltyOperation } from './loyalty';
import { PelmTeamLogoComponent } from './pelm-team-logo.component';
import { PelmTeamService } from './pelm-team.service';
import { RewardBrandImageComponent } from './reward-brand-image.component';
import { type RewardCouponRecord, RewardService } from './reward.service';

const SCREEN = '/pelm-team-presentation/';

interface Reward {
  content: NonNullable<LoyaltyOperation['content']>['pelmTeamPage'];
  /** The revealed coupon, as long as it is valid. */
  coupon: RewardCouponRecord | null;
  /**
   * False too when no coupon was ever revealed. It is never true together with a valid coupon.
   */
  isUsed: boolean;
  brandImage?: string;
}

/** The loyalty club: the gift of its running operation, and its partners' offers. Shown as a page or as a modal. */
@Component({
  selector: 'app-pelm-team-presentation',
  imports: [
    BackButtonComponent,
    CloseButtonComponent,
    FormatDateTimePipe,
    IonContent,
    PelmTeamLogoComponent,
    RewardBrandImageComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './pelm-team-presentation.page.html',
  styleUrl: './pelm-team-presentation.page.scss',
})
export default class PelmTeamPresentationPage {
  private readonly modalService = inject(ModalService);
  private readonly pelmTeamService = inject(PelmTeamService);
  private readonly rewardService = inject(RewardService);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  readonly isModal = input(false);
  readonly modalRef = injectModalRef();

  /**
   * Read while the page is being created, because the router knows a current navigation only until
   * that navigation ends.
   */
  protected readonly navigateTo =
    (this.router.currentNavigation()?.extras.state?.['navigateTo'] as string | undefined) ?? '/';
  /**
   * Keeps no value, so the reward is undefined until the page is first entered.
   */
  private readonly isInView = new Subject<boolean>();
  /** Null when no operation is running. A coupon that ends while the page is open counts as used at the next visit. */
  protected readonly reward = toSignal(
    this.isInView.pipe(
      switchMap((isInView) =>
        isInView
          ? this.rewardService.getActiveOperation().pipe(switchMap((operation) => this.findReward(operation)))
          : EMPTY,
      ),
    ),
  );

  ionViewWillEnter(): void {
    this.trackingService.trackScreen(SCREEN);
    this.isInView.next(true);
  }

  /**
   * Switches to an empty stream. This stops updates but leaves the last reward in the signal,
   * where it stays until the next visit brings a new one.
   */
  ionViewDidLeave(): void {
    this.isInView.next(false);
  }

  /**
   * Waits until the modal is closed, so that the route does not change beneath it.
   */
  protected async gotoNewAreaMapFiltered(): Promise<void> {
    await this.modalRef.close();
    await this.router.navigate(['tabs', 'motorway'], { queryParams: { area: true, filters: 'REWARD' } });
  }

  /**
   * The shop's id in the record is its position in the operation's list of coupons, hence the new
   * name.
   */
  protected async openRewardDetail({ area, rewardShopId: couponIndex }: RewardCouponRecord): Promise<void> {
    this.trackingService.sendCTAEvent(`${SCREEN}pelm-team-PA2/`, 'solvis-afficher-coupon');
    await this.modalService.open(
      async () => (await import('./reward-details.component')).RewardDetailsComponent,
      { area, couponIndex },
      { isTracked: true },
    );
  }

  protected async goToObizWebsite(): Promise<void> {
    this.trackingService.sendCTAEvent(SCREEN, 'pelm-team-je-profite');
    await this.pelmTeamService.goToObizWebsite();
  }

  /**
   * Its promise runs inside a switchMap: when the page is left meanwhile, the result is dropped,
   * but the screen is still tracked.
   */
  private async findReward(operation: LoyaltyOperation | null): Promise<Reward | null> {
    if (!operation) {
      return null;
    }
    const coupon = await this.rewardService.couponIsOpenAndNotExpired(operation.id);
    // Asked only without a valid coupon, which saves a lookup and keeps the two states apart.
    const isUsed = !coupon && (await this.rewardService.couponIsExpired(operation.id));
    // Without a valid coupon but with an expired one this gives PA3, and the tracked screen is
    // /pelm-team-presentation/pelm-team-PA3/.
    const state = coupon ? 'PA2' : isUsed ? 'PA3' : 'PA1';
    this.trackingService.trackScreen(`${SCREEN}pelm-team-${state}/`);
    // The brand's picture is looked up by position in the record's own area, and is undefined if
    // that area has no such coupon.
    return {
      content: operation.content?.pelmTeamPage,
      coupon,
      isUsed,
      brandImage: coupon
        ? coupon.area.operation?.coupons[coupon.rewardShopId]?.brandIconUrl
        : '/assets/images/pelm-team/service-area.svg',
    };
  }
}
