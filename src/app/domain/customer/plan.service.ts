import { Injectable, inject } from '@angular/core';
import {
  BehaviorSubject,
  ReplaySubject,
  Subject,
  type Subscription,
  defer,
  filter,
  firstValueFrom,
  lastValueFrom,
  map,
  startWith,
  switchMap,
  takeUntil,
  tap,
  type Observable,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { TrackingService } from '@core/tracking/tracking.service';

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
const QUIET_TIMEOUT_MS = 10_000;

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
  /** Ends the requests of a customer who has signed out. */
  private readonly customerLeft = new Subject<void>();
  /** The customer to whom the known plans belong. */
  private customerNumber?: string;
  private contractNumbers: CustomerContractNumbers | null = null;
  private fetching?: Promise<void>;
  private fetchCount = 0;
  /** The number of the newest answered request. Later answers to older requests are ignored. */
  private lastAnswered = 0;
  private claimsSubscription?: Subscription;

  constructor() {
    this.profileService.getProfile().subscribe((state) => this.followProfile(state));
  }

  /** The last state and every later one, once the fetch that runs has ended. A forced call starts one. */
  getPlans(force = false): Observable<PlansState> {
    return defer(async () => (force ? this.fetch() : this.fetching)).pipe(switchMap(() => this.states));
  }

  /** The last known plans, which stay when a reload fails, beside its error. Undefined before the first answer. */
  getKnownPlans(): Observable<PlansState | undefined> {
    return this.known.asObservable();
  }

  /** Reads the plans again; null after a failure. No modal tells the customer of a failure: the caller does. */
  async readAnew(): Promise<Plan[] | null> {
    await this.fetch(true);
    return (await firstValueFrom(this.states)).plans;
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
   * plans of a customer who may have one could not be read, and undefined while they load.
   */
  getEmspOfferCode(): Observable<string | null | undefined> {
    return this.profileService.getProfile().pipe(
      switchMap(({ profile }) =>
        this.getPlans().pipe(
          switchMap(async ({ plans }) => {
            const mayHavePass = profile ? profile.isEmspCustomer : await this.authService.isAuthorized();
            return plans || !mayHavePass ? (plans?.find(isPassInUse)?.offerCode ?? '') : null;
          }),
          startWith(undefined),
        ),
      ),
    );
  }

  hasUnpaidPlanOfType(type: PlanType): Observable<boolean> {
    return this.findPlan((plan) => plan.type === type && plan.isUnpaid).pipe(map((plan) => plan !== null));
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
      this.reload();
      this.claimsSubscription ??= this.authService.idClaimsUpdatedInAccessToken().subscribe(() => this.reload());
    } else {
      this.customerLeft.next();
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

  private forgetPlans(nextCustomer?: string): void {
    this.customerNumber = nextCustomer;
    this.contractNumbers = null;
    this.known.next(undefined);
    this.selection.next(null);
  }

  private reload(): void {
    void firstValueFrom(this.getPlans(true));
  }

  private fetch(isQuiet = false): Promise<void> {
    const fetching = this.load(isQuiet).finally(() => {
      if (this.fetching === fetching) {
        this.fetching = undefined;
      }
    });
    this.fetching = fetching;
    return fetching;
  }

  private async load(isQuiet: boolean): Promise<void> {
    const number = ++this.fetchCount;
    const isLate = (): boolean => number < this.lastAnswered;
    this.requestsToInterceptService.addRequestToIntercept({
      url: 'customer/plans$',
      openModalNetworkDisabled: !isQuiet,
      retryRequest: true,
      ...(isQuiet && { timeout: QUIET_TIMEOUT_MS, openModalTimeout: false }),
    });
    const answer = this.customerV3ApiService.getPlans(true, true).pipe(
      takeUntil(this.customerLeft),
      map((plans) => plans.map(fillPlan)),
      filter(() => !isLate()),
      tap((plans) => {
        this.lastAnswered = number;
        this.refresh(plans);
      }),
    );
    try {
      await lastValueFrom(answer, { defaultValue: null });
    } catch (error) {
      if (isLate()) {
        return;
      }
      this.publishError();
      this.loggerService.error('Failed to retrieve plans from server.', error);
      if (!isQuiet) {
        void this.networkService.openModalErrorServer();
      }
    }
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
