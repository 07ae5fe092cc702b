/*
 * Runs the tab that shows charging stations on a map, with a drawer for the chosen one. Map taps,
 * the search bar, the filters and the favourites go through select(), whose signal tells
 * StationsOnMap which station to mark and goBack() whether a station is open. The offer follows a
 * second path: a searched region or a single network sets offerScope, foundOffer looks the offer
 * up, and offer lets it through if it may be shown on the map. Each entry of the page raises the
 * visit count, which makes the filters be preset again.
 */
import { Component, Injector, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import type { MapGeoJSONFeature } from 'maplibre-gl';
import { map } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { injectPageBackButton } from '@core/device/page-back-button';
import { injectPageVisit } from '@core/device/page-visit';
import { IonIcon } from '@core/icons/ion-icon';
import { NetworkService } from '@core/network/network.service';
import { ModalService } from '@core/overlays/modal.service';
import { StorageKey } from '@core/storage/storage-key';
import { StorageService } from '@core/storage/storage.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { MapTabComponent } from '@domain/map-tab/map-tab.component';
import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { PelmElectricChargeBannerComponent } from './pelm-electric-charge-banner.component';
import { ChargingLocationFilterService } from './filters/charging-location-filter.service';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import {
  OfferAdBannerStyle,
  PelmElectricOfferAdBannerComponent,
} from '@domain/charging/pelm-electric-offer-ad-banner.component';
import { ProfileService } from '@domain/customer/profile.service';
import { type PlaceInfo, toLatLng } from '@domain/places/place-info';
import { StationDrawerComponent } from '@domain/station-sheet/station-drawer.component';
import { SearchHeaderComponent } from '@domain/travel/search-header/search-header.component';
import { TabName } from '@domain/travel/search-header/tab-name';
import { FilterButtonComponent } from '@kit/filter-button/filter-button.component';
import { InfoTipComponent } from '@kit/info-tip/info-tip.component';
import { MapHeaderComponent } from '@kit/map-header/map-header.component';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

import { StationsOnMap } from './stations-on-map';

/**
 * A tap on the map yields nothing but the code, so the record is there only for a favourite.
 */
interface Selection {
  code: string;
  /** The station's record, when it was chosen among the favourites. */
  known?: ChargingLocation;
}

/** The tab with all charging stations of the country. */
@Component({
  selector: 'app-charging-locations-around-me',
  imports: [
    FilterButtonComponent,
    InfoTipComponent,
    IonIcon,
    MapHeaderComponent,
    MapTabComponent,
    PelmElectricChargeBannerComponent,
    PelmElectricOfferAdBannerComponent,
    ReusableMapboxMapAroundMeComponent,
    SearchHeaderComponent,
    StationDrawerComponent,
    TranslatePipe,
  ],
  templateUrl: './charging-locations-around-me.page.html',
  styleUrl: './charging-locations-around-me.page.scss',
  providers: [StationsOnMap],
})
export class ChargingLocationsAroundMePage {
  private readonly chargingFavoritesService = inject(ChargingFavoritesService);
  private readonly chargingLocationService = inject(ChargingLocationService);
  protected readonly filterService = inject(ChargingLocationFilterService);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);
  protected readonly stationsOnMap = inject(StationsOnMap);
  private readonly storageService = inject(StorageService);
  private readonly trackingService = inject(TrackingService);

  protected readonly screenPath = '/electric/';
  protected readonly backUrl = 'tabs/electric';
  protected readonly tabsName = TabName.Electric;
  protected readonly onDrawer = OfferAdBannerStyle.OnDrawer;

  /** Counts the visits. A boolean would not do: effects of a page that was left run only when it is entered again. */
  private readonly visits = signal(0);
  protected readonly isSearching = signal(false);
  protected readonly selectedPosition = signal<LatLng | undefined>(undefined);
  protected readonly selection = signal<Selection | undefined>(undefined);
  protected readonly isTipShown = signal(false);
  private readonly profile = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => profile)),
  );
  /**
   * False as long as the profile has not arrived. The effect that presets the filters reads it and
   * so runs again when the value changes.
   */
  protected readonly isUserElectric = computed(() => !!this.profile()?.isEmspCustomer);
  /** Undefined until it is known. */
  protected readonly pelmElectricEnabled = toSignal(inject(ConfigService).getPelmElectricEnabled());

  /** Whose offer to show: that of the searched region, or that of the only network in the filters. */
  private readonly offerScope = signal<['brandName' | 'region', string] | undefined>(undefined, {
    // A new array is made on each call, so identity would always differ. Joined, ['region',
    // 'Bretagne'] set twice is the same text, and the offers are not requested again.
    equal: (a, b) => a?.join() === b?.join(),
  });
  /**
   * While the scope is undefined the resource stays idle and requests nothing. Otherwise the first
   * offer whose brand or region equals the value wins, and no match gives undefined.
   */
  private readonly foundOffer = rxResource({
    params: this.offerScope,
    stream: ({ params: [property, value] }) =>
      this.chargingLocationService
        .getChargingOffers()
        .pipe(map((offers) => offers.find((offer) => offer[property] === value))),
  });
  /**
   * hasValue() is asked first because reading the value of a failed resource throws. A failed
   * request therefore just means no offer.
   */
  protected readonly offer = computed(() => {
    const offer = this.foundOffer.hasValue() ? this.foundOffer.value() : undefined;
    return offer?.isVisibleOnMap ? offer : undefined;
  });

  /**
   * These three queries throw when read before the view exists, so the constructor does not touch
   * them directly.
   */
  private readonly mapTab = viewChild.required(MapTabComponent);
  private readonly mapComponent = viewChild.required(ReusableMapboxMapAroundMeComponent);
  private readonly stationDrawer = viewChild.required(StationDrawerComponent);
  protected readonly covered = computed(() => this.stationDrawer().coveredHeight());
  protected gpsPosition?: LatLng;
  /** The customer number of the last visit. A station that a customer has left open is closed on the next visit. */
  private lastVisitor?: string;
  /** What to do with a favourite as soon as its drawer shows it. */
  private afterArrival?: () => void;

  constructor() {
    injectPageBackButton((goOn) => this.goBack(goOn));
    void this.showTipOnce();
    const visit = injectPageVisit();
    // Reconnections may carry equal values. With an equality that is never true, each one still
    // notifies the effect below.
    const reconnection = toSignal(inject(NetworkService).reconnected, { equal: () => false });
    // Runs when the page is visited, when the map has been drawn and after each reconnection, but
    // acts only if the page is visited and the stations are drawn.
    effect(() => {
      reconnection(); // What could not be read without a network is read once there is one.
      if (visit() && this.stationsOnMap.isDrawn()) {
        // Signals read while the two calls start must not become dependencies, or a change made by
        // the refresh could start it again.
        untracked(() => {
          void this.stationsOnMap.refreshStates();
          void this.chargingFavoritesService.getChargingLocationFavorites();
        });
      }
    });
    // Passes undefined when the selection is cleared, so the map drops its mark too.
    effect(() => this.stationsOnMap.select(this.selection()?.code));
    effect(() => {
      // The count is 0 until the page is first entered, so nothing is preset before that.
      if (this.visits()) {
        void this.filterService.presetFilters(this.isUserElectric());
      }
    });
  }

  /**
   * Ionic calls this on each entry, also when the page was kept alive in the meantime. The
   * previous visitor has to be looked at before the field is overwritten.
   */
  ionViewDidEnter(): void {
    // After a visit without a customer number the selection stays, which is why the drawer below
    // is raised only if no station is open.
    if (this.lastVisitor) {
      this.select();
    }
    this.lastVisitor = this.profile()?.customerNumber;
    this.visits.update((count) => count + 1);
    if (!this.selection()) {
      this.mapTab().raiseDrawer();
    }
    this.trackingService.trackScreen(this.screenPath);
    void this.followNetwork();
  }

  protected onStationTapped({ id }: MapGeoJSONFeature): void {
    const code = id?.toString();
    // Tapping the open station again asks its drawer for fresh data. The select() that follows
    // sets a new object with the same code.
    if (code && code === this.selection()?.code) {
      this.stationDrawer().refresh();
    }
    // A feature without an id closes the open station.
    this.select(code ? { code } : undefined);
  }

  /**
   * Opens a station, or closes the open one when called without arguments. The pending action is
   * replaced each time, even by undefined, so an action meant for one favourite cannot run on a
   * station chosen after it.
   */
  protected select(selection?: Selection, afterArrival?: () => void): void {
    this.afterArrival = afterArrival;
    this.selection.set(selection);
    if (selection) {
      // The list drawer makes room for the station's drawer. Closing a station does not raise it
      // again.
      this.mapTab().lowerDrawer();
    }
  }

  /**
   * Forgets the action once it has run, so that a later arrival does not repeat it.
   */
  protected onArrived(): void {
    this.afterArrival?.();
    this.afterArrival = undefined;
  }

  protected onSearchBarFocus(): void {
    this.select();
    this.mapTab().lowerDrawer();
  }

  /**
   * Without a place, both the position and the offer scope are cleared. followNetwork() comes last
   * because a single network in the filters takes precedence over the region just set.
   */
  protected onPlaceSelected(place?: PlaceInfo): void {
    this.selectedPosition.set(place && toLatLng(place));
    this.offerScope.set(place && ['region', place.info.region]);
    void this.followNetwork();
  }

  protected async openFilters(): Promise<void> {
    this.select();
    const inputs = {
      pelmElectricEnabled: this.pelmElectricEnabled(),
      isUserElectric: this.isUserElectric(),
      parentScreenName: this.screenPath,
    };
    await this.modalService.open(
      async () => (await import('./filters/charging-location-filters.component')).ChargingLocationFiltersComponent,
      inputs,
      { isTracked: true },
    );
    // The modal has closed by now, so the filters read here include what was chosen in it.
    await this.followNetwork();
  }

  protected async openFavorites(): Promise<void> {
    this.select();
    const answer = await this.modalService.open(
      async () =>
        (await import('./favorites/charging-location-favorites.component')).ChargingLocationFavoritesComponent,
      { parentScreenName: this.screenPath, gpsPosition: this.gpsPosition },
      { isTracked: true },
    );
    // Closing the favourites without a choice gives no answer. The empty objects then leave the
    // code undefined, and the method ends.
    const { chargingLocation: known, isOpenPricingTab, position } = answer ?? {};
    const { code, latitude: lat, longitude: lng } = known ?? {};
    if (!code) {
      return;
    }
    // A favourite without coordinates is still opened, but the map stays where it is.
    if (lat && lng) {
      this.mapComponent().centerOnPosition({ lat, lng }, false, false, false);
    }
    // The drawer does not show the station yet, so the follow-up waits for onArrived(). The price
    // tab goes before the route if an answer has both.
    this.select({ code, known }, () => {
      if (isOpenPricingTab) {
        this.stationDrawer().openPricingTab();
      } else if (position) {
        void this.stationDrawer().goThere(position);
      }
    });
  }

  protected async openLegend(): Promise<void> {
    this.select();
    await this.modalService.open(
      async () =>
        (await import('@domain/charging/charging-locations-legend.component')).ChargingLocationsLegendComponent,
      { screenPath: this.screenPath, isPelmElectricEnabled: this.pelmElectricEnabled() },
      { isTracked: true },
    );
  }

  protected async createTravel(): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenPath, 'bandeau-creer-un-trajet-click');
    // The service is loaded only on demand. After an await there is no injection context left for
    // inject(), hence the injector kept in a field.
    const { TravelCreateService } = await import('@domain/travel/travel-create.service');
    await this.injector.get(TravelCreateService).navigateToTravelCreate(this.backUrl);
  }

  protected closeTip(): void {
    this.trackingService.sendCTAEvent(this.screenPath, 'bandeau-creer-un-trajet-ferme');
    this.isTipShown.set(false);
  }

  /**
   * The flag is stored as soon as the tip is shown and not when it is closed, so a tip that was
   * ignored does not return either.
   */
  private async showTipOnce(): Promise<void> {
    if (!(await this.storageService.get<boolean>(StorageKey.ChargingOnTravelTipShown))) {
      this.isTipShown.set(true);
      await this.storageService.set(StorageKey.ChargingOnTravelTipShown, true);
    }
  }

  /** Shows the offer of a network when the filters ask for its stations alone. */
  private async followNetwork(): Promise<void> {
    const { selectedBrands } = await this.filterService.getFilters();
    // The count covers the other filters and each brand: two brands count 2, and one brand with a
    // minimum power is more than 1 as well. Only a lone brand passes, and otherwise the scope
    // stays as it is.
    if (selectedBrands.length && this.filterService.selectedFiltersCount() === 1) {
      this.offerScope.set(['brandName', selectedBrands[0]]);
    }
  }

  /** Lowers the open drawers step by step before the back button leaves the page. */
  private goBack(goOn: () => void): void {
    // The station's drawer goes first. Without a selection the list drawer is lowered, and only
    // when that reports nothing left to lower does goOn() leave the page.
    if (this.selection()) {
      this.stationDrawer().stepDown();
    } else if (!this.mapTab().stepDrawerDown()) {
      goOn();
    }
  }
}
