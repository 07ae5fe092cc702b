/*
 * Describes the requests that create a travel or read its routes, each in a light and a full form
 * with a path of its own. Both forms are typed as the same `Travel`, so the compiler does not tell
 * a caller which one it holds. `TravelService` reads through the light form.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { TravelApiV5Client } from '@core/api/travel-api-v5-client';
import type { IsQuiet } from '@core/network/is-quiet';

import type { Travel, TravelCreation } from './travel';
import type { TravelOption } from './travel-option';

/** Travels with their alternate routes; the light forms carry short records of the service areas. */
@Injectable({ providedIn: 'root' })
export class TravelV5ServiceApi extends TravelApiV5Client {
  postTravelLightArea(
    travelOptions: TravelOption[] | null,
    limit: number | null,
    body: TravelCreation,
  ): Observable<Travel> {
    return this.call('postTravelLightArea', {
      method: 'POST',
      path: '/travel/light',
      query: { travelOptions, limit },
      body,
    });
  }

  /**
   * `isQuiet` is a function, so it can be asked again when the answer arrives. `TravelService`
   * does so to decide whether a failed read is published as null or only logged.
   */
  getAlternatesLightArea(
    id: number,
    travelOptions?: TravelOption[] | null,
    limit?: number | null,
    isQuiet?: IsQuiet,
  ): Observable<Travel> {
    return this.call('getAlternatesLightArea', {
      method: 'GET',
      path: '/travel/{id}/alternates-light',
      required: { id },
      query: { travelOptions, limit },
      isQuiet,
    });
  }

  /**
   * Takes no `isQuiet`, unlike the light form.
   */
  getAlternates(id: number, travelOptions?: TravelOption[] | null, limit?: number | null): Observable<Travel> {
    return this.call('getAlternates', {
      method: 'GET',
      path: '/travel/{id}/alternates',
      required: { id },
      query: { travelOptions, limit },
    });
  }

  postTravel(travelOptions: TravelOption[] | null, limit: number | null, body: TravelCreation): Observable<Travel> {
    return this.call('postTravel', { method: 'POST', path: '/travel', query: { travelOptions, limit }, body });
  }
}
