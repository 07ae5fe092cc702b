/*
 * Loads traffic events, webcams and traffic colours, and turns them into map layers, a preview
 * card and a webcam drawer. An effect calls `load()` when the map is there, the tab is in front
 * and the data is too old; the answers land in signals, from which `mapData` and the previews are
 * derived. A tapped feature arrives as `selected` and is looked up among the loaded records.
 * Colours and event lines are drawn by effects, and `mapData` names their layers only after that.
 */
import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { Feature, FeatureCollection, Point } from 'geojson';
import type { MapGeoJSONFeature } from 'maplibre-gl';
import type { Subscription } from 'rxjs';

import { TILESET_ACCOUNT } from '@core/environment/environment.tokens';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { RoadClosedPreviewComponent } from '@domain/traffic/road-closed-preview.component';
import type { TrafficColorSegment, TrafficEvent, Webcam } from '@domain/traffic/traffic';
import { isClosedRoad } from '@domain/traffic/traffic-event-category';
import { TrafficEventPreviewComponent } from '@domain/traffic/traffic-event-preview.component';
import { TrafficEventsService } from '@domain/traffic/traffic-events.service';
import { WebcamPreviewCardComponent } from '@domain/traffic/webcam-preview-card.component';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { offerRefresh } from '@kit/loading-error-modal/offer-refresh';
import { PreviewCardComponent } from '@kit/preview-card/preview-card.component';
import { type MapDataLayer, MapLayerType } from '@map/drawing/map-data-layer';
import { TRAFFIC_COLOURS_ID, drawTrafficColours } from '@map/drawing/traffic-colours';
import type { RendererMap } from '@map/renderer/renderer-map';
import { MapboxMapNewService } from '@map/shared-map/mapbox-map-new.service';

import { defaultLayerOptions } from './point-layer-options';

type Placemarks = FeatureCollection<Point>;

/** Yesterday's accidents are no traffic information. */
const MAX_AGE_MS = 5 * 60_000;
const PREVIEW_SCREEN = '/en-route/carte-tous-les-services/';

/**
 * Describes a layer that has been drawn already: without `data`, the entry only says whether it is
 * visible.
 */
const lineLayer = (id: string, visible: boolean): MapDataLayer => ({
  id,
  visible,
  layerOptions: { featureTypeAndStyle: { featureType: MapLayerType.Line } },
});

/** What the motorway tab shows of the traffic: events, webcams and how freely the roads flow. */
@Component({
  selector: 'app-highway-traffic',
  imports: [
    BottomDrawerComponent,
    PreviewCardComponent,
    RoadClosedPreviewComponent,
    TrafficEventPreviewComponent,
    WebcamPreviewCardComponent,
  ],
  templateUrl: './highway-traffic.component.html',
})
export class HighwayTrafficComponent {
  private readonly mapboxMapNewService = inject(MapboxMapNewService);
  private readonly modalService = inject(ModalService);
  private readonly tilesetAccount = inject(TILESET_ACCOUNT);
  private readonly trackingService = inject(TrackingService);
  private readonly trafficEventsService = inject(TrafficEventsService);

  readonly map = input<RendererMap>();
  /** Whether the tab shows traffic rather than areas. */
  readonly isOn = input(false);
  /** Whether the tab is in front. */
  readonly isActive = input(false);
  readonly isCovered = input(false);
  readonly selected = input<MapGeoJSONFeature | null>(null);
  readonly currentPosition = input<LatLng>();
  readonly screenPath = input('');

  readonly closed = output();

  private readonly events = signal<Placemarks | undefined>(undefined);
  private readonly webcams = signal<Placemarks | undefined>(undefined);
  private readonly colours = signal<readonly TrafficColorSegment[]>([]);
  private readonly hasColours = signal(false);
  /** The events whose lines the map has; a new map has none. */
  private readonly lines = linkedSignal<RendererMap | undefined, readonly string[]>({
    source: this.map,
    computation: () => [],
  });
  private loading?: Subscription;
  /**
   * Zero makes the first check see data far older than the limit, so it loads at once.
   */
  private loadedAt = 0;

  protected readonly event = computed(() => this.find<TrafficEvent>(this.events(), PlacemarkLayer.TrafficEvents));
  private readonly webcamPoint = computed(() => this.findPoint(this.webcams(), PlacemarkLayer.Webcams));
  /**
   * Compared by `nom`, because a reload brings new objects for the same webcams. A webcam that
   * stays selected therefore counts as unchanged, and the effect below doesn't move its drawer
   * back to the middle.
   */
  protected readonly webcam = computed(() => this.webcamPoint()?.properties as Webcam | undefined, {
    equal: (a, b) => a?.nom === b?.nom,
  });
  protected readonly distanceFromWebcam = computed(() => {
    const [point, position] = [this.webcamPoint(), this.currentPosition()];
    return point && position
      ? Utils.getDistanceBetweenPoints(position, Utils.toLatLng(point.geometry.coordinates))
      : undefined;
  });
  /** What the card holds: the event changes while it is away. */
  protected readonly shownEvent = signal<TrafficEvent | undefined>(undefined);
  /**
   * Built from `shownEvent`, not `event`, so it lasts as long as the card's content. The position
   * comes from the geometry of the loaded point and is added to the record.
   */
  protected readonly roadClosed = computed(() => {
    const event = this.shownEvent();
    return event && isClosedRoad(event.type) ? { ...event, position: this.positionOf(event) } : null;
  });

  readonly mapData = computed<MapDataLayer[]>(() => {
    const visible = this.isOn();
    const points = [
      { id: PlacemarkLayer.TrafficEvents, data: this.events() },
      { id: PlacemarkLayer.Webcams, data: this.webcams() },
    ].flatMap(({ id, data }) => (data ? { id, data, visible, layerOptions: defaultLayerOptions } : []));
    // Two layers for each drawn event, its line and its border, visible only for the selected one.
    // With lines `a` and `b` and `b` selected this gives four entries, of which the two for `b`
    // are visible; in area mode all four are hidden.
    const lines = this.lines().flatMap((id) => {
      const isSelected = visible && id === this.event()?.Id;
      return [
        lineLayer(this.mapboxMapNewService.getTrafficEventLineStringLayerId(id), isSelected),
        lineLayer(this.mapboxMapNewService.getTrafficEventLineStringBorderLayerId(id), isSelected),
      ];
    });
    return [...(this.hasColours() ? [lineLayer(TRAFFIC_COLOURS_ID, visible)] : []), ...points, ...lines];
  });

  protected readonly webcamDrawerOptions = {
    useCloseButton: true,
    bottomHeight: 46,
    middleHeight: 380,
    topMargin: safeAreaInset('top') + 4,
    zIndex: 100,
  };
  private readonly webcamDrawer = viewChild(BottomDrawerComponent);

  readonly coveredHeight = computed(() => this.webcamDrawer()?.coveredHeight() ?? 0);

  constructor() {
    effect(() => {
      // The age is no signal, so it is checked only when the map, the mode or the tab changes, not
      // by a timer. Data of 4 minutes is kept, and data of 6 minutes is loaded again.
      if (this.map() && this.isOn() && this.isActive() && Date.now() - this.loadedAt > MAX_AGE_MS) {
        untracked(() => this.load());
      }
    });
    effect(() => {
      const [map, colours] = [this.map(), this.colours()];
      if (map && colours.length) {
        const layer = drawTrafficColours(map, this.tilesetAccount, colours);
        if (layer) {
          this.mapboxMapNewService.currentLayers.push(layer);
        }
        // From here on `mapData` lists the colour layer, which it leaves out as long as nothing
        // has been drawn.
        this.hasColours.set(true);
      }
    });
    effect(() => {
      const [map, event, feature] = [this.map(), this.event(), this.selected()];
      if (map && event && feature) {
        // Untracked, because `drawLine` reads and extends `lines`, which would run this effect
        // again.
        untracked(() => this.drawLine(map, event.Id, feature));
      }
    });
    effect(() => {
      if (this.webcam()) {
        untracked(this.webcamDrawer)?.toMiddle();
      }
    });
  }

  protected onCardWillShow(): void {
    // Kept apart from `event`, which becomes undefined as soon as the selection is dropped, while
    // the card may still be on its way out.
    this.shownEvent.set(this.event());
    this.trackingService.sendCTAEvent(PREVIEW_SCREEN, 'carte-détail-info-trafic');
  }

  private load(): void {
    // Ends the former request, so its late answer can't overwrite the newer one.
    this.loading?.unsubscribe();
    // Set before the answer, so that a switch of tabs during the request doesn't start a second
    // one. A failure sets it back to 0, and the next switch may load again even if the offer was
    // declined.
    this.loadedAt = Date.now();
    this.loading = this.trafficEventsService.fetchAllTrafficEvents(true).subscribe({
      next: ({ dataByType }) => {
        this.events.set(dataByType.get(PlacemarkLayer.TrafficEvents)?.featureCollection);
        this.webcams.set(dataByType.get(PlacemarkLayer.Webcams)?.featureCollection);
      },
      error: async () => {
        this.loadedAt = 0;
        if (await offerRefresh(this.modalService)) {
          this.load();
        }
      },
    });
    // Colours come on their own, whether or not the events arrive. An empty answer leaves the last
    // ones in place.
    this.trafficEventsService.getTrafficColor().subscribe((colours) => colours.length && this.colours.set(colours));
  }

  /** Once for each event: from then on its line is only shown and hidden. */
  private drawLine(map: RendererMap, id: string, feature: MapGeoJSONFeature): void {
    // The id is kept only if the line could be created; otherwise the next selection of the event
    // tries again. The border follows the line and is skipped with it.
    if (!this.lines().includes(id) && this.mapboxMapNewService.createTrafficEventLineString(map, feature, true)) {
      this.mapboxMapNewService.createTrafficEventBorderLineString(map, feature, true);
      this.lines.update((lines) => [...lines, id]);
    }
  }

  private find<T>(placemarks: Placemarks | undefined, layer: PlacemarkLayer): (T & { Id: string }) | undefined {
    return this.findPoint(placemarks, layer)?.properties as (T & { Id: string }) | undefined;
  }

  /** What the map hands out of a tapped point is flattened: its record is among the loaded ones. */
  private findPoint(placemarks: Placemarks | undefined, layer: PlacemarkLayer): Feature<Point> | undefined {
    const selected = this.selected();
    // Both the layer and the `Id` must match, so a selected webcam never yields an event with the
    // same `Id`.
    return selected?.layer.id === layer
      ? placemarks?.features.find(({ properties }) => properties?.['Id'] === selected.properties['Id'])
      : undefined;
  }

  private positionOf({ id }: TrafficEvent): LatLng | undefined {
    // Compares `id`, the field of the event's record, whereas `findPoint` compares `Id`. The
    // result is undefined if a reload has dropped the event.
    const point = this.events()?.features.find(({ properties }) => properties?.['id'] === id);
    return point && Utils.toLatLng(point.geometry.coordinates);
  }
}
