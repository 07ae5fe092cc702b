import { DOCUMENT, Injectable, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import {
  BehaviorSubject,
  type Observable,
  ReplaySubject,
  Subject,
  type Subscription,
  catchError,
  filter,
  firstValueFrom,
  map,
  of,
  skip,
  switchAll,
  takeUntil,
  timer,
} from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { dialogsInTheWay, giveUpDialog } from '@core/overlays/dialogs';
import { ModalService } from '@core/overlays/modal.service';
import { PendingTransactionsService } from '@domain/billing/pending-transactions.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import { PlanService } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import { App } from '@plugins/app/app';
import { Diagnostics } from '@plugins/diagnostics/diagnostics';

import { ChargeState } from '../charge-state';
import { ChargeV3ApiBffService } from '../charge-v3-api-bff.service';
import type { ChargeInfo } from '../charging-location';
import { PushNotificationType } from './push-notification-type';

/** The room that pages leave for the banner of a charge in progress; without one, the theme's own values hold. */
const RESERVES = { '--pelm-content-reserve': '90px', '--pelm-floating-reserve': '60px', '--pelm-fab-reserve': '60px' };

/** After a longer wait, users look at something else: the page that they tapped for no longer opens. */
const PATIENCE_MS = 10_000;

/**
 * Follows the customer's charge with the pass. The app learns of its end from a push message, so only customers who
 * allow push messages see their charge.
 */
@Injectable({ providedIn: 'root' })
export class PelmElectricChargeService {
  private readonly chargeV3ApiBffService = inject(ChargeV3ApiBffService);
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly navigationService = inject(NavigationService);
  private readonly platform = inject(Platform);
  private readonly profileService = inject(ProfileService);
  private readonly router = inject(Router);

  /** Undefined until the first answer, and while the app knows only by a message that it has changed. */
  private readonly chargeInfo$ = new BehaviorSubject<ChargeInfo | null | undefined>(undefined);
  private readonly timerSubject$ = new ReplaySubject<string>(1);
  private readonly questions = new Subject<Observable<ChargeInfo | null>>();
  private profileSubscription?: Subscription;
  private timerSubscription?: Subscription;

  constructor() {
    this.questions.pipe(switchAll()).subscribe(this.chargeInfo$);
    this.getChargeInfo().subscribe((charge) => this.reserveSpace(charge?.chargeState === ChargeState.InProgress));
    void this.init();
  }

  /** The charge in progress or the last one, now and after each change; null when none is known. */
  getChargeInfo(): Observable<ChargeInfo | null> {
    return this.chargeInfo$.pipe(filter((charge) => charge !== undefined));
  }

  /** How long the charge has lasted, every second. */
  getTimerSubject(): Observable<string> {
    return this.timerSubject$.asObservable();
  }

  /** A duration as HH:MM:SS. It starts again at zero after a day, and a negative duration counts as zero. */
  getDisplayTimer(milliseconds: number): string {
    const seconds = Math.max(0, Math.floor(milliseconds / 1000));
    return [(seconds / 3600) % 24, (seconds / 60) % 60, seconds % 60]
      .map((part) => String(Math.floor(part)).padStart(2, '0'))
      .join(':');
  }

  /** Reads the charge after a message about its begin or end. With `open`, its sheet opens at once. */
  async getChargeInfoAndOpenStateModal(open: boolean, type: PushNotificationType): Promise<void> {
    // A running charge may be the one that has begun. Any other is over, and must not be taken for it.
    if (type !== PushNotificationType.ChargeStart || this.chargeInfo$.value?.chargeState !== ChargeState.InProgress) {
      this.chargeInfo$.next(undefined);
    }
    const reading = this.fetchChargeInfo().then((charge) =>
      this.followTime(charge, 'getChargeInfoAndOpenStateModal', ` and notification type is ${type}`),
    );
    if (open) {
      const dialogs = dialogsInTheWay();
      if (await this.openStateModal()) {
        dialogs.forEach(giveUpDialog);
      }
      await this.leadTo('electric');
    }
    await reading;
  }

  /** Answers whether the charge was not on the screen already. */
  async openStateModal(): Promise<boolean> {
    await this.platform.ready();
    const shown = await this.modalService.show(
      async () => (await import('./pelm-electric-charge-state.component')).PelmElectricChargeStateComponent,
      {},
      { cssClass: 'pop-in-modal' },
    );
    return !!shown;
  }

  /** Leads to the consumptions of the pass, which tell what a charge cost. */
  async selectDefaultEmspPlanAndGetPendingTransactions(): Promise<void> {
    // Both services call the back end as soon as they exist, so the start of the app does not create them.
    const planService = this.injector.get(PlanService);
    const plans = await firstValueFrom(
      planService.getPlans().pipe(
        map((state) => state.plans),
        filter((known) => !!known),
        takeUntil(timer(PATIENCE_MS)),
      ),
      { defaultValue: null },
    );
    const pass = plans && (await firstValueFrom(planService.getEmspPlanOfCharges()));
    if (!pass) {
      return;
    }
    dialogsInTheWay().forEach(giveUpDialog);
    await this.leadTo('home');
    planService.setSelectedPlan(plans.findIndex((plan) => isSamePlan(plan, pass)));
    const selected = await firstValueFrom(planService.getSelectedPlan());
    if (isSamePlan(pass, selected?.plan)) {
      const pendingTransactionsService = this.injector.get(PendingTransactionsService);
      // A load that runs already may have left before the price was known.
      await firstValueFrom(pendingTransactionsService.loadPendingTransactions());
      await firstValueFrom(pendingTransactionsService.loadPendingTransactions(true));
    }
  }

  /** Leads to a tab, unless the driver is guided: his guidance would end there. */
  private async leadTo(tab: string): Promise<void> {
    if (!this.navigationService.getGuidancePage()) {
      await this.router.navigate(['tabs', tab]);
    }
  }

  private async init(): Promise<void> {
    if (await this.isPushNotificationEnabled()) {
      this.log('init', 'Push Notifications Enabled => Charge Service Feature Enabled');
      this.listenToGetProfile();
    } else {
      this.log('init', 'Push Notifications Disabled => Charge Service Feature Disabled', 'warn');
    }
    await App.addListener('appStateChange', ({ isActive }) => void (isActive && this.onActive()));
  }

  private async onActive(): Promise<void> {
    const isEnabled = await this.isPushNotificationEnabled();
    if (!isEnabled) {
      if (this.profileSubscription) {
        this.log('listenToAppStateChange', 'Push Notifications Disabled => Charge Service Feature Disabled', 'warn');
        this.profileSubscription.unsubscribe();
        this.profileSubscription = undefined;
      }
      this.resetChargeInfoAndTimer('listenToAppStateChange');
    } else if (!this.profileSubscription) {
      this.log('listenToAppStateChange', 'Push Notifications Enabled => Charge Service Feature Enabled');
      this.listenToGetProfile();
    } else if (this.timerSubscription?.closed === false) {
      await this.getLastChargeInfo(); // The app may have missed the end of the charge.
    }
  }

  /** Browsers on phones have no such setting, so push messages count as allowed there. */
  private async isPushNotificationEnabled(): Promise<boolean> {
    try {
      return this.platform.is('mobileweb') || (await Diagnostics.isRemoteNotificationsEnabled()).enabled;
    } catch (error) {
      this.loggerService.error(error);
      // when the setting cannot be read, the app goes on as before
      return !!this.profileSubscription;
    }
  }

  private listenToGetProfile(): void {
    this.profileSubscription = this.profileService.getProfile().subscribe(({ profile }) => this.followProfile(profile));
  }

  private followProfile(profile: Profile | null): void {
    if (profile?.isEmspCustomer) {
      this.log(
        'listenToGetProfile',
        `Profile is Emsp customer (${profile.customerNumber}) => Will try to fetchChargeInfo`,
      );
      void this.getLastChargeInfo();
      return;
    }
    const customer = profile ? `Profile is not Emsp customer (${profile.customerNumber})` : 'No Profile for customer';
    this.log('listenToGetProfile', `${customer} => fetchChargeInfo will not be called`);
    this.resetChargeInfoAndTimer('listenToGetProfile');
  }

  private resetChargeInfoAndTimer(operation: string): void {
    this.loggerService.info(`PelmElectricChargeService - ${operation} - resetChargeInfoAndTimer`);
    this.timerSubscription?.unsubscribe();
    this.questions.next(of(null));
  }

  private async getLastChargeInfo(): Promise<void> {
    this.followTime(await this.fetchChargeInfo(), 'getLastChargeInfo');
  }

  /** A new request replaces one that still runs; the callers of both get its answer. A failure leaves what is known. */
  private fetchChargeInfo(): Promise<ChargeInfo | null> {
    const newest = firstValueFrom(
      this.chargeInfo$.pipe(
        skip(1),
        filter((charge) => charge !== undefined),
      ),
    );
    this.questions.next(
      this.chargeV3ApiBffService.getCharge().pipe(
        catchError((error: unknown) => {
          this.loggerService.error(
            'PelmElectricChargeService - fetchChargeInfo : Failed to retrieve charge info from server.',
            error,
          );
          return of(this.chargeInfo$.value ?? null);
        }),
      ),
    );
    return newest;
  }

  /** A charge that does not tell its times leaves the clock as it is. */
  private followTime(charge: ChargeInfo | null, operation: string, reason = ''): void {
    this.loggerService.debug(`PelmElectricChargeService - ${operation} : Charge info get => Ok`, charge);
    const { chargeState, chargeBeginDate, chargeEndDate } = charge ?? {};
    if (chargeState === ChargeState.InProgress && chargeBeginDate) {
      const begin = new Date(chargeBeginDate);
      this.log(operation, `Charge state is ${chargeState} and start date is ${begin}${reason} => Will start timer`);
      this.startTimer(begin);
    } else if (chargeState === ChargeState.Finished && chargeEndDate) {
      const end = new Date(chargeEndDate);
      this.log(operation, `Charge state is ${chargeState} and end date is ${end}${reason} => Will stop timer`);
      this.stopTimer(end, chargeBeginDate);
    }
  }

  private startTimer(begin: Date): void {
    this.timerSubscription?.unsubscribe();
    this.timerSubscription = timer(0, 1000).subscribe(() => this.showTime(begin, new Date()));
  }

  private stopTimer(end: Date, begin?: string): void {
    this.timerSubscription?.unsubscribe();
    if (begin) {
      this.showTime(new Date(begin), end);
    }
  }

  private showTime(begin: Date, end: Date): void {
    this.timerSubject$.next(this.getDisplayTimer(end.getTime() - begin.getTime()));
  }

  private reserveSpace(isInProgress: boolean): void {
    const { style } = this.document.documentElement;
    Object.entries(RESERVES).forEach(([name, space]) => style.setProperty(name, isInProgress ? space : null));
  }

  private log(operation: string, text: string, level: 'info' | 'warn' = 'info'): void {
    this.loggerService[level](`PelmElectricChargeService - ${operation} : ${text}`);
  }
}
