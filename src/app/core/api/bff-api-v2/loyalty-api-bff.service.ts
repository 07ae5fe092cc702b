import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { LoyaltyOperation } from '../records/loyalty';
import { BffApiV2Client } from './bff-api-v2-client';

/** The operations of the loyalty club. */
@Injectable({ providedIn: 'root' })
export class LoyaltyApiBffService extends BffApiV2Client {
  /** The first one is the active one. */
  getLoyaltyOperations(): Observable<LoyaltyOperation[]> {
    return this.call('getLoyaltyOperations', { method: 'GET', path: '/loyalty/operations' });
  }
}
