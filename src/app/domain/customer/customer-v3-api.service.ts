/*
 * Describes the version 3 requests about the signed-in customer, in the same way as the version 2
 * class and partly for the same paths. The inherited `call` does the sending, and nothing is kept
 * here.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';
import type { IsQuiet } from '@core/network/is-quiet';
import type { LastPendingTransaction, PendingTransactions } from '@domain/billing/pending-transactions';

import type { Plan } from './plan';
import type { Profile } from './profile';

/** The signed-in customer's profile, plans and consumptions. */
@Injectable({ providedIn: 'root' })
export class CustomerV3ApiService extends BffApiV3Client {
  getProfile(isQuiet?: IsQuiet): Observable<Profile> {
    return this.call('getProfile', {
      method: 'GET',
      path: '/customer/profile',
      keepsNull: ['isPelmTeamEligible'],
      isQuiet,
    });
  }

  /**
   * The arguments go by position: to set just `isQuiet`, pass undefined for the two flags before
   * it.
   */
  getPlans(
    includeOptionsBeingUpdated?: boolean | null,
    includeUnsubscribedPlans?: boolean | null,
    isQuiet?: IsQuiet,
  ): Observable<Plan[]> {
    return this.call('getPlans', {
      method: 'GET',
      path: '/customer/plans',
      query: { includeOptionsBeingUpdated, includeUnsubscribedPlans },
      isQuiet,
    });
  }

  getPendingTransaction(
    customerReference?: string | null,
    planId?: number | null,
    isQuiet?: IsQuiet,
  ): Observable<PendingTransactions> {
    // A null in `planName` is to be kept, so callers have to reckon with a plan without a name.
    return this.call('getPendingTransaction', {
      method: 'GET',
      path: '/customer/pending-transactions',
      query: { customerReference, planId },
      keepsNull: ['planName'],
      isQuiet,
    });
  }

  /**
   * Null when there is no such transaction. Unlike the other reads here, it takes no `isQuiet`.
   */
  getLastPendingTransaction(): Observable<LastPendingTransaction | null> {
    return this.call('getLastPendingTransaction', {
      method: 'GET',
      path: '/customer/last-pending-transaction',
      keepsNull: ['planName'],
      mayBeEmpty: true,
    });
  }

  activateEmspPass(planId?: number | null, card?: string | null): Observable<unknown> {
    // A POST whose values travel in the query and not in a body. The answer may be empty, so
    // success is all that callers can rely on.
    return this.call('activateEmspPass', {
      method: 'POST',
      path: '/customer/activate-emsp-pass',
      query: { planId, card },
      mayBeEmpty: true,
    });
  }
}
