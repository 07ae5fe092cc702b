import { Injectable, inject } from '@angular/core';
import {
  AsyncSubject,
  BehaviorSubject,
  EMPTY,
  type Observable,
  catchError,
  concat,
  defer,
  ignoreElements,
  map,
  of,
  switchMap,
} from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { isOutdated } from '@core/utils/fresh-data';
import { Network } from '@plugins/network/network';

import { type Travel, type TravelPatch, fillTravel } from './travel';
import { SHOWN_TRAVEL_OPTIONS } from './travel-option';
import { TravelV2ServiceApi } from './travel-v2-service-api';
import { TravelV4ServiceApi } from './travel-v4-service-api';
import { TravelV5ServiceApi } from './travel-v5-service-api';

/** The travels that were opened. Each is read once and then shared: its subscribers get each later version, too. */
@Injectable({ providedIn: 'root' })
export class TravelService {
  private readonly deviceService = inject(DeviceService);
  private readonly loggerService = inject(LoggerService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly travelV2ServiceApi = inject(TravelV2ServiceApi);
  private readonly travelV4ServiceApi = inject(TravelV4ServiceApi);
  private readonly travelV5ServiceApi = inject(TravelV5ServiceApi);

  /** The travels by their identifiers; null after a failed read. */
  private readonly travels = new Map<number, BehaviorSubject<Travel | null>>();
  private readonly runningReads = new Map<number, Observable<void>>();
  /** When the back end last told of each travel. */
  private readonly readAt = new Map<number, number>();
  /** The latest change of each travel, which ends with the back end's answer. */
  private readonly changes = new Map<number, Observable<unknown>>();

  /** The travel and its later versions; null when it cannot be read, and the next reader then tries again. */
  getTravel(travelId: number, force = false): Observable<Travel | null> {
    const travel = this.travels.get(travelId);
    if (travel?.value && !force) {
      return travel.asObservable();
    }
    const read = this.runningReads.get(travelId) ?? this.read(travelId);
    return read.pipe(switchMap(() => this.travels.get(travelId)!));
  }

  /** Reads a travel anew whose traffic is out of date. The old one stays until then, and if the new one cannot be had. */
  async refreshTravel(travelId: number): Promise<void> {
    const isOld = isOutdated(this.readAt.get(travelId) ?? Date.now());
    if (isOld && (await Network.getStatus()).connected && !this.runningReads.has(travelId)) {
      this.read(travelId, true);
    }
  }

  /** For a resource, whose screen shows the failure: fails where `getTravel` gives null. */
  readTravel(travelId: number): Observable<Travel> {
    return this.getTravel(travelId).pipe(
      map((travel) => {
        if (!travel) {
          throw new Error('The travel could not be read.');
        }
        return travel;
      }),
    );
  }

  addTravelToCache(travel: Travel): void {
    this.readAt.set(travel.id, Date.now());
    this.publish(travel.id, travel);
  }

  /** Changes a travel that is known, and publishes the new version. */
  changeTravel(travelId: number, change: (travel: Travel) => Travel): void {
    const travel = this.travels.get(travelId)?.value;
    if (travel) {
      this.publish(travelId, change(travel));
    }
  }

  updateVehicleCategory(travelId: number, vehicleCategory: number): Observable<unknown> {
    return this.update(travelId, '/vehiculeCategory', vehicleCategory, { vehicleCategory });
  }

  updateTravelerCount(travelId: number, travelerCount: number): Observable<unknown> {
    return this.update(travelId, '/travelerCount', travelerCount, { travelerCount });
  }

  countTravelVisit(travelId: number): Observable<unknown> {
    return defer(() => this.travelV2ServiceApi.putVisits(travelId));
  }

  /** Runs to its end even when its reader leaves: others may wait for the same answer. */
  private read(travelId: number, keepsOld = false): Observable<void> {
    const read = new AsyncSubject<void>();
    this.runningReads.set(travelId, read);
    this.fetchTravel(travelId).subscribe((travel) => {
      if (this.runningReads.get(travelId) === read) {
        this.runningReads.delete(travelId);
        if (travel) {
          this.addTravelToCache(travel);
        } else if (!keepsOld) {
          this.publish(travelId, null);
        }
      }
      read.next();
      read.complete();
    });
    return read;
  }

  private fetchTravel(travelId: number): Observable<Travel | null> {
    return this.afterChanges(travelId, () => {
      this.requestsToInterceptService.addRequestToIntercept({
        url: '/travel/[0-9]{1,}/alternates-light',
        requestHeaders: { 'x-api-version': '5' },
        openModalNetworkDisabled: true,
        openModalForEachRequest: true,
      });
      return this.travelV5ServiceApi.getAlternatesLightArea(travelId, SHOWN_TRAVEL_OPTIONS);
    }).pipe(
      map(fillTravel),
      catchError((error: unknown) => {
        this.loggerService.error('Failed to retrieve travel from server.', { travelId, error });
        return of(null);
      }),
    );
  }

  private publish(travelId: number, travel: Travel | null): void {
    const published = this.travels.get(travelId);
    if (published) {
      published.next(travel);
    } else {
      this.travels.set(travelId, new BehaviorSubject(travel));
    }
  }

  private update(
    travelId: number,
    path: TravelPatch['path'],
    value: number,
    change: Partial<Travel>,
  ): Observable<unknown> {
    return defer(() => {
      this.changeTravel(travelId, (travel) => {
        // A read that still runs may lack this change, so its answer is ignored.
        this.runningReads.delete(travelId);
        return { ...travel, ...change };
      });
      const answer = new AsyncSubject<unknown>();
      this.afterChanges(travelId, () =>
        this.travelV4ServiceApi.patchTravel(travelId, this.deviceService.deviceId, [{ op: 'replace', path, value }]),
      )
        .pipe(
          catchError((error: unknown) => {
            this.loggerService.error(`Failed to patch "${path}" on travel`, { travelId, ...change, error });
            return of(null);
          }),
        )
        .subscribe(answer);
      this.changes.set(travelId, answer);
      return answer;
    });
  }

  /**
   * Sends a request once the back end has answered all changes of the travel before it. Requests that overtake each other
   * would keep an older choice of the user, or read a travel without his latest one.
   */
  private afterChanges<T>(travelId: number, request: () => Observable<T>): Observable<T> {
    return concat((this.changes.get(travelId) ?? EMPTY).pipe(ignoreElements()), defer(request));
  }
}
