import { Component, computed, effect, inject, input, output, untracked, viewChild } from '@angular/core';
import type { Feature, FeatureCollection, Point } from 'geojson';
import type { LayerSpecification } from 'maplibre-gl';
import { filter, tap } from 'rxjs';

import { injectPageVisit } from '@core/device/page-visit';
import { TILESET_ACCOUNT } from '@core/environment/environment.tokens';
import type { LatLng } from '@core/utils/distance-calculator';
import { FreshData } from '@core/utils/fresh-data';
import { Utils } from '@core/utils/utils';
import type { BottomDrawerOptions } from '@kit/bottom-drawer/bottom-drawer-options';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { setLayerVisibility } from '@map/drawing/drawing';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { defaultLayerOptions } from '@map/drawing/pin-layer-options';
import { TRAFFIC_COLOURS_ID, drawTrafficColours } from '@map/drawing/traffic-colours';
import {
  type TrafficEventLine,
  addTrafficEventBorder,
  addTrafficEventLine,
  trafficEventBorderId,
  trafficEventLineId,
} from '@map/drawing/traffic-event-line';
import type { RendererMap } from '@map/renderer/renderer-map';

import { PlacemarkLayer } from './placemark-layer';
import type { TrafficEvent, Webcam } from './traffic';
import { TrafficDetailsComponent } from './traffic-details.component';
import { TrafficEventsService } from './traffic-events.service';

type Placemarks = FeatureCollection<Point>;

/**
 * The traffic on a map: events, webcams and how freely the roads flow. The page passes the points to its map and tells
 * this component what was tapped there, which then shows the card for it.
 */
@Component({
  selector: 'app-traffic-on-map',
  imports: [TrafficDetailsComponent],
  template: `
    @let isShown = isOn() && !isCovered();
    <app-traffic-details
      [event]="isShown ? event() : undefined"
      [webcam]="isShown ? webcam() : undefined"
      [distanceFromWebcam]="distanceFromWebcam()"
      [currentPosition]="currentPosition()"
      [screenPath]="screenPath()"
      [webcamDrawerOptions]="webcamDrawerOptions()"
      (closed)="closed.emit()"
    />
  `,
})
export class TrafficOnMapComponent {
  private readonly tilesetAccount = inject(TILESET_ACCOUNT);
  private readonly trafficEventsService = inject(TrafficEventsService);

  readonly map = input<RendererMap>();
  /** Whether the page shows the traffic. */
  readonly isOn = input(true);
  readonly isCovered = input(false);
  readonly showWebcams = input(true);
  /** The tapped point as the map hands it out. */
  readonly selected = input<{ properties: object } | null>();
  readonly currentPosition = input<LatLng>();
  readonly screenPath = input('');
  /** The default fits pages with tabs. */
  readonly webcamDrawerOptions = input<BottomDrawerOptions>({
    useCloseButton: true,
    bottomHeight: 46,
    middleHeight: 380,
    topMargin: safeAreaInset('top') + 4,
    zIndex: 100,
  });

  readonly closed = output();
  readonly failed = output<unknown>();
  /** Tells of each layer that this component draws beside the points, and shows and hides by itself. */
  readonly layerAdded = output<LayerSpecification>();

  private readonly placemarks = new FreshData((isQuiet) =>
    this.trafficEventsService
      .fetchAllTrafficEvents(true)
      .pipe(tap({ error: (error: unknown) => isQuiet() || this.failed.emit(error) })),
  );
  private readonly colours = new FreshData(() =>
    this.trafficEventsService.getTrafficColor().pipe(filter((segments) => segments.length > 0)),
  );
  private readonly events = computed(() => this.placemarksOf(PlacemarkLayer.TrafficEvents));
  private readonly webcams = computed(() => this.placemarksOf(PlacemarkLayer.Webcams));
  private readonly visit = injectPageVisit();
  private readonly eventsWithLine = new Set<string>();

  protected readonly event = computed(() => {
    const point = this.findPoint(this.events(), PlacemarkLayer.TrafficEvents);
    const event = point?.properties as (TrafficEvent & { Id: string }) | undefined;
    return event && { ...event, position: Utils.toLatLng(point!.geometry.coordinates) };
  });
  private readonly webcamPoint = computed(() => this.findPoint(this.webcams(), PlacemarkLayer.Webcams));
  protected readonly webcam = computed(() => this.webcamPoint()?.properties as (Webcam & { Id: string }) | undefined, {
    equal: (a, b) => a?.Id === b?.Id,
  });
  protected readonly distanceFromWebcam = computed(() => {
    const [point, position] = [this.webcamPoint(), this.currentPosition()];
    return point && position
      ? Utils.getDistanceBetweenPoints(position, Utils.toLatLng(point.geometry.coordinates))
      : undefined;
  });

  /** Whether the tapped event or webcam is no longer there, such as an accident that was cleared. */
  private readonly isGone = computed(() => {
    const layer = (this.selected()?.properties as { layerDataType?: PlacemarkLayer } | undefined)?.layerDataType;
    const isOurs = layer === PlacemarkLayer.TrafficEvents || layer === PlacemarkLayer.Webcams;
    return isOurs && !this.event() && !this.webcam();
  });

  /** The points, for the page's map. This component itself draws the lines that go with them. */
  readonly mapData = computed<MapDataLayer[]>(() =>
    [
      { id: PlacemarkLayer.TrafficEvents, data: this.events(), visible: this.isOn() },
      { id: PlacemarkLayer.Webcams, data: this.webcams(), visible: this.isOn() && this.showWebcams() },
    ].flatMap(({ data, ...layer }) => (data ? { ...layer, data, layerOptions: defaultLayerOptions } : [])),
  );

  private readonly details = viewChild(TrafficDetailsComponent);

  readonly coveredHeight = computed(() => this.details()?.coveredHeight() ?? 0);

  constructor() {
    effect(() => {
      if (this.isOn() && this.visit()) {
        untracked(() => this.refresh());
      }
    });
    effect(() => {
      const [map, colours] = [this.map(), this.colours.value()];
      if (map && colours) {
        this.announce(drawTrafficColours(map, this.tilesetAccount, colours));
      }
    });
    effect(() => {
      const [map, event] = [this.map(), this.event()];
      this.colours.value(); // runs again for new colours, whose layer may just have been added
      // a shared map has hidden the lines since the last visit
      const isShown = this.isOn() && !!this.visit();
      if (map) {
        this.showLines(map, event?.Id, isShown);
      }
    });
    effect(() => {
      if (this.isGone()) {
        this.closed.emit();
      }
    });
  }

  /** Loads what is missing or too old. */
  refresh(): void {
    this.placemarks.refresh();
    this.colours.refresh();
  }

  load(): void {
    void this.placemarks.load();
    void this.colours.load();
  }

  /** Of the events, only the selected one shows the stretch that it covers; it is drawn when it is first selected. */
  private showLines(map: RendererMap, selectedId: string | undefined, isShown: boolean): void {
    if (selectedId && !map.getLayer(trafficEventLineId(selectedId))) {
      const line = untracked(this.selected)!.properties as TrafficEventLine;
      if (this.announce(addTrafficEventLine(map, selectedId, line, true))) {
        this.announce(addTrafficEventBorder(map, selectedId, line, true));
        this.eventsWithLine.add(selectedId);
      }
    }
    for (const id of this.eventsWithLine) {
      for (const layerId of [trafficEventLineId(id), trafficEventBorderId(id)]) {
        setLayerVisibility(map, layerId, isShown && id === selectedId);
      }
    }
    setLayerVisibility(map, TRAFFIC_COLOURS_ID, isShown);
  }

  private announce(layer?: LayerSpecification): boolean {
    if (layer) {
      this.layerAdded.emit(layer);
    }
    return !!layer;
  }

  private placemarksOf(layer: PlacemarkLayer): Placemarks | undefined {
    return this.placemarks.value()?.dataByType.get(layer)?.featureCollection;
  }

  /** Finds the record of the tapped point among the loaded ones: the map hands out only a flattened copy. */
  private findPoint(placemarks: Placemarks | undefined, layer: PlacemarkLayer): Feature<Point> | undefined {
    const { Id, layerDataType } = (this.selected()?.properties ?? {}) as { Id?: string; layerDataType?: string };
    return layerDataType === layer
      ? placemarks?.features.find(({ properties }) => properties?.['Id'] === Id)
      : undefined;
  }
}
