/*
 * Offers the charging endpoints of the back end, each method being one `call` on the inherited
 * version 2 client. Full locations pass through `fillChargingLocation` before callers get them,
 * while codes, offers, statuses and vehicles are handed on as `call` delivers them. The methods
 * that write accept an empty answer. The class itself holds no favourites, so a caller that shows
 * them has to update its own list after adding or removing one.
 */
import { Injectable } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';

import {
  type ChargingLocation,
  type ChargingOffer,
  type ChargingPoolStatusBitmap,
  type NewLocationPhotos,
  type NewLocationReview,
  type ReferenceVehicle,
  fillChargingLocation,
} from './charging-location';

/** Charging locations, the customer's favourites and what drivers say about them. */
@Injectable({ providedIn: 'root' })
export class ChargingBffService extends BffApiV2Client {
  getLocationByCode(locationCode: string): Observable<ChargingLocation> {
    // The key in `required` has the name of the placeholder in the path, so the two have to be
    // renamed together.
    return this.call<ChargingLocation>('getLocationByCode', {
      method: 'GET',
      path: '/charging/location/{locationCode}',
      required: { locationCode },
    }).pipe(map(fillChargingLocation));
  }

  getLocationFavorites(): Observable<ChargingLocation[]> {
    // No favourites must arrive as an empty array, since `map` is called on the answer directly.
    // It also passes the index as second argument, which matters if `fillChargingLocation` ever
    // takes one.
    return this.call<ChargingLocation[]>('getLocationFavorites', {
      method: 'GET',
      path: '/charging/location/favorites',
    }).pipe(map((locations) => locations.map(fillChargingLocation)));
  }

  getLocationCodeFavorites(): Observable<string[]> {
    // Gives the codes alone, for callers that need no details of the locations.
    return this.call('getLocationCodeFavorites', { method: 'GET', path: '/charging/location/favorites/codes' });
  }

  /** Truthy when the location was added. */
  createLocationFavorite(locationCode: string): Observable<unknown> {
    return this.call('createLocationFavorite', {
      method: 'POST',
      path: '/charging/location/favorites/{locationCode}',
      required: { locationCode },
      mayBeEmpty: true,
    });
  }

  /** Truthy when the location was removed. */
  deleteLocationFavorite(locationCode: string): Observable<unknown> {
    return this.call('deleteLocationFavorite', {
      method: 'DELETE',
      path: '/charging/location/favorites/{locationCode}',
      required: { locationCode },
      mayBeEmpty: true,
    });
  }

  getChargingOffers(): Observable<ChargingOffer[]> {
    return this.call('getChargingOffers', { method: 'GET', path: '/charging/location/offers' });
  }

  getPoolStatusBitmap(): Observable<ChargingPoolStatusBitmap> {
    return this.call('getPoolStatusBitmap', { method: 'GET', path: '/charging/status' });
  }

  getReferenceVehicles(): Observable<ReferenceVehicle[]> {
    return this.call('getReferenceVehicles', { method: 'GET', path: '/charging/location/vehicles' });
  }

  /** Truthy when the review was taken. */
  createLocationReview(body: NewLocationReview): Observable<unknown> {
    return this.call('createLocationReview', {
      method: 'POST',
      path: '/charging/location/review',
      body,
      mayBeEmpty: true,
    });
  }

  createLocationPhotos(body: NewLocationPhotos): Observable<unknown> {
    return this.call('createLocationPhotos', {
      method: 'POST',
      path: '/charging/location/photos',
      body,
      mayBeEmpty: true,
    });
  }
}
