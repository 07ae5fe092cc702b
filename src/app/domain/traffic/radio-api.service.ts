/*
 * Reads the radio for a position with a single GET, whose path takes the latitude first and then
 * the longitude, both handed to `call` as required.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { Radio } from './traffic';

/** The radio streams of the network, by position. */
@Injectable({ providedIn: 'root' })
export class RadioApiService extends BffApiV2Client {
  getRadio(latitude: number, longitude: number): Observable<Radio> {
    return this.call('getRadio', {
      method: 'GET',
      path: '/radio/{latitude}/{longitude}',
      required: { latitude, longitude },
    });
  }
}
