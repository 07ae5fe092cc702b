import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

/** What happens to saved travels; versions 4 and 5 create and read them. */
@Injectable({ providedIn: 'root' })
export class TravelV2ServiceApi extends BffApiV2Client {
  deleteTravel(id: number, deviceId: string): Observable<unknown> {
    return this.call('deleteTravel', {
      method: 'DELETE',
      path: '/travel/{id}/{deviceId}',
      required: { id, deviceId },
      mayBeEmpty: true,
    });
  }

  postDeleteTravels(deviceId: string, body: number[]): Observable<unknown> {
    return this.call('postDeleteTravels', {
      method: 'POST',
      path: '/travel/{deviceId}',
      required: { deviceId },
      body,
      mayBeEmpty: true,
    });
  }

  putVisits(id: number): Observable<unknown> {
    return this.call('putVisits', {
      method: 'PUT',
      path: '/travel/{id}/visits',
      required: { id },
      accept: false,
      mayBeEmpty: true,
    });
  }

  putAreas(id: number, body: string[]): Observable<unknown> {
    return this.call('putAreas', {
      method: 'PUT',
      path: '/travel/{id}/areas',
      required: { id },
      body,
      mayBeEmpty: true,
    });
  }
}
