/*
 * Describes the requests for saved travels and hands them to the inherited `call`, without keeping
 * any state. `TravelService` uses it to send the user's changes.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { TravelApiV4Client } from '@core/api/travel-api-v4-client';

import type { Travel, TravelCreation, TravelPatch, TravelPreview } from './travel';
import type { TravelOption } from './travel-option';

/** The saved travels of this phone. */
@Injectable({ providedIn: 'root' })
export class TravelV4ServiceApi extends TravelApiV4Client {
  getAllTravelPreviews(deviceId: string, limit?: number | null): Observable<TravelPreview[]> {
    return this.call('getAllTravelPreviews', {
      method: 'GET',
      path: '/travel/{deviceId}/preview/all',
      required: { deviceId },
      query: { limit },
    });
  }

  /**
   * Nothing here orders overlapping patches of one travel; `TravelService` queues its own, since a
   * late older patch could overwrite a newer choice.
   */
  patchTravel(id: number, deviceId: string, body: TravelPatch[]): Observable<unknown> {
    return this.call('patchTravel', {
      method: 'PATCH',
      path: '/travel/{id}/{deviceId}',
      required: { id, deviceId },
      body,
      mayBeEmpty: true,
    });
  }

  getAlternates(id: number, travelOptions?: TravelOption[] | null, limit?: number | null): Observable<Travel> {
    return this.call('getAlternates', {
      method: 'GET',
      path: '/travel/{id}/alternates',
      required: { id },
      query: { travelOptions, limit },
    });
  }

  /**
   * Options and limit come before the body and accept null but cannot be left out, unlike in
   * `getAlternates`, where both are optional.
   */
  postTravel(travelOptions: TravelOption[] | null, limit: number | null, body: TravelCreation): Observable<Travel> {
    return this.call('postTravel', { method: 'POST', path: '/travel', query: { travelOptions, limit }, body });
  }
}
