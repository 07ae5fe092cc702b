import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';
import type { AreaGetV2 } from '@domain/areas/area';

/** Service and rest areas along a saved travel. */
@Injectable({ providedIn: 'root' })
export class NavigationV3ApiBffService extends BffApiV3Client {
  /** `body` is the JSON text of the encoded polyline of the route being guided. */
  getAreas(id: number, body: string): Observable<AreaGetV2[]> {
    return this.call('getAreas', { method: 'POST', path: '/navigation/{id}/areas', required: { id }, body });
  }

  getAreasByTravelId(id: number): Observable<AreaGetV2[]> {
    return this.call('getAreasByTravelId', { method: 'GET', path: '/navigation/{id}/areas', required: { id } });
  }
}
