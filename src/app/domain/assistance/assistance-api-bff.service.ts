/*
 * Asks the back end whom to call at a position and whose motorway lies there. Both requests carry
 * all their values in the path, so each one is required. Nothing is kept here; AssistanceService
 * remembers the answers.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { AssistancePhoneNumber, MotorwayNetwork } from './assistance';

/** Emergency assistance by position. */
@Injectable({ providedIn: 'root' })
export class AssistanceApiBffService extends BffApiV2Client {
  /** `phoneNumber` is the caller's own. */
  getAssistancePhoneNumber(
    latitude: number,
    longitude: number,
    phoneNumber: string,
  ): Observable<AssistancePhoneNumber> {
    return this.call('getAssistancePhoneNumber', {
      method: 'GET',
      path: '/assistance/assistance-phone-number/{latitude}/{longitude}/{phoneNumber}',
      required: { latitude, longitude, phoneNumber },
    });
  }

  /**
   * The service reads isOnMKNetwork from the answer, and keeps the whole answer until told to
   * forget it.
   */
  getIsMKNetwork(latitude: number, longitude: number): Observable<MotorwayNetwork> {
    return this.call('getIsMKNetwork', {
      method: 'GET',
      path: '/assistance/is-mk-network/{latitude}/{longitude}',
      required: { latitude, longitude },
    });
  }
}
