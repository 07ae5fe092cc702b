/*
 * Sends a tracking event to the back end as it stands, as the body of a POST. The answer is typed
 * as unknown, so callers can tell success from failure but should read nothing out of it.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { PartnerOfferTracking } from './loyalty';

/** What loyalty-club members look at among the partner offers. */
@Injectable({ providedIn: 'root' })
export class PelmTeamApiBffService extends BffApiV2Client {
  postTrackingEvent(body: PartnerOfferTracking): Observable<unknown> {
    return this.call('postTrackingEvent', {
      method: 'POST',
      path: '/pelmteam/track',
      body,
      accept: false,
      mayBeEmpty: true,
    });
  }
}
