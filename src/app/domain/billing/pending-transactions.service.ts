import type { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import {
  BehaviorSubject,
  type Observable,
  Subject,
  distinctUntilChanged,
  filter,
  from,
  lastValueFrom,
  map,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { untilSignedOut } from '@core/auth/until-signed-out';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { CustomerV2ApiService } from '@domain/customer/customer-v2-api.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import type { Plan } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';

import { BillingDocumentsService } from './billing-documents.service';
import { groupedByType } from './grouped-by-type';
import type { PendingTransactions } from './pending-transactions';

/** Either the month's consumptions, or why there are none. */
export interface PendingTransactionsResponse {
  pendingTransactions: PendingTransactions | null;
  error: HttpErrorResponse | null;
}

/** Identifies a plan. Without a number, the back end takes the first plan that it knows. */
type PlanKey = Pick<Plan, 'type'> & Partial<Pick<Plan, 'id' | 'customerReference'>>;

/** The consumptions of the plan that the home tab shows, as far as they are not yet invoiced. */
@Injectable({ providedIn: 'root' })
export class PendingTransactionsService {
  private readonly authService = inject(AuthService);
  private readonly billingDocumentsService = inject(BillingDocumentsService);
  private readonly customerV2ApiService = inject(CustomerV2ApiService);
  private readonly customerV3ApiService = inject(CustomerV3ApiService);
  private readonly planService = inject(PlanService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);

  /** Null while signed out and while they load. */
  private readonly pendingTransactions$ = new BehaviorSubject<PendingTransactionsResponse | null>(null);
  private readonly planType$ = new BehaviorSubject<PlanType | null>(null);
  /** Names a plan whose running request is replaced by a new one. */
  private readonly renewed = new Subject<string>();
  private readonly cache = new Map<string, PendingTransactions>();
  private readonly loads = new Map<string, Promise<void>>();
  private plan?: PlanKey;

  constructor() {
    this.listenToAuthenticationChange();
    this.planService.getSelectedPlan().subscribe((selected) => {
      const plan = selected?.plan;
      if (plan && !isSamePlan(plan, this.plan)) {
        const { type, id, customerReference } = plan;
        this.plan = { type, id, customerReference };
        this.planType$.next(type);
        void this.load();
      }
    });
  }

  /**
   * The plan's consumptions, now and after each change. A forced call first loads them again: a request that runs already
   * may have left before the change for which the caller asks.
   */
  getPendingTransactions(force = false): Observable<PendingTransactionsResponse | null> {
    return force
      ? this.loadPendingTransactions(true).pipe(switchMap(() => this.pendingTransactions$))
      : this.pendingTransactions$.asObservable();
  }

  getSelectedPlanType(): Observable<PlanType | null> {
    return this.planType$.asObservable();
  }

  /** Emits once, without a value, when loading has ended. Loading goes on even without a subscriber. */
  loadPendingTransactions(force = false): Observable<void> {
    return from(this.load(force));
  }

  /** True once the receipt is shown. */
  openReceipt(transactionId: string): Observable<boolean> {
    return this.billingDocumentsService.open(`Reçu_${transactionId}.pdf`, 'customer/pending-transaction/receipt', () =>
      this.planService.getSelectedPlan().pipe(
        take(1),
        switchMap((selected) =>
          this.customerV2ApiService.getTransactionReceipt(transactionId, selected?.plan.name ?? ''),
        ),
      ),
    );
  }

  private listenToAuthenticationChange(): void {
    this.authService
      .getAuthenticationStatus()
      .pipe(distinctUntilChanged())
      .subscribe((status) => {
        if (status === AuthenticationStatus.CONNECTED) {
          void this.load();
        } else if (status === AuthenticationStatus.NOT_CONNECTED) {
          this.plan = this.plan && { type: this.plan.type };
          this.cache.clear();
          this.loads.clear();
          this.planType$.next(null);
          this.pendingTransactions$.next(null);
        }
      });
  }

  private load(force = false): Promise<void> {
    if (!this.plan) {
      return Promise.resolve();
    }
    const key = keyOf(this.plan);
    const known = force ? undefined : this.cache.get(key);
    this.pendingTransactions$.next(known ? { pendingTransactions: known, error: null } : null);
    const running = known ? Promise.resolve() : this.loads.get(key);
    if (running && !force) {
      return running;
    }
    this.renewed.next(key);
    const load = this.fetch(this.plan);
    this.loads.set(key, load);
    return load;
  }

  /** An answer for a plan that is no longer shown is kept in the cache until the plan is shown again. */
  private async fetch(plan: PlanKey): Promise<void> {
    const key = keyOf(plan);
    const publish = (response: PendingTransactionsResponse): void => {
      this.loads.delete(key);
      if (this.plan && keyOf(this.plan) === key) {
        this.pendingTransactions$.next(response);
      }
    };
    const answer = (
      plan.type === PlanType.Emsp
        ? this.fetchEmspPendingTransactionsFromApi(plan.id)
        : this.fetchPendingTransactionsFromApi(plan.id, plan.customerReference)
    ).pipe(
      takeUntil(this.renewed.pipe(filter((renewed) => renewed === key))),
      untilSignedOut(this.authService),
      // An answer without the list fails here, as it does not mean that nothing was consumed.
      map((month) => ({ ...month, transactions: groupedByType(month.transactions) })),
    );
    try {
      const pendingTransactions = await lastValueFrom(answer, { defaultValue: null });
      if (pendingTransactions) {
        this.cache.set(key, pendingTransactions);
        publish({ pendingTransactions, error: null });
      }
    } catch (error) {
      publish({ pendingTransactions: null, error: error as HttpErrorResponse });
    }
  }

  private fetchPendingTransactionsFromApi(
    planId?: number,
    customerReference?: string,
  ): Observable<PendingTransactions> {
    this.registerRequest('customer/pending-transactions');
    return this.customerV3ApiService.getPendingTransaction(customerReference || undefined, planId || undefined);
  }

  private fetchEmspPendingTransactionsFromApi(planId?: number): Observable<PendingTransactions> {
    this.registerRequest('customer/emsp-pending-transactions');
    return this.customerV2ApiService.getEmspPendingTransaction(planId || undefined);
  }

  private registerRequest(url: string): void {
    this.requestsToInterceptService.addRequestToIntercept({ url, openModalNetworkDisabled: true, retryRequest: true });
  }
}

const keyOf = ({ type, id, customerReference }: PlanKey): string =>
  [type, id || null, customerReference || null].join('-');
