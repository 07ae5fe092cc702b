/*
 * Describes each request about saved travels as a method, a path and its values, and leaves the
 * sending to the inherited call. The names in braces in a path are the keys of the required
 * values, so the two must change together. Travel ids are numbers and device ids are strings,
 * which matters because both can fill the single place after /travel: GET and PUT take a travel
 * there, POST and DELETE a device.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';
import type { Travel, TravelCreation } from '@domain/travel/travel';

/**
 * What happens to saved travels; the app creates and reads them through versions 4 and 5. The client lies with the areas,
 * which a travel also saves through it, as these know nothing of travels.
 */
@Injectable({ providedIn: 'root' })
export class TravelV2ServiceApi extends BffApiV2Client {
  deleteTravel(id: number, deviceId: string): Observable<unknown> {
    return this.call('deleteTravel', {
      method: 'DELETE',
      path: '/travel/{id}/{deviceId}',
      required: { id, deviceId },
      mayBeEmpty: true,
    });
  }

  /**
   * Deletes several travels at once, despite being a POST: the body lists their ids. The same path
   * with DELETE and no body is deleteOldTravels.
   */
  postDeleteTravels(deviceId: string, body: number[]): Observable<unknown> {
    return this.call('postDeleteTravels', {
      method: 'POST',
      path: '/travel/{deviceId}',
      required: { deviceId },
      body,
      mayBeEmpty: true,
    });
  }

  putVisits(id: number): Observable<unknown> {
    return this.call('putVisits', {
      method: 'PUT',
      path: '/travel/{id}/visits',
      required: { id },
      accept: false,
      mayBeEmpty: true,
    });
  }

  putAreas(id: number, body: string[]): Observable<unknown> {
    return this.call('putAreas', {
      method: 'PUT',
      path: '/travel/{id}/areas',
      required: { id },
      body,
      mayBeEmpty: true,
    });
  }

  /**
   * The caller gets the travel back, so unlike the other writing requests this one does not allow
   * an empty answer.
   */
  postTravel(body: TravelCreation): Observable<Travel> {
    return this.call('postTravel', { method: 'POST', path: '/travel', body });
  }

  getTravelById(id: number): Observable<Travel> {
    return this.call('getTravelById', { method: 'GET', path: '/travel/{id}', required: { id } });
  }

  putTravel(id: number, body: TravelCreation): Observable<unknown> {
    return this.call('putTravel', { method: 'PUT', path: '/travel/{id}', required: { id }, body, mayBeEmpty: true });
  }

  /**
   * The limit goes into the query rather than the path, as it may be left out.
   */
  getAllTravels(deviceId: string, limit?: number | null): Observable<Travel[]> {
    return this.call('getAllTravels', {
      method: 'GET',
      path: '/travel/{deviceId}/all',
      required: { deviceId },
      query: { limit },
    });
  }

  getRoadMap(id: number): Observable<unknown> {
    return this.call('getRoadMap', { method: 'GET', path: '/travel/{id}/roadMap', required: { id } });
  }

  deleteOldTravels(deviceId: string): Observable<unknown> {
    return this.call('deleteOldTravels', {
      method: 'DELETE',
      path: '/travel/{deviceId}',
      required: { deviceId },
      mayBeEmpty: true,
    });
  }
}
