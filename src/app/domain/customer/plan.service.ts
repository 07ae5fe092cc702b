import { Injectable, inject } from '@angular/core';
import {
  BehaviorSubject,
  ReplaySubject,
  type Subscription,
  combineLatest,
  defer,
  firstValueFrom,
  from,
  map,
  switchMap,
  tap,
  timeout,
  type Observable,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { untilSignedOut } from '@core/auth/until-signed-out';
import { LoggerService } from '@core/logging/logger.service';
import type { IsQuiet } from '@core/network/is-quiet';
import { NetworkService } from '@core/network/network.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { FreshData } from '@core/utils/fresh-data';

import { contractNumbersOf, type CustomerContractNumbers } from './contract-numbers';
import { CustomerV3ApiService } from './customer-v3-api.service';
import { isSamePlan } from './is-same-plan';
import { type Plan, fillPlan } from './plan';
import { PlanType } from './plan-type';
import { ProfileService, type ProfileState } from './profile.service';

/** Either the plans, or the error that stands for a signed-out customer and for a failed fetch. */
export interface PlansState {
  plans: Plan[] | null;
  error: { message: string } | null;
}

export interface SelectedPlan {
  plan: Plan;
  error: null;
}

/** The longest wait for plans that are read only to confirm a change. */
const PATIENCE_MS = 10_000;

/** The customer's toll and charging plans, and the one that the home tab shows. */
@Injectable({ providedIn: 'root' })
export class PlanService {
  private readonly authService = inject(AuthService);
  private readonly customerV3ApiService = inject(CustomerV3ApiService);
  private readonly loggerService = inject(LoggerService);
  private readonly networkService = inject(NetworkService);
  private readonly profileService = inject(ProfileService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly trackingService = inject(TrackingService);

  private readonly states = new ReplaySubject<PlansState>(1);
  private readonly known = new BehaviorSubject<PlansState | undefined>(undefined);
  private readonly selection = new BehaviorSubject<SelectedPlan | null>(null);
  private readonly latest = new FreshData((isQuiet) => this.fetch(isQuiet));
  /** The customer to whom the known plans belong. */
  private customerNumber?: string;
  private contractNumbers: CustomerContractNumbers | null = null;
  private claimsSubscription?: Subscription;

  constructor() {
    this.profileService.getProfile().subscribe((state) => this.followProfile(state));
  }

  /** Whether newer plans are on their way: each new profile brings them. */
  get isReading(): boolean {
    return this.profileService.isReading || this.latest.isReading;
  }

  /** The last state and every later one. A forced call, for who needs the newest, first fetches the plans. */
  getPlans(force = false): Observable<PlansState> {
    const ready = async (): Promise<unknown> =>
      // The last state is another customer's until the first plans of this one are there.
      force ? this.latest.load({ isChanged: true }) : !this.plans.length && this.latest.asked;
    return defer(ready).pipe(switchMap(() => this.states));
  }

  /** The last known plans, which stay when a reload fails, beside its error. Undefined before the first answer. */
  getKnownPlans(): Observable<PlansState | undefined> {
    return this.known.asObservable();
  }

  /** Reads the plans after a change; null after a failure. No modal tells the customer of a failure: the caller does. */
  async readAnew(): Promise<Plan[] | null> {
    const answered = from(this.latest.renew({ isChanged: true })).pipe(
      timeout({ first: PATIENCE_MS, with: () => [false] }),
    );
    if (await firstValueFrom(answered)) {
      return this.plans;
    }
    this.publishError(); // What is known is from before the change.
    return null;
  }

  /** Tries again, for a visit to the home tab, when the plans could not be read. */
  retry(): void {
    const { plans, error } = this.known.value ?? {};
    // For who was told that the plans are not up to date, a request that is still on its way has failed already.
    void (plans && error ? this.latest.renew({ isChanged: true }) : this.latest.retry());
  }

  getSelectedPlan(): Observable<SelectedPlan | null> {
    return this.selection.asObservable();
  }

  setSelectedPlan(index: number): void {
    const plan = this.plans[index];
    const selected = this.selection.value?.plan;
    if (!plan || !selected || plan === selected || !this.plans.includes(selected)) {
      return;
    }
    if (plan.type === PlanType.Telepeage) {
      this.contractNumbers = contractNumbersOf(plan);
    }
    this.selection.next({ plan, error: null });
  }

  getDefaultTelepeagePlan(): Observable<Plan | null> {
    return this.findPlan(({ type }) => type === PlanType.Telepeage);
  }

  getDefaultEmspPlan(): Observable<Plan | null> {
    return this.findPlan(isPassInUse);
  }

  /** The charging pass whose charges are shown: the one in use, or else one that is suspended or has ended. */
  getEmspPlanOfCharges(): Observable<Plan | null> {
    return this.findPlan(isPassInUse, ({ type }) => type === PlanType.Emsp);
  }

  /**
   * The offer of the charging pass in use, which decides what a charge costs. It is empty without a pass, null when the
   * plans of a customer who may have one could not be read, and undefined before they are known.
   */
  getEmspOfferCode(): Observable<string | null | undefined> {
    return combineLatest([this.profileService.getProfile(), this.known]).pipe(
      switchMap(async ([{ profile }, known]) => {
        if (known?.plans) {
          return known.plans.find(isPassInUse)?.offerCode ?? '';
        }
        const mayHavePass = profile ? profile.isEmspCustomer : await this.authService.isAuthorized();
        return mayHavePass ? known && null : '';
      }),
    );
  }

  hasUnpaidPlanOfType(type: PlanType): Observable<boolean> {
    return this.known.pipe(map((state) => !!state?.plans?.some((plan) => plan.type === type && plan.isUnpaid)));
  }

  /** The numbers of the toll plan last selected, which the subscriber's web site expects in its links. */
  getCustomerTelepeageContractNumbers(): CustomerContractNumbers | null {
    return this.contractNumbers;
  }

  private get plans(): Plan[] {
    return this.known.value?.plans ?? [];
  }

  /** The first plan that meets the first wish. If there is none, the next wish counts. */
  private findPlan(...wishes: ((plan: Plan) => boolean)[]): Observable<Plan | null> {
    return this.states.pipe(map(({ plans }) => wishes.map((isWanted) => plans?.find(isWanted)).find(Boolean) ?? null));
  }

  private followProfile({ profile }: ProfileState): void {
    if (profile && !profile.isPelmFree) {
      if (profile.customerNumber !== this.customerNumber) {
        this.forgetPlans(profile.customerNumber);
      }
      this.follow();
      this.claimsSubscription ??= this.authService.idClaimsUpdatedInAccessToken().subscribe(() => this.follow());
    } else {
      this.publishError();
      // The known plans stay when only the profile could not be read.
      if (profile || this.authService.authenticationStatus === AuthenticationStatus.NOT_CONNECTED) {
        this.forgetPlans();
      }
      if (profile) {
        // Customers of the free app have no plans. Nobody asks for them, so no answer will tell this.
        this.known.next({ plans: [], error: null });
      }
      this.claimsSubscription?.unsubscribe();
      this.claimsSubscription = undefined;
    }
  }

  /** Reads the plans that belong to a new state of the customer. Known ones stay meanwhile. */
  private follow(): void {
    void (this.known.value?.plans ? this.latest.renew({ isChanged: true }) : this.latest.load({ isChanged: true }));
  }

  private forgetPlans(nextCustomer?: string): void {
    this.customerNumber = nextCustomer;
    this.contractNumbers = null;
    this.latest.clear();
    this.known.next(undefined);
    this.selection.next(null);
  }

  private fetch(isQuiet: IsQuiet): Observable<Plan[]> {
    this.requestsToInterceptService.addRequestToIntercept({
      url: 'customer/plans$',
      openModalNetworkDisabled: true,
      retryRequest: true,
    });
    return this.customerV3ApiService.getPlans(true, true, isQuiet).pipe(
      untilSignedOut(this.authService),
      map((plans) => plans.map(fillPlan)),
      tap({
        next: (plans) => this.refresh(plans),
        error: (error: unknown) => {
          this.loggerService.error('Failed to retrieve plans from server.', error);
          if (!isQuiet()) {
            this.publishError();
            void this.networkService.openModalErrorServer();
          }
        },
      }),
    );
  }

  private refresh(plans: Plan[]): void {
    const plan = this.findSelected(plans) ?? plans[0];
    const tollPlan = [plan, ...plans].find((other) => other?.type === PlanType.Telepeage);
    if (tollPlan) {
      this.contractNumbers = contractNumbersOf(tollPlan);
    }
    this.selection.next(plan ? { plan, error: null } : null);
    this.known.next({ plans, error: null });

    const { isAboTelepeage, isAboElectric } = this.trackingService.userProperties;
    const has = (type: PlanType): boolean => plans.some((plan) => plan.type === type && !plan.isUnsubscribed);
    this.trackingService.setUserProperty(isAboTelepeage, has(PlanType.Telepeage));
    this.trackingService.setUserProperty(isAboElectric, has(PlanType.Emsp));
    this.states.next({ plans, error: null });
  }

  /** After a reload, the same plan stays selected, or else the one at its position. */
  private findSelected(plans: Plan[]): Plan | undefined {
    const selected = this.selection.value?.plan;
    return selected && (plans.find((plan) => isSamePlan(plan, selected)) ?? plans[this.plans.indexOf(selected)]);
  }

  private publishError(): void {
    const error = { message: 'Error when fetching plans' };
    this.known.next({ plans: this.known.value?.plans ?? null, error });
    this.states.next({ plans: null, error });
  }
}

const isPassInUse = ({ type, isUnpaid, isUnsubscribed }: Plan): boolean =>
  type === PlanType.Emsp && !isUnpaid && !isUnsubscribed;
