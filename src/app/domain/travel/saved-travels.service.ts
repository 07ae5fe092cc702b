import { Injectable, inject } from '@angular/core';
import {
  BehaviorSubject,
  type MonoTypeOperatorFunction,
  type Observable,
  Subject,
  Subscription,
  concat,
  defer,
  distinctUntilChanged,
  filter,
  finalize,
  firstValueFrom,
  from,
  map,
  tap,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { DeviceService } from '@core/device/device.service';
import { NetworkService } from '@core/network/network.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import type { RouteCommand } from '@core/routing/routes.service';
import { DataStorageKey } from '@core/storage/data-storage-key';
import { StorageService } from '@core/storage/storage.service';
import { unlessDone, unlessGone } from '@core/utils/unless-done';
import { TravelV2ServiceApi } from '@domain/areas/travel-v2-service-api';

import { type TravelPreview, fillTravelPreview } from './travel';
import { TravelV4ServiceApi } from './travel-v4-service-api';

/** The list of the travels that this phone has saved, each in short. */
@Injectable({ providedIn: 'root' })
export class SavedTravelsService {
  private readonly deviceService = inject(DeviceService);
  private readonly networkService = inject(NetworkService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly storageService = inject(StorageService);
  private readonly travelV2ServiceApi = inject(TravelV2ServiceApi);
  private readonly travelV4ServiceApi = inject(TravelV4ServiceApi);

  /** Emits each time that travels may have been deleted. */
  readonly deleted = new Subject<void>();

  private readonly previews$ = new BehaviorSubject<TravelPreview[] | 'outdated' | 'loading' | 'failed'>('outdated');
  private loading = Subscription.EMPTY;

  constructor() {
    // The list also tells of alerts, which differ from customer to customer.
    inject(AuthService)
      .getAuthenticationStatus()
      .subscribe(() => this.loadPreviews());
  }

  /** Null until the list is there. A load that fails leaves it at null, and the next call tries again. */
  getTravelPreviews(force = false): Observable<TravelPreview[] | null> {
    const known = this.previews$.value;
    if (known !== 'loading' && (force || !Array.isArray(known))) {
      this.loadPreviews();
    }
    return this.previews$.pipe(
      map((previews) => (Array.isArray(previews) ? previews : null)),
      distinctUntilChanged(),
    );
  }

  /** The list once it is there; rejects when it cannot be had. */
  async readTravelPreviews(): Promise<TravelPreview[]> {
    this.getTravelPreviews();
    const previews = await firstValueFrom(
      this.previews$.pipe(filter((list) => list === 'failed' || Array.isArray(list))),
    );
    return Array.isArray(previews) ? previews : Promise.reject(new Error('The saved travels could not be read.'));
  }

  /** Reads the list from the back end again, for changes of which the app was not told. */
  readTravelPreviewsAnew(): Promise<TravelPreview[]> {
    this.invalidateTravelPreviewsCache();
    return this.readTravelPreviews();
  }

  /** The next reader loads the list anew; readers who wait for it already get the new one. */
  invalidateTravelPreviewsCache(): void {
    if (this.previews$.value === 'loading') {
      this.loadPreviews();
    } else {
      this.previews$.next('outdated');
    }
  }

  /** Until the list has loaded, the one that was stored last answers. */
  hasTravels(): Observable<boolean> {
    const stored = this.storageService.get<TravelPreview[]>(DataStorageKey.Travel).catch(() => undefined);
    return concat(stored, this.getTravelPreviews()).pipe(
      filter((previews) => !!previews),
      map(({ length }) => length > 0),
    );
  }

  /** Where a link to all travels leads; false when they cannot be read. */
  async getDestinationForIncomingLinks(): Promise<RouteCommand | false> {
    const previews = await this.readTravelPreviews().catch(() => null);
    return !!previews && ['travel', previews.length ? 'my-travels' : 'destination-search'];
  }

  deleteTravelById(travelId: number): Observable<unknown> {
    return this.delete(
      () => this.travelV2ServiceApi.deleteTravel(travelId, this.deviceService.deviceId),
      unlessGone(() => this.areGone([travelId])),
    );
  }

  deleteTravelsByIds(travelIds: number[]): Observable<unknown> {
    return this.delete(
      () => this.travelV2ServiceApi.postDeleteTravels(this.deviceService.deviceId, travelIds),
      // When the back end does not find one of the travels, that says nothing of the others.
      unlessDone(() => this.areGone(travelIds)),
    );
  }

  /** Ends a load that still runs, since its answer may be out of date. */
  private loadPreviews(): void {
    this.loading.unsubscribe();
    this.previews$.next('loading');
    this.loading = defer(() => {
      this.requestsToInterceptService.addRequestToIntercept({
        url: 'travel/.{1,}/preview/all',
        requestHeaders: { 'x-api-version': '4' },
        retryRequest: true,
      });
      return this.travelV4ServiceApi.getAllTravelPreviews(this.deviceService.deviceId);
    })
      // An answer that is no list throws here: that is a failure, too.
      .pipe(map((previews) => previews.map(fillTravelPreview)))
      .subscribe({
        next: (previews) => {
          this.previews$.next(previews);
          void this.storageService.set(DataStorageKey.Travel, previews);
        },
        error: () => this.previews$.next('failed'),
      });
  }

  /** The list is read anew even after a failure: the travels may be gone, and only the answer lost. */
  private delete(
    send: () => Observable<unknown>,
    unlessDeleted: MonoTypeOperatorFunction<unknown>,
  ): Observable<unknown> {
    return defer(send).pipe(
      unlessDeleted,
      tap({ error: (error: unknown) => void this.networkService.openModalFor(error) }),
      finalize(() => {
        this.invalidateTravelPreviewsCache();
        this.deleted.next();
      }),
    );
  }

  private areGone(travelIds: number[]): Observable<boolean> {
    return from(this.readTravelPreviewsAnew()).pipe(map((left) => !left.some(({ id }) => travelIds.includes(id))));
  }
}
