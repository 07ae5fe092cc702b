import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { type Observable, catchError, defer, map, of, switchMap, take, tap } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { HttpRequestMethod } from '@core/network/http-request-method';
import { NetworkService } from '@core/network/network.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { unlessDone } from '@core/utils/unless-done';

import { SavedTravelsService } from './saved-travels.service';
import { type Travel, type TravelWayPointViewModel, fillTravel } from './travel';
import { SHOWN_TRAVEL_OPTIONS } from './travel-option';
import { TravelV5ServiceApi } from './travel-v5-service-api';
import { TravelService } from './travel.service';

/** Has the back end draw up a travel through some points, and save it. */
@Injectable({ providedIn: 'root' })
export class TravelCreationRequestService {
  private readonly deviceService = inject(DeviceService);
  private readonly networkService = inject(NetworkService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly savedTravelsService = inject(SavedTravelsService);
  private readonly travelService = inject(TravelService);
  private readonly travelV5ServiceApi = inject(TravelV5ServiceApi);

  /** Creates a travel, and caches it. A new try after a failure first looks whether the travel exists by now. */
  createTravel(travelPoints: TravelWayPointViewModel[]): Observable<Travel> {
    const find = (): Observable<Travel | null> => this.findTravelThrough(travelPoints);
    let hasFailed = false;
    const creation = defer(() => this.post(travelPoints)).pipe(
      unlessDone(find),
      tap({
        error: (error: unknown) => {
          hasFailed = true;
          // When the server fails, the loader alone tells the user.
          if (!(error instanceof HttpErrorResponse && error.status)) {
            void this.networkService.openModalFor(error);
          }
        },
      }),
    );
    return defer(() => (hasFailed ? find() : of(null))).pipe(
      switchMap((found) => (found ? of(found) : creation)),
      tap((travel) => this.travelService.addTravelToCache(travel)),
    );
  }

  private post(travelPoints: TravelWayPointViewModel[]): Observable<Travel> {
    // No modal opens when the server fails: the request is registered for the statistics only.
    this.requestsToInterceptService.addRequestToIntercept({
      url: '/travel/light',
      httpRequestMethod: HttpRequestMethod.Post,
      requestHeaders: { 'x-api-version': '5' },
    });
    const { deviceId } = this.deviceService;
    return this.travelV5ServiceApi
      .postTravelLightArea(SHOWN_TRAVEL_OPTIONS, null, { deviceId, travelPoints })
      .pipe(map(fillTravel));
  }

  /** The latest saved travel through these points, whenever it was created; null if there is none. */
  private findTravelThrough(points: TravelWayPointViewModel[]): Observable<Travel | null> {
    return defer(() => this.savedTravelsService.readTravelPreviewsAnew()).pipe(
      map((previews) => previews.findLast(({ travelPoints }) => placesOf(travelPoints) === placesOf(points))),
      switchMap((preview) => (preview ? this.travelService.readTravel(preview.id) : of(null))),
      take(1),
      catchError(() => of(null)),
    );
  }
}

/** The positions as a text, rounded to about ten metres. */
const placesOf = (points: TravelWayPointViewModel[]): string =>
  points.map(({ latitude, longitude }) => `${latitude.toFixed(4)} ${longitude.toFixed(4)}`).join();
