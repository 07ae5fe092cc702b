import type { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, type Observable, catchError, defer, map, of, switchMap, tap, throwError } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import type { IsQuiet } from '@core/network/is-quiet';
import { FreshData } from '@core/utils/fresh-data';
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

  private readonly lastPendingTransaction$ = new BehaviorSubject<LastPendingTransactionResponse | null>(null);
  private readonly latest = new FreshData((isQuiet) => this.fetch(isQuiet));

  /** The last answer and every later one, for who does not ask for any. Null while none is known. */
  readonly known = this.lastPendingTransaction$.asObservable();

  constructor() {
    inject(ProfileService)
      .getProfile()
      .subscribe(({ profile }) => {
        if (!profile) {
          this.latest.clear();
          this.lastPendingTransaction$.next(null);
        } else if (this.lastPendingTransaction$.value) {
          void this.latest.renew({ isChanged: true });
        }
      });
  }

  /** The last answer and every later one; fetches first when there is none. When forced, renews it quietly. */
  getLastPendingTransactions(force = false): Observable<LastPendingTransactionResponse | null> {
    const isThere = !force && !!this.lastPendingTransaction$.value;
    const ready = isThere
      ? of(true)
      : defer(() => (force ? this.latest.renew({ isChanged: true }) : this.latest.load()));
    return ready.pipe(switchMap(() => this.known));
  }

  fetchLastPendingTransactions(): Observable<LastPendingTransaction | null> {
    return defer(() => this.latest.load()).pipe(
      map(() => this.lastPendingTransaction$.value?.lastPendingTransaction ?? null),
    );
  }

  /** Tries again, for a visit to a map tab, when a renewal has failed. */
  retry(): void {
    this.latest.retry();
  }

  private fetch(isQuiet: IsQuiet): Observable<LastPendingTransactionResponse> {
    return this.customerV3ApiService.getLastPendingTransaction().pipe(
      map((lastPendingTransaction) => ({ lastPendingTransaction, error: null })),
      catchError((error: HttpErrorResponse) => {
        this.loggerService.error(
          'LastPendingTransactionsService - fetchLastPendingTransactions : Failed to retrieve last pending transations from server.',
          error,
        );
        // A failure that is told stays like an answer, until somebody asks again.
        return isQuiet() ? throwError(() => error) : of({ lastPendingTransaction: null, error });
      }),
      tap((response) => this.lastPendingTransaction$.next(response)),
    );
  }
}
