import { Injectable, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { format } from 'date-fns';
import {
  type Observable,
  ReplaySubject,
  Subject,
  defer,
  finalize,
  firstValueFrom,
  share,
  switchMap,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';

import { BackButtonService } from '@core/device/back-button.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { PlaceInfo, PlaceSuggestion } from '@domain/places/place-info';
import { PlacesAutocompleteService } from '@domain/places/places-autocomplete.service';
import type { Position } from '@plugins/geolocation/geolocation';
import { Network } from '@plugins/network/network';

import { SavedTravelsService } from './saved-travels.service';
import type { Travel, TravelWayPointViewModel } from './travel';
import { TravelCreationRequestService } from './travel-creation-request.service';
import type { TravelDraft } from './travel-draft';
import { TravelLoaderStatus } from './travel-loader-status';
import { TravelLoaderService } from './travel-loader.service';

export interface CurrentAddress {
  lastFetched: Date;
  place: PlaceInfo;
}

/** The travel that the user puts together, and its creation. */
@Injectable({ providedIn: 'root' })
export class TravelCreateService {
  private readonly backButtonService = inject(BackButtonService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly placesAutocompleteService = inject(PlacesAutocompleteService);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);
  private readonly savedTravelsService = inject(SavedTravelsService);
  private readonly travelCreationRequestService = inject(TravelCreationRequestService);
  private readonly travelLoaderService = inject(TravelLoaderService);

  readonly travel = signal<TravelDraft | undefined>(undefined);
  backUrl = '/tabs/motorway';

  private currentAddress?: CurrentAddress;
  /** Ends the waiting for the travel, not its creation: the back end may have saved it already. */
  private readonly creationStopped = new Subject<void>();
  /** The creation for the current points. Asked for again, however late, it makes no second travel. */
  private creation?: Observable<Travel>;
  private opening?: Promise<void>;
  /** The page of the travel that was created last. */
  private openedUrl?: string;

  constructor() {
    // The travel of the draft may be among the deleted ones: the next creation makes a new one.
    this.savedTravelsService.deleted.subscribe(() => (this.creation = undefined));
  }

  async navigateToTravelCreate(backUrl = ''): Promise<void> {
    this.initNewTravel(backUrl);
    await this.navController.navigateForward(['travel', 'destination-search'], { queryParams: { backUrl } });
  }

  async navigateToTravelCreateWithDestination(backUrl = '', destination?: PlaceInfo): Promise<void> {
    this.initNewTravel(backUrl, true, destination);
    await this.navController.navigateForward(['travel', 'origin-search'], { queryParams: { backUrl } });
  }

  /** Starts a new draft. With `prefetch`, its origin becomes the user's address, unless the user chooses one first. */
  initNewTravel(backUrl = '', prefetch = true, destination?: PlaceInfo): void {
    this.creation = undefined;
    this.travel.set({ waypoints: signal([null, null]) });
    if (prefetch) {
      this.fillOriginWithCurrentAddress().then(
        () => this.loggerService.debug({ message: 'Pre-fetched current address', currentAddress: this.currentAddress }),
        (error: unknown) => this.loggerService.debug({ message: 'Failed to prefetch current address', error }),
      );
    }
    if (destination) {
      this.setTravelDestination(destination);
      this.loggerService.debug({ message: 'Created travel with destination from shortcut', placeInfo: destination });
    }
    if (backUrl) {
      this.backUrl = backUrl;
    }
  }

  /** Writes nothing when the user has chosen an origin, or started another travel, in the meantime. */
  async fillOriginWithCurrentAddress(maxAgeSeconds?: number): Promise<void> {
    const draft = this.travel();
    const address = await this.getCurrentAddress(maxAgeSeconds);
    if (address && draft === this.travel() && !draft?.waypoints()[0]) {
      this.setTravelOrigin(address.place);
    }
  }

  getTravelWaypoints(): readonly (PlaceInfo | null)[] | null {
    const waypoints = this.travel()?.waypoints();
    return waypoints?.length ? waypoints : null;
  }

  getFormattedTravelWaypoints(): (PlaceSuggestion | undefined)[] | null {
    return this.getTravelWaypoints()?.map((place) => place?.placeSuggestion) ?? null;
  }

  getTravelOriginFormatted(): PlaceSuggestion | null {
    return this.getTravelWaypointFormatted(0);
  }

  getTravelDestinationFormatted(): PlaceSuggestion | null {
    return this.getTravelWaypointFormatted(-1);
  }

  getTravelWaypointFormatted(index: number): PlaceSuggestion | null {
    return this.getTravelWaypoints()?.at(index)?.placeSuggestion ?? null;
  }

  updateTravelWaypoint(index: number, place: PlaceInfo): void {
    this.edit((waypoints) => (index < waypoints.length ? waypoints.with(index, place) : waypoints));
  }

  /** Inserts the place before the destination. */
  addTravelWaypoint(place: PlaceInfo): void {
    this.edit((waypoints) => waypoints.toSpliced(-1, 0, place));
  }

  removeTravelWaypoint(index: number): void {
    this.edit((waypoints) => waypoints.toSpliced(index, 1));
  }

  updateTravelWaypointIndex(fromIndex: number, toIndex: number): void {
    this.edit((waypoints) =>
      Math.max(fromIndex, toIndex) < waypoints.length
        ? waypoints.toSpliced(fromIndex, 1).toSpliced(toIndex, 0, waypoints[fromIndex])
        : waypoints,
    );
  }

  setTravelOrigin(place: PlaceInfo): void {
    this.edit((waypoints) => waypoints.with(0, place));
  }

  setTravelDestination(place: PlaceInfo): void {
    this.edit((waypoints) => waypoints.with(-1, place));
  }

  switchOriginDestination(): void {
    this.edit((waypoints) => waypoints.with(0, waypoints.at(-1)!).with(-1, waypoints[0]));
  }

  openTravelLoaderModalAndCreateTravel(): Observable<Travel> {
    return defer(() => this.travelLoaderService.openTravelLoaderModal()).pipe(
      switchMap(() => this.createTravelAndNavigate()),
      takeUntil(this.creationStopped),
    );
  }

  getTravelWayPointViewModels(): TravelWayPointViewModel[] {
    return (this.getTravelWaypoints() ?? [])
      .map((place, i) => this.placesAutocompleteService.getTravelWayPointViewModelFromPlaceInfo(place, i + 1))
      .filter((point) => point !== null);
  }

  /** Creates the travel and opens its page. Called again for the same points, it opens the same travel. */
  createTravelAndNavigate(): Observable<Travel> {
    const travelPoints = this.getTravelWayPointViewModels();
    if (travelPoints.length < 2) {
      this.travelLoaderService.updateStatus(TravelLoaderStatus.Error);
      return throwError(() => new Error('Tried to create a travel with fewer than 2 points (origin & destination)'));
    }
    this.creation ??= this.createTravel(travelPoints);
    return this.creation.pipe(
      takeUntil(this.creationStopped),
      tap({
        next: ({ id }) => void this.openTravel(id),
        error: () => this.travelLoaderService.updateStatus(TravelLoaderStatus.Error),
      }),
    );
  }

  /** A user who has closed the loader and changes the points no longer waits for the travel. */
  stopCreation(): void {
    if (!this.travelLoaderService.isTravelLoaderModalOpen()) {
      this.creationStopped.next();
    }
  }

  /** The loader ends with the page that opened it, unless the page of the new travel takes it over. */
  async leaveCreation(): Promise<void> {
    if (!this.opening && this.router.url !== this.openedUrl) {
      this.creationStopped.next();
      await this.travelLoaderService.closeTravelLoaderModal();
    }
  }

  trackTravelCreation({ alternateRoutes }: Travel, waypoints = this.getTravelWaypoints()): void {
    const route = alternateRoutes[0];
    if (route) {
      const names = (waypoints ?? []).map((place) => place?.name ?? '');
      this.trackingService.sendCustomEvent({
        category: 'information-voyage',
        action: [...names, Math.round(route.distance / 1000)].join(';'),
        label: format(new Date(), 'dd/MM/yyyy;HH:mm'),
      });
    }
  }

  /** Reads the list anew even while it is being read: that answer may lack the new travel. */
  silentlyReloadTravelPreviews(): void {
    this.savedTravelsService.invalidateTravelPreviewsCache();
    this.savedTravelsService.getTravelPreviews();
  }

  getPrefetchedAddress(maxAgeSeconds?: number): CurrentAddress | undefined {
    const age = Date.now() - (this.currentAddress?.lastFetched.getTime() ?? 0);
    return maxAgeSeconds && age / 1000 < maxAgeSeconds ? this.currentAddress : undefined;
  }

  /** Rejects when the phone tells no position, is offline, or stands where there is no address. */
  async getCurrentAddress(maxAgeSeconds?: number): Promise<CurrentAddress | undefined> {
    const known = this.getPrefetchedAddress(maxAgeSeconds);
    if (known) {
      return known;
    }
    const { locationAvailable } = await this.geolocationService.locationDiagnostic();
    if (!locationAvailable) {
      return Promise.reject();
    }
    const position = await this.geolocationService.getCurrentPosition(false).catch((error: unknown) => {
      this.loggerService.debug('No geolocation found', error);
      throw error;
    });
    const { connected } = await Network.getStatus();
    return connected ? this.getAddressFromPosition(position) : Promise.reject();
  }

  async getAddressFromPosition({ coords }: Position): Promise<CurrentAddress | undefined> {
    const answer = await firstValueFrom(
      this.placesAutocompleteService.getAddressFromPosition(coords.longitude, coords.latitude),
      { defaultValue: null },
    );
    if (answer) {
      const place = this.placesAutocompleteService.getPlaceInfo(answer.features[0]);
      this.currentAddress = { lastFetched: new Date(), place };
    }
    return this.currentAddress;
  }

  private createTravel(travelPoints: TravelWayPointViewModel[]): Observable<Travel> {
    const waypoints = this.getTravelWaypoints();
    return this.travelCreationRequestService.createTravel(travelPoints).pipe(
      tap((travel) => this.trackTravelCreation(travel, waypoints)),
      // The list is read anew even after a failure: the travel may exist, and only the answer be lost.
      finalize(() => this.silentlyReloadTravelPreviews()),
      share({ connector: () => new ReplaySubject(1), resetOnComplete: false, resetOnRefCountZero: false }),
    );
  }

  private openTravel(id: number): Promise<void> {
    this.opening ??= this.openPage(id).finally(() => (this.opening = undefined));
    return this.opening;
  }

  private async openPage(id: number): Promise<void> {
    const pageUrl = `/travel/${id}`;
    if (this.router.url === pageUrl) {
      // The page is open already. It has closed an earlier loader, but not this one.
      return this.travelLoaderService.closeTravelLoaderModal();
    }
    try {
      if (await this.navController.navigateForward(['travel', id])) {
        this.openedUrl = pageUrl;
        this.backButtonService.registerPageBackButtonNavigation({ pageUrl, destinationUrl: this.backUrl });
      } else {
        this.creation = undefined;
      }
    } catch (error) {
      this.loggerService.error('The page of the new travel did not open.', error);
      this.travelLoaderService.updateStatus(TravelLoaderStatus.Error);
    }
  }

  private edit(change: (waypoints: (PlaceInfo | null)[]) => (PlaceInfo | null)[]): void {
    this.stopCreation();
    this.creation = undefined;
    this.travel()?.waypoints.update((waypoints) => (waypoints.length ? change([...waypoints]) : waypoints));
  }
}
