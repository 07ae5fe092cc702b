import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';

import { AREA_SERVICES, type AreaGetV2, fillArea } from './area';

/** Service and rest areas along a saved travel. */
@Injectable({ providedIn: 'root' })
export class NavigationV3ApiBffService extends BffApiV3Client {
  /** `body` is the JSON text of the encoded polyline of the route being guided. */
  getAreas(id: number, body: string): Observable<AreaGetV2[]> {
    return this.call<AreaGetV2[]>('getAreas', {
      method: 'POST',
      path: '/navigation/{id}/areas',
      required: { id },
      body,
      keepsNull: AREA_SERVICES,
    }).pipe(map((areas) => areas.map(fillArea)));
  }

  getAreasByTravelId(id: number): Observable<AreaGetV2[]> {
    return this.call<AreaGetV2[]>('getAreasByTravelId', {
      method: 'GET',
      path: '/navigation/{id}/areas',
      required: { id },
      keepsNull: AREA_SERVICES,
    }).pipe(map((areas) => areas.map(fillArea)));
  }
}
