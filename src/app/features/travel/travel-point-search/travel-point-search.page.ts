import { Component, type OnInit, type WritableSignal, computed, inject, input, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, type Observable, Subject, catchError, defer, delay, finalize, map, switchAll, tap } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { MAPBOX_URL } from '@core/environment/environment.tokens';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LoggerService } from '@core/logging/logger.service';
import { HttpRequestMethod } from '@core/network/http-request-method';
import { TrackingService } from '@core/tracking/tracking.service';
import { LocationSearchbarComponent } from '@domain/places/location-searchbar.component';
import { LocationSuggestionsListComponent } from '@domain/places/location-suggestions-list.component';
import type { PlaceInfo } from '@domain/places/place-info';
import { PlacesAutocompleteService } from '@domain/places/places-autocomplete.service';
import { RecentSearchesService } from '@domain/places/recent-searches.service';
import { TravelCreateService } from '@domain/travel/travel-create.service';
import { TravelPointType } from '@domain/travel/travel-point-type';
import { TravelService } from '@domain/travel/travel.service';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

import { RecentSearchesComponent } from './recent-searches.component';
import { UseCurrentLocationComponent } from './use-current-location.component';

const PAGE_DATA = {
  [TravelPointType.Origin]: {
    screenName: '/hp/creer-voyage/recherche-depart/',
    searchBarPlaceholderText: 'components.travel-location-search.travel-origin-input-placeholder',
  },
  [TravelPointType.Destination]: {
    screenName: '/hp/creer-voyage/recherche-destination/',
    searchBarPlaceholderText: 'components.travel-location-search.travel-destination-input-placeholder',
  },
  [TravelPointType.Waypoint]: { screenName: '', searchBarPlaceholderText: '' },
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
  templateUrl: './travel-point-search.page.html',
  styleUrl: './travel-point-search.page.scss',
})
export default class TravelPointSearchPage implements OnInit {
  private readonly deviceService = inject(DeviceService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxUrl = inject(MAPBOX_URL);
  private readonly modalElement = inject(IonModalToken, { optional: true });
  private readonly navController = inject(NavController);
  private readonly placesAutocompleteService = inject(PlacesAutocompleteService);
  private readonly recentSearchesService = inject(RecentSearchesService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);
  private readonly travelCreateService = inject(TravelCreateService);

  readonly isModal = input(false);
  readonly travelPoint = input<TravelPointType>();
  readonly waypointIndex = input<number>();
  readonly isNewWaypoint = input(false);
  readonly displayMyTravels = input(true);

  protected readonly point = computed(
    () => (this.isModal() ? this.travelPoint() : this.route.snapshot.data['travelPoint']) as TravelPointType,
  );
  protected readonly pageData = computed(() => PAGE_DATA[this.point()]);
  protected readonly isOrigin = computed(() => this.point() === TravelPointType.Origin);
  protected readonly previousUrl =
    this.router.currentNavigation()?.previousNavigation?.finalUrl?.toString() ?? DEFAULT_BACK_URL;
  protected readonly hasTravels = toSignal(inject(TravelService).hasTravels());
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onWhiteBackground;

  protected readonly searchInput = signal('');
  protected readonly places = signal<PlaceInfo[]>([]);
  protected readonly displayResult = signal(false);
  protected readonly searching = signal(false);
  /** The current position is looked for, or its address. */
  protected readonly waiting = signal(false);

  private readonly searchbar = viewChild.required(LocationSearchbarComponent);
  /** Each request ends the one before it: what the user did last counts. */
  private readonly requests = new Subject<Observable<unknown>>();
  private answeredText: string | null = '';
  private isChosen = false;

  constructor() {
    this.requests.pipe(switchAll(), takeUntilDestroyed()).subscribe();
  }

  ngOnInit(): void {
    if (!this.isModal()) {
      this.startMissingDraft();
    }
    this.trackingService.trackScreen(this.pageData().screenName);
  }

  ionViewWillEnter(): void {
    this.letChoose();
  }

  ionViewDidEnter(): void {
    this.searchbar().focus();
  }

  /** A single letter finds nothing useful: what was found before stays. */
  protected searchbarChange(input: string): void {
    const text = input.trim();
    if (this.isChosen || text.length === 1 || text === this.answeredText) {
      return;
    }
    this.answeredText = text;
    this.searchInput.set(text);
    this.waiting.set(false);
    const query = this.placesAutocompleteService.filterSearchInput(text);
    this.requests.next(query ? this.findPlaces(query) : EMPTY);
    if (!query) {
      this.places.set([]);
      this.displayResult.set(!!text);
    }
  }

  protected async selectPlace(place: PlaceInfo, fromRecentSearches = false): Promise<void> {
    if (this.isChosen) {
      return;
    }
    this.isChosen = true;
    this.requests.next(EMPTY);
    this.displayResult.set(false);
    this.addToDraft(place);
    if (!this.isOrigin()) {
      void this.recentSearchesService.addRecentSearch(place);
      const subject = this.point() === TravelPointType.Destination ? 'destination' : 'etape';
      const source = fromRecentSearches ? 'historique' : 'suggestion';
      this.trackingService.sendCTAEvent(this.pageData().screenName, `${subject}-${source}`);
    }
    if (this.isModal()) {
      await this.modalElement?.dismiss(place);
    } else {
      await this.navigateToNextPage();
    }
  }

  protected getAddressFromPosition({ coords }: Position): void {
    const address = this.placesAutocompleteService.getAddressFromPosition(coords.longitude, coords.latitude, {
      url: this.mapboxUrl,
      httpRequestMethod: HttpRequestMethod.Get,
      openModalNetworkDisabled: true,
      openModalHttpError: false,
      openModalForEachRequest: false,
      page: this.router.url,
      retryRequest: false,
      cache: false,
    });
    const choice = address.pipe(
      map(({ features }) => this.placesAutocompleteService.getPlaceInfo(features[0])),
      delay(100),
      tap((place) => void this.selectPlace(place)),
    );
    this.requests.next(this.follow(choice, this.waiting));
  }

  protected async goToTravelList(): Promise<void> {
    await this.modalElement?.dismiss();
    await this.navController.navigateForward('/travel/my-travels');
    this.trackingService.sendCTAEvent('', 'mes-trajets');
  }

  /** The page's own back button leads back by itself. */
  protected back(): void {
    void this.modalElement?.dismiss();
  }

  protected onScroll(): void {
    this.searchbar().blur();
  }

  private findPlaces(query: string): Observable<unknown> {
    const search = this.placesAutocompleteService.findPlaces(query).pipe(
      tap((places) => {
        this.places.set(places);
        this.displayResult.set(true);
      }),
    );
    return this.follow(search, this.searching);
  }

  private follow(request: Observable<unknown>, isRunning: WritableSignal<boolean>): Observable<unknown> {
    return defer(() => {
      isRunning.set(true);
      return request;
    }).pipe(
      catchError((error: unknown) => {
        this.loggerService.warn('No place found.', error);
        this.answeredText = null;
        // "No result" would be the answer to another text.
        this.displayResult.update((isShown) => isShown && !!this.places().length);
        return EMPTY;
      }),
      finalize(() => isRunning.set(false)),
    );
  }

  /** A link from outside opens the search without one. */
  private startMissingDraft(): void {
    const isFromLink =
      this.point() === TravelPointType.Destination && !this.route.snapshot.queryParamMap.has('backUrl');
    if (isFromLink || !this.travelCreateService.travel()) {
      this.travelCreateService.initNewTravel();
    }
  }

  private letChoose(): void {
    this.isChosen = false;
    this.displayResult.set(!!this.places().length);
  }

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

  private async navigateToNextPage(): Promise<void> {
    try {
      const isComplete = this.isOrigin() || (await this.isOriginKnown());
      await this.navController.navigateForward(isComplete ? '/travel/create' : '/travel/origin-search');
    } catch (error) {
      this.loggerService.warn('Unable to go on from the search.', error);
      this.letChoose();
    }
  }

  private async isOriginKnown(): Promise<boolean> {
    if (this.deviceService.deviceInfo.platform === 'web') {
      this.loggerService.debug('BYPASSING Location Diagnostic: going to Origin location search page');
      return false;
    }
    const { locationAvailable } = await this.geolocationService.locationDiagnostic();
    return locationAvailable && !!this.travelCreateService.getTravelOriginFormatted();
  }
}
