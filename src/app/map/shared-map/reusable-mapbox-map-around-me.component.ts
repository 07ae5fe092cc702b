/*
 * Connects one page with the map that all map pages share. Inputs are turned into layers, a
 * marker, a selection or a new configuration, while the map and its events come back through the
 * shared services as outputs. Entering the page pulls the map into its template, listens for taps
 * and swaps the previous page's layers and marker for its own; leaving undoes the first two. Since
 * several pages hold the same map at once, whether this page is shown decides what it may display
 * there.
 */
import {
  Component,
  DestroyRef,
  type OnChanges,
  type OnInit,
  type SimpleChanges,
  booleanAttribute,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { ExpressionSpecification, MapGeoJSONFeature, MapMouseEvent } from 'maplibre-gl';
import { Subscription, filter, take } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { iconSizeByZoom } from '@map/drawing/expressions';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { KEEPS_FOLLOWING, type RendererMap } from '@map/renderer/renderer-map';

import type { MapConfig } from './map-config';
import { MapboxMapConfigService } from './mapbox-map-config.service';
import { MapboxMapNewService } from './mapbox-map-new.service';
import { ReusableMapboxMapDirective } from './reusable-mapbox-map.directive';

const DEFAULT_ZOOM = 13;
/** How much larger the picture of the selected point is than the others. */
const SELECTED_GROWTH = 1.4;

/**
 * What a map tab puts into its page: the shared map with the page's own layers. The page tells when it is shown; the
 * first one that is has the map made.
 */
@Component({
  selector: 'app-reusable-mapbox-map-around-me',
  imports: [ReusableMapboxMapDirective],
  template: `
    <ng-container reusable-mapbox-map />
    <div class="map-buttons"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: 100%;
      isolation: isolate;
    }
  `,
})
export class ReusableMapboxMapAroundMeComponent implements OnChanges, OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapConfigService = inject(MapboxMapConfigService);
  private readonly mapboxMapNewService = inject(MapboxMapNewService);
  private readonly networkService = inject(NetworkService);

  readonly mapData = input<readonly MapDataLayer[]>([]);
  /** A chosen place, shown by the destination marker. */
  readonly position = input<LatLng>();
  /**
   * The device's own position: centres the map like a chosen place, but sets no marker and is told
   * through another output.
   */
  readonly gpsPosition = input<LatLng>();
  /**
   * Zoom used when centring on a place; 13 applies when it is left out, while a 0 is kept.
   */
  readonly zoomMapLevelWithLocalization = input<number>();
  readonly mapOptions = input<MapConfig['mapOptions']>({ interactive: true });
  readonly useMapBoxLocation = input(false, { transform: booleanAttribute });
  /** The point whose picture is larger than the others. */
  readonly selectedFeature = input<MapGeoJSONFeature | null>();

  readonly mapReady = output<RendererMap>();
  readonly featureSelected = output<MapGeoJSONFeature>();
  readonly mapClicked = output<LatLng>();
  /**
   * Fed from two sources: the map's geolocate control while the page is shown, and device
   * positions handed to centerOnPosition.
   */
  readonly gpsPositionEvent = output<LatLng>();
  readonly currentPosition = output<LatLng>();

  private readonly place = viewChild.required(ReusableMapboxMapDirective);
  /**
   * Null until the shared map is ready, and null again once it has been removed.
   */
  private map: RendererMap | null = null;
  /** The subscriptions that end when the page is left. */
  private visible = new Subscription();
  /**
   * Pages that are not shown still receive inputs and the map, so this guards what they make
   * visible.
   */
  private isShown = false;
  /** Where this page has the destination marker, which all pages share. */
  private marker?: LatLng;
  /**
   * The layer enlarged last, remembered so that its pictures can shrink again when the selection
   * moves to another layer.
   */
  private enlargedLayerId?: string;

  constructor() {
    // Reads the field at the time of destruction, because leaving the page replaces the
    // subscription.
    this.destroyRef.onDestroy(() => this.visible.unsubscribe());
  }

  /**
   * Runs for the first time before ngOnInit, so there is no map yet: a position is then just noted
   * as the marker and shown when the map arrives. If both positions change at once on a ready map,
   * gpsPosition is handled last and decides the centre.
   */
  ngOnChanges(changes: SimpleChanges<ReusableMapboxMapAroundMeComponent>): void {
    if (changes.mapData) {
      this.prepareContent();
    }
    if (changes.selectedFeature && this.map) {
      this.enlargeSelection(this.map);
    }
    const [position, gpsPosition] = [this.position(), this.gpsPosition()];
    if (changes.position && position) {
      this.centerOnPosition(position, false, false);
    } else if (changes.position) {
      this.forgetPlace();
    }
    if (changes.gpsPosition && gpsPosition) {
      this.centerOnPosition(gpsPosition, false, true);
    }
    if (changes.mapOptions || changes.useMapBoxLocation) {
      this.updateMapConfig();
    }
  }

  ngOnInit(): void {
    this.mapboxMapConfigService.mapboxMap.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((map) => {
      this.map = map;
      if (map) {
        if (this.marker) {
          // the place was chosen while the map still loaded
          this.showPlace(map, this.marker);
        }
        this.mapReady.emit(map);
      }
    });
  }

  /** Takes the shared map into this page, which is now shown. */
  onPageDidEnter(): void {
    // Has to come first: the configuration sent next passes it on as initMap, and the marker and
    // layers depend on it too.
    this.isShown = true;
    this.updateMapConfig();
    // Not awaited, so the page goes on regardless of the outcome; a failure is merely logged.
    this.networkService.checkNetworkStatus().catch((error: unknown) => this.loggerService.warn(error));
    // The map must sit in this page before it is resized below, or it would be measured in its
    // former place.
    this.place().reattach();
    this.visible.add(this.mapboxMapConfigService.mapClicked.subscribe((event) => this.onMapClicked(event)));
    if (this.useMapBoxLocation()) {
      this.visible.add(
        this.mapboxMapConfigService.mapboxGeolocation.subscribe(
          (position) => position && this.gpsPositionEvent.emit(position),
        ),
      );
    }
    if (this.map) {
      this.map.resize(KEEPS_FOLLOWING);
      this.showOwnLayers(this.map);
      this.showOwnMarker(this.map);
      this.map.redraw(); // draws at once, as the page before no longer shows the map
    }
  }

  onPageDidLeave(): void {
    this.isShown = false;
    this.place().detach();
    this.visible.unsubscribe();
    // A closed subscription ends at once whatever is added to it, so the next visit needs a new
    // one.
    this.visible = new Subscription();
  }

  /**
   * Also called when inputs change on a page that is not shown; initMap is then false, so binding
   * inputs does not start the map.
   */
  updateMapConfig(): void {
    this.mapboxMapConfigService.updateMapConfig({
      initMap: this.isShown,
      hideMap: false,
      useMapBoxLocation: this.useMapBoxLocation(),
      mapOptions: this.mapOptions(),
    });
  }

  /**
   * Announces the position and moves the map if there is one. A chosen place is kept as the marker
   * unless withMarker is false, and is then shown once the map is ready; a device position is not
   * kept. With skip nothing happens at all, not even an event.
   */
  centerOnPosition(position: LatLng, skip: boolean, isDevicePosition: boolean, withMarker = true): void {
    if (skip) {
      return;
    }
    this.mapboxMapNewService.centeredOnUserLocation = true;
    if (isDevicePosition) {
      this.gpsPositionEvent.emit(position);
    } else {
      if (withMarker) {
        this.marker = position;
      }
      this.currentPosition.emit(position);
    }
    if (this.map) {
      this.showPlace(this.map, position);
    }
  }

  private forgetPlace(): void {
    this.marker = undefined;
    // A hidden page leaves the map as it is, since the marker there may belong to the page that is
    // shown.
    if (this.map && this.isShown) {
      this.showOwnMarker(this.map);
    }
  }

  private showPlace(map: RendererMap, position: LatLng): void {
    if (this.isShown) {
      this.showOwnMarker(map);
    }
    map.setCenter(position);
    map.setZoom(this.zoomMapLevelWithLocalization() ?? DEFAULT_ZOOM);
  }

  /**
   * Waits for a map if there is none yet; taking one value means each change of the data draws
   * once.
   */
  private prepareContent(): void {
    this.visible.add(
      this.mapboxMapConfigService.mapboxMap
        .pipe(
          filter((map) => map !== null),
          take(1),
        )
        .subscribe((map) => void this.createContent(map)),
    );
  }

  /**
   * Visibility is set twice. The first pass serves layers that are already on the map, without
   * waiting. The second covers those just created and the case that the page was entered or left
   * meanwhile; it also runs after a failure, which is caught and logged.
   */
  private async createContent(map: RendererMap): Promise<void> {
    this.applyVisibility(map);
    await this.mapboxMapNewService
      .createContentLayers(map, this.mapData())
      .catch((error: unknown) => this.loggerService.error(error));
    this.applyVisibility(map);
    this.enlargeSelection(map);
  }

  /** Shows the layers that are to be visible, but none while another page shows the map. */
  private applyVisibility(map: RendererMap): void {
    for (const { id, visible } of this.mapData()) {
      this.mapboxMapNewService.setLayerVisibility(map, id, visible && this.isShown);
    }
  }

  /**
   * Touches two layers at most by id: the one with the selected point and the one enlarged before.
   * With a drawn size of 1, the selected point gets 1.4 and its neighbours 1, while the former
   * layer goes back to 1 throughout.
   */
  private enlargeSelection(map: RendererMap): void {
    const selected = this.selectedFeature();
    for (const { id, layerOptions } of this.mapData()) {
      const isSelected = id === selected?.layer.id;
      if ((isSelected || id === this.enlargedLayerId) && map.getLayer(id)) {
        const size = layerOptions?.defaultPointIconSize ?? 1; // as it was drawn
        // Reads as: if the identifying value equals that of the selected point, take the large
        // size, else the normal one. Without a selection the expression is built but not used.
        const large = ['match', ...identify(selected), size * SELECTED_GROWTH, size] as ExpressionSpecification;
        map.setLayoutProperty(id, 'icon-size', iconSizeByZoom(isSelected ? large : size));
      }
    }
    this.enlargedLayerId = selected?.layer.id;
  }

  /** The map still carries the layers of the page before. */
  private showOwnLayers(map: RendererMap): void {
    // Going through all current layers rather than this page's own hides the foreign ones in the
    // same pass.
    const shown = new Set(this.mapData().flatMap(({ id, visible }) => (visible ? [id] : [])));
    for (const { id } of this.mapboxMapNewService.currentLayers) {
      this.mapboxMapNewService.setLayerVisibility(map, id, shown.has(id));
    }
  }

  /**
   * As the marker is shared, a page without a place has to remove it, or it would show that of
   * another page.
   */
  private showOwnMarker(map: RendererMap): void {
    if (this.marker) {
      void this.mapboxMapNewService.addLayerWithDestinationMarker(map, this.marker, true);
    } else {
      this.mapboxMapNewService.removeDestinationMarker(map);
    }
  }

  private onMapClicked({ point, lngLat }: MapMouseEvent): void {
    // Just the topmost feature counts. If it is part of another page's layer, the tap is reported
    // as one on the bare map.
    const [feature] = this.map?.queryRenderedFeatures(point) ?? [];
    if (feature && this.mapData().some(({ id }) => id === feature.layer.id)) {
      this.featureSelected.emit(feature);
      this.map?.flyTo({ center: lngLat });
    } else {
      this.mapClicked.emit({ lat: lngLat.lat, lng: lngLat.lng });
    }
  }
}

/** Finds a point by the back end's id, if there is one: its number may be another point's after the next load. */
function identify(feature?: MapGeoJSONFeature | null): [ExpressionSpecification, unknown] {
  // A point with the Id A1 is matched by that property; one without it, or with an empty one, by
  // the feature's own id, such as 7.
  const name: unknown = feature?.properties['Id'];
  return name ? [['get', 'Id'], name] : [['id'], feature?.id];
}
