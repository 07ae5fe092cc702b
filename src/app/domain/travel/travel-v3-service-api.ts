/*
 * Describes each travel request by its name, method and path, and leaves the sending to the
 * inherited `call`. The names in braces in a path match the keys under `required`.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';

import type { Travel, TravelCreation, TravelPatch, TravelPreview } from './travel';

/** Saved travels as version 3 gives them. */
@Injectable({ providedIn: 'root' })
export class TravelV3ServiceApi extends BffApiV3Client {
  getAllTravelPreviews(deviceId: string, limit?: number | null): Observable<TravelPreview[]> {
    return this.call('getAllTravelPreviews', {
      method: 'GET',
      path: '/travel/{deviceId}/preview/all',
      required: { deviceId },
      query: { limit },
    });
  }

  getTravelById(id: number): Observable<Travel> {
    return this.call('getTravelById', { method: 'GET', path: '/travel/{id}', required: { id } });
  }

  patchTravel(id: number, deviceId: string, body: TravelPatch[]): Observable<unknown> {
    // The body is a list, so one request can carry several changes. The answer is typed `unknown`:
    // callers can wait for it but should not read anything from it.
    return this.call('patchTravel', {
      method: 'PATCH',
      path: '/travel/{id}/{deviceId}',
      required: { id, deviceId },
      body,
      mayBeEmpty: true,
    });
  }

  postTravel(body: TravelCreation): Observable<Travel> {
    return this.call('postTravel', { method: 'POST', path: '/travel', body });
  }
}
