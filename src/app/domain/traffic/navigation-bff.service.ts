import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';
import type { TollStationsSummary } from '@domain/travel/travel';

import type { TrafficColorSegment, TrafficEvent, Tweet, Webcam } from './traffic';

/** Tolls and traffic along a route or a saved travel; a route goes as the JSON text of its encoded polyline. */
@Injectable({ providedIn: 'root' })
export class NavigationBffService extends BffApiV2Client {
  getTollStations(vehicleCategory: number | null, body: string): Observable<TollStationsSummary> {
    return this.call('getTollStations', {
      method: 'POST',
      path: '/navigation/toll-stations',
      query: { vehicleCategory },
      body,
    });
  }

  getTrafficColor(): Observable<TrafficColorSegment[]> {
    return this.call('getTrafficColor', { method: 'GET', path: '/navigation/traffic-color' });
  }

  getTrafficEvents(body: string): Observable<TrafficEvent[]> {
    return this.call('getTrafficEvents', { method: 'POST', path: '/navigation/traffic-events', body });
  }

  getTweetsByTravelId(id: number): Observable<Tweet[]> {
    return this.call('getTweetsByTravelId', { method: 'GET', path: '/navigation/{id}/tweets', required: { id } });
  }

  getWebcamsByTravelId(id: number): Observable<Webcam[]> {
    return this.call('getWebcamsByTravelId', { method: 'GET', path: '/navigation/{id}/webcams', required: { id } });
  }
}
