/*
 * Shows parks on a shared map and details of the tapped one in a bottom drawer. Parks are loaded
 * when the map is ready and the page is visited, and reach the map as layers whose visibility
 * follows the chosen filter. A tap stores a selection, from which the drawer's content, the park's
 * location and its distance are derived; closing the drawer clears it. The page's drawer and the
 * map tab's own drawer share the screen, so selecting, searching and going back have to move them
 * in step.
 */
import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import type { Point } from 'geojson';
import type { MapGeoJSONFeature } from 'maplibre-gl';
import { map, tap } from 'rxjs';

import { injectPageBackButton } from '@core/device/page-back-button';
import { injectPageVisit } from '@core/device/page-visit';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { FreshData } from '@core/utils/fresh-data';
import { lastGiven } from '@core/utils/last-given';
import { Utils } from '@core/utils/utils';
import { MapTabComponent } from '@domain/map-tab/map-tab.component';
import { CarParkPreviewCardComponent } from '@domain/parks/car-park-preview-card.component';
import { CarParksService } from '@domain/parks/car-parks.service';
import { CarpoolingParkPreviewCardComponent } from '@domain/parks/carpooling-park-preview-card.component';
import { type PlaceInfo, toLatLng } from '@domain/places/place-info';
import type { Park } from '@domain/traffic/placemark';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { SearchHeaderComponent } from '@domain/travel/search-header/search-header.component';
import { TabName } from '@domain/travel/search-header/tab-name';
import type { BottomDrawerOptions, BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { FirstLookDirective } from '@kit/bottom-drawer/first-look.directive';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { offerRefresh } from '@kit/loading-error-modal/offer-refresh';
import { MapHeaderComponent } from '@kit/map-header/map-header.component';
import type { RadioChipButton } from '@kit/radio-chip/radio-chip-button';
import { RadioChipComponent } from '@kit/radio-chip/radio-chip.component';
import { defaultLayerOptions } from '@map/drawing/pin-layer-options';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

import { MultimodalParkDetailComponent } from './multimodal-park-detail.component';

/**
 * The tapped map feature together with the park found for it at that moment. The feature is kept
 * because it is the key for finding the park again after a reload.
 */
interface Selection {
  feature: MapGeoJSONFeature;
  layer: PlacemarkLayer;
  park: Park;
}

/** What analytics call a tap on a park, and the opening of what it shows. */
const SELECTION_EVENTS: Partial<Record<PlacemarkLayer, string[]>> = {
  [PlacemarkLayer.CarParks]: ['carte-picto-parkings'],
  [PlacemarkLayer.CarPoolingParks]: ['carte-picto-parkings-covoit'],
  [PlacemarkLayer.MultimodalParks]: ['carte-picto-parc-multimodal', 'carte-picto-parc-multimodal'],
};

/** The tab with the parks of the country: those for the toll badge or those for car pools, and always the multimodal one. */
@Component({
  selector: 'app-car-parks-around-me',
  imports: [
    BottomDrawerComponent,
    CarParkPreviewCardComponent,
    CarpoolingParkPreviewCardComponent,
    FirstLookDirective,
    MapHeaderComponent,
    MapTabComponent,
    MultimodalParkDetailComponent,
    RadioChipComponent,
    ReusableMapboxMapAroundMeComponent,
    SearchHeaderComponent,
  ],
  templateUrl: './car-parks-around-me.page.html',
})
export class CarParksAroundMePage {
  private readonly carParksService = inject(CarParksService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  protected readonly PlacemarkLayer = PlacemarkLayer;
  protected readonly screenPath = '/stationnement/';
  protected readonly tabsName = TabName.Parking;
  protected readonly drawerOptions: BottomDrawerOptions = {
    useCloseButton: true,
    initialPosition: 'closed',
    bottomHeight: 178,
    middleHeight: 350,
    ignoreMiddleWhenMovingFromTop: true,
    gestureThreshold: 1,
    topMargin: safeAreaInset('top') + 4,
    zIndex: 100,
  };
  protected readonly filterButtons: RadioChipButton[] = [
    {
      text: 'pages.car-parks-around-me.components.park-filters.car-parks',
      icon: 'assets/images/car-parks/new/car-park.svg',
      // An arrow function, so that this is still the page when the chip component calls it.
      onclick: () => this.applyFilters(PlacemarkLayer.CarParks),
    },
    {
      text: 'pages.car-parks-around-me.components.park-filters.carpooling-parks',
      icon: 'assets/images/car-parks/new/carpooling-park.svg',
      onclick: () => this.applyFilters(PlacemarkLayer.CarPoolingParks),
    },
  ];

  protected readonly isMapReady = signal(false);
  protected readonly isSearching = signal(false);
  /**
   * The place picked in the search. It plays no part in the distance, which is measured from
   * gpsPosition.
   */
  protected readonly selectedPosition = signal<LatLng | undefined>(undefined);
  protected readonly gpsPosition = signal<LatLng | undefined>(undefined);
  protected readonly selection = signal<Selection | undefined>(undefined);
  protected readonly isRaised = signal(false);
  /** What is known of the selected park now; the drawer keeps its content while it closes. */
  protected readonly shown = lastGiven(() => {
    const selection = this.selection();
    // Looks the park up again whenever the loaded data change, so an open drawer shows fresh
    // values. If the new data lack the park, the one stored at the tap stays.
    return selection && { ...selection, park: this.findPark(selection.feature) ?? selection.park };
  });
  protected readonly parkLocation = computed(() => {
    const shown = this.shown();
    // GeoJSON puts longitude before latitude, hence the conversion instead of reading the pair
    // directly. The cast expects point features, as parks are.
    return shown && Utils.toLatLng((shown.feature.geometry as Point).coordinates);
  });
  protected readonly distance = computed(() => {
    const [position, parkLocation] = [this.gpsPosition(), this.parkLocation()];
    // Undefined while either the position or a shown park is missing.
    return position && parkLocation && this.carParksService.getDistanceBetweenPoints(position, parkLocation);
  });
  protected readonly mapData = computed(() => {
    // With the car pool filter on, the car pool and multimodal layers are visible and the car park
    // layer is hidden. Layer ids must equal PlacemarkLayer values for this to match.
    const shownLayers: string[] = [this.filteredParkType(), PlacemarkLayer.MultimodalParks];
    // Before the first load there are no layers at all. Afterwards each layer is passed on in
    // every case and merely marked as hidden, so a change of filter needs no new request.
    return (this.parks.value()?.mapData ?? []).map((layer) => ({
      ...layer,
      visible: shownLayers.includes(layer.id),
      layerOptions: defaultLayerOptions,
    }));
  });
  private readonly filteredParkType = signal(PlacemarkLayer.CarParks);
  private readonly parks = new FreshData((isQuiet) =>
    this.carParksService.getCarParksWithinBoundingBox().pipe(
      map(({ data }) => data),
      tap({ error: (error: unknown) => void this.onLoadingFailed(error, isQuiet()) }),
    ),
  );
  private readonly visit = injectPageVisit();
  private readonly mapTab = viewChild.required(MapTabComponent);
  private readonly drawer = viewChild.required(BottomDrawerComponent);
  /**
   * Stands for one stay on the page; its signal is handed to the refresh offer, so that leaving
   * can withdraw it.
   */
  private leaving = new AbortController();

  constructor() {
    injectPageBackButton((goOn) => this.goBack(goOn));
    // Runs again when either signal changes, and loads whenever both are truthy, so coming back to
    // the page refreshes the parks.
    effect(() => {
      if (this.isMapReady() && this.visit()) {
        // Untracked, because signals read inside refresh would otherwise become triggers of this
        // effect and could start it again.
        untracked(() => this.parks.refresh());
      }
    });
  }

  ionViewDidEnter(): void {
    // An aborted controller stays aborted for good, so each entry needs a new one; with the old
    // one, a refresh offer would get a signal that has already fired.
    this.leaving = new AbortController();
    this.trackParkType();
  }

  ionViewWillLeave(): void {
    this.leaving.abort();
  }

  protected onFeatureSelected(feature: MapGeoJSONFeature): void {
    const layer = feature.properties['carParkType'] as PlacemarkLayer;
    const park = this.findPark(feature);
    // The feature drawn on the map may have no park in the current data. An earlier selection is
    // then dropped too, rather than left open for a different tap.
    if (!park) {
      this.unselectFeature();
      return;
    }
    this.selection.set({ feature, layer, park });
    this.drawer().toMiddle();
    // The map tab's drawer makes room for the park's drawer.
    this.mapTab().lowerDrawer();
    // The multimodal layer sends its event twice, once for the tap and once for the opening. A
    // layer without an entry sends nothing.
    SELECTION_EVENTS[layer]?.forEach((event) => this.trackingService.sendCTAEvent(this.screenPath, event));
  }

  protected unselectFeature(): void {
    this.selection.set(undefined);
    // The content survives the closing movement, since shown keeps the last selection given.
    this.drawer().close();
  }

  protected onDrawerMoved(position: BottomDrawerPosition): void {
    this.isRaised.set(position === 'top');
    if (position === 'closed') {
      // Covers a drawer closed by hand or with its button. After unselectFeature the selection is
      // already undefined, and setting it again changes nothing.
      this.selection.set(undefined);
    } else if (position === 'top') {
      this.trackingService.trackScreen(`${this.screenPath}parc-multimodal-dadazorerado/`);
    }
  }

  protected onSearchBarFocus(): void {
    this.unselectFeature();
    this.mapTab().lowerDrawer();
  }

  protected onPlaceSelected(place?: PlaceInfo): void {
    // Without a place, the selected position is cleared.
    this.selectedPosition.set(place && toLatLng(place));
  }

  private applyFilters(type: PlacemarkLayer): void {
    // The filter has to change before trackParkType reads it. The selection goes as well, since
    // its park may belong to the layer that is now hidden.
    this.filteredParkType.set(type);
    this.unselectFeature();
    this.trackParkType();
  }

  private trackParkType(): void {
    const name = this.filteredParkType() === PlacemarkLayer.CarParks ? 'telepeage' : 'covoit';
    // Gives /stationnement/telepeage or /stationnement/covoit. It is sent on each entry and on
    // each tap on a filter.
    this.trackingService.trackScreen(this.screenPath + name);
  }

  /** Finds a park by the back end's identifier, if it has one, as its number on the map may change with each load. */
  private findPark({ properties }: MapGeoJSONFeature): Park | undefined {
    const { mapData = [], carParksAroundMe } = this.parks.value() ?? {};
    // Id is the lasting identifier and optional; localId is the number that may differ between
    // loads.
    const { Id: name, localId } = properties as { Id?: string; localId: string };
    const points = mapData.flatMap(({ data }) => data?.features.map((point) => point.properties) ?? []);
    // A park tapped with Id A and localId 3 may come back from a reload with localId 5: the search
    // for A then finds 5, and the lookup uses that. Without an Id, the localId of the feature is
    // used as it is. The result can be undefined, which both callers handle.
    return carParksAroundMe?.get(name ? points.find((point) => point?.['Id'] === name)?.['localId'] : localId);
  }

  /** Offers to load again, unless another page lies over this one: then the next visit loads what is missing. */
  private async onLoadingFailed(error: unknown, isQuiet: boolean): Promise<void> {
    this.loggerService.error('Failed to fetch car parks around me', error);
    // The order matters: a quiet load or a covered page ends the condition before the modal is
    // opened. The signal is the one of the current stay.
    if (!isQuiet && this.visit() && (await offerRefresh(this.modalService, this.leaving.signal))) {
      this.parks.refresh();
    }
  }

  /** Lowers the open drawers step by step before the back button leaves the page. */
  private goBack(goOn: () => void): void {
    // An open park comes first. Then the map tab's drawer takes one step down per press, and only
    // when it has none left does the press leave the page.
    if (this.selection()) {
      this.drawer().backGesture(true);
    } else if (!this.mapTab().stepDrawerDown()) {
      goOn();
    }
  }
}
