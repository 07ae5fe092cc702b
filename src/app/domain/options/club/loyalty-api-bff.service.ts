import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { LoyaltyOperation } from './loyalty';

/** The operations of the loyalty club. */
@Injectable({ providedIn: 'root' })
export class LoyaltyApiBffService extends BffApiV2Client {
  /** The first operation is the active one. */
  getLoyaltyOperations(): Observable<LoyaltyOperation[]> {
    return this.call('getLoyaltyOperations', { method: 'GET', path: '/loyalty/operations' });
  }
}
