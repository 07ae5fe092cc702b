/*
 * Reads the contact details with one GET; AccountService uses just the phone number and has a
 * default for when the request fails.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { CustomerServiceContact } from '../records/assistance';
import { BffApiV2Client } from './bff-api-v2-client';

/** How to reach customer service. */
@Injectable({ providedIn: 'root' })
export class CustomerServiceApiService extends BffApiV2Client {
  getCustomerService(): Observable<CustomerServiceContact> {
    return this.call('getCustomerService', { method: 'GET', path: '/customer-service' });
  }
}
