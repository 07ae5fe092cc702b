/*
 * Shows data layers and the user's or a chosen position on a map of its own, and passes taps,
 * touches and positions on as outputs. The embedded map component hands its map to onMapReady,
 * which fills the mkMap signal and resolves the ready promise. Positions and the location prompt
 * wait for that promise, whereas content that comes too early is skipped and drawn by
 * prepareContent once the map is there. Since both paths are asynchronous, they check after
 * waiting whether the component was destroyed or newer data has replaced theirs. The drawing
 * itself is left to MapboxMapService and the renderer.
 */
import {
  Component,
  DestroyRef,
  type OnChanges,
  type SimpleChanges,
  booleanAttribute,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { DeviceService } from '@core/device/device.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LoggerService } from '@core/logging/logger.service';
import { PopoverService } from '@core/overlays/popover.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { popoverEnterAnimation } from '@kit/animations/popover.animation';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { imagesOf } from '@map/drawing/map-image';
import { MapFeatureType } from '@map/library/map-feature-type';
import type { MapClickedEvent, MkMap } from '@map/library/mk-map';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MapStatus } from '@map/drawing/map-status';
import { MapboxMapComponent } from './mapbox-map.component';
import { MapboxMapService } from './mapbox-map.service';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import type { RendererGeolocateControl, RendererMapOptions } from '@map/renderer/renderer-map';

import { GeolocationPromptMapType } from '@map/user-position/geolocation-prompt-map-type';
import type { GeolocationPromptReturnAction } from '@map/user-position/geolocation-prompt-return-action';
import { GeolocationPromptComponent } from '@map/user-position/geolocation-prompt.component';
import { LocateMeButtonComponent, type PositionEvent } from '@map/user-position/locate-me-button.component';

const FIRST_ZOOM = 5;
const ZOOM_ON_POSITION = 8;
const MAX_FOLLOWING_ZOOM = 9;

/**
 * The id under which the renderer holds the points of a data layer: "areas" gives "areas_Point".
 */
const pointLayerOf = (layerId: string): string => `${layerId}_${MapFeatureType.Point}`;

/** A map for the places around the user, which no other page shares. */
@Component({
  selector: 'app-mapbox-map-around-me',
  imports: [LocateMeButtonComponent, MapboxMapComponent],
  templateUrl: './mapbox-map-around-me.component.html',
  styleUrl: './mapbox-map-around-me.component.scss',
})
export class MapboxMapAroundMeComponent implements OnChanges {
  private readonly destroyRef = inject(DestroyRef);
  private readonly deviceService = inject(DeviceService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapService = inject(MapboxMapService);
  private readonly popoverService = inject(PopoverService);
  private readonly renderer = inject(MapRendererService);
  private readonly trackingService = inject(TrackingService);

  readonly mapData = input<readonly MapDataLayer[]>([]);
  readonly iconSize = input(0.25);
  /** Selection enlarges the icon and moves the camera to it. */
  readonly animateIcons = input(false, { transform: booleanAttribute });
  /** While true, each change of an input unselects everything. */
  readonly unselectFeature = input(false);
  /** A chosen place, shown by the destination marker. */
  readonly position = input<LatLng | null>();
  readonly gpsPosition = input<LatLng | null>();
  readonly stepPosition = input<LatLng | null>();
  readonly zoomMapLevelWithLocalization = input<number>();
  readonly initMap = input(false);
  readonly mapOptions = input<Partial<RendererMapOptions>>();
  readonly mapStatus = input(MapStatus.LoadingData);
  readonly smallMap = input(false, { transform: booleanAttribute });
  /** A hidden button still finds the user at the start. */
  readonly locateMeButtonEnabled = input(false, { transform: booleanAttribute });
  /** The renderer shows the user and follows him. */
  readonly useMapBoxLocation = input(false, { transform: booleanAttribute });
  readonly geolocationPromptMap = input<GeolocationPromptMapType>();
  readonly screenPath = input('');
  readonly screenName = input('');
  /** Names a tap on a placemark in analytics. */
  readonly featureClickCTA = input<string>();

  readonly mapReady = output<MkMap>();
  /** Undefined when the tap hit no placemark. */
  readonly featureSelected = output<MkPlacemark | undefined>();
  readonly gpsPositionEvent = output<LatLng>();
  readonly currentPosition = output<LatLng>();
  readonly reloadMapDataEvent = output();
  readonly mapTouchStart = output();
  readonly geolocationPromptDismissed = output<GeolocationPromptReturnAction>();

  readonly mkMap = signal<MkMap | undefined>(undefined);
  /**
   * Follows the input but can be overwritten here: prepareContent sets it to OK, and that holds
   * until mapStatus changes to another value.
   */
  protected readonly status = linkedSignal(this.mapStatus);
  private readonly locateMeButton = viewChild(LocateMeButtonComponent);
  /**
   * A required query throws when it is read before the view exists, so errorHasOccurred must not
   * be called that early.
   */
  private readonly map = viewChild.required(MapboxMapComponent);
  /**
   * Resolved once, by onMapReady. If no map becomes ready, whatever awaits it stays pending.
   */
  private readonly ready = Promise.withResolvers<MkMap>();
  /** The renderer's control that shows the user. */
  private geolocateControl?: RendererGeolocateControl;

  /**
   * When several positions change together, the last non-null one decides where the camera ends,
   * because the calls wait on the same promise and go on in their order: stepPosition wins over
   * gpsPosition, and that over position.
   */
  ngOnChanges(changes: SimpleChanges<MapboxMapAroundMeComponent>): void {
    if (changes.mapData) {
      void this.prepareContent();
    }
    if (changes.position) {
      // Before the map exists there is no marker to remove, since markers are added only after the
      // ready promise. The call below then returns at once for a null position.
      const map = this.mkMap();
      if (map && !this.position()) {
        this.mapboxMapService.removeDestinationMarker(map);
      }
      void this.centerOnPosition(this.position(), false, false);
    }
    if (changes.gpsPosition) {
      void this.centerOnPosition(this.gpsPosition(), false, true);
    }
    if (changes.stepPosition) {
      void this.centerOnPosition(this.stepPosition(), false, true);
    }
    if (this.unselectFeature()) {
      this.mapboxMapService.unselectAllMkMapFeatures(this.mkMap());
    }
  }

  /**
   * Without a button in the view the whole chain is skipped, the control included. The control is
   * asked only after the button's own search has succeeded, and exists only with useMapBoxLocation
   * once content has been prepared.
   */
  locateMe(force = false): void {
    void this.locateMeButton()
      ?.locateMe(force)
      .then(() => this.geolocateControl?.locate());
  }

  /** Whether an error covers the map. */
  errorHasOccurred(): boolean {
    return this.map().errorHasOccurred();
  }

  resizeMap(): void {
    this.mapboxMapService.resizeMap(this.mkMap());
  }

  reloadMapData(): void {
    this.reloadMapDataEvent.emit();
  }

  /** Invites the user to switch location on when it is off, once there is a map to show him on. */
  async diagnosticLocationPermissions(): Promise<void> {
    try {
      const { locationAvailable, locationEnabled } = await this.geolocationService.locationDiagnostic();
      if (locationAvailable && locationEnabled) {
        return;
      }
    } catch (error) {
      // A failed diagnosis does not end the method: it goes on to the prompt just as if location
      // were off.
      this.loggerService.warn('MapboxMapAroundMe: unable to get geolocation diagnostic: ', error);
    }
    // The page may be left during this wait, hence the check before a popover is opened.
    await this.ready.promise;
    if (!this.destroyRef.destroyed) {
      await this.showGeolocationPrompt();
    }
  }

  protected onMapReady(map: MkMap): void {
    // The signal has to be set before prepareContent runs below, because that method reads the map
    // from it and returns without one.
    this.mkMap.set(map);
    this.mapReady.emit(map);
    this.ready.resolve(map);
    map
      .on('touchstart')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.mapTouchStart.emit());
    map
      .mapClicked()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((click) => this.onMapClicked(map, click));
    // Data that arrived before the map was skipped by ngOnChanges' call, so it is drawn now.
    void this.prepareContent();
  }

  /** The control brings the map to the user by itself, and leaves it where he has moved it. */
  protected onLocated({ position, isDefaultPosition }: PositionEvent): void {
    if (!this.geolocateControl) {
      void this.centerOnPosition(position, isDefaultPosition, true);
    }
  }

  /** A position that comes before the map waits for it. */
  private async centerOnPosition(
    position: LatLng | null | undefined,
    isDefaultPosition: boolean,
    isLocated: boolean,
  ): Promise<void> {
    // A default position is not where the user is, so it moves nothing and is not reported.
    if (!position || isDefaultPosition) {
      return;
    }
    const map = await this.ready.promise;
    if (this.destroyRef.destroyed) {
      return;
    }
    // The first position is approached in two moves, zoom 5 and then the final zoom; later ones
    // get the final move alone. No await stands between test and assignment, so two positions
    // released by the same promise cannot both take the first step. The flag lives in the service,
    // not in this component.
    if (!this.mapboxMapService.centeredOnUserLocation) {
      map.setCenter(position, { zoom: FIRST_ZOOM });
      this.mapboxMapService.centeredOnUserLocation = true;
    }
    // A chosen place gets the destination marker and goes out as currentPosition; a located one
    // gets the origin marker and goes out as gpsPositionEvent.
    if (!isLocated) {
      void this.mapboxMapService.addLayerWithDestinationMarker(map, position, true);
      this.currentPosition.emit(position);
    } else {
      // The renderer already shows the user in this mode, and an origin marker would show him
      // twice.
      if (!this.useMapBoxLocation()) {
        void this.mapboxMapService.addLayerWithOriginMarker(map, position, true);
      }
      this.gpsPositionEvent.emit(position);
    }
    map.setCenter(position, { zoom: this.zoomMapLevelWithLocalization() ?? ZOOM_ON_POSITION });
  }

  /**
   * Runs for each change of mapData and once when the map is ready, so runs can overlap. An empty
   * list returns before anything else and leaves the status as it was.
   */
  private async prepareContent(): Promise<void> {
    const map = this.mkMap();
    const mapData = this.mapData();
    if (!map || !mapData.length) {
      return;
    }
    // The control is created and stored before the first await, so overlapping or later runs find
    // it and do not add a second one.
    if (this.useMapBoxLocation() && !this.geolocateControl) {
      this.geolocateControl = this.renderer.createGeolocateControl({
        zoom: MAX_FOLLOWING_ZOOM,
        showHeading: !this.deviceService.isIOS(),
      });
      // These positions are only passed on; they do not go through centerOnPosition, as the
      // control moves the map itself.
      this.geolocateControl.positions
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe((position) => this.gpsPositionEvent.emit(position));
      map.mapInstance.addControl(this.geolocateControl, 'bottom-right');
    }
    // One layer that fails neither stops the others nor keeps the status from being set.
    await Promise.allSettled(mapData.map((layer) => this.createContentLayer(map, layer)));
    // Compares the arrays by identity: if the input was replaced meanwhile, this run stays silent
    // and the newer one reports its own end.
    if (mapData === this.mapData()) {
      this.status.set(MapStatus.OK);
    }
  }

  /**
   * Loads the icons first, so that places do not appear without them, then creates or refills the
   * layer. A failure to load is only logged, and the places are drawn all the same. A layer
   * without data counts as an empty collection.
   */
  private async createContentLayer(map: MkMap, dataLayer: MapDataLayer): Promise<void> {
    const { id, visible, data = { type: 'FeatureCollection', features: [] } } = dataLayer;
    await this.mapboxMapService
      .loadAndAddImages(map, imagesOf(data.features))
      .catch((error: unknown) => this.loggerService.debug('Loading image failed.', error));
    // newer data may have come while the icons loaded
    if (this.destroyRef.destroyed || !this.mapData().includes(dataLayer)) {
      return;
    }
    // the layer is kept: a new one would leave the map without its places for a moment
    const layer =
      map.getLayer(id) ??
      this.mapboxMapService.createLayer(map, id, {
        iconSize: this.iconSize(),
        animatePoints: this.animateIcons(),
        useVariableIconSize: true,
        featureTypesAndStyles: [{ featureType: MapFeatureType.Point }],
      });
    // The selection is noted by its Id property before the new data is loaded, and looked up again
    // afterwards among the placemarks the layer then has. If the place is gone from the new data,
    // the lookup gives undefined.
    const selected = layer.getPlacemarks().find(({ properties }) => properties['selected'])?.properties['Id'];
    layer.loadGeoJson(data);
    layer.setVisibility(visible);
    if (selected) {
      layer.setSelectedPlacemark(layer.getPlacemarks().find(({ properties }) => properties['Id'] === selected)?.id);
    }
  }

  private onMapClicked(map: MkMap, { selectedPlacemark, selectedLayer }: MapClickedEvent): void {
    // Emitted before the early return, so that a tap beside all places also reaches the page, as
    // undefined.
    this.featureSelected.emit(selectedPlacemark);
    if (!selectedPlacemark || !selectedLayer) {
      return;
    }
    const action = this.featureClickCTA();
    // Analytics needs both a name for the tap and a screen path; with either one empty nothing is
    // sent.
    if (action && this.screenPath()) {
      this.trackingService.sendCTAEvent(this.screenPath(), action);
    }
    this.bringLayerToTop(map, selectedLayer.id);
    if (this.animateIcons()) {
      // GeoJSON puts the longitude first: [4, 45] becomes lat 45, lng 4. The empty options leave
      // out a zoom.
      const [lng, lat] = selectedPlacemark.coordinates.map(Number);
      map.setCenter({ lat, lng }, {});
    }
  }

  /**
   * Moves the other layers beneath the tapped one instead of raising it. Each lands directly below
   * it, so they keep the order of mapData: with areas, webcams and traffic, a tap on areas gives
   * webcams, traffic, areas.
   */
  private bringLayerToTop(map: MkMap, layerId: string): void {
    const top = pointLayerOf(layerId);
    for (const { id } of this.mapData()) {
      const other = pointLayerOf(id);
      // A layer whose icons are still loading is not in the renderer yet and cannot be moved.
      if (other !== top && map.mapInstance.getLayer(other)) {
        map.mapInstance.moveLayer(other, top);
      }
    }
  }

  private async showGeolocationPrompt(): Promise<void> {
    const mapType = this.geolocationPromptMap();
    const popover = await this.popoverService.create({
      component: GeolocationPromptComponent,
      componentProps: {
        ...(mapType && { mapType }),
        enableAddressOption: mapType !== GeolocationPromptMapType.Traffic,
      },
      cssClass: 'geolocation-prompt',
      mode: 'ios',
      backdropDismiss: true,
      enterAnimation: popoverEnterAnimation,
    });
    await popover.present();
    const { data } = await popover.onDidDismiss<GeolocationPromptReturnAction>();
    // Closing the popover by a tap on the backdrop brings no data, so nothing is emitted then.
    if (data && !this.destroyRef.destroyed) {
      this.geolocationPromptDismissed.emit(data);
    }
  }
}
