/*
 * Asks for the summary of a route between two points, or posts a body to the waypoints endpoint.
 * Both go through the inherited `call`, and only the first has a typed answer.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';
import type { RoutingSummary } from '@domain/travel/travel';

/** Length and duration of a route. */
@Injectable({ providedIn: 'root' })
export class RoutingApiBffService extends BffApiV2Client {
  /**
   * Origin comes before destination; four plain numbers compile in the wrong order too.
   */
  getRouting(
    originLatitude: number,
    originLongitude: number,
    destinationLatitude: number,
    destinationLongitude: number,
  ): Observable<RoutingSummary> {
    return this.call('getRouting', {
      method: 'GET',
      path: '/routing/{originLatitude}/{originLongitude}/{destinationLatitude}/{destinationLongitude}',
      required: { originLatitude, originLongitude, destinationLatitude, destinationLongitude },
    });
  }

  getRoutingWithWaypoints(body: unknown): Observable<unknown> {
    return this.call('getRoutingWithWaypoints', { method: 'POST', path: '/routing/waypoints', body });
  }
}
