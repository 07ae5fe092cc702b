/*
 * Turns an order and a cancellation into one back-end request each through the inherited call;
 * PaidOptionsService takes the first value of postSubscribe and catches its failure.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';
import type { OptionSubscription } from '@domain/customer/plan';

/** The paid options of a plan. */
@Injectable({ providedIn: 'root' })
export class ServiceApiBffService extends BffApiV2Client {
  postSubscribe(body: OptionSubscription): Observable<unknown> {
    return this.call('postSubscribe', { method: 'POST', path: '/service/subscribe', body, mayBeEmpty: true });
  }

  /**
   * Unlike an order, this body is untyped, so the compiler does not check what callers put in it.
   */
  putUnsubscribe(body: unknown): Observable<unknown> {
    return this.call('putUnsubscribe', { method: 'PUT', path: '/service/unsubscribe', body, mayBeEmpty: true });
  }
}
