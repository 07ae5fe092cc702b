/*
 * Asks the backend for the promoted event; the result type includes null, so callers must be ready
 * for there being no event.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { PromotedEvent } from './area';

/** Events on service areas. */
@Injectable({ providedIn: 'root' })
export class EventV2ApiBffService extends BffApiV2Client {
  getPromotedEvent(): Observable<PromotedEvent | null> {
    return this.call('getPromotedEvent', { method: 'GET', path: '/event/promoted-event', mayBeEmpty: true });
  }
}
