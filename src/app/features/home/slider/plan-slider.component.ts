import { Component, ElementRef, afterRenderEffect, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, firstValueFrom, fromEvent, map } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import type { Plan } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService, type PlansState } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { ResizeObserverDirective } from '@kit/bottom-drawer/resize-observer.directive';

import { AddPlanModalComponent } from './add-plan-modal.component';

/** In browsers without `scrollend`, a scroll has ended when nothing has moved for this time. */
const REST_MS = 150;

/** The customer's plans side by side, and a way to one more. The one that comes to rest in the middle is selected. */
@Component({
  selector: 'app-plan-slider',
  imports: [IonIcon, IonSpinner, ResizeObserverDirective, TranslatePipe],
  templateUrl: './plan-slider.component.html',
  styleUrl: './plan-slider.component.scss',
})
export class PlanSliderComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly modalService = inject(ModalService);
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly planService = inject(PlanService);
  private readonly profileService = inject(ProfileService);
  private readonly trackingService = inject(TrackingService);

  readonly screenName = input('/accueil');
  /** Undefined while the plans load. */
  readonly plansResponse = input<PlansState>();

  protected readonly PlanType = PlanType;
  protected readonly plans = computed(() => this.plansResponse()?.plans ?? []);
  protected readonly hasUnpaidTelepeage = toSignal(this.planService.hasUnpaidPlanOfType(PlanType.Telepeage));
  protected readonly canAddAbo = toSignal(
    this.profileService.getProfile().pipe(map(({ profile }) => !!profile?.canAddAbo)),
  );
  private readonly selectedPlan = toSignal(this.planService.getSelectedPlan());
  /** The index of the slide in the middle: that of the selected plan, or the last one, where a plan can be added. */
  protected readonly selectedPlanSlideIndex = linkedSignal<{ plans: Plan[]; selected?: Plan }, number>({
    source: () => ({ plans: this.plans(), selected: this.selectedPlan()?.plan }),
    computation: ({ plans, selected }, previous) => {
      const index = plans.findIndex((plan) => isSamePlan(plan, selected));
      return index < 0 ? (previous?.value ?? 0) : index;
    },
  });
  /** The slider's width: 0 under another page, where it cannot move. Back in sight, it follows the selection. */
  protected readonly width = signal(0);

  constructor() {
    afterRenderEffect(() => this.width() && this.slideTo(this.selectedPlanSlideIndex()));
    const scrolled =
      'onscrollend' in this.element
        ? fromEvent(this.element, 'scrollend')
        : fromEvent(this.element, 'scroll').pipe(debounceTime(REST_MS));
    scrolled.pipe(takeUntilDestroyed()).subscribe(() => this.selectCentralSlide());
  }

  protected getTitleTranslateKey({ type, isUnsubscribed }: Plan): string {
    const title = type === PlanType.Emsp ? 'emsp-title' : 'title';
    return `components.plan-slider.${title}${isUnsubscribed ? '-cancelled' : ''}`;
  }

  protected select(index: number): void {
    this.selectedPlanSlideIndex.set(index);
    this.planService.setSelectedPlan(index);
  }

  protected async addPlan(): Promise<void> {
    this.select(this.plans().length);
    if (await firstValueFrom(this.profileService.isPelmElecEligible())) {
      this.trackingService.sendCTAEvent(this.screenName(), 'ouvrir-modal-ajout-plan');
      await this.modalService.open(
        AddPlanModalComponent,
        { screenName: this.screenName() },
        { cssClass: 'pop-in-modal', isTracked: true },
      );
    } else {
      this.trackingService.sendCTAEvent(this.screenName(), 'ajouter-abonnement-telepeage');
      this.pelmWebsitesLinksService.addPlan(PlanType.Telepeage);
    }
  }

  private slideTo(index: number): void {
    const slide = this.slides()[index];
    if (slide) {
      this.element.scrollTo({ left: slide.offsetLeft + (slide.offsetWidth - this.element.clientWidth) / 2 });
    }
  }

  private selectCentralSlide(): void {
    const { clientWidth, scrollLeft } = this.element;
    // Moving through the slides with the Tab key selects none; and under another page the slider has no width.
    if (clientWidth && !this.element.querySelector(':focus-visible')) {
      const middle = scrollLeft + clientWidth / 2;
      const distances = this.slides().map(({ offsetLeft, offsetWidth }) =>
        Math.abs(offsetLeft + offsetWidth / 2 - middle),
      );
      this.select(distances.indexOf(Math.min(...distances)));
    }
  }

  private slides(): HTMLElement[] {
    return [...this.element.querySelectorAll('li')];
  }
}
