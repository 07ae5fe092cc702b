import type { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import {
  type Observable,
  ReplaySubject,
  Subject,
  catchError,
  defaultIfEmpty,
  defer,
  of,
  share,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import { ProfileService } from '@domain/customer/profile.service';

import type { LastPendingTransaction } from './pending-transactions';

/** The customer's latest transactions (none when there are none this month), or why they are not known. */
export interface LastPendingTransactionResponse {
  lastPendingTransaction: LastPendingTransaction | null;
  error: HttpErrorResponse | null;
}

/** The latest transaction of each kind, whatever its plan. Each new state of the profile outdates it. */
@Injectable({ providedIn: 'root' })
export class LastPendingTransactionsService {
  private readonly customerV3ApiService = inject(CustomerV3ApiService);
  private readonly loggerService = inject(LoggerService);

  /** Null while no answer is known. */
  private readonly lastPendingTransaction$ = new ReplaySubject<LastPendingTransactionResponse | null>(1);
  /** Ends a request whose answer would be out of date, or for a customer who has signed out. */
  private readonly outdated = new Subject<void>();
  private valueInCache = false;

  /** Calls at the same time share one request. */
  private readonly fetched$ = defer(() => {
    this.valueInCache = false;
    return this.customerV3ApiService.getLastPendingTransaction();
  }).pipe(
    tap((lastPendingTransaction) => this.publish({ lastPendingTransaction, error: null })),
    catchError((error: HttpErrorResponse) => {
      this.loggerService.error(
        'LastPendingTransactionsService - fetchLastPendingTransactions : Failed to retrieve last pending transations from server.',
        error,
      );
      this.publish({ lastPendingTransaction: null, error });
      return of(null);
    }),
    takeUntil(this.outdated),
    defaultIfEmpty(null),
    share(),
  );

  constructor() {
    inject(ProfileService)
      .getProfile()
      .subscribe(({ profile }) => {
        if (!profile) {
          this.outdated.next();
        }
        this.valueInCache = false;
        this.lastPendingTransaction$.next(null);
      });
  }

  /** The last answer and every later one; fetches first when there is no fresh one, or when told to. */
  getLastPendingTransactions(force = false): Observable<LastPendingTransactionResponse | null> {
    if (force) {
      this.outdated.next();
    }
    return this.valueInCache && !force
      ? this.lastPendingTransaction$.asObservable()
      : this.fetchLastPendingTransactions().pipe(switchMap(() => this.lastPendingTransaction$));
  }

  fetchLastPendingTransactions(): Observable<LastPendingTransaction | null> {
    return this.fetched$;
  }

  private publish(response: LastPendingTransactionResponse): void {
    this.valueInCache = true;
    this.lastPendingTransaction$.next(response);
  }
}
