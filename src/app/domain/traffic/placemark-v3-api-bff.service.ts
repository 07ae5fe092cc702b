/*
 * Asks the backend for placemarks in three ways: all of them, those in a box of coordinates, and
 * those around a point. The methods differ in path, parameters and answer type, and each hands a
 * description of its request to the inherited `call`. Values that fill the path go under
 * `required`, optional filters under `query`. Answers typed `PlacemarksGeoJson` pair features with
 * records, while the others are `unknown` and have to be narrowed by the caller.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';

import type { PlacemarksGeoJson } from './placemark';
import type { PlacemarkLayer } from './placemark-layer';

/** Service and rest areas for maps. */
@Injectable({ providedIn: 'root' })
export class PlacemarkV3ApiBffService extends BffApiV3Client {
  getAllPlacemarkGeoJSON(layers?: PlacemarkLayer[] | null): Observable<PlacemarksGeoJson> {
    // `layers` is passed on as it stands, null or undefined included; no default is put in here.
    return this.call('getAllPlacemarkGeoJSON', { method: 'GET', path: '/placemark/geojson', query: { layers } });
  }

  /**
   * The minimum corner comes first, and latitude before longitude. All four are plain numbers, so
   * a swapped pair still compiles.
   */
  getPlacemarksInBoxAsGeoJson(
    minimumLatitude: number,
    minimumLongitude: number,
    maximumLatitude: number,
    maximumLongitude: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<PlacemarksGeoJson> {
    return this.call('getPlacemarksInBoxAsGeoJson', {
      method: 'GET',
      path: '/placemark/{minimumLatitude}/{minimumLongitude}/{maximumLatitude}/{maximumLongitude}/geojson',
      required: { minimumLatitude, minimumLongitude, maximumLatitude, maximumLongitude },
      query: { layers, zoom },
    });
  }

  getAllAreaGeoJSON(): Observable<unknown> {
    return this.call('getAllAreaGeoJSON', { method: 'GET', path: '/placemark/area/geojson' });
  }

  getPlacemarksAroundCoordinates(
    latitude: number,
    longitude: number,
    radius: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<unknown> {
    // The names in braces match the keys of `required`, so a renamed parameter needs a change in
    // the path too. `radius` goes in unconverted.
    return this.call('getPlacemarksAroundCoordinates', {
      method: 'GET',
      path: '/placemark/around/{latitude}/{longitude}/{radius}',
      required: { latitude, longitude, radius },
      query: { layers, zoom },
    });
  }

  getPlacemarksAroundCoordinatesAsGeoJson(
    latitude: number,
    longitude: number,
    radius: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<PlacemarksGeoJson> {
    return this.call('getPlacemarksAroundCoordinatesAsGeoJson', {
      method: 'GET',
      path: '/placemark/around/{latitude}/{longitude}/{radius}/geojson',
      required: { latitude, longitude, radius },
      query: { layers, zoom },
    });
  }

  getPlacemarksInBox(
    minimumLatitude: number,
    minimumLongitude: number,
    maximumLatitude: number,
    maximumLongitude: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<unknown> {
    return this.call('getPlacemarksInBox', {
      method: 'GET',
      path: '/placemark/{minimumLatitude}/{minimumLongitude}/{maximumLatitude}/{maximumLongitude}',
      required: { minimumLatitude, minimumLongitude, maximumLatitude, maximumLongitude },
      query: { layers, zoom },
    });
  }
}
