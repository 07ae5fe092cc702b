import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { AreaGetV2 } from './area';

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
