/*
 * Reads the charge with the same GET on /charge as the version 2 client; the two classes differ in
 * their base class.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ChargeInfo } from '../records/charging-location';
import { BffApiV3Client } from './bff-api-v3-client';

/** The charge in progress or the last one. */
@Injectable({ providedIn: 'root' })
export class ChargeV3ApiBffService extends BffApiV3Client {
  getCharge(): Observable<ChargeInfo | null> {
    return this.call('getCharge', { method: 'GET', path: '/charge' });
  }
}
