/*
 * Reads, creates, changes, deletes and switches traffic alerts, and asks whether a travel is
 * eligible for one. Two kinds of id are in use: the lookup and the eligibility go by the id of the
 * travel, while deleting, enabling and disabling go by that of the alert. Both are plain numbers,
 * so the compiler does not notice a mix-up. Requests whose answer may lack a body are marked
 * `mayBeEmpty`.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { AlertingEligibility } from './alerting-eligibility';
import type { TrafficAlertData } from './traffic';

/** The traffic alerts of saved travels. */
@Injectable({ providedIn: 'root' })
export class TrafficAlertApiBffService extends BffApiV2Client {
  /**
   * The type admits null, in step with `mayBeEmpty`, so a caller has to handle a travel without an
   * alert.
   */
  getAlertByTravelId(travelId: number): Observable<TrafficAlertData | null> {
    return this.call('getAlertByTravelId', {
      method: 'GET',
      path: '/trafficalert/travel/{travelId}',
      required: { travelId },
      mayBeEmpty: true,
    });
  }

  postAlert(body: TrafficAlertData): Observable<TrafficAlertData> {
    return this.call('postAlert', { method: 'POST', path: '/trafficalert', body });
  }

  /**
   * The path holds no id, so the body has to tell which alert is meant.
   */
  putUpdateAlert(body: TrafficAlertData): Observable<TrafficAlertData> {
    return this.call('putUpdateAlert', { method: 'PUT', path: '/trafficalert', body });
  }

  deleteAlert(id: number): Observable<unknown> {
    return this.call('deleteAlert', {
      method: 'DELETE',
      path: '/trafficalert/{id}',
      required: { id },
      mayBeEmpty: true,
    });
  }

  /**
   * No body is sent; the path alone names the alert and its new state.
   */
  putEnableAlert(id: number): Observable<unknown> {
    return this.call('putEnableAlert', {
      method: 'PUT',
      path: '/trafficalert/{id}/enable',
      required: { id },
      mayBeEmpty: true,
    });
  }

  putDisableAlert(id: number): Observable<unknown> {
    return this.call('putDisableAlert', {
      method: 'PUT',
      path: '/trafficalert/{id}/disable',
      required: { id },
      mayBeEmpty: true,
    });
  }

  getTravelEligibleToAlertingDetails(travelId: number): Observable<AlertingEligibility> {
    return this.call('getTravelEligibleToAlertingDetails', {
      method: 'GET',
      path: '/trafficalert/travel/{travelId}/eligibility/details',
      required: { travelId },
    });
  }

  getIsTravelEligibleToAlerting(travelId: number): Observable<unknown> {
    return this.call('getIsTravelEligibleToAlerting', {
      method: 'GET',
      path: '/trafficalert/travel/{travelId}/eligibility',
      required: { travelId },
    });
  }
}
