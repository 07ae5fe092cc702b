/*
 * Joins a shared map with two children, one for traffic and one for areas, and decides which of
 * them is shown. `switchMap()` changes the mode for the filter buttons and for links; the children
 * give back their layers and covered heights, which are merged here for the map. Both modes share
 * one selected feature, which a mode change, the search bar and the back button clear or replace.
 * The enter and leave hooks mark each stay on the page, which limits the offer to load again after
 * a failure.
 */
import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import type { LayerSpecification, MapGeoJSONFeature } from 'maplibre-gl';
import { filter, take } from 'rxjs';

import { injectPageBackButton } from '@core/device/page-back-button';
import { injectPageVisit } from '@core/device/page-visit';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { DebugButtonComponent } from '@domain/debug/debug-button.component';
import { FeatureToggleDirective } from '@domain/debug/feature-toggle.directive';
import { MapTabComponent } from '@domain/map-tab/map-tab.component';
import { type PlaceInfo, toLatLng } from '@domain/places/place-info';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { TrafficOnMapComponent } from '@domain/traffic/traffic-on-map.component';
import { SearchHeaderComponent } from '@domain/travel/search-header/search-header.component';
import { TabName } from '@domain/travel/search-header/tab-name';
import { FilterButtonComponent } from '@kit/filter-button/filter-button.component';
import { offerRefresh } from '@kit/loading-error-modal/offer-refresh';
import { MapHeaderComponent } from '@kit/map-header/map-header.component';
import { RadioChipComponent } from '@kit/radio-chip/radio-chip.component';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import type { RendererMap } from '@map/renderer/renderer-map';
import { MapboxMapNewService } from '@map/shared-map/mapbox-map-new.service';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';
import { App } from '@plugins/app/app';

import { HighwayAreasComponent } from './highway-areas.component';
import { SosButtonComponent } from './sos-button.component';

/** The first screen of the app: the traffic on the motorways, or their service and rest areas. */
@Component({
  selector: 'app-highway',
  imports: [
    DebugButtonComponent,
    FeatureToggleDirective,
    FilterButtonComponent,
    HighwayAreasComponent,
    MapHeaderComponent,
    MapTabComponent,
    RadioChipComponent,
    ReusableMapboxMapAroundMeComponent,
    SearchHeaderComponent,
    SosButtonComponent,
    TrafficOnMapComponent,
  ],
  templateUrl: './highway.page.html',
})
export class HighwayPage {
  private readonly mapboxMapNewService = inject(MapboxMapNewService);
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  protected readonly mapOptions = { maxBounds: FRANCE_MAX_BOUNDS };
  protected readonly tabsName = TabName.Motorway;
  protected readonly filterButtons = [
    {
      text: 'pages.highway.filter.traffic-info',
      icon: 'assets/images/travel/mapbuttons/info-trafic.svg',
      onclick: () => this.switchMap(false),
    },
    {
      text: 'pages.highway.filter.area',
      icon: 'assets/images/areas/area.svg',
      onclick: () => this.switchMap(true),
    },
  ];

  protected readonly isAreaMode = signal(false);
  private readonly visit = injectPageVisit();
  protected readonly hideMapAndDrawers = signal(false);
  protected readonly map = signal<RendererMap | undefined>(undefined);
  protected readonly selectedFeature = signal<MapGeoJSONFeature | null>(null);
  protected readonly selectedPosition = signal<LatLng | undefined>(undefined);
  protected readonly currentPosition = signal<LatLng | undefined>(undefined);
  protected readonly rewardLinks = signal(0);
  protected readonly screenPath = computed(() => (this.isAreaMode() ? '/autoroute/aires' : '/autoroute/info-trafic'));

  private readonly mapTab = viewChild.required(MapTabComponent);
  private readonly traffic = viewChild<TrafficOnMapComponent>('traffic');
  protected readonly areas = viewChild<HighwayAreasComponent>('areas');
  /** How many pixels of the map's lower edge are covered. */
  protected readonly covered = computed(() =>
    Math.max(this.traffic()?.coveredHeight() ?? 0, this.areas()?.coveredHeight() ?? 0),
  );
  /**
   * The layers of both children are listed in either mode: the areas mark theirs as invisible
   * rather than leave them out.
   */
  protected readonly mapData = computed(() => [
    ...(this.traffic()?.mapData() ?? []),
    ...(this.areas()?.mapData() ?? []),
  ]);
  /** The webcam that the traffic shows again after the areas. */
  private webcam: MapGeoJSONFeature | null = null;
  /**
   * One for each stay on the page, since an aborted controller can't be used again.
   */
  private leaving = new AbortController();
  private isOfferingRefresh = false;

  constructor() {
    injectPageBackButton(() => this.goBack());
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((parameters) => {
        const area = parameters.get('area');
        // Addresses without `area` are ignored. That includes the one `forgetLink` navigates to,
        // so removing the parameters doesn't switch the mode or start over.
        if (area !== null) {
          this.switchMap(area.toLowerCase() === 'true');
          if (this.isAreaMode() && parameters.get('filters') === 'REWARD') {
            // A count, not a flag, so that the same link followed again is noticed: it goes from 1
            // to 2, and the areas compare it with the number they have followed.
            this.rewardLinks.update((count) => count + 1);
          }
          this.forgetLink();
        }
      });
    effect(() => {
      if (this.selectedFeature()) {
        untracked(() => this.mapTab().lowerDrawer());
      }
    });
  }

  ionViewWillEnter(): void {
    this.leaving = new AbortController();
    this.trackingService.trackScreen(this.screenPath());
  }

  ionViewWillLeave(): void {
    this.leaving.abort();
  }

  protected switchMap(isAreaMode: boolean): void {
    // Only a call made in traffic mode stores the webcam, so this must run before the mode is set.
    // With one selected, `switchMap(true)` keeps it and clears the selection; `switchMap(false)`
    // then finds the area mode on, leaves the stored webcam alone and selects it again. A selected
    // event isn't brought back.
    if (!this.isAreaMode()) {
      const selected = this.selectedFeature();
      this.webcam = selected?.layer.id === PlacemarkLayer.Webcams ? selected : null;
    }
    this.isAreaMode.set(isAreaMode);
    this.selectedFeature.set(isAreaMode ? null : this.webcam);
    // The mode is set by now, so this refreshes the side just chosen, and the screen below is
    // tracked under its new path.
    this.refresh();
    this.trackingService.trackScreen(this.screenPath());
  }

  /** Offers once to load all that has failed, unless another page lies over this one: the next visit loads it. */
  protected async onLoadingFailed(): Promise<void> {
    // Further failures while an offer is open are covered by it: accepting it refreshes the side
    // that is shown then.
    if (this.isOfferingRefresh || !this.visit()) {
      return;
    }
    this.isOfferingRefresh = true;
    // The signal is that of the current stay, which `ionViewWillLeave` aborts.
    const isWanted = await offerRefresh(this.modalService, this.leaving.signal);
    this.isOfferingRefresh = false;
    if (isWanted) {
      this.refresh();
    }
  }

  /** Registers the layer, so that the other tabs hide it with the rest. */
  protected onLayerAdded(layer: LayerSpecification): void {
    this.mapboxMapNewService.currentLayers.push(layer);
  }

  protected onPlaceSelected(place?: PlaceInfo): void {
    // Without a place this is undefined, which clears the last position.
    this.selectedPosition.set(place && toLatLng(place));
  }

  protected onSearchBarFocus(): void {
    this.selectedFeature.set(null);
    this.mapTab().lowerDrawer();
    this.areas()?.lowerDrawer();
  }

  /** Loads what is missing of the traffic or of the areas, whichever is shown. */
  private refresh(): void {
    // A child that isn't rendered yet is skipped, as when a link is followed in the constructor.
    // The areas then load by their own effect once they have a map.
    (this.isAreaMode() ? this.areas() : this.traffic())?.refresh();
  }

  /** Removes the link's parameters from the address: a link is followed once, not on each return to the tab. */
  private forgetLink(): void {
    // The link's own navigation may still be running, so this waits for its end before it
    // navigates. `take(1)` keeps it from reacting to the navigation it starts itself, and
    // `replaceUrl` leaves no history entry to go back to.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        take(1),
      )
      .subscribe(() => void this.router.navigate([], { queryParams: {}, replaceUrl: true }));
  }

  /** What was opened on the map closes first, then what is raised goes down, then the app closes. */
  private goBack(): void {
    if (this.selectedFeature()) {
      this.selectedFeature.set(null);
    } else if (!(this.isAreaMode() ? this.areas() : this.mapTab())?.stepDrawerDown()) {
      // Reached when the drawer of the shown mode reports no step down, or when there is no areas
      // component to ask.
      void App.minimizeApp();
    }
  }
}
