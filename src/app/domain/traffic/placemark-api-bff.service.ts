/*
 * Describes the endpoints that find placemarks in an area of the map, either within a box or
 * within a radius around a point. Both searches exist in two forms: one typed as GeoJSON, and one
 * typed unknown that the caller must narrow. Coordinates travel in the path, filters such as
 * layers and zoom in the query.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import type { PlacemarksGeoJson } from './placemark';
import type { PlacemarkLayer } from './placemark-layer';

/** Traffic, webcams and parks for maps. */
@Injectable({ providedIn: 'root' })
export class PlacemarkApiBffService extends BffApiV2Client {
  /**
   * The corners go as minimum then maximum, latitude before longitude. All four are plain numbers,
   * so the compiler does not notice a swap.
   */
  getPlacemarksInBoxAsGeoJson(
    minimumLatitude: number,
    minimumLongitude: number,
    maximumLatitude: number,
    maximumLongitude: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
    isPelmTeamEligible?: boolean | null,
  ): Observable<PlacemarksGeoJson> {
    // The names in "required" must match the placeholders in the path.
    return this.call('getPlacemarksInBoxAsGeoJson', {
      method: 'GET',
      path: '/placemark/{minimumLatitude}/{minimumLongitude}/{maximumLatitude}/{maximumLongitude}/geojson',
      required: { minimumLatitude, minimumLongitude, maximumLatitude, maximumLongitude },
      query: { layers, zoom, isPelmTeamEligible },
    });
  }

  /**
   * Latitude comes first here, unlike in GeoJSON positions, where longitude leads.
   */
  getPlacemarksAroundCoordinates(
    latitude: number,
    longitude: number,
    radius: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<unknown> {
    return this.call('getPlacemarksAroundCoordinates', {
      method: 'GET',
      path: '/placemark/around/{latitude}/{longitude}/{radius}',
      required: { latitude, longitude, radius },
      query: { layers, zoom },
    });
  }

  /**
   * Differs from the plain search around a point by the "/geojson" ending, the typed answer and
   * the additional eligibility filter.
   */
  getPlacemarksAroundCoordinatesAsGeoJson(
    latitude: number,
    longitude: number,
    radius: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
    isPelmTeamEligible?: boolean | null,
  ): Observable<PlacemarksGeoJson> {
    return this.call('getPlacemarksAroundCoordinatesAsGeoJson', {
      method: 'GET',
      path: '/placemark/around/{latitude}/{longitude}/{radius}/geojson',
      required: { latitude, longitude, radius },
      query: { layers, zoom, isPelmTeamEligible },
    });
  }

  /** The only placemarks whose path does not begin with "/placemark". */
  getPlacemarksInBox(
    minimumLatitude: number,
    minimumLongitude: number,
    maximumLatitude: number,
    maximumLongitude: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<unknown> {
    // The path consists of the four coordinates alone, so their order is all that gives them
    // meaning. There is no eligibility filter in this form.
    return this.call('getPlacemarksInBox', {
      method: 'GET',
      path: '/{minimumLatitude}/{minimumLongitude}/{maximumLatitude}/{maximumLongitude}',
      required: { minimumLatitude, minimumLongitude, maximumLatitude, maximumLongitude },
      query: { layers, zoom },
    });
  }
}
