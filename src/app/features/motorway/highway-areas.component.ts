/*
 * Supplies the map with the filtered areas and shows the drawers that belong to them. `refresh()`
 * loads the placemarks, an effect hands them to `FilteredAreas`, and its feature collection comes
 * back out as `mapData`. The map, the mode and the selected feature come in as inputs, while
 * layers, covered height and filter count are offered as signals. `FilteredAreas` is provided
 * here, so each instance of the component has filters of its own.
 */
import {
  Component,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import type { Feature, Point } from 'geojson';
import type { MapGeoJSONFeature } from 'maplibre-gl';
import { filter, tap } from 'rxjs';

import { injectPageVisit } from '@core/device/page-visit';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { FreshData } from '@core/utils/fresh-data';
import { Utils } from '@core/utils/utils';
import { AreaDrawerComponent } from '@domain/areas/area-drawer.component';
import { AreaOfferAndEventFilter } from '@domain/areas/area-mapper.service';
import { AreaService } from '@domain/areas/area.service';
import { FIT_TO_AREAS, FilteredAreas } from '@domain/areas/filtered-areas';
import { NowOnAreasDrawerComponent } from '@domain/areas/promoted-event/now-on-areas-drawer.component';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { defaultLayerOptions } from '@map/drawing/pin-layer-options';
import type { RendererMap } from '@map/renderer/renderer-map';
import { MapboxMapNewService } from '@map/shared-map/mapbox-map-new.service';

/** What the motorway tab shows of the service and rest areas: those that pass the filters, and the selected one. */
@Component({
  selector: 'app-highway-areas',
  imports: [AreaDrawerComponent, NowOnAreasDrawerComponent],
  template: `
    @if (isOn()) {
      <app-now-on-areas-drawer
        [hidden]="isCovered()"
        [inert]="!!guid()"
        [promotedEvent]="promotedEvent.value()"
        [screenPath]="screenPath()"
        [eventFilterIsApplied]="filteredAreas.isEventApplied()"
        (filterAreas)="filteredAreas.toggleEvent()"
      />
    }
    @if (isOn() && !isCovered()) {
      <app-area-drawer
        [guid]="guid()"
        [inShort]="inShort()"
        [distance]="distance()"
        [screenPath]="screenPath()"
        [detailScreen]="screenPath() + 'detail-aire/'"
        (closed)="closed.emit()"
      />
    }
  `,
  providers: [FilteredAreas],
})
export class HighwayAreasComponent {
  private readonly areaService = inject(AreaService);
  protected readonly filteredAreas = inject(FilteredAreas);
  private readonly mapboxMapNewService = inject(MapboxMapNewService);
  private readonly trackingService = inject(TrackingService);

  readonly map = input<RendererMap>();
  /** Whether the tab shows areas rather than traffic. */
  readonly isOn = input(false);
  readonly isCovered = input(false);
  readonly selected = input<MapGeoJSONFeature | null>(null);
  readonly currentPosition = input<LatLng>();
  readonly screenPath = input('');
  /** Counts the links that asked for the areas with a reward. */
  readonly rewardLinks = input(0);

  readonly closed = output();
  readonly failed = output();

  readonly filtersCount = this.filteredAreas.filtersCount;
  readonly canFilter = computed(() => !!this.filteredAreas.areas());
  /**
   * Empty until the areas are loaded. After that the layer stays in the list and is only marked as
   * invisible when the tab shows traffic.
   */
  readonly mapData = computed<MapDataLayer[]>(() => {
    const data = this.filteredAreas.featureCollection();
    return data ? [{ id: PlacemarkLayer.Areas, data, visible: this.isOn(), layerOptions: defaultLayerOptions }] : [];
  });

  /**
   * Undefined for a feature of another layer, such as a webcam, so that it isn't taken for an
   * area.
   */
  protected readonly guid = computed(() =>
    this.selected()?.layer.id === PlacemarkLayer.Areas ? (this.selected()!.properties['Id'] as string) : undefined,
  );
  protected readonly inShort = computed(() => this.filteredAreas.areas()?.find(({ guid }) => guid === this.guid()));
  protected readonly distance = computed(() => {
    const [feature, position] = [this.selected() as Feature<Point> | null, this.currentPosition()];
    return feature && position
      ? this.areaService.getDistanceBetweenPoints(position, Utils.toLatLng(feature.geometry.coordinates))
      : null;
  });
  protected readonly promotedEvent = new FreshData(() => this.areaService.getPromotedEvent());
  /**
   * An answer without features is dropped before it reaches `FreshData`. An error is reported
   * through `failed` unless the load is quiet, and still passes on, since `tap` doesn't catch it.
   */
  private readonly placemarks = new FreshData((isQuiet) =>
    this.areaService.getAllAreaPlacemarks().pipe(
      tap({ error: () => isQuiet() || this.failed.emit() }),
      filter((areas) => !!areas?.featureCollection.features.length),
    ),
  );

  private readonly drawerArea = viewChild(AreaDrawerComponent);
  private readonly drawerNowOnAreas = viewChild(NowOnAreasDrawerComponent);

  /**
   * The drawers cover the same lower edge, so the higher one counts: 120 and 300 pixels give 300,
   * not 420. One that isn't rendered counts as 0.
   */
  readonly coveredHeight = computed(() =>
    Math.max(this.drawerArea()?.coveredHeight() ?? 0, this.drawerNowOnAreas()?.coveredHeight() ?? 0),
  );

  private readonly visit = injectPageVisit();
  private followedRewardLinks = 0;

  constructor() {
    effect(() => {
      // A new map, a switch to areas or a new visit runs this again. What `readTicks` and
      // `refresh` read is untracked, so it can't trigger another load.
      if (this.map() && this.isOn() && this.visit()) {
        untracked(() => {
          this.filteredAreas.readTicks();
          this.refresh();
        });
      }
    });
    effect(() => {
      const areas = this.placemarks.value();
      if (areas) {
        untracked(() => this.filteredAreas.set(areas));
      }
    });
    // The link may have brought the areas just now, whose drawer is there only after the page was rendered.
    afterRenderEffect(() => {
      // After one link 1 > 0 holds, but nothing happens until the areas are there; then the filter
      // is applied once. Afterwards 1 > 1 is false, so a later change of the areas doesn't switch
      // the filter on again once it has been removed.
      if (this.rewardLinks() > this.followedRewardLinks && this.filteredAreas.areas()) {
        this.followedRewardLinks = this.rewardLinks();
        untracked(() => {
          this.filteredAreas.apply(AreaOfferAndEventFilter.Reward, true);
          this.lowerDrawer();
        });
      }
    });
    effect(() => {
      if (this.guid()) {
        // Only a change of `guid` lowers the drawer, not the drawer's own appearance.
        untracked(this.drawerNowOnAreas)?.lower();
      }
    });
  }

  /** Lowers the drawer to make room for the map. */
  lowerDrawer(): void {
    this.drawerNowOnAreas()?.lower();
  }

  /**
   * Tells whether the drawer went down a step; false without a drawer, so that the back button can
   * go on to its next action.
   */
  stepDrawerDown(): boolean {
    return this.drawerNowOnAreas()?.stepDown() ?? false;
  }

  async openFilters(): Promise<void> {
    this.closed.emit();
    this.trackingService.sendCTAEvent(this.screenPath(), 'filtrer-aires');
    const map = this.map();
    // The feature collection is read after the wait, so the map is fitted to the result of the new
    // filters. If `openFilters` answers false or there is no map, the view stays as it is.
    if ((await this.filteredAreas.openFilters('/autoroutes/filtre/')) && map) {
      const points = this.filteredAreas.featureCollection();
      this.mapboxMapNewService.fitBoundsToFeatureCollection(map, points, FIT_TO_AREAS);
    }
  }

  /** Loads what is missing or too old. */
  refresh(): void {
    this.promotedEvent.refresh();
    this.placemarks.refresh();
  }
}
