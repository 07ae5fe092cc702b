import { Component, computed, effect, inject, input, output, untracked, viewChild } from '@angular/core';
import { rxResource, toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { Feature, Point } from 'geojson';
import type { MapGeoJSONFeature } from 'maplibre-gl';
import { exhaustMap, filter, of, take, tap } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import type { AreaGetV2 } from '@domain/areas/area';
import { AreaOfferAndEventFilter } from '@domain/areas/area-mapper';
import { getAreaClickCTA } from '@domain/areas/area-offer-tag';
import { AreaService } from '@domain/areas/area.service';
import { AreaDetailContentComponent } from '@domain/areas/detail/area-detail-content.component';
import { FIT_TO_AREAS, FilteredAreas } from '@domain/areas/filtered-areas';
import { NowOnAreasDrawerComponent } from '@domain/areas/promoted-event/now-on-areas-drawer.component';
import { AreaDetailPreviewComponent } from '@domain/areas/summary/area-detail-preview.component';
import { AreaDetailTitleComponent } from '@domain/areas/summary/area-detail-title.component';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { BottomDrawerModule } from '@kit/bottom-drawer/bottom-drawer.module';
import type { BottomDrawerOptions, BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { defaultLayerOptions } from '@map/drawing/pin-layer-options';
import type { RendererMap } from '@map/renderer/renderer-map';
import { MapboxMapNewService } from '@map/shared-map/mapbox-map-new.service';

/** What the motorway tab shows of the service and rest areas: those that pass the filters, and the selected one. */
@Component({
  selector: 'app-highway-areas',
  imports: [
    AreaDetailContentComponent,
    AreaDetailPreviewComponent,
    AreaDetailTitleComponent,
    BottomDrawerModule,
    LoadingErrorComponent,
    NowOnAreasDrawerComponent,
  ],
  templateUrl: './highway-areas.component.html',
  styles: `
    .failed {
      padding: 12px var(--pelm-side) 0;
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
  /** Whether the tab is in front. */
  readonly isActive = input(false);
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
  readonly mapData = computed<MapDataLayer[]>(() => {
    const data = this.filteredAreas.featureCollection();
    return data ? [{ id: PlacemarkLayer.Areas, data, visible: this.isOn(), layerOptions: defaultLayerOptions }] : [];
  });

  private readonly loadedAreaViewModels = new Map<string, AreaGetV2>();
  protected readonly guid = computed(() =>
    this.selected()?.layer.id === PlacemarkLayer.Areas ? (this.selected()!.properties['Id'] as string) : undefined,
  );
  protected readonly detail = rxResource({
    params: this.guid,
    stream: ({ params: guid }) => {
      const known = this.loadedAreaViewModels.get(guid);
      return known
        ? of(known)
        : this.areaService.getAreaByCode(guid).pipe(tap((area) => this.loadedAreaViewModels.set(area.guid, area)));
    },
  });
  protected readonly area = computed(() => (this.detail.hasValue() ? this.detail.value() : null));
  /** What is known before its details. */
  protected readonly inShort = computed(() => this.filteredAreas.areas()?.find(({ guid }) => guid === this.guid()));
  protected readonly headerColor = computed(() =>
    this.inShort()?.isOpen === false ? '#ff5555' : 'var(--pelm-handle)',
  );
  protected readonly distance = computed(() => {
    const [feature, position] = [this.selected() as Feature<Point> | null, this.currentPosition()];
    return feature && position
      ? Utils.getDistanceBetweenPoints(position, Utils.toLatLng(feature.geometry.coordinates))
      : null;
  });
  protected readonly promotedEvent = toSignal(
    toObservable(this.isOn).pipe(
      filter(Boolean),
      exhaustMap(() => this.areaService.getPromotedEvent()),
      filter((event) => !!event),
      take(1),
    ),
  );

  protected readonly drawerOptionsArea: BottomDrawerOptions = {
    useCloseButton: true,
    useContentAnimation: true,
    bottomHeight: 46,
    initialPosition: 'closed',
    stickyTitle: true,
    topMargin: safeAreaInset('top') + 4,
    zIndex: 100,
  };
  private readonly drawerArea = viewChild(BottomDrawerComponent);
  private readonly drawerNowOnAreas = viewChild(NowOnAreasDrawerComponent);

  readonly coveredHeight = computed(() =>
    Math.max(this.drawerArea()?.coveredHeight() ?? 0, this.drawerNowOnAreas()?.coveredHeight() ?? 0),
  );

  private isLoading = false;
  private followedRewardLinks = 0;

  constructor() {
    effect(() => {
      if (this.map() && this.isOn() && this.isActive()) {
        untracked(() => {
          this.filteredAreas.readTicks();
          this.loadWhenMissing();
        });
      }
    });
    effect(() => {
      if (this.rewardLinks() > this.followedRewardLinks && this.filteredAreas.areas()) {
        this.followedRewardLinks = this.rewardLinks();
        untracked(() => this.filteredAreas.apply(AreaOfferAndEventFilter.Reward, true));
      }
    });
    effect(() => {
      const [guid, drawer] = [this.guid(), this.drawerArea()];
      untracked(() => {
        if (guid) {
          drawer?.toMiddle();
          this.drawerNowOnAreas()?.lower();
        } else if (drawer && drawer.position() !== 'closed') {
          drawer.close();
        }
      });
    });
    effect(() => {
      const area = this.area();
      if (area) {
        this.trackingService.sendCTAEvent(untracked(this.screenPath), getAreaClickCTA('carte-picto', area));
      }
    });
  }

  /** Makes room for the map. */
  lowerDrawer(): void {
    this.drawerNowOnAreas()?.lower();
  }

  protected onNewDrawerPosition(position: BottomDrawerPosition): void {
    const area = this.area();
    if (position === 'closed' && this.guid()) {
      this.closed.emit();
    } else if (position === 'top' && area) {
      this.trackingService.trackScreen(`${this.screenPath()}detail-aire/${area.name}`);
    }
  }

  async openFilters(): Promise<void> {
    this.closed.emit();
    this.trackingService.sendCTAEvent(this.screenPath(), 'filtrer-aires');
    const map = this.map();
    if ((await this.filteredAreas.openFilters('/autoroutes/filtre/')) && map) {
      const points = this.filteredAreas.featureCollection();
      this.mapboxMapNewService.fitBoundsToFeatureCollection(map, points, FIT_TO_AREAS);
    }
  }

  loadWhenMissing(): void {
    if (this.isLoading || this.filteredAreas.areas()) {
      return;
    }
    this.isLoading = true;
    this.areaService.getAllAreaPlacemarks().subscribe({
      next: (areas) => {
        this.isLoading = false;
        if (areas?.featureCollection.features.length) {
          this.filteredAreas.set(areas);
        }
      },
      error: () => {
        this.isLoading = false;
        this.failed.emit();
      },
    });
  }
}
