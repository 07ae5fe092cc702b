/*
 * Loads the areas, filters them and keeps the map, two drawers and the search in step. Areas run
 * from the area service through the filter to the map layer, while the unfiltered answer is also
 * indexed by id for the drawer. A tap on the map sets the selection, from which the drawer's area
 * and its distance are computed. Closing the drawer clears the selection again, so both always
 * have to be changed through these handlers. Each visit refreshes the data.
 */
import { Component, DestroyRef, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import type { FeatureCollection, Point } from 'geojson';
import { map, timer } from 'rxjs';

import { injectPageBackButton } from '@core/device/page-back-button';
import { injectPageVisit } from '@core/device/page-visit';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { FreshData } from '@core/utils/fresh-data';
import { lastGiven } from '@core/utils/last-given';
import { Utils } from '@core/utils/utils';
import type { AreaGetV2 } from '@domain/areas/area';
import { AreaFiltersOldToNewMapperService } from '@domain/areas/area-filters-old-to-new-mapper.service';
import { AreaService, type AreasAroundMe } from '@domain/areas/area.service';
import { AreaDetailContentComponent } from '@domain/areas/detail/area-detail-content.component';
import { FIT_TO_AREAS, FilteredAreas } from '@domain/areas/filtered-areas';
import { NowOnAreasDrawerComponent } from '@domain/areas/promoted-event/now-on-areas-drawer.component';
import { AreaDetailPreviewComponent } from '@domain/areas/summary/area-detail-preview.component';
import { AreaDetailTitleComponent } from '@domain/areas/summary/area-detail-title.component';
import { LocationSuggestComponent } from '@domain/places/location-suggest.component';
import { type PlaceInfo, toLatLng } from '@domain/places/place-info';
import type { PlacemarkCollection } from '@domain/traffic/placemark';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import type { BottomDrawerOptions, BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { BottomDrawerModule } from '@kit/bottom-drawer/bottom-drawer.module';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { FilterButtonComponent } from '@kit/filter-button/filter-button.component';
import { MapHeaderComponent } from '@kit/map-header/map-header.component';
import { GeolocationPromptMapType } from '@map/user-position/geolocation-prompt-map-type';
import { GeolocationPromptReturnAction } from '@map/user-position/geolocation-prompt-return-action';
import { MapboxMapAroundMeComponent } from '@map/own-map/mapbox-map-around-me.component';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { FRANCE_MAX_BOUNDS, IconAnchor } from '@map/drawing/map-vocabulary';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MapStatus } from '@map/drawing/map-status';
import { MapboxMapService } from '@map/own-map/mapbox-map.service';

/** The drawer waits this long before it closes, as the tap may have selected another area. */
const CLOSING_DELAY_MS = 100;

/**
 * The service and rest areas of the whole country on a map. The back end sends them with all their details, so that the
 * page's drawer has nothing to load, unlike `AreaDrawerComponent`.
 */
@Component({
  selector: 'app-areas-around-me',
  imports: [
    AreaDetailContentComponent,
    AreaDetailPreviewComponent,
    AreaDetailTitleComponent,
    BottomDrawerModule,
    FilterButtonComponent,
    IonContent,
    LocationSuggestComponent,
    MapHeaderComponent,
    MapboxMapAroundMeComponent,
    NowOnAreasDrawerComponent,
  ],
  providers: [FilteredAreas],
  templateUrl: './areas-around-me.page.html',
})
export default class AreasAroundMePage {
  private readonly areaFiltersOldToNewMapperService = inject(AreaFiltersOldToNewMapperService);
  private readonly areaService = inject(AreaService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly filteredAreas = inject(FilteredAreas);
  private readonly mapboxMapService = inject(MapboxMapService);
  private readonly trackingService = inject(TrackingService);

  protected readonly screenPath = '/en-route/carte-aires/';
  protected readonly mapOptions = { maxBounds: FRANCE_MAX_BOUNDS };
  protected readonly geolocationPromptMap = GeolocationPromptMapType.Area;
  protected readonly areaDrawerOptions: BottomDrawerOptions = {
    initialPosition: 'closed',
    topMargin: safeAreaInset('top') + 4,
    contentBackground: 'linear-gradient(#fff 50%, var(--ion-color-light-medium) 50%)',
    useCloseButton: true,
    useContentAnimation: true,
    stickyTitle: true,
    zIndex: 100,
  };

  private readonly visit = injectPageVisit();
  protected readonly viewDidEnter = signal(false);
  /** While the suggestions of the search cover the page. */
  protected readonly hideMap = signal(false);
  protected readonly selectedPosition = signal<LatLng | undefined>(undefined);
  protected readonly currentPosition = signal<LatLng | undefined>(undefined);
  protected readonly promotedEvent = new FreshData(() => this.areaService.getPromotedEvent());
  /**
   * An answer without areas makes the mapping throw inside the stream, so it arrives as an error
   * like a failed request does.
   */
  private readonly placemarks = new FreshData(() => this.areaService.getAreasAroundMe().pipe(map(getAreas)));
  /**
   * Areas that are there win over an error. Otherwise the error's cause is the status, and without
   * an error the map is still loading.
   */
  protected readonly mapStatus = computed(() => {
    const error = this.placemarks.error() as { cause: MapStatus } | undefined;
    return this.placemarks.value() ? MapStatus.OK : (error?.cause ?? MapStatus.LoadingData);
  });
  /**
   * Draws the filtered areas, and no layer at all until the filter has been given some.
   */
  protected readonly mapData = computed<MapDataLayer[]>(() => {
    const areas = this.filteredAreas.featureCollection();
    return areas ? [{ id: 'areas-around-me', data: onTheirTips(areas), visible: true }] : [];
  });

  /**
   * Indexed from the full answer, not from the filtered one, so an area that the filter hides can
   * still be found. Empty until the areas arrive.
   */
  private readonly areas = computed(
    () => new Map(this.placemarks.value()?.viewModel.map((area) => [area.guid, area] as const)),
  );
  protected readonly selected = signal<MkPlacemark | undefined>(undefined);
  /** The drawer keeps its area while it closes. */
  private readonly shown = lastGiven(this.selected);
  /**
   * Follows the area last shown rather than the current selection, so the content does not vanish
   * while the drawer slides away. Null when no loaded area has that id.
   */
  protected readonly area = computed(() => this.areas().get(idOf(this.shown())) ?? null);
  /**
   * Null until both an area has been shown and the user's position is known. Coordinates are made
   * numbers before they are turned into a point.
   */
  protected readonly distance = computed(() => {
    const [shown, position] = [this.shown(), this.currentPosition()];
    return shown && position
      ? this.areaService.getDistanceBetweenPoints(position, Utils.toLatLng(shown.coordinates.map(Number)))
      : null;
  });

  /**
   * A required view child throws if it is read before the view exists. The constructor therefore
   * reads these just inside callbacks, and the values computed from them wait until they are asked
   * for.
   */
  private readonly areaDrawer = viewChild.required(BottomDrawerComponent);
  private readonly nowOnAreasDrawer = viewChild.required(NowOnAreasDrawerComponent);
  private readonly map = viewChild.required(MapboxMapAroundMeComponent);
  private readonly search = viewChild.required(LocationSuggestComponent);
  protected readonly showsPromotedEvent = computed(
    () => this.mapStatus() === MapStatus.OK && !this.map().errorHasOccurred() && !this.hideMap(),
  );
  /**
   * The higher drawer counts, not the sum: 300 and 120 give 300. The events drawer counts as 0
   * while it is not shown.
   */
  protected readonly coveredHeight = computed(() =>
    Math.max(
      this.areaDrawer().coveredHeight(),
      this.showsPromotedEvent() ? this.nowOnAreasDrawer().coveredHeight() : 0,
    ),
  );

  constructor() {
    // The back button first closes an open drawer, and leaves the page when the drawer is already
    // closed.
    injectPageBackButton((goOn) => (this.areaDrawer().position() === 'closed' ? goOn() : this.areaDrawer().close()));
    effect(() => {
      if (this.visit()) {
        // The visit alone should start this effect. Signals read during the refresh would
        // otherwise become its triggers too, and a refresh could start the next one.
        untracked(() => {
          this.promotedEvent.refresh();
          this.placemarks.refresh();
        });
      }
    });
    // Each new set of areas goes to the filter, which feeds the map layer. The features pass
    // unchanged, while the details are mapped to the shorter form that the filter takes. Nothing
    // is passed on while there are no areas, so the filter keeps what it has.
    effect(() => {
      const areas = this.placemarks.value();
      if (areas) {
        const { featureCollection, viewModel } = areas;
        const inShort = {
          featureCollection,
          viewModel: this.areaFiltersOldToNewMapperService.mapAreaGetV2ToAreaPlacemarks(viewModel),
        };
        untracked(() => this.filteredAreas.set(inShort));
      }
    });
  }

  ionViewDidEnter(): void {
    this.viewDidEnter.set(true);
    void this.map().diagnosticLocationPermissions();
    this.trackingService.trackScreen(this.screenPath);
  }

  protected reload(): void {
    void this.promotedEvent.load();
    void this.placemarks.load();
  }

  protected onFeatureSelected(placemark?: MkPlacemark): void {
    // Must be worked out before the selection is set, as afterwards both ids would be the same.
    const isOther = idOf(placemark) !== idOf(this.selected());
    this.selected.set(placemark);
    if (!placemark) {
      // The selection is read again after the delay. If a tap clears area A and selects B within
      // 100 ms, B is found and the drawer stays open. If it is still empty, the drawer closes. The
      // timer ends with the page, so it does not reach for a drawer that is gone.
      timer(CLOSING_DELAY_MS)
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe(() => this.selected() ?? this.areaDrawer().close());
      return;
    }
    // Read after the selection is set, so it belongs to the tapped placemark. A second tap on the
    // same area is tracked again but moves no drawer, which leaves the height the user chose.
    const area = this.area();
    if (area) {
      this.trackingService.sendCTAEvent(this.screenPath, this.areaService.getAreaClickCTA('carte-picto', area));
      if (isOther) {
        this.areaDrawer().toMiddle();
        this.nowOnAreasDrawer().lower();
      }
    }
  }

  protected onNewDrawerPosition(position: BottomDrawerPosition): void {
    const area = this.area();
    // However the drawer was closed, the selection must go too. The next tap on the same area is
    // then compared with an empty id, counts as another area and opens the drawer again.
    if (position === 'closed') {
      this.selected.set(undefined);
    } else if (position === 'top' && area) {
      // Fully opened, the drawer counts as a screen of its own: an area named 'Nord' gives
      // '/en-route/carte-aires/detail-aire/Nord'.
      this.trackingService.trackScreen(`${this.screenPath}detail-aire/${area.name}`);
    }
  }

  protected async openFiltersModal(): Promise<void> {
    this.areaDrawer().close();
    // When the filters are left without a result to apply, the map keeps its view.
    if (!(await this.filteredAreas.openFilters('/en-route/carte-aires/filtre/'))) {
      return;
    }
    this.nowOnAreasDrawer().lower();
    const map = this.map().mkMap();
    if (map) {
      // Comes after the filters are applied, so the map is fitted to the areas that remain.
      // Without a map there is nothing to move.
      this.mapboxMapService.fitBoundsToFeatureCollection(map, this.filteredAreas.featureCollection(), FIT_TO_AREAS);
    }
  }

  protected onSearchBarFocus(): void {
    this.areaDrawer().close();
    this.nowOnAreasDrawer().lower();
  }

  protected onPlaceSelected(place?: PlaceInfo): void {
    // Clearing the search gives no place, which also clears the position.
    this.selectedPosition.set(place && toLatLng(place));
  }

  protected onPromptDismissed(action: GeolocationPromptReturnAction): void {
    // Other answers to the prompt need nothing done here.
    if (action === GeolocationPromptReturnAction.Activate) {
      this.map().locateMe(true);
    } else if (action === GeolocationPromptReturnAction.FocusInSearchInput) {
      this.search().focus();
    }
  }
}

/** Throws when there are no areas. The error's cause is the status that the map shows. */
function getAreas(answer: AreasAroundMe): PlacemarkCollection<AreaGetV2> {
  // The answer is either data or a status, so the key is checked before it is read. Details
  // without features are not enough, as the map could not draw them.
  if ('data' in answer && answer.data.areas?.featureCollection) {
    return answer.data.areas;
  }
  // A status sent with the answer is kept as the cause, and anything else counts as an API error.
  throw new Error('There are no areas', { cause: 'mapStatus' in answer ? answer.mapStatus : MapStatus.ApiError });
}

/**
 * Anchors each icon at its bottom, so that its tip marks the spot. The collection and its features
 * are copied, which leaves those held by the filter as they were.
 */
const onTheirTips = ({ features, ...collection }: FeatureCollection<Point>): FeatureCollection<Point> => ({
  ...collection,
  features: features.map((feature) => ({
    ...feature,
    properties: { ...feature.properties, 'icon-anchor': IconAnchor.Bottom },
  })),
});

/**
 * Ids are compared as text, so 12 and '12' are the same. No placemark, or one without an id, gives
 * ''.
 */
const idOf = (placemark?: MkPlacemark): string => String(placemark?.properties['Id'] ?? '');
