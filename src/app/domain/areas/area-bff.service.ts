/*
 * Asks the back end for the details of one area by its code and passes the answer through
 * `fillArea` before callers see it.
 */
import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import { AREA_SERVICES, type AreaGetV2, fillArea } from './area';

/** Service and rest areas, one by one. */
@Injectable({ providedIn: 'root' })
export class AreaBffService extends BffApiV2Client {
  /**
   * The observable gives what `fillArea` returns, so callers do not handle the raw answer.
   */
  getAreaByCode(areaCode: string, includeCharging?: boolean | null): Observable<AreaGetV2> {
    return this.call<AreaGetV2>('getAreaByCode', {
      method: 'GET',
      path: '/area/area/{areaCode}',
      required: { areaCode },
      query: { includeCharging },
      keepsNull: AREA_SERVICES,
    }).pipe(map(fillArea));
  }
}
