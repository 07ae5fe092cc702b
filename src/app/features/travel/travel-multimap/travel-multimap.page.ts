/*
 * Joins the map, the list of areas, the route menu and the open card of a travel. The travel and
 * the chosen route come from TravelService as signals, while the page itself holds the active
 * service, the wanted display mode and the tapped placemark. Whatever else the template needs is
 * computed from these. Handlers follow a fixed order: they report the tap under the current screen
 * path, close the open card, change the state and then track the new screen.
 */
import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { ConfigService } from '@core/config/config.service';
import { injectPageBackButton } from '@core/device/page-back-button';
import { ModalService } from '@core/overlays/modal.service';
import { RoutingService } from '@core/routing/routing.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { getEnumValue } from '@core/utils/lists';
import { FilteredAreas } from '@domain/areas/filtered-areas';
import { NavigationService } from '@domain/guidance/navigation.service';
import { NO_PLACEMARKS } from '@domain/traffic/placemark';
import { tollPriceOf } from '@domain/travel/toll-price';
import { TravelService } from '@domain/travel/travel.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { FilterButtonComponent } from '@kit/filter-button/filter-button.component';
import { CarParksType } from '@map/identifiers/car-parks-type';
import { ChargingPoolType } from '@map/identifiers/charging-pool-type';
import { TravelRouteDisplayMode } from '@map/identifiers/travel-route-display-mode';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MapStatus } from '@map/drawing/map-status';

import { TravelMapComponent } from '../travel-map/travel-map.component';
import { TravelStartComponent } from '../travel-start/travel-start.component';
import { type AlternateRouteMenuItem, AlternateRoutesMenuComponent } from './alternate-routes-menu.component';
import { MapListToggleComponent } from './map-list-toggle.component';
import { SelectedPlacemarkComponent } from './selected-placemark.component';
import { TravelAreasListComponent } from './travel-areas-list.component';
import { TravelMapServiceSelectorComponent } from './travel-map-service-selector.component';
import { TRAVEL_SERVICES } from './travel-services';

/** The routes of a saved travel on the whole screen, and what one service at a time offers along them. */
@Component({
  selector: 'app-travel-multimap',
  imports: [
    AlternateRoutesMenuComponent,
    BackButtonComponent,
    FilterButtonComponent,
    IonContent,
    MapListToggleComponent,
    SelectedPlacemarkComponent,
    TranslatePipe,
    TravelAreasListComponent,
    TravelMapComponent,
    TravelMapServiceSelectorComponent,
    TravelStartComponent,
  ],
  providers: [FilteredAreas],
  templateUrl: './travel-multimap.page.html',
  styleUrl: './travel-multimap.page.scss',
})
export default class TravelMultimapPage {
  protected readonly filteredAreas = inject(FilteredAreas);
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);
  private readonly travelService = inject(TravelService);

  private readonly parameters = inject(ActivatedRoute).snapshot.paramMap;
  /**
   * Must stand above the fields that load the travel and its summary, since initializers run from
   * top to bottom.
   */
  protected readonly travelId = Number.parseInt(this.parameters.get('travelId')!, 10);
  protected readonly backUrl: string;
  protected readonly travel = toSignal(this.travelService.getTravel(this.travelId));
  /**
   * Undefined until the first value arrives, whereas null means that there is no route. The
   * display mode below depends on this difference.
   */
  protected readonly summary = toSignal(this.travelService.getSelectedAlternateRouteSummary(this.travelId));
  protected readonly pelmElectricEnabled = toSignal(inject(ConfigService).getPelmElectricEnabled());

  protected readonly MapStatus = MapStatus;
  protected readonly Service = TravelServiceTab;
  /**
   * The link may name a service; traffic is the fallback when it yields none.
   */
  protected readonly activeServiceTab = signal(
    getEnumValue(this.parameters.get('display-info'), TravelServiceTab) ?? TravelServiceTab.traffic,
  );
  /**
   * Only a wish: a link that asks for the list together with traffic still shows the map. The mode
   * in effect is computed below and can return to the list without a new tap once its conditions
   * hold.
   */
  private readonly wantedDisplayMode = signal(
    getEnumValue(this.parameters.get('display-mode'), TravelRouteDisplayMode) ?? TravelRouteDisplayMode.map,
  );
  /** Only areas have a list, and only along a route. Without a route, the map tells what is wrong. */
  protected readonly activeDisplayMode = computed(() =>
    this.activeServiceTab() === TravelServiceTab.areas && this.summary() !== null
      ? this.wantedDisplayMode()
      : TravelRouteDisplayMode.map,
  );
  protected readonly isList = computed(() => this.activeDisplayMode() === TravelRouteDisplayMode.list);
  /**
   * Changes with the service and with the mode in effect, so the moment at which it is read
   * decides which screen is reported.
   */
  protected readonly screenPath = computed(() => TRAVEL_SERVICES[this.activeServiceTab()].screenPath(this.isList()));
  protected readonly mapStatus = signal(MapStatus.LoadingData);
  /** The placemark that was tapped: the card or drawer that is open follows from it. */
  protected readonly selected = signal<MkPlacemark | undefined>(undefined);

  /**
   * Turns the table of services into one flag per service for the route that is chosen now, so the
   * chips change along with the route.
   */
  protected readonly menuConfig = computed(() => {
    const route = this.summary()?.route;
    const services = Object.entries(TRAVEL_SERVICES);
    return Object.fromEntries(services.map(([service, { isOnRoute }]) => [service, isOnRoute(route)]));
  });
  /**
   * Keeps the order of the alternate routes, because the index that the menu emits is handed to
   * the service as it is. The menu stays empty until the travel arrives.
   */
  protected readonly alternateRoutesMenu = computed<AlternateRouteMenuItem[]>(
    () =>
      this.travel()?.alternateRoutes.map(({ distance, drivingDuration, tollStations }) => ({
        distance,
        duration: drivingDuration,
        tollAmount: tollPriceOf(tollStations),
      })) ?? [],
  );
  /**
   * Only the areas that pass the filters, reduced to their guid.
   */
  protected readonly shownAreas = computed(() => this.filteredAreas.passed().map(({ guid }) => guid));
  /**
   * Can be read only once the view exists; a read in the constructor would throw.
   */
  private readonly map = viewChild.required(TravelMapComponent);

  constructor() {
    const journal = `/travel/${this.travelId}`;
    // For travel 7, coming from /travel/7 leads back there even during guidance. Coming from
    // elsewhere, the guidance page wins if there is one, and /travel/7 is the fallback.
    const isFromJournal = inject(RoutingService).currentUrl === journal;
    // A link may open the map over the guidance, which would end on the way to a page beneath it.
    this.backUrl = (!isFromJournal && inject(NavigationService).getGuidancePage()) || journal;
    // The first press closes an open card and stays on the page; only a press with nothing
    // selected moves on.
    injectPageBackButton((goOn) => (this.selected() ? this.unselect() : goOn()));
    // Set before the effect below first hands over areas, and distinct for each travel, such as
    // travel-7.
    this.filteredAreas.saveId = `travel-${this.travelId}`;
    effect(() => {
      const areas = this.summary()?.route.areas ?? NO_PLACEMARKS;
      // Untracked, so that signals read inside set do not become triggers of this effect. It
      // should run for a new summary only.
      untracked(() => this.filteredAreas.set(areas));
    });
    // Reports the screen that the link opened. Later changes are reported by changeDisplayMode.
    this.trackingService.trackScreen(this.screenPath());
  }

  /**
   * The page and the map each hold the selection, so both must be cleared or a mark would stay
   * highlighted without its card.
   */
  protected unselect(): void {
    this.selected.set(undefined);
    this.map().unselect();
  }

  /** Small pictures, which stand for places at low zooms, have nothing to open. */
  protected onPlacemarkSelected(placemark?: MkPlacemark): void {
    // Without a placemark the properties fall back to an empty object, and the selection below
    // becomes undefined, which closes the card.
    const { carParksType, chargingPoolType } = placemark?.properties ?? {};
    const isFromAfar =
      carParksType === CarParksType.CarParksZoomedOut ||
      chargingPoolType === ChargingPoolType.NearbyChargingPoolsZoomedOut;
    this.selected.set(isFromAfar ? undefined : placemark);
  }

  protected onMapServiceSelected(service: TravelServiceTab): void {
    // Sent before the service changes, so that the path names the screen on which the tap took
    // place.
    this.trackingService.sendCTAEvent(this.screenPath(), TRAVEL_SERVICES[service].action);
    this.unselect();
    this.activeServiceTab.set(service);
    // A wish for the list does not outlive a change of service: coming back to the areas starts on
    // the map. This call also tracks the new screen, so it has to follow the change of service.
    this.changeDisplayMode(TravelRouteDisplayMode.map);
  }

  protected onChangeDisplayModeClicked(mode: TravelRouteDisplayMode): void {
    // Names the mode to which the tap leads, while the path sent with it is still that of the
    // screen being left.
    const action = `${TRAVEL_SERVICES.areas.action}-${mode === TravelRouteDisplayMode.list ? 'liste' : 'carte'}`;
    this.trackingService.sendCTAEvent(this.screenPath(), action);
    this.unselect();
    this.changeDisplayMode(mode);
  }

  protected onAlternateRouteSelected(index: number): void {
    // A tap on the active route is ignored and leaves an open card alone. Before the summary
    // arrives its index is undefined, so every tap goes through.
    if (index !== this.summary()?.index) {
      this.unselect();
      // The page stores no index of its own; the choice is handed to the service, which also
      // supplies the summary.
      this.travelService.setSelectedAlternateRouteSummary(this.travelId, index);
    }
  }

  protected async openFiltersModal(): Promise<void> {
    this.unselect();
    await this.filteredAreas.openFilters('/carnet-voyage/aires/filtres/');
  }

  protected async displayLegendModal(): Promise<void> {
    this.unselect();
    // The legend is imported only when it is opened, which keeps its code out of the page's first
    // load. The values passed to it are read at the tap, so the setting may still be undefined if
    // it has not arrived.
    await this.modalService.open(
      async () =>
        (await import('@domain/charging/charging-locations-legend.component')).ChargingLocationsLegendComponent,
      { screenPath: this.screenPath(), isPelmElectricEnabled: this.pelmElectricEnabled(), isOnRoadEnabled: true },
      { isTracked: true },
    );
  }

  private changeDisplayMode(mode: TravelRouteDisplayMode): void {
    // The mode is set first because the screen path is computed from it; in the reverse order the
    // old screen would be tracked again.
    this.wantedDisplayMode.set(mode);
    this.trackingService.trackScreen(this.screenPath());
  }
}
