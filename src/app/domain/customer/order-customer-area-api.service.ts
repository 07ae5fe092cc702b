/*
 * Fetches a partner offer through the BFF client that it extends, with a GET that takes no
 * parameters; callers receive the observable as it is.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';

import type { PartnerOffer } from './profile';

/** The driving-assistant partner offer. */
@Injectable({ providedIn: 'root' })
export class OrderCustomerAreaApiService extends BffApiV3Client {
  getCoyoteOffer(): Observable<PartnerOffer> {
    return this.call('getCoyoteOffer', { method: 'GET', path: '/order-customer-area' });
  }
}
