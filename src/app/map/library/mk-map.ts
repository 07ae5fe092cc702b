/*
 * Wraps one map of the renderer and turns its events into observables, selection and zone alerts.
 * Layers are kept in one array, which clicks, zooming and removal go through. A click clears the
 * old selection, finds the layer that drew the topmost feature, marks it if it is a point, and
 * then informs the subscribers. Image loads are shared by name, so that the renderer can wait for
 * one that has begun. Once the renderer's map is removed, the subscriptions end, the layers are
 * destroyed, and a flag keeps late work away from it.
 */
import distance from '@turf/distance';
import type { FlyToOptions, LngLat, MapEventType, MapMouseEvent } from 'maplibre-gl';
import { map, Observable, Subject, type Subscription } from 'rxjs';

import type { LatLng } from '@core/utils/distance-calculator';
import type { MapRenderer, RendererMap, RendererMapOptions } from '@map/renderer/renderer-map';
import { whenReady } from '@plugins/maplibre/when-ready';

import { isSet } from './is-set';
import { MapFeatureType } from './map-feature-type';
import { MapHelpers } from './map-helpers';
import { MapLayer } from './map-layer';
import type { MapLayerOptions } from './map-layer-options';
import { mkLogger } from './mk-logger';
import type { MkPlacemark } from './mk-placemark';
import type { Zone, ZoneAlert, ZoneEvent } from './zone-alert';

/** Milliseconds for which placemarks wait for a picture that is on its way. */
const PICTURE_MS = 1000;

export interface Viewport {
  northEast: LatLng;
  southWest: LatLng;
}

export interface MapClickedEvent {
  point: LatLng;
  originalEvent: MapMouseEvent;
  /**
   * Left out when the click hits nothing or a feature that no layer of this map drew. Being
   * reported does not mean being marked: a line can appear here, but only points are marked.
   */
  selectedPlacemark?: MkPlacemark;
  selectedLayer?: MapLayer;
}

export type CenterOptions = Pick<FlyToOptions, 'zoom' | 'speed' | 'curve' | 'padding'>;

/** A map with layers of placemarks, of which one is selected by a click. Its creator removes the renderer's map. */
export class MkMap {
  readonly layers: MapLayer[] = [];
  readonly zoneAlerts: ZoneAlert[] = [];

  private readonly clicks$ = new Subject<MapClickedEvent>();
  private readonly loaded: Promise<void>;
  /**
   * Holds only loads that are still under way, by image name.
   */
  private readonly imageLoads = new Map<string, Promise<HTMLImageElement | ImageBitmap>>();
  /**
   * Checked after waiting and when a layer is created, as both can happen after the renderer's map
   * has gone.
   */
  private removed = false;
  private viewportSubscription?: Subscription;
  private zoomSubscription?: Subscription;

  constructor(
    readonly container: HTMLElement | string,
    readonly mapInstance: RendererMap,
    readonly initialOptions: RendererMapOptions,
    readonly renderer: MapRenderer,
  ) {
    this.loaded = whenReady(mapInstance);
    mapInstance.setMissingStyleImageResolver(async (name) => {
      const patience = new Promise((resolve) => setTimeout(resolve, PICTURE_MS));
      // A name that nobody is loading gives undefined, which wins the race at once, so only images
      // under way hold up the renderer. After the time limit it goes on without the image.
      await Promise.race([this.imageLoads.get(name), patience]);
    });
    mapInstance.on('click', (event) => this.select(event));
    mapInstance.on('remove', () => {
      // Set before anything is torn down, so that an image or layer arriving later finds the map
      // marked as gone.
      this.removed = true;
      this.destroy();
      this.layers.forEach((layer) => layer.destroy());
    });
  }

  ready(): Promise<void> {
    return this.loaded;
  }

  on<T extends keyof MapEventType>(event: T): Observable<MapEventType[T]> {
    // Each subscriber gets a listener of its own, added on subscribing and taken off on
    // unsubscribing.
    return new Observable((subscriber) => {
      const subscription = this.mapInstance.on(event, (value) => subscriber.next(value));
      return () => subscription.unsubscribe();
    });
  }

  mapClicked(): Observable<MapClickedEvent> {
    return this.clicks$.asObservable();
  }

  viewportChanging(): Observable<MapEventType['move']> {
    return this.on('move');
  }

  viewportChanged(): Observable<{ boundingBox: Viewport; zoomLevel: number }> {
    return this.on('moveend').pipe(map(() => ({ boundingBox: this.getViewport(), zoomLevel: this.getZoomLevel() })));
  }

  onZoomEnd(): Observable<MapEventType['zoomend']> {
    return this.on('zoomend');
  }

  zoomChanged(): Observable<number> {
    return this.onZoomEnd().pipe(map(() => this.getZoomLevel()));
  }

  /** Adds a layer, beneath the layer `beforeId` of this map or its style. A known `id` gives the layer that has it. */
  createLayer(id: string, featureTypes: MapFeatureType[], options?: MapLayerOptions, beforeId?: string): MapLayer {
    const existing = this.getLayer(id);
    if (existing) {
      mkLogger.warn('createLayer() : layer already created, returning existing layer');
      return existing;
    }
    const layer = new MapLayer(this.mapInstance, this, id, featureTypes, options, this.resolveBeforeId(beforeId));
    // The caller still gets a layer, so it needs no check of its own, but this one is destroyed
    // and never enters the list.
    if (this.removed) {
      mkLogger.error('Cannot create layer : mapInstance is not defined');
      layer.destroy();
      return layer;
    }
    this.layers.push(layer);
    mkLogger.log(`creating new layer : ${id}`);
    if (options?.unselectPlacemarksOnZoomChange) {
      // One subscription serves all layers. The filter runs at each zoom, so layers added or
      // removed later are taken into account.
      this.zoomSubscription ??= this.onZoomEnd().subscribe(() => {
        this.layers
          .filter((each) => each.options.unselectPlacemarksOnZoomChange)
          .forEach((each) => each.unselectPlacemarks());
      });
    }
    return layer;
  }

  getLayer(id: string): MapLayer | undefined {
    return this.layers.find((layer) => layer.id === id);
  }

  getLayers(): readonly MapLayer[] {
    return this.layers;
  }

  removeLayer(id: string): void {
    const layer = this.getLayer(id);
    if (!layer) {
      mkLogger.warn(`removeLayer() : could not find layer with id : ${id}`);
      return;
    }
    // Must come before the search for other users of the source, or the layer would count itself
    // and its source would never be removed.
    this.layers.splice(this.layers.indexOf(layer), 1);
    layer.remove(this.layers.some(({ sourceId }) => sourceId === layer.sourceId));
    mkLogger.log(`layer removed ${id}`);
  }

  unselectPlacemarks(): void {
    this.layers.forEach((layer) => layer.unselectPlacemarks());
  }

  /** Jumps to the target without `options`, and flies there with them, even if they are empty. */
  setCenter(target: LatLng | Viewport, options?: CenterOptions): void {
    // Unset values are dropped so that they don't reach the renderer as undefined. The zoom is
    // split off because bounds determine their own: { zoom: 0, speed: undefined, padding: 8 }
    // leaves a flight of { padding: 8 }, and the zoom of 0 goes to flyTo() alone.
    const { zoom, ...flight }: CenterOptions = Object.fromEntries(
      Object.entries(options ?? {}).filter(([, value]) => isSet(value)),
    );
    const animate = !!options;
    if ('northEast' in target) {
      const { southWest, northEast } = target;
      this.mapInstance.fitBounds([toLngLat(southWest), toLngLat(northEast)], { ...flight, animate });
    } else {
      this.mapInstance.flyTo({ center: toLngLat(target), ...(isSet(zoom) && { zoom }), ...flight, animate });
    }
  }

  getCenter(): LngLat {
    return this.mapInstance.getCenter();
  }

  getViewport(): Viewport {
    const bounds = this.mapInstance.getBounds();
    return { northEast: bounds.getNorthEast(), southWest: bounds.getSouthWest() };
  }

  getZoomLevel(): number {
    return this.mapInstance.getZoom();
  }

  zoomIn(): void {
    this.mapInstance.zoomIn();
  }

  zoomOut(): void {
    this.mapInstance.zoomOut();
  }

  resetViewport(): void {
    const { center, zoom } = this.initialOptions;
    if (center) {
      // A zoom of 0 counts as none here, so only the centre is restored and the present zoom
      // stays. Without an initial centre nothing moves.
      this.mapInstance.jumpTo({ center, ...(zoom && { zoom }) });
    }
  }

  mapResize(): void {
    this.mapInstance.resize();
  }

  setStyle(style: string): void {
    this.mapInstance.setStyle(style);
  }

  async loadImage(url: string): Promise<HTMLImageElement | ImageBitmap> {
    try {
      return (await this.mapInstance.loadImage(url)).data;
    } catch (error) {
      // Logged here and thrown again, so the caller still has to handle the failure.
      mkLogger.error(`unable to load image : ${url}`);
      throw error;
    }
  }

  /** A second call for a name whose image is still loading gets the same image. */
  loadAndAddImage(name: string, url: string): Promise<HTMLImageElement | ImageBitmap> {
    const begun = this.imageLoads.get(name);
    if (begun) {
      return begun;
    }
    const load = this.loadImage(url)
      .then((image) => {
        // Both can have changed during the load: the map may be gone, or the name may have been
        // added by other means. The image is returned in either case.
        if (!this.removed && !this.mapInstance.hasImage(name)) {
          this.mapInstance.addImage(name, image);
        }
        return image;
      })
      .finally(() => this.imageLoads.delete(name));
    // The cleanup above runs asynchronously, so this entry is in place before it can be deleted.
    // It is deleted after a failure too, which lets a later call try again.
    this.imageLoads.set(name, load);
    return load;
  }

  /** Tells when the centre of the map enters and leaves a circle, and also when it is inside from the start. */
  addZoneAlert(zone: Zone): Observable<ZoneEvent> {
    const events = new Subject<ZoneEvent>();
    // Starts as outside, so that the first check reports a centre that is already in the circle.
    this.zoneAlerts.push({ ...zone, units: zone.units ?? 'kilometers', isInZone: false, events });
    this.viewportSubscription ??= this.on('moveend').subscribe(() => this.checkZones());
    // Delayed until the caller has had time to subscribe: a Subject does not repeat past events,
    // so an "entered" sent right away would be lost.
    setTimeout(() => this.checkZones());
    return events.asObservable();
  }

  removeZoneAlert(id: string): void {
    const index = this.zoneAlerts.findIndex((alert) => alert.id === id);
    if (index >= 0) {
      this.zoneAlerts.splice(index, 1);
    }
  }

  /** Ends what the map follows of its own accord: zones, and unselecting when zoomed. */
  destroy(): void {
    // Final for this map: the ended subscriptions stay in their fields, so a later zone or layer
    // does not start new ones.
    this.viewportSubscription?.unsubscribe();
    this.zoomSubscription?.unsubscribe();
  }

  private resolveBeforeId(beforeId?: string): string | undefined {
    const layer = beforeId && this.getLayer(beforeId);
    if (layer) {
      // A layer that has nothing in the renderer yet gives undefined, and the new layer then goes
      // on top.
      return layer.getMapboxLayerIds()[0];
    }
    if (beforeId) {
      mkLogger.log(
        `createLayer() : layer '${beforeId}' is not a known layer in MkMap instance but kept as beforeId because can be a mapbox style layer`,
      );
    }
    return beforeId;
  }

  /** Only the topmost feature under the click counts, and only points are marked as selected. */
  private select(event: MapMouseEvent): void {
    this.unselectPlacemarks();
    const [feature] = this.mapInstance.queryRenderedFeatures(event.point);
    // Compares whole renderer ids, as the ids of layers may themselves contain the separator.
    // Features of the style match no layer.
    const layer = feature && this.layers.find((each) => each.getMapboxLayerIds().includes(feature.layer.id));
    const placemark = layer && MapHelpers.convertFeatureToPlacemark(feature, layer.getLayerSourceOptions());
    if (placemark?.type === MapFeatureType.Point) {
      layer?.setSelectedPlacemark(placemark.id);
    }
    const { lat, lng } = event.lngLat;
    // Sent for every click, even on empty ground, and after the selection has changed, so
    // subscribers see the new state.
    this.clicks$.next({
      point: { lat, lng },
      originalEvent: event,
      selectedPlacemark: placemark,
      selectedLayer: layer,
    });
  }

  private checkZones(): void {
    const { lng, lat } = this.getCenter();
    for (const alert of this.zoneAlerts) {
      const { id, center, radius, units } = alert;
      // The edge counts as inside. The radius is in the zone's own units, so the distance has to
      // be asked for in the same ones.
      const isInZone = distance([lng, lat], center, { units }) <= radius;
      // Only a crossing is reported, so moving about within the circle or outside it stays silent.
      if (isInZone !== alert.isInZone) {
        alert.isInZone = isInZone;
        alert.events.next({ type: isInZone ? 'entered' : 'exited', id, center, radius, units });
      }
    }
  }
}

/**
 * The renderer takes longitude first: { lat: 45, lng: 1 } becomes [1, 45].
 */
const toLngLat = ({ lng, lat }: LatLng): [number, number] => [lng, lat];
