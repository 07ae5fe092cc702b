import type { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, Injectable, inject } from '@angular/core';
import { isSameMonth } from 'date-fns';
import {
  BehaviorSubject,
  type Observable,
  asapScheduler,
  combineLatest,
  distinctUntilChanged,
  from,
  map,
  observeOn,
  switchMap,
  take,
  tap,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { untilSignedOut } from '@core/auth/until-signed-out';
import type { IsQuiet } from '@core/network/is-quiet';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { HOUR_MS } from '@core/utils/dates';
import { FreshData } from '@core/utils/fresh-data';
import { CustomerV2ApiService } from '@domain/customer/customer-v2-api.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import type { Plan } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';

import { BillingDocumentsService } from './billing-documents.service';
import { dateOf, groupedByType } from './grouped-by-type';
import { LastPendingTransactionsService } from './last-pending-transactions.service';
import type { LastPendingTransaction, PendingTransactions } from './pending-transactions';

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
  private readonly destroyRef = inject(DestroyRef);
  private readonly lastPendingTransactionsService = inject(LastPendingTransactionsService);
  private readonly planService = inject(PlanService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);

  /** Null while signed out and while they load. */
  private readonly pendingTransactions$ = new BehaviorSubject<PendingTransactionsResponse | null>(null);
  private readonly planType$ = new BehaviorSubject<PlanType | null>(null);
  private readonly months = new Map<string, FreshData<PendingTransactions>>();
  private plan?: PlanKey;
  /** The dates of transactions for which a month has been read anew. */
  private readonly missed = new Set<string>();

  constructor() {
    this.listenToAuthenticationChange();
    combineLatest([this.lastPendingTransactionsService.known, this.pendingTransactions$])
      .pipe(observeOn(asapScheduler)) // The answer that brings the month has to end first.
      .subscribe(([last, month]) => this.completeMonth(last?.lastPendingTransaction, month?.pendingTransactions));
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

  /** The plan's consumptions, now and after each change. A forced call first loads them again. */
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

  /** Renews an old month, for a visit to a page that shows it or unasked. */
  refresh({ isAsked = true } = {}): void {
    if (this.plan) {
      this.monthOf(this.plan).refresh({ isAsked });
    }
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
          this.months.clear();
          this.planType$.next(null);
          this.pendingTransactions$.next(null);
        }
      });
  }

  private async load(force = false): Promise<void> {
    if (this.plan) {
      const month = this.monthOf(this.plan);
      const known = force ? undefined : month.value();
      this.pendingTransactions$.next(known ? { pendingTransactions: known, error: null } : null);
      await (known ? month.asked : month.load());
    }
  }

  /** The customer's last transaction may be newer than the month: this is then read anew, once for each transaction. */
  private completeMonth(last?: LastPendingTransaction | null, month?: PendingTransactions | null): void {
    if (!this.plan || !last || !month) {
      return;
    }
    const known = new Set([...month.transactions.map(dateOf), ...this.missed]);
    const missing = lastDatesOf(this.plan, last).filter((date) => isSameMonth(date, month.month) && !known.has(date));
    if (missing.length) {
      missing.forEach((date) => this.missed.add(date));
      void this.monthOf(this.plan).renew({ isChanged: true });
    }
  }

  private monthOf(plan: PlanKey): FreshData<PendingTransactions> {
    const key = keyOf(plan);
    const month =
      this.months.get(key) ??
      new FreshData((isQuiet) => this.fetch(plan, isQuiet), { maxAge: HOUR_MS, owner: this.destroyRef });
    this.months.set(key, month);
    return month;
  }

  /** An answer for a plan that is no longer shown is kept until the plan is shown again. */
  private fetch(plan: PlanKey, isQuiet: IsQuiet): Observable<PendingTransactions> {
    const publish = (response: PendingTransactionsResponse): void => {
      if (this.plan && keyOf(this.plan) === keyOf(plan)) {
        this.pendingTransactions$.next(response);
      }
    };
    const answer =
      plan.type === PlanType.Emsp
        ? this.fetchEmspPendingTransactionsFromApi(plan.id, isQuiet)
        : this.fetchPendingTransactionsFromApi(plan.id, plan.customerReference, isQuiet);
    return answer.pipe(
      untilSignedOut(this.authService),
      // An answer without the list fails here, as it does not mean that nothing was consumed.
      map((month) => ({ ...month, transactions: groupedByType(month.transactions) })),
      tap({
        next: (pendingTransactions) => publish({ pendingTransactions, error: null }),
        error: (error: HttpErrorResponse) => isQuiet() || publish({ pendingTransactions: null, error }),
      }),
    );
  }

  private fetchPendingTransactionsFromApi(
    planId?: number,
    customerReference?: string,
    isQuiet?: IsQuiet,
  ): Observable<PendingTransactions> {
    this.registerRequest('customer/pending-transactions');
    return this.customerV3ApiService.getPendingTransaction(
      customerReference || undefined,
      planId || undefined,
      isQuiet,
    );
  }

  private fetchEmspPendingTransactionsFromApi(planId?: number, isQuiet?: IsQuiet): Observable<PendingTransactions> {
    this.registerRequest('customer/emsp-pending-transactions');
    return this.customerV2ApiService.getEmspPendingTransaction(planId || undefined, isQuiet);
  }

  private registerRequest(url: string): void {
    this.requestsToInterceptService.addRequestToIntercept({ url, openModalNetworkDisabled: true, retryRequest: true });
  }
}

const keyOf = ({ type, id, customerReference }: PlanKey): string =>
  [type, id || null, customerReference || null].join('-');

/** When the last transactions of a plan were made. Charges may not tell their plan, as there is one pass. */
const lastDatesOf = (
  { type, ...plan }: PlanKey,
  { chargingTransaction, parkingTransaction, tollTransaction }: LastPendingTransaction,
): string[] =>
  (type === PlanType.Emsp
    ? [chargingTransaction]
    : [parkingTransaction, tollTransaction].filter(
        (last) => last && isSamePlan(plan, { id: last.planId, customerReference: last.customerRef }),
      )
  ).flatMap((last) => last?.date ?? []);
