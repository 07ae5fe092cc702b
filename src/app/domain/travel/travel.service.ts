import { Injectable, inject } from '@angular/core';
import type { Point } from 'geojson';
import {
  AsyncSubject,
  BehaviorSubject,
  EMPTY,
  NEVER,
  type Observable,
  ReplaySubject,
  catchError,
  concat,
  defer,
  filter,
  firstValueFrom,
  map,
  merge,
  of,
  switchMap,
  take,
  tap,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import { HttpRequestMethod } from '@core/network/http-request-method';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import type { RouteCommand } from '@core/routing/routes.service';
import { DataStorageKey } from '@core/storage/data-storage-key';
import { StorageService } from '@core/storage/storage.service';
import { isClosedRoad } from '@domain/traffic/is-closed-road';

import type { AlternateRouteSummary } from './alternate-route-summary';
import type { FirstClosedRoad } from './first-closed-road';
import type { AlternateRoute, Travel, TravelPatch, TravelPreview, TravelWayPointViewModel } from './travel';
import { TravelOption } from './travel-option';
import { TravelV2ServiceApi } from './travel-v2-service-api';
import { TravelV4ServiceApi } from './travel-v4-service-api';
import { TravelV5ServiceApi } from './travel-v5-service-api';

const TRAVEL_OPTIONS = [
  TravelOption.AreasLight,
  TravelOption.TrafficColor,
  TravelOption.TrafficEvents,
  TravelOption.Webcams,
  TravelOption.ChargingPools,
  TravelOption.TollStations,
  TravelOption.Tweets,
  TravelOption.NearbyChargingPools,
  TravelOption.CarParks,
  TravelOption.CarPoolingParks,
];

/**
 * The saved travels of this phone. A travel is read once and then shared: its readers see what others change in it, such
 * as its tolls.
 */
@Injectable({ providedIn: 'root' })
export class TravelService {
  private readonly authService = inject(AuthService);
  private readonly deviceService = inject(DeviceService);
  private readonly loggerService = inject(LoggerService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly storageService = inject(StorageService);
  private readonly travelV2ServiceApi = inject(TravelV2ServiceApi);
  private readonly travelV4ServiceApi = inject(TravelV4ServiceApi);
  private readonly travelV5ServiceApi = inject(TravelV5ServiceApi);

  /** Null while they are not loaded. */
  private readonly travelPreviews$ = new BehaviorSubject<TravelPreview[] | null>(null);
  private readonly previewsFailed$ = new BehaviorSubject(false);
  private loadingPreviews = false;

  /** Null after a failed read. */
  private readonly travels = new Map<number, ReplaySubject<Travel | null>>();
  private readonly runningReads = new Map<number, Observable<Travel | null>>();
  private currentTravelId?: number;

  /** The selected route of each open travel; null until it is known. */
  private readonly selectedRoutes = new Map<number, BehaviorSubject<AlternateRouteSummary | null>>();
  private readonly firstClosedRoad$ = new ReplaySubject<FirstClosedRoad | null>(1);

  constructor() {
    this.listenToAuthenticationStatus();
  }

  /** Loads the list anew. */
  async fctDeprecatedLoadTravelPreviewsWithPromise(): Promise<void> {
    this.getTravelPreviews(true).pipe(take(1)).subscribe();
  }

  /** The next reader of the list loads it anew. */
  invalidateTravelPreviewsCache(): void {
    this.travelPreviews$.next(null);
  }

  /** Null until the list is there. A load that fails leaves it at null, and the next call tries again. */
  getTravelPreviews(force = false): Observable<TravelPreview[] | null> {
    if (!this.loadingPreviews && (force || !this.travelPreviews$.value)) {
      this.loadTravelPreviews();
    }
    return this.travelPreviews$.asObservable();
  }

  /** The list once it is there; null when the load fails. */
  readTravelPreviews(force = false): Promise<TravelPreview[] | null> {
    return firstValueFrom(
      merge(
        this.getTravelPreviews(force).pipe(filter((previews) => !!previews)),
        this.previewsFailed$.pipe(
          filter((hasFailed) => hasFailed),
          map(() => null),
        ),
      ),
    );
  }

  /** While the list loads, the one before it tells. */
  hasTravels(): Observable<boolean> {
    const stored = this.storageService.get<TravelPreview[]>(DataStorageKey.Travel).catch(() => undefined);
    return concat(stored, this.getTravelPreviews()).pipe(
      filter((previews) => !!previews),
      map(({ length }) => length > 0),
    );
  }

  async getDestinationForIncomingLinks(): Promise<RouteCommand | false> {
    const previews = await this.readTravelPreviews();
    return !!previews && ['travel', previews.length ? 'my-travels' : 'destination-search'];
  }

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
      return this.travelV5ServiceApi.postTravelLightArea(TRAVEL_OPTIONS, null, { deviceId, travelPoints });
    }).pipe(tap((travel) => this.addTravelToCache(travel)));
  }

  addTravelToCache(travel: Travel): void {
    const cached = new ReplaySubject<Travel | null>(1);
    cached.next(travel);
    this.travels.set(travel.id, cached);
  }

  updateVehicleCategory(travelId: number, vehicleCategory: number): Observable<unknown> {
    return this.patchTravel(travelId, '/vehiculeCategory', vehicleCategory, { vehicleCategory });
  }

  updateTravelerCount(travelId: number, travelerCount: number): Observable<unknown> {
    return this.patchTravel(travelId, '/travelerCount', travelerCount, { travelerCount });
  }

  deleteTravel(travelId: number): Observable<unknown> {
    return this.deleteTravelById(travelId);
  }

  deleteTravelById(travelId: number): Observable<unknown> {
    return defer(() => {
      this.registerDeletion(HttpRequestMethod.Delete, 'travel/[0-9]{1,}');
      return this.travelV2ServiceApi.deleteTravel(travelId, this.deviceService.deviceId);
    });
  }

  deleteTravelsByIds(travelIds: number[]): Observable<unknown> {
    return defer(() => {
      const { deviceId } = this.deviceService;
      this.registerDeletion(HttpRequestMethod.Post, `travel/${deviceId}`);
      return this.travelV2ServiceApi.postDeleteTravels(deviceId, travelIds);
    });
  }

  /** One shop of each brand. */
  getDistinctShops<T extends { logoBrand?: string }>(shops: readonly T[] | null | undefined): T[] {
    return [...(shops ?? [])].filter(
      ({ logoBrand }, i, all) => all.findIndex((shop) => shop.logoBrand === logoBrand) === i,
    );
  }

  countTravelVisit(travelId: number): Observable<unknown> {
    return defer(() => this.travelV2ServiceApi.putVisits(travelId));
  }

  getAlternateRouteRoadMap(travelId: number): Observable<AlternateRoute['roadMap']> {
    return this.getSelectedAlternateRouteSummary(travelId).pipe(map(({ route }) => route.roadMap));
  }

  /** Follows the selected route; forced, it reads the travel anew, which selects its first route. */
  getSelectedAlternateRouteSummary(travelId: number, force = false): Observable<AlternateRouteSummary> {
    this.currentTravelId = travelId;
    const selected = this.selectedRouteOf(travelId);
    if (force || !selected.observed) {
      this.getTravel(travelId, force)
        .pipe(take(1))
        .subscribe((travel) => !force && travel && this.publishSummary(travel, selected.value?.index ?? 0));
    }
    return selected.pipe(filter((summary) => !!summary));
  }

  setSelectedAlternateRouteSummary(travelId: number, index: number): void {
    this.selectedRouteOf(travelId)
      .pipe(
        filter((summary) => !!summary),
        take(1),
        filter((summary) => summary.index !== index),
        switchMap(() => this.travels.get(travelId) ?? EMPTY),
        take(1),
      )
      .subscribe((travel) => travel && this.publishSummary(travel, index));
  }

  /** Of the current travel. */
  getSelectedRouteIndex(): Observable<number> {
    return this.currentTravelId === undefined
      ? NEVER
      : this.selectedRouteOf(this.currentTravelId).pipe(
          filter((summary) => !!summary),
          map(({ index }) => index),
        );
  }

  /** Ends what follows the selected route: its travel was left. */
  resetSelectedAlternateRouteSummary(travelId = this.currentTravelId): void {
    if (travelId !== undefined) {
      this.selectedRoutes.get(travelId)?.complete();
      this.selectedRoutes.delete(travelId);
    }
  }

  /** The travel and its later versions; null when it could not be read, until it is asked for with force. */
  getTravel(travelId: number, force = false): Observable<Travel | null> {
    this.currentTravelId = travelId;
    const cached = this.travels.get(travelId);
    if (cached && !force) {
      return cached.asObservable();
    }
    if (!cached) {
      this.travels.set(travelId, new ReplaySubject(1));
    }
    const read = this.runningReads.get(travelId) ?? this.readTravel(travelId);
    return read.pipe(switchMap(() => this.travels.get(travelId)!));
  }

  getTravelOrigin(travel: Travel | null | undefined): TravelWayPointViewModel | null {
    return travel?.travelPoints?.at(0) ?? null;
  }

  getTravelDestination(travel: Travel | null | undefined): TravelWayPointViewModel | null {
    return travel?.travelPoints?.at(-1) ?? null;
  }

  /** Null without a step. */
  getTravelSteps(travel: Travel | null | undefined): TravelWayPointViewModel[] | null {
    const steps = travel?.travelPoints?.slice(1, -1);
    return steps?.length ? steps : null;
  }

  fetchTravel(travelId: number): Observable<Travel | null> {
    return defer(() => {
      this.requestsToInterceptService.addRequestToIntercept({
        url: '/travel/[0-9]{1,}/alternates-light',
        requestHeaders: { 'x-api-version': '5' },
        openModalNetworkDisabled: true,
        openModalForEachRequest: true,
      });
      return this.travelV5ServiceApi.getAlternatesLightArea(travelId, TRAVEL_OPTIONS);
    }).pipe(
      tap((travel) => this.publishSummary(travel, 0)),
      catchError((error: unknown) => {
        this.loggerService.error('Failed to retrieve travel from server.', { travelId, error });
        return of(null);
      }),
    );
  }

  getCurrentTravelId(): number | undefined {
    return this.currentTravelId;
  }

  /** Publishes the first closed road of the selected route until the travel is left. */
  watchTravelSummary(travelId: number): void {
    this.getSelectedAlternateRouteSummary(travelId).subscribe({
      next: ({ route }) => this.firstClosedRoad$.next(this.findFirstClosedRoad(route.trafficEvents)),
      error: () => this.firstClosedRoad$.next(null),
    });
  }

  findFirstClosedRoad(trafficEvents: AlternateRoute['trafficEvents'] | null | undefined): FirstClosedRoad | null {
    const index = trafficEvents?.viewModel?.findIndex(({ type }) => isClosedRoad(type)) ?? -1;
    if (!trafficEvents || index < 0) {
      return null;
    }
    const [lng, lat] = (trafficEvents.featureCollection.features[index].geometry as Point).coordinates;
    return { position: { lat, lng }, ...trafficEvents.viewModel[index] };
  }

  getFirstClosedRoad(): Observable<FirstClosedRoad | null> {
    return this.firstClosedRoad$.asObservable();
  }

  resetFirstClosedRoad(): void {
    this.firstClosedRoad$.next(null);
  }

  private listenToAuthenticationStatus(): void {
    this.authService.getAuthenticationStatus().subscribe(() => void this.fctDeprecatedLoadTravelPreviewsWithPromise());
  }

  private loadTravelPreviews(): void {
    this.loadingPreviews = true;
    this.previewsFailed$.next(false);
    this.travelPreviews$.next(null);
    defer(() => {
      this.requestsToInterceptService.addRequestToIntercept({
        url: 'travel/.{1,}/preview/all',
        requestHeaders: { 'x-api-version': '4' },
        retryRequest: true,
      });
      return this.travelV4ServiceApi.getAllTravelPreviews(this.deviceService.deviceId);
    }).subscribe({
      next: (previews) => {
        this.loadingPreviews = false;
        this.travelPreviews$.next(previews);
        void this.storageService.set(DataStorageKey.Travel, previews);
      },
      error: () => {
        this.loadingPreviews = false;
        this.previewsFailed$.next(true);
      },
    });
  }

  /** Runs to its end even when its reader leaves: others may wait for the same answer. */
  private readTravel(travelId: number): Observable<Travel | null> {
    const read = new AsyncSubject<Travel | null>();
    this.runningReads.set(travelId, read);
    this.fetchTravel(travelId).subscribe((travel) => {
      this.runningReads.delete(travelId);
      this.travels.get(travelId)!.next(travel);
      read.next(travel);
      read.complete();
    });
    return read;
  }

  private selectedRouteOf(travelId: number): BehaviorSubject<AlternateRouteSummary | null> {
    const selected = this.selectedRoutes.get(travelId) ?? new BehaviorSubject<AlternateRouteSummary | null>(null);
    this.selectedRoutes.set(travelId, selected);
    return selected;
  }

  private publishSummary({ id, alternateRoutes }: Travel, index: number): void {
    const route = alternateRoutes?.[index];
    if (route) {
      this.selectedRouteOf(id).next({ travelAlternateRoutesLength: alternateRoutes.length, index, route });
    }
  }

  private patchTravel(
    travelId: number,
    path: TravelPatch['path'],
    value: number,
    details: Record<string, number>,
  ): Observable<unknown> {
    return defer(() =>
      this.travelV4ServiceApi.patchTravel(travelId, this.deviceService.deviceId, [{ op: 'replace', path, value }]),
    ).pipe(
      catchError((error: unknown) => {
        this.loggerService.error(`Failed to patch "${path}" on travel`, { travelId, ...details, error });
        return of(null);
      }),
    );
  }

  private registerDeletion(httpRequestMethod: HttpRequestMethod, url: string): void {
    this.requestsToInterceptService.addRequestToIntercept({
      url,
      httpRequestMethod,
      requestHeaders: { 'x-api-version': '2' },
      openModalNetworkDisabled: true,
      openModalHttpError: true,
      openModalForEachRequest: true,
    });
  }
}
