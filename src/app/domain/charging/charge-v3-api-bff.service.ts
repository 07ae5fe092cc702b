/*
 * Fetches the charge with a GET request through the version 3 client and passes the answer through
 * `fillChargeInfo`.
 */
import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';

import { type ChargeInfo, fillChargeInfo } from './charging-location';

/** The charge in progress or the last one. */
@Injectable({ providedIn: 'root' })
export class ChargeV3ApiBffService extends BffApiV3Client {
  getCharge(): Observable<ChargeInfo | null> {
    // As the answer may be empty, callers have to handle null.
    return this.call<ChargeInfo | null>('getCharge', { method: 'GET', path: '/charge', mayBeEmpty: true }).pipe(
      map(fillChargeInfo),
    );
  }
}
