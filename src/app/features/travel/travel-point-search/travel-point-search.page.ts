/*
 * Lets the user choose the origin, the destination or a step of the travel draft, by text, from
 * recent searches or from the current position. All these ways end in `selectPlace`, which writes
 * the place to the draft and then either closes the modal or goes on to the next page. A position
 * first passes through the `positions` stream, where its address is looked up. Text search and
 * position lookup exclude each other: starting one ends the other. `isChosen` locks the page from
 * the first choice until it is entered again or the navigation fails.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, type OnInit, computed, inject, input, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationStart, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, type Observable, Subject, catchError, delay, filter, finalize, map, switchMap } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { MAPBOX_URL } from '@core/environment/environment.tokens';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { LocationSearchbarComponent } from '@domain/places/location-searchbar.component';
import { LocationSuggestionsListComponent } from '@domain/places/location-suggestions-list.component';
import type { PlaceInfo } from '@domain/places/place-info';
import { PlaceSearch } from '@domain/places/place-search';
import { PlacesAutocompleteService } from '@domain/places/places-autocomplete.service';
import { RecentSearchesService } from '@domain/places/recent-searches.service';
import { SavedTravelsService } from '@domain/travel/saved-travels.service';
import { TravelCreateService } from '@domain/travel/travel-create.service';
import { TravelPointType } from '@domain/travel/travel-point-type';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

import { RecentSearchesComponent } from './recent-searches.component';
import { UseCurrentLocationComponent } from './use-current-location.component';

/**
 * Looked up with the value of `point`, so each type of point needs an entry. The screen name goes
 * to `trackScreen` as well as to the call-to-action events.
 */
const PAGE_DATA = {
  [TravelPointType.Origin]: {
    screenName: '/hp/creer-voyage/recherche-depart/',
    searchBarPlaceholderText: 'components.travel-location-search.travel-origin-input-placeholder',
  },
  [TravelPointType.Destination]: {
    screenName: '/hp/creer-voyage/recherche-destination/',
    searchBarPlaceholderText: 'components.travel-location-search.travel-destination-input-placeholder',
  },
  [TravelPointType.Waypoint]: { screenName: '', searchBarPlaceholderText: 'common.search-place' },
};
const DEFAULT_BACK_URL = 'tabs/motorway';

/** Chooses one point of the travel being planned: as a page of the way to it, or as a modal over its points. */
@Component({
  selector: 'app-travel-point-search',
  imports: [
    IonContent,
    IonHeader,
    IonIcon,
    LocationSearchbarComponent,
    LocationSuggestionsListComponent,
    RecentSearchesComponent,
    SecondaryButtonComponent,
    TranslatePipe,
    UseCurrentLocationComponent,
  ],
  providers: [PlaceSearch],
  templateUrl: './travel-point-search.page.html',
  styleUrl: './travel-point-search.page.scss',
})
export default class TravelPointSearchPage implements OnInit {
  private readonly deviceService = inject(DeviceService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxUrl = inject(MAPBOX_URL);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly placesAutocompleteService = inject(PlacesAutocompleteService);
  private readonly recentSearchesService = inject(RecentSearchesService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);
  private readonly travelCreateService = inject(TravelCreateService);
  protected readonly search = inject(PlaceSearch);
  readonly modalRef = injectModalRef<PlaceInfo>();

  readonly isModal = input(false);
  readonly travelPoint = input<TravelPointType>();
  readonly waypointIndex = input<number>();
  readonly isNewWaypoint = input(false);
  readonly displayMyTravels = input(true);

  /**
   * A modal takes the type of point from its input, a page from the data of its route. The cast
   * hides a missing value, so a modal must be given `travelPoint` before `ngOnInit` reads
   * `pageData`.
   */
  protected readonly point = computed(
    () => (this.isModal() ? this.travelPoint() : this.route.snapshot.data['travelPoint']) as TravelPointType,
  );
  protected readonly pageData = computed(() => PAGE_DATA[this.point()]);
  protected readonly isOrigin = computed(() => this.point() === TravelPointType.Origin);
  /**
   * Has to be read while the page is being created, because the router knows a current navigation
   * only while one is running. Without a previous one, as on a first page, the default URL is
   * used.
   */
  protected readonly previousUrl =
    this.router.currentNavigation()?.previousNavigation?.finalUrl?.toString() ?? DEFAULT_BACK_URL;
  protected readonly hasTravels = toSignal(inject(SavedTravelsService).hasTravels());
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onWhiteBackground;

  /** Whether the current position or its address is being looked for. */
  protected readonly waiting = signal(false);
  /** Whether no address was found for the current position. */
  protected readonly isAddressMissing = signal(false);
  /**
   * Set by the first choice; while it is true, further taps and changes of the text are ignored.
   */
  protected readonly isChosen = signal(false);

  private readonly searchbar = viewChild.required(LocationSearchbarComponent);
  /** The positions whose address to find; undefined ends the search for the last one. */
  private readonly positions = new Subject<Position | undefined>();

  /**
   * `switchMap` drops the lookup for the last position when a new value comes: a second position
   * replaces it, and undefined switches to `EMPTY`, which ends it without a place. What comes out
   * is an address, chosen just as if the user had tapped it.
   */
  constructor() {
    this.positions
      .pipe(
        switchMap((position) => (position ? this.findAddress(position) : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((place) => void this.selectPlace(place));
    // The page lives on below the one to which the user has gone, and must not lead him away from there.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.forgetPosition());
  }

  /**
   * Only a page sees to the draft. A modal is opened over the points of an existing draft, which a
   * new one would wipe out.
   */
  ngOnInit(): void {
    if (!this.isModal()) {
      this.startMissingDraft();
    }
    this.trackingService.trackScreen(this.pageData().screenName);
  }

  /**
   * Ionic keeps the page in its stack, so coming back creates no new instance. Without this reset
   * the earlier choice would still lock the page and `selectPlace` would ignore every tap.
   */
  ionViewWillEnter(): void {
    this.isChosen.set(false);
  }

  /**
   * Runs when the transition has ended, so the field does not take the focus while the page is
   * still moving.
   */
  ionViewDidEnter(): void {
    this.searchbar().focus();
  }

  /** A single letter finds nothing useful: what was found before stays. */
  protected searchbarChange(input: string): void {
    // Measured without outer blanks: ' L ' counts as 1 and is ignored, 'Ly' as 2 and starts a
    // search, and blanks alone count as 0 and close the search.
    const { length } = input.trim();
    if (this.isChosen() || length === 1 || !this.search.isNew(input)) {
      return;
    }
    // Typing outranks a position asked for earlier, whose address would otherwise still arrive and
    // be selected over the text.
    this.forgetPosition();
    if (length) {
      this.search.search(input);
    } else {
      this.search.close('');
    }
  }

  /**
   * Takes a place from any source. The draft is changed before the modal closes or the next page
   * opens, so whatever comes next finds the place in it.
   */
  protected async selectPlace(place: PlaceInfo, fromRecentSearches = false): Promise<void> {
    if (this.isChosen()) {
      return;
    }
    // Stands before the first await, so that a second quick tap finds it set and cannot add the
    // place twice.
    this.isChosen.set(true);
    this.search.stop();
    this.forgetPosition();
    this.addToDraft(place);
    // An origin is neither kept among the recent searches nor reported here. For other points the
    // event joins point and source: a destination from the recent searches gives
    // 'destination-historique'.
    if (!this.isOrigin()) {
      void this.recentSearchesService.addRecentSearch(place);
      const subject = this.point() === TravelPointType.Destination ? 'destination' : 'etape';
      const source = fromRecentSearches ? 'historique' : 'suggestion';
      this.trackingService.sendCTAEvent(this.pageData().screenName, `${subject}-${source}`);
    }
    if (this.isModal()) {
      await this.modalRef.close(place);
    } else {
      await this.navigateToNextPage();
    }
  }

  /**
   * Only hands the position on; the stream set up in the constructor finds the address and calls
   * `selectPlace`.
   */
  protected getAddressFromPosition(position: Position): void {
    this.search.stop();
    this.positions.next(position);
  }

  /**
   * Waits for the modal to close before navigating, so that the list of travels does not open
   * underneath it.
   */
  protected async goToTravelList(): Promise<void> {
    await this.modalRef.close();
    await this.navController.navigateForward('/travel/my-travels');
    this.trackingService.sendCTAEvent('', 'mes-trajets');
  }

  /** Closes the modal. Where the search is a page, its back button leads back by itself. */
  protected back(): void {
    void this.modalRef.close();
  }

  protected onScroll(): void {
    this.searchbar().blur();
  }

  /**
   * Handles its own errors, because one that reached the outer stream would end it, and no later
   * position would be looked up.
   */
  private findAddress({ coords }: Position): Observable<PlaceInfo> {
    // `switchMap` has already ended the previous lookup, whose `finalize` set this to false, so
    // the new lookup's true is the value that stays.
    this.waiting.set(true);
    this.isAddressMissing.set(false);
    // The service takes the longitude first, then the latitude.
    const answer = this.placesAutocompleteService.getAddressFromPosition(coords.longitude, coords.latitude, {
      url: this.mapboxUrl,
      openModalNetworkDisabled: true,
    });
    return answer.pipe(
      map(({ features }) => this.placesAutocompleteService.getPlaceInfo(features[0])),
      delay(100),
      catchError((error: unknown) => {
        this.loggerService.warn('No address found.', error);
        // Angular's HttpClient reports status 0 when no response came at all, which speaks of the
        // connection and not of the address.
        if (error instanceof HttpErrorResponse && error.status === 0) {
          // The request itself tells of it only while no other one of this page has told of a failure.
          void this.networkService.openModalNetworkDisabled();
        } else {
          // Covers the other failures, including an error thrown while the answer is turned into a
          // place.
          this.isAddressMissing.set(true);
        }
        // Completes without a place, so nothing is selected and the user can try again.
        return EMPTY;
      }),
      finalize(() => this.waiting.set(false)),
    );
  }

  /**
   * Clears `waiting` itself, because the position may still be sought, when there is no lookup yet
   * whose `finalize` would do it.
   */
  private forgetPosition(): void {
    this.waiting.set(false);
    this.isAddressMissing.set(false);
    this.positions.next(undefined);
  }

  /** Starts a new draft if there is none, or if a link from outside has opened the search. */
  private startMissingDraft(): void {
    // A destination search without `backUrl` in its query counts as opened from outside. Whoever
    // opens it to go on with the present draft has to pass that parameter.
    const isFromLink =
      this.point() === TravelPointType.Destination && !this.route.snapshot.queryParamMap.has('backUrl');
    if (isFromLink || !this.travelCreateService.travel()) {
      this.travelCreateService.initNewTravel();
    }
  }

  /**
   * For a waypoint, `isNewWaypoint` decides before the index does: a new step is added whatever
   * the index says, and the index serves only to replace an existing step.
   */
  private addToDraft(place: PlaceInfo): void {
    const index = this.waypointIndex();
    if (this.isOrigin()) {
      this.travelCreateService.setTravelOrigin(place);
    } else if (this.point() === TravelPointType.Destination) {
      this.travelCreateService.setTravelDestination(place);
    } else if (this.isNewWaypoint()) {
      this.travelCreateService.addTravelWaypoint(place);
    } else if (index) {
      this.travelCreateService.updateTravelWaypoint(index, place);
    }
  }

  /**
   * An origin leads straight to the creation page; another point does so only if the origin is
   * known, and otherwise leads to the search for the origin.
   */
  private async navigateToNextPage(): Promise<void> {
    try {
      const isComplete = this.isOrigin() || (await this.isOriginKnown());
      // True keeps the page locked until it is entered again. False means that the navigation did
      // not take place, so the user may choose once more.
      this.isChosen.set(
        await this.navController.navigateForward(isComplete ? '/travel/create' : '/travel/origin-search'),
      );
    } catch (error) {
      this.loggerService.warn('Unable to go on from the search.', error);
      this.isChosen.set(false);
    }
  }

  /**
   * On the web the answer is always false, so the user is asked for the origin there. Elsewhere it
   * takes both an available location and an origin in the draft.
   */
  private async isOriginKnown(): Promise<boolean> {
    if (this.deviceService.deviceInfo.platform === 'web') {
      this.loggerService.debug('BYPASSING Location Diagnostic: going to Origin location search page');
      return false;
    }
    const { locationAvailable } = await this.geolocationService.locationDiagnostic();
    return locationAvailable && !!this.travelCreateService.getTravelOriginFormatted();
  }
}
