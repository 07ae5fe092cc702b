import { Injectable, inject } from '@angular/core';
import { type Observable, defer, tap } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { HttpRequestMethod } from '@core/network/http-request-method';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';

import type { Travel, TravelWayPointViewModel } from './travel';
import { SHOWN_TRAVEL_OPTIONS } from './travel-option';
import { TravelV5ServiceApi } from './travel-v5-service-api';
import { TravelService } from './travel.service';

/** Has the back end draw up a travel through some points, and save it. */
@Injectable({ providedIn: 'root' })
export class TravelCreationRequestService {
  private readonly deviceService = inject(DeviceService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly travelService = inject(TravelService);
  private readonly travelV5ServiceApi = inject(TravelV5ServiceApi);

  /** The new travel needs no reading. */
  createTravel(travelPoints: TravelWayPointViewModel[]): Observable<Travel> {
    return defer(() => {
      this.requestsToInterceptService.addRequestToIntercept({
        url: '/travel/light',
        httpRequestMethod: HttpRequestMethod.Post,
        requestHeaders: { 'x-api-version': '5' },
        openModalNetworkDisabled: true,
        openModalForEachRequest: true,
      });
      const { deviceId } = this.deviceService;
      return this.travelV5ServiceApi.postTravelLightArea(SHOWN_TRAVEL_OPTIONS, null, { deviceId, travelPoints });
    }).pipe(tap((travel) => this.travelService.addTravelToCache(travel)));
  }
}
