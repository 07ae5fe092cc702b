/*
 * Describes one GET request for the customer service contact and leaves sending it to the
 * inherited `call`.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';
import type { CustomerServiceContact } from '@domain/assistance/assistance';

/** How to reach customer service. */
@Injectable({ providedIn: 'root' })
export class CustomerServiceApiService extends BffApiV2Client {
  getCustomerService(): Observable<CustomerServiceContact> {
    return this.call('getCustomerService', { method: 'GET', path: '/customer-service' });
  }
}
