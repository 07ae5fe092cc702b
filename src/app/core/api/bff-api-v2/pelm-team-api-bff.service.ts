/*
 * Reports an event as the JSON body of a POST; as accept is false, ApiClient sets the version and
 * Content-Type headers but no Accept.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { PartnerOfferTracking } from '../records/loyalty';
import { BffApiV2Client } from './bff-api-v2-client';

/** What loyalty-club members look at among the partner offers. */
@Injectable({ providedIn: 'root' })
export class PelmTeamApiBffService extends BffApiV2Client {
  postTrackingEvent(body: PartnerOfferTracking): Observable<unknown> {
    return this.call('postTrackingEvent', { method: 'POST', path: '/pelmteam/track', body, accept: false });
  }
}
