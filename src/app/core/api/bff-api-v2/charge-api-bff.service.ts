/*
 * Reads the charge with a GET that takes no parameters; the version 3 client has the same method
 * name and path.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { ChargeInfo } from '../records/charging-location';
import { BffApiV2Client } from './bff-api-v2-client';

/** The charge in progress, as version 2 tells it. */
@Injectable({ providedIn: 'root' })
export class ChargeApiBffService extends BffApiV2Client {
  getCharge(): Observable<ChargeInfo | null> {
    return this.call('getCharge', { method: 'GET', path: '/charge' });
  }
}
