/*
 * Reads one partner offer with a GET; it declares no required parameter, so the call cannot throw
 * for a missing one.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { PartnerOffer } from '../records/profile';
import { BffApiV3Client } from './bff-api-v3-client';

/** The driving-assistant partner offer. */
@Injectable({ providedIn: 'root' })
export class OrderCustomerAreaApiService extends BffApiV3Client {
  getCoyoteOffer(): Observable<PartnerOffer> {
    return this.call('getCoyoteOffer', { method: 'GET', path: '/order-customer-area' });
  }
}
