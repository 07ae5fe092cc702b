/*
 * Fetches the charge with a GET request through the version 2 client and passes the answer through
 * `fillChargeInfo`.
 */
import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import { type ChargeInfo, fillChargeInfo } from './charging-location';

/** The charge in progress, as version 2 tells it. */
@Injectable({ providedIn: 'root' })
export class ChargeApiBffService extends BffApiV2Client {
  getCharge(): Observable<ChargeInfo | null> {
    // An empty answer is allowed, so `fillChargeInfo` must accept null too.
    return this.call<ChargeInfo | null>('getCharge', { method: 'GET', path: '/charge', mayBeEmpty: true }).pipe(
      map(fillChargeInfo),
    );
  }
}
