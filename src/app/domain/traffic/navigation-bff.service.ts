/*
 * Describes the back end's navigation endpoints as typed calls and leaves the sending to the
 * inherited client. Requests come in two kinds: those that carry a route in the body, and those
 * that name a saved travel by its id. Every call passes its own method name, a verb and a path;
 * values for the placeholders in the path go into "required" under the same names, optional
 * filters into "query".
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';
import type { TollStationsSummary } from '@domain/travel/travel';

import type { TrafficColorSegment, TrafficEvent, Tweet, Webcam } from './traffic';

/** Tolls and traffic along a route or a saved travel; a route goes as the JSON text of its encoded polyline. */
@Injectable({ providedIn: 'root' })
export class NavigationBffService extends BffApiV2Client {
  /**
   * For a route that need not be saved: no travel id is involved. The category has to be passed
   * explicitly, even when it is null.
   */
  getTollStations(vehicleCategory: number | null, body: string): Observable<TollStationsSummary> {
    return this.call('getTollStations', {
      method: 'POST',
      path: '/navigation/toll-stations',
      query: { vehicleCategory },
      body,
    });
  }

  /**
   * Takes neither a route nor a travel, so the segments are not narrowed to one journey.
   */
  getTrafficColor(): Observable<TrafficColorSegment[]> {
    return this.call('getTrafficColor', { method: 'GET', path: '/navigation/traffic-color' });
  }

  /**
   * The route goes in the body, hence POST for what is a read.
   */
  getTrafficEvents(body: string): Observable<TrafficEvent[]> {
    return this.call('getTrafficEvents', { method: 'POST', path: '/navigation/traffic-events', body });
  }

  getTweetsByTravelId(id: number): Observable<Tweet[]> {
    return this.call('getTweetsByTravelId', { method: 'GET', path: '/navigation/{id}/tweets', required: { id } });
  }

  getWebcamsByTravelId(id: number): Observable<Webcam[]> {
    return this.call('getWebcamsByTravelId', { method: 'GET', path: '/navigation/{id}/webcams', required: { id } });
  }

  /**
   * The answer is typed unknown, so a caller has to narrow it before use.
   */
  getAlternates(id: number, options?: string[] | null, limit?: number | null): Observable<unknown> {
    return this.call('getAlternates', {
      method: 'GET',
      path: '/navigation/{id}/alternates',
      required: { id },
      query: { options, limit },
    });
  }

  /**
   * Needs both the travel id and a route in the body. It shares its path with the read by id
   * below; only the verb and the body tell them apart.
   */
  getAreas(id: number, isPelmTeamEligible: boolean | null, body: string): Observable<unknown> {
    return this.call('getAreas', {
      method: 'POST',
      path: '/navigation/{id}/areas',
      required: { id },
      query: { isPelmTeamEligible },
      body,
    });
  }

  /**
   * Takes no route, only the id of the travel.
   */
  getAreasByTravelId(id: number, isPelmTeamEligible?: boolean | null): Observable<unknown> {
    return this.call('getAreasByTravelId', {
      method: 'GET',
      path: '/navigation/{id}/areas',
      required: { id },
      query: { isPelmTeamEligible },
    });
  }

  getChargingPoolsByTravelId(id: number): Observable<unknown> {
    return this.call('getChargingPoolsByTravelId', {
      method: 'GET',
      path: '/navigation/{id}/charging-pools',
      required: { id },
    });
  }

  /**
   * The options are an optional list that goes out as one query value named "summaryOptions".
   */
  getSummary(id: number, summaryOptions?: string[] | null): Observable<unknown> {
    return this.call('getSummary', {
      method: 'GET',
      path: '/navigation/{id}/summary',
      required: { id },
      query: { summaryOptions },
    });
  }

  /**
   * Counterpart of getTollStations for a saved travel: the id replaces the route, and the category
   * may be left out.
   */
  getTollStationsByTravelId(id: number, vehicleCategory?: number | null): Observable<TollStationsSummary> {
    return this.call('getTollStationsByTravelId', {
      method: 'GET',
      path: '/navigation/{id}/toll-stations',
      required: { id },
      query: { vehicleCategory },
    });
  }

  /**
   * Gives the same event type as the POST for a route, so both results can be handled alike.
   */
  getTrafficEventsByTravelId(id: number): Observable<TrafficEvent[]> {
    return this.call('getTrafficEventsByTravelId', {
      method: 'GET',
      path: '/navigation/{id}/traffic-events',
      required: { id },
    });
  }
}
