/*
 * Fetches map placemarks: all of them, those in a box or those around a point. The three calls
 * typed `PlacemarksGeoJson` pass their answer through `fillPlacemarks` and name `AREA_SERVICES` in
 * `keepsNull`. The other three return `unknown` and hand the answer on without filling it, so
 * their callers must check its shape themselves.
 */
import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { BffApiV3Client } from '@core/api/bff-api-v3-client';
import { fillLists } from '@core/api/fill-lists';
import type { PlacemarkCollection, PlacemarksGeoJson } from '@domain/traffic/placemark';
import type { PlacemarkLayer } from '@domain/traffic/placemark-layer';

import { AREA_SERVICES, type AreaGetV2, fillArea, fillAreaPlacemarks } from './area';

/**
 * Built once when the module loads and shared by the typed calls. Full areas go through
 * `fillArea`, while `areasLight` has a filler of its own.
 */
const fillPlacemarks = fillLists<PlacemarksGeoJson>({
  areas: fillLists<PlacemarkCollection<AreaGetV2>>({ viewModel: [fillArea] }),
  areasLight: fillAreaPlacemarks,
});

/** Service and rest areas for maps. */
@Injectable({ providedIn: 'root' })
export class PlacemarkV3ApiBffService extends BffApiV3Client {
  /**
   * Unlike the box and radius searches, this takes no zoom.
   */
  getAllPlacemarkGeoJSON(layers?: PlacemarkLayer[] | null): Observable<PlacemarksGeoJson> {
    return this.call<PlacemarksGeoJson>('getAllPlacemarkGeoJSON', {
      method: 'GET',
      path: '/placemark/geojson',
      query: { layers },
      keepsNull: AREA_SERVICES,
    }).pipe(map(fillPlacemarks));
  }

  /**
   * The corners are four plain numbers, so the compiler does not notice a swap: the minimum pair
   * comes first, and latitude precedes longitude in both.
   */
  getPlacemarksInBoxAsGeoJson(
    minimumLatitude: number,
    minimumLongitude: number,
    maximumLatitude: number,
    maximumLongitude: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<PlacemarksGeoJson> {
    // The keys of `required` bear the names of the placeholders in `path`, so renaming a parameter
    // means changing both.
    return this.call<PlacemarksGeoJson>('getPlacemarksInBoxAsGeoJson', {
      method: 'GET',
      path: '/placemark/{minimumLatitude}/{minimumLongitude}/{maximumLatitude}/{maximumLongitude}/geojson',
      required: { minimumLatitude, minimumLongitude, maximumLatitude, maximumLongitude },
      query: { layers, zoom },
      keepsNull: AREA_SERVICES,
    }).pipe(map(fillPlacemarks));
  }

  /**
   * Takes no filter. Its answer is not filled, despite being GeoJSON like that of the typed calls.
   */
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
    // Same search as `getPlacemarksAroundCoordinatesAsGeoJson`, but on the path without "/geojson"
    // and without filling.
    return this.call('getPlacemarksAroundCoordinates', {
      method: 'GET',
      path: '/placemark/around/{latitude}/{longitude}/{radius}',
      required: { latitude, longitude, radius },
      query: { layers, zoom },
    });
  }

  /**
   * The centre and radius are part of the path, whereas `layers` and `zoom` go into the query and
   * may be left out or null.
   */
  getPlacemarksAroundCoordinatesAsGeoJson(
    latitude: number,
    longitude: number,
    radius: number,
    layers?: PlacemarkLayer[] | null,
    zoom?: number | null,
  ): Observable<PlacemarksGeoJson> {
    return this.call<PlacemarksGeoJson>('getPlacemarksAroundCoordinatesAsGeoJson', {
      method: 'GET',
      path: '/placemark/around/{latitude}/{longitude}/{radius}/geojson',
      required: { latitude, longitude, radius },
      query: { layers, zoom },
      keepsNull: AREA_SERVICES,
    }).pipe(map(fillPlacemarks));
  }

  /**
   * Takes the same arguments in the same order as `getPlacemarksInBoxAsGeoJson`, but the result is
   * untyped and unfilled, so the two cannot be exchanged freely.
   */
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
