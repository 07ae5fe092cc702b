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

  /** The new travel needs no reading. Asked again after a failure, it looks first whether there is one by now. */
  createTravel(travelPoints: TravelWayPointViewModel[]): Observable<Travel> {
    const find = (): Observable<Travel | null> => this.findTravelThrough(travelPoints);
    let hasFailed = false;
    const creation = defer(() => this.post(travelPoints)).pipe(
      unlessDone(find),
      tap({
        error: (error: unknown) => {
          hasFailed = true;
          // The loader alone tells of a server that fails.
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
    // Without a modal of its own: the statistics alone hear of a server that fails.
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

  /** The latest, if there is one: an older one serves as well. */
  private findTravelThrough(points: TravelWayPointViewModel[]): Observable<Travel | null> {
    return defer(() => this.savedTravelsService.readTravelPreviewsAnew()).pipe(
      map((previews) => previews.findLast(({ travelPoints }) => placesOf(travelPoints) === placesOf(points))),
      switchMap((preview) => (preview ? this.travelService.readTravel(preview.id) : of(null))),
      take(1),
      catchError(() => of(null)),
    );
  }
}

/** To about ten metres. */
const placesOf = (points: TravelWayPointViewModel[]): string =>
  points.map(({ latitude, longitude }) => `${latitude.toFixed(4)} ${longitude.toFixed(4)}`).join();
