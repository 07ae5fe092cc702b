/*
 * Reads one area by its code, which must not be null; includeCharging is left out of the query
 * when null or undefined, while false is sent.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { AreaGetV2 } from '../records/area';
import { BffApiV2Client } from './bff-api-v2-client';

/** Service and rest areas, one by one. */
@Injectable({ providedIn: 'root' })
export class AreaBffService extends BffApiV2Client {
  getAreaByCode(areaCode: string, includeCharging?: boolean | null): Observable<AreaGetV2> {
    return this.call('getAreaByCode', {
      method: 'GET',
      path: '/area/area/{areaCode}',
      required: { areaCode },
      query: { includeCharging },
    });
  }
}
