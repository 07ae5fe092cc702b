/*
 * Gathers the customer's profile, plans and unpaid states into signals that feed the template. The
 * streams of the domain services become signals in the field initialisers and `computed` values
 * derive the rest, so the methods change the view directly only through `isReloading`. Data are
 * renewed in two ways: a page visit or a regained network runs the light `refresh`, while pulling
 * the page down runs `reload`, which fetches anew. Entering the view also starts a wait for a
 * profile, after which an unsubscribed customer gets a modal.
 */
import { Component, computed, effect, inject, linkedSignal, signal, untracked } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent, ViewDidEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, first, firstValueFrom, switchMap } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { injectPageVisit } from '@core/device/page-visit';
import { NetworkService } from '@core/network/network.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { InvoicesService } from '@domain/billing/invoices.service';
import { PendingTransactionsService } from '@domain/billing/pending-transactions.service';
import { HeaderComponent } from '@domain/customer/account/header.component';
import { EmspPlanStatus } from '@domain/customer/emsp-plan-status';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import { PelmElectricAdBannerComponent } from '@domain/customer/pass/pelm-electric-ad-banner.component';
import { ProfileService, type ProfileState } from '@domain/customer/profile.service';
import { AppUpdateService } from '@domain/updates/app-update.service';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { SteadyDirective } from '@kit/steady/steady.directive';

import { PelmElectricActivationBannerComponent } from './offers/pelm-electric-activation-banner.component';
import { EmspPlanComponent } from './plans/emsp-plan.component';
import { TelepeagePlanComponent } from './plans/telepeage-plan.component';
import { UnpaidBannerComponent } from './plans/unpaid-banner.component';
import { UnsubscribedComponent } from './plans/unsubscribed.component';
import { PlanSliderComponent } from './slider/plan-slider.component';

/** The customer's plans, and all about the one that is selected. */
@Component({
  selector: 'app-home',
  imports: [
    EmspPlanComponent,
    HeaderComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    PelmElectricActivationBannerComponent,
    PelmElectricAdBannerComponent,
    PlanSliderComponent,
    SkeletonBlockComponent,
    SteadyDirective,
    TelepeagePlanComponent,
    TranslatePipe,
    UnpaidBannerComponent,
  ],
  templateUrl: './home.page.html',
  styleUrl: './home.page.scss',
})
export class HomePage implements ViewDidEnter {
  private readonly appUpdateService = inject(AppUpdateService);
  private readonly configService = inject(ConfigService);
  private readonly invoicesService = inject(InvoicesService);
  private readonly modalService = inject(ModalService);
  private readonly networkService = inject(NetworkService);
  private readonly pendingTransactionsService = inject(PendingTransactionsService);
  private readonly planService = inject(PlanService);
  private readonly profileService = inject(ProfileService);
  private readonly trackingService = inject(TrackingService);

  protected readonly screenName = '/abonnement/';
  protected readonly PlanType = PlanType;

  private readonly profileState = toSignal(this.profileService.getProfile(), {
    initialValue: { profile: null, error: null },
  });
  /**
   * Follows the latest state, unlike `customer`: it turns false again when a later state carries
   * no profile, and `reload` then fetches the profile too.
   */
  protected readonly profileWasHandled = computed(() => !!this.profileState().profile);
  protected readonly userName = computed(() => {
    const { profile } = this.profileState();
    return profile ? this.profileService.getName(profile) : '';
  });
  /** The customer for whom the blocks are, kept when a later profile could not be read. */
  protected readonly customer = linkedSignal<ProfileState, ProfileState>({
    source: this.profileState,
    // The states {null}, {A}, {null, error} give {null}, {A}, {A}: the first has no previous value
    // and stands for itself, the last falls back on A.
    computation: (state, previous) => (state.profile ? state : (previous?.value ?? state)),
  });
  /**
   * Reads `customer` rather than `profileState`, so that a failed read of the profile does not
   * make an unsubscribed customer look subscribed.
   */
  protected readonly isCustomerUnsubscribed = computed(() =>
    this.profileService.isCustomerStatusUnsubscribed(this.customer()),
  );
  protected readonly isCustomerUnpaidOrUnsubscribed = computed(
    () => this.isCustomerUnsubscribed() || this.profileService.isCustomerStatusUnpaid(this.customer()),
  );
  /** Asked for before a plan is chosen, so that all cards of the plan appear together. */
  protected readonly displayPelmTeamHomeBlock = toSignal(this.profileService.getPelmTeamActive(), {
    initialValue: false,
  });

  /** Waits for the profile: plans that are known from before the sign-in may be another customer's. */
  private readonly plans = toSignal(
    this.profileService.getProfile().pipe(switchMap(() => this.planService.getKnownPlans())),
  );
  /**
   * Serves both as the lock of `reload` and as the sign for `plansResponse` that an empty or
   * failed answer is about to be replaced.
   */
  protected readonly isReloading = signal(false);
  /** Undefined while the plans load. */
  protected readonly plansResponse = computed(() => {
    // With two plans at hand, a reload leaves them on the page. With an empty list or a failure
    // without plans, the answer is hidden until the reload ends, so `problem` becomes null
    // meanwhile.
    const response = this.plans();
    return this.isReloading() && !response?.plans?.length ? undefined : response;
  });
  /**
   * An error with plans at hand gives 'outdated', an error without them 'failed', and an empty
   * list without an error 'none'. While the plans load, both parts are undefined and the result is
   * null.
   */
  protected readonly problem = computed(() => {
    const { plans, error } = this.plansResponse() ?? {};
    if (error) {
      return plans?.length ? 'outdated' : 'failed';
    }
    return plans?.length === 0 ? 'none' : null;
  });
  /**
   * Undefined until the service first emits, and possibly null after that, hence the optional
   * access in `hasRoom`.
   */
  protected readonly selectedPlanResp = toSignal(this.planService.getSelectedPlan());
  /** Whether the page has only a single card, which leaves room for the picture of a road. */
  protected readonly hasRoom = computed(
    () =>
      (!!this.problem() && !this.selectedPlanResp()) ||
      this.selectedPlanResp()?.plan.emspPlanStatus === EmspPlanStatus.HasFirstPassToActivate,
  );
  protected readonly hasUnpaidTelepeage = toSignal(this.planService.hasUnpaidPlanOfType(PlanType.Telepeage));
  protected readonly hasUnpaidElectric = toSignal(this.planService.hasUnpaidPlanOfType(PlanType.Emsp), {
    initialValue: false,
  });

  /**
   * Emits once per entry into the view, after the network check. The constructor holds the only
   * subscription.
   */
  private readonly entered = new Subject<void>();
  private readonly visit = injectPageVisit();

  constructor() {
    // Reruns whenever `visit` changes, and refreshes only while it is truthy.
    effect(() => {
      if (this.visit()) {
        // Without `untracked`, a signal that the services read during the refresh would become a
        // dependency of this effect and could set off refreshes without a new visit.
        untracked(() => this.refresh());
      }
    });
    // The pages of invoices and consumptions, which lie over this one, show the same. Nobody asks for it: the customer
    // may be anywhere in the app.
    this.networkService.reconnected.pipe(takeUntilDestroyed()).subscribe(() => this.refresh({ isAsked: false }));
    // If the view is entered again before a profile is known, `switchMap` drops the earlier wait,
    // so one profile is handled, not two. `first` ends the wait at the first state that has a
    // profile; later updates do not open the modal again. `takeUntilDestroyed` without an argument
    // needs the injection context of the constructor.
    this.entered
      .pipe(
        switchMap(() => this.profileService.getProfile().pipe(first(({ profile }) => !!profile))),
        takeUntilDestroyed(),
      )
      .subscribe((state) => this.handleProfile(state));
  }

  /**
   * The steps are in order: the network status is checked before the wait for the profile starts,
   * and the configuration is applied before the two update checks, which are not awaited.
   */
  async ionViewDidEnter(): Promise<void> {
    await this.networkService.checkNetworkStatus();
    this.entered.next();
    this.trackingService.trackScreen(this.screenName);
    await this.configService.fetchAndApplyConfig();
    void this.appUpdateService.checkSoftUpdate();
    void this.appUpdateService.checkForceUpdate();
  }

  /**
   * The pull indicator is closed at once, not when the data have arrived; from then on
   * `isReloading` stands for the progress.
   */
  protected refreshData({ target }: RefresherCustomEvent): void {
    void this.reload();
    void target.complete();
  }

  protected async reload(): Promise<void> {
    // A second pull during a reload does nothing, so requests are not doubled.
    if (this.isReloading()) {
      return;
    }
    this.isReloading.set(true);
    // `firstValueFrom` is here for its subscription, which starts the request. The value is
    // dropped, and neither this nor the invoices delay the plans.
    void firstValueFrom(this.pendingTransactionsService.getPendingTransactions(true));
    this.invoicesService.loadInvoices();
    // Must be read before the fetch below: a profile that arrives there turns the signal true, and
    // the plans would be fetched a second time.
    const isKnown = this.profileWasHandled();
    if (!isKnown) {
      // A new profile brings its plans with it, so `getPlans` need not fetch them again.
      await firstValueFrom(this.profileService.getProfile(true));
    }
    await firstValueFrom(this.planService.getPlans(isKnown));
    this.isReloading.set(false);
  }

  /** Reads anew what is old, and what could not be read before. */
  private refresh(visit = { isAsked: true }): void {
    this.profileService.retry();
    this.planService.retry();
    this.pendingTransactionsService.refresh(visit);
    this.invoicesService.refresh(visit);
  }

  private handleProfile(state: ProfileState): void {
    // The wait for the profile can outlast the visit, so `visit` is checked again here, lest the
    // modal open over another page.
    if (this.visit() && this.profileService.isCustomerStatusUnsubscribed(state)) {
      void this.presentCustomerStatusModal(state.profile?.unsubscribedDate);
    }
  }

  private async presentCustomerStatusModal(unsubscribedDate?: string): Promise<void> {
    const shown = await this.modalService.show(
      UnsubscribedComponent,
      { unsubscribedDate },
      { cssClass: 'customer-status-modal', isTracked: true },
    );
    // The event is sent after the customer's answer, and not at all when `show` yields nothing.
    if (shown) {
      await shown.answer;
      this.trackingService.sendCTAEvent('/message-résilié/', 'résilié-retour-accueil');
    }
  }
}
