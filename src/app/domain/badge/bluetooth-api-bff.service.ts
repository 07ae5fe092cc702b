import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { BadgeSubscription, BadgeSubscriptionCheck } from './badge-subscription';

/** The subscription behind a Bluetooth toll badge. */
@Injectable({ providedIn: 'root' })
export class BluetoothApiBffService extends BffApiV2Client {
  postCheckBluetoothSubscription(
    checkBluetoothSubscriptionViewModel: BadgeSubscriptionCheck,
  ): Observable<BadgeSubscription> {
    return this.call('postCheckBluetoothSubscription', {
      method: 'POST',
      path: '/bluetooth/check-bluetooth-subscription',
      required: { checkBluetoothSubscriptionViewModel },
      body: checkBluetoothSubscriptionViewModel,
    });
  }
}
