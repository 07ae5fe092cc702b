import { DestroyRef, Injectable, inject } from '@angular/core';
import type { LineString, Point } from 'geojson';
import {
  AsyncSubject,
  BehaviorSubject,
  EMPTY,
  type Observable,
  catchError,
  concat,
  defer,
  distinctUntilChanged,
  filter,
  from,
  ignoreElements,
  map,
  of,
  switchMap,
  tap,
} from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import type { IsQuiet } from '@core/network/is-quiet';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { HOUR_MS } from '@core/utils/dates';
import { FreshData } from '@core/utils/fresh-data';
import { TravelV2ServiceApi } from '@domain/areas/travel-v2-service-api';
import { isClosedRoad } from '@domain/traffic/traffic-event-category';

import type { AlternateRouteSummary } from './alternate-route-summary';
import type { FirstClosedRoad } from './first-closed-road';
import {
  type AlternateRoute,
  type RoadMap,
  type Travel,
  type TravelPatch,
  type TravelWayPointViewModel,
  fillTravel,
} from './travel';
import { SHOWN_TRAVEL_OPTIONS } from './travel-option';
import { TravelV4ServiceApi } from './travel-v4-service-api';
import { TravelV5ServiceApi } from './travel-v5-service-api';

interface ShownTravel {
  /** Null when it cannot be read, and undefined until that is known. */
  travel: Travel | null | undefined;
  /** The place of the selected route: the first one, until the user selects another. */
  index: number;
}

interface OpenTravel {
  readonly latest: FreshData<Travel>;
  readonly shown: BehaviorSubject<ShownTravel>;
  /** The latest change, which ends with the back end's answer. */
  change: Observable<unknown>;
}

/** The travels that were opened. Each is read once and then shared: its subscribers get each later version, too. */
@Injectable({ providedIn: 'root' })
export class TravelService {
  private readonly destroyRef = inject(DestroyRef);
  private readonly deviceService = inject(DeviceService);
  private readonly loggerService = inject(LoggerService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly travelV2ServiceApi = inject(TravelV2ServiceApi);
  private readonly travelV4ServiceApi = inject(TravelV4ServiceApi);
  private readonly travelV5ServiceApi = inject(TravelV5ServiceApi);

  private readonly travels = new Map<number, OpenTravel>();

  /**
   * The travel and its later versions; null when it cannot be read, and the next reader then tries again. The call itself
   * begins to read, also without a subscriber.
   */
  getTravel(travelId: number, force = false): Observable<Travel | null> {
    return this.follow(travelId, force).pipe(
      map(({ travel }) => travel),
      distinctUntilChanged(),
      filter((travel) => travel !== undefined),
    );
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

  /** Renews an old travel for a later visit, which is to tell what has happened on the road since. */
  refreshTravel(travelId: number): void {
    const { latest, shown } = this.open(travelId);
    if (shown.value.travel) {
      latest.refresh();
    }
  }

  addTravelToCache(travel: Travel): void {
    const { latest, shown } = this.open(travel.id);
    latest.set(travel);
    shown.next({ ...shown.value, travel });
  }

  /** Changes a travel that is known, and publishes the new version. */
  changeTravel(travelId: number, change: (travel: Travel) => Travel): void {
    const { shown } = this.open(travelId);
    const { travel } = shown.value;
    if (travel) {
      shown.next({ ...shown.value, travel: change(travel) });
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

  /**
   * The selected route and its later versions; null when the travel cannot be read or has no route. Forced, it reads the
   * travel anew and selects its first route.
   */
  getSelectedAlternateRouteSummary(travelId: number, force = false): Observable<AlternateRouteSummary | null> {
    if (force) {
      this.resetSelectedAlternateRouteSummary(travelId);
    }
    return this.follow(travelId, force).pipe(
      filter(({ travel }) => travel !== undefined),
      map(({ travel, index: wanted }) => {
        const routes = travel?.alternateRoutes ?? [];
        const index = wanted in routes ? wanted : 0;
        return index in routes ? { travelAlternateRoutesLength: routes.length, index, route: routes[index] } : null;
      }),
      distinctUntilChanged((a, b) => a?.index === b?.index && a?.route === b?.route),
    );
  }

  setSelectedAlternateRouteSummary(travelId: number, index: number): void {
    const { shown } = this.open(travelId);
    shown.next({ ...shown.value, index });
  }

  /** Selects the first route again, for when the travel is left. */
  resetSelectedAlternateRouteSummary(travelId: number): void {
    this.setSelectedAlternateRouteSummary(travelId, 0);
  }

  getSelectedRouteIndex(travelId: number): Observable<number> {
    return this.getSelectedAlternateRouteSummary(travelId).pipe(map((summary) => summary?.index ?? 0));
  }

  getAlternateRouteRoadMap(travelId: number): Observable<RoadMap | null> {
    return this.getSelectedAlternateRouteSummary(travelId).pipe(map((summary) => summary?.route.roadMap ?? null));
  }

  /** The event that first closes the selected route; null as long as its road is open. */
  getFirstClosedRoad(travelId: number): Observable<FirstClosedRoad | null> {
    return this.getSelectedAlternateRouteSummary(travelId).pipe(
      map((summary) => this.findFirstClosedRoad(summary?.route.trafficEvents)),
    );
  }

  findFirstClosedRoad(trafficEvents?: AlternateRoute['trafficEvents']): FirstClosedRoad | null {
    const index = trafficEvents?.viewModel.findIndex(({ type }) => isClosedRoad(type)) ?? -1;
    if (!trafficEvents || index < 0) {
      return null;
    }
    const { coordinates } = trafficEvents.featureCollection.features[index].geometry as Point | LineString;
    const [lng, lat] = [coordinates].flat(2); // of a stretch of road, where it begins
    return { position: { lat, lng }, ...trafficEvents.viewModel[index] };
  }

  getTravelOrigin(travel?: Pick<Travel, 'travelPoints'> | null): TravelWayPointViewModel | null {
    return travel?.travelPoints.at(0) ?? null;
  }

  getTravelDestination(travel?: Pick<Travel, 'travelPoints'> | null): TravelWayPointViewModel | null {
    return travel?.travelPoints.at(-1) ?? null;
  }

  /** The points between origin and destination; null without one. */
  getTravelSteps(travel?: Pick<Travel, 'travelPoints'> | null): TravelWayPointViewModel[] | null {
    const steps = travel?.travelPoints.slice(1, -1);
    return steps?.length ? steps : null;
  }

  private open(travelId: number): OpenTravel {
    const travel = this.travels.get(travelId) ?? {
      latest: new FreshData((isQuiet) => this.fetchTravel(travelId, isQuiet), {
        maxAge: HOUR_MS,
        owner: this.destroyRef,
      }),
      shown: new BehaviorSubject<ShownTravel>({ travel: undefined, index: 0 }),
      change: EMPTY,
    };
    this.travels.set(travelId, travel);
    return travel;
  }

  /** Reads a travel that is not known. Forced, it waits for a newer version than the known one. */
  private follow(travelId: number, force: boolean): Observable<ShownTravel> {
    const { latest, shown } = this.open(travelId);
    if (shown.value.travel && !force) {
      return shown;
    }
    if (!shown.value.travel) {
      shown.next({ ...shown.value, travel: undefined });
    }
    const read = latest.load();
    return force ? from(read).pipe(switchMap(() => shown)) : shown;
  }

  private fetchTravel(travelId: number, isQuiet: IsQuiet): Observable<Travel> {
    const { shown } = this.open(travelId);
    return this.afterChanges(travelId, () => {
      this.requestsToInterceptService.addRequestToIntercept({
        url: '/travel/[0-9]{1,}/alternates-light',
        requestHeaders: { 'x-api-version': '5' },
        openModalNetworkDisabled: true,
        openModalForEachRequest: true,
      });
      return this.travelV5ServiceApi.getAlternatesLightArea(travelId, SHOWN_TRAVEL_OPTIONS, undefined, isQuiet);
    }).pipe(
      map(fillTravel),
      tap({
        next: (travel) => shown.next({ travel, index: isQuiet() ? findAgain(shown.value, travel) : shown.value.index }),
        error: (error: unknown) => {
          this.loggerService.error('Failed to retrieve travel from server.', { travelId, error });
          if (!isQuiet()) {
            shown.next({ ...shown.value, travel: null });
          }
        },
      }),
    );
  }

  private update(
    travelId: number,
    path: TravelPatch['path'],
    value: number,
    change: Partial<Travel>,
  ): Observable<unknown> {
    return defer(() => {
      this.changeTravel(travelId, (travel) => ({ ...travel, ...change }));
      const open = this.open(travelId);
      if (open.shown.value.travel) {
        open.latest.ignoreAnswer(); // A read that still runs may lack this change.
      }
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
      open.change = answer;
      return answer;
    });
  }

  /**
   * Sends a request once the back end has answered all changes of the travel before it. Requests that overtake each other
   * would keep an older choice of the user, or read a travel without his latest one.
   */
  private afterChanges<T>(travelId: number, request: () => Observable<T>): Observable<T> {
    return concat(this.open(travelId).change.pipe(ignoreElements()), defer(request));
  }
}

/** Renewed routes can come in another order: the selected one is known by its line. */
function findAgain({ travel, index }: ShownTravel, { alternateRoutes }: Travel): number {
  const line = travel?.alternateRoutes[index]?.routing.geometry;
  const place = alternateRoutes.findIndex(({ routing }) => routing.geometry === line);
  return place < 0 ? index : place;
}
