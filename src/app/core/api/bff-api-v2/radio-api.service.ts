/*
 * Reads the radio for a position whose coordinates fill the path; 0 is a valid coordinate, as only
 * null and undefined make the call throw.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import type { Radio } from '../records/traffic';
import { BffApiV2Client } from './bff-api-v2-client';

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
