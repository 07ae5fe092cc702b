/*
 * Creates the shared map and draws points, content layers and traffic events on it. A drawing with
 * pictures first claims its id, then waits for the pictures, and touches the map only if no later
 * drawing has claimed the same id meanwhile. A source and its layer share one id, and the source
 * is put on the map before the layer. The lists of layers and sources, the claims and the last
 * data of each layer describe one map, so mapDestroyed has to be called before another one is
 * used.
 */
import { Injectable, inject } from '@angular/core';
import type { Feature, FeatureCollection, GeoJSON, Point } from 'geojson';
import type {
  FitBoundsOptions,
  LayerSpecification,
  LineLayerSpecification,
  MapGeoJSONFeature,
  StyleLayer,
  SymbolLayerSpecification,
} from 'maplibre-gl';

import { MAPBOX_TOKEN } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { boundsOf } from '@map/drawing/bounds';
import { putGeoJson, removeLayer, roadLabelLayerId, setLayerVisibility } from '@map/drawing/drawing';
import { iconSizeByZoom, ownProperty } from '@map/drawing/expressions';
import { LatestDrawings } from '@map/drawing/latest-drawings';
import { type MapDataLayer, MapLayerType, type PointStyle } from '@map/drawing/map-data-layer';
import { type MapImage, addMissingImages, imagesOf } from '@map/drawing/map-image';
import { FRANCE_CENTER, FRANCE_MAX_BOUNDS, IconAnchor } from '@map/drawing/map-vocabulary';
import { DESTINATION, MARKER_SIZE, pointAt, pointLayout } from '@map/drawing/point';
import {
  addTrafficEventBorder,
  addTrafficEventLine,
  trafficEventBorderId,
  trafficEventLineId,
  trafficEventLineOffset,
  trafficEventLineWidth,
} from '@map/drawing/traffic-event-line';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import type { RendererMap, RendererMapOptions } from '@map/renderer/renderer-map';

/** A traffic event as the user selects it on the map. */
type TrafficEventFeature = Pick<Feature, 'properties'>;

/** Draws on the map that the map tabs share. The map itself belongs to its component. */
@Injectable({ providedIn: 'root' })
export class MapboxMapNewService {
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxToken = inject(MAPBOX_TOKEN);
  private readonly renderer = inject(MapRendererService);

  readonly style = 'mapbox://styles/mapbox/streets-v11';
  readonly defaultOptions = { zoom: 5, center: FRANCE_CENTER, maxBounds: FRANCE_MAX_BOUNDS };
  centeredOnUserLocation = false;
  /** What was added to the map and not removed since. Pages may add layers of their own, to be hidden with the rest. */
  currentSourcesIds: string[] = [];
  currentLayers: LayerSpecification[] = [];

  /**
   * Drawing functions handed on as they are, so that callers reach them through the injected
   * service.
   */
  readonly getAllMapIconsFromGeoJson = imagesOf;
  readonly getRoadLabelLayerId = roadLabelLayerId;
  readonly setLayerVisibility = setLayerVisibility;
  readonly getTrafficEventLineWidth = trafficEventLineWidth;
  readonly getTrafficEventLineOffset = trafficEventLineOffset;
  readonly getTrafficEventLineStringLayerId = trafficEventLineId;
  readonly getTrafficEventLineStringBorderLayerId = trafficEventBorderId;

  /**
   * Gives each drawing a check, to be asked after its wait, that tells whether it is still the
   * latest for its id.
   */
  private readonly drawings = new LatestDrawings();
  /**
   * The data last given for each content layer, by layer id. It is compared by identity, so a
   * changed collection has to be a new object to be drawn again.
   */
  private readonly drawn = new Map<string, MapDataLayer['data']>();

  /** Works only once the renderer has been loaded. */
  createMap(options: RendererMapOptions): RendererMap {
    // The order decides who wins: a page may replace the default zoom, centre and bounds, but not
    // the token and the style, which come last.
    const map = this.renderer.createMap({
      ...this.defaultOptions,
      ...options,
      accessToken: this.mapboxToken,
      style: this.style,
    });
    map.addControl(this.renderer.createLanguageControl());
    return map;
  }

  /**
   * Forgets everything known about the old map. Otherwise data that was drawn there would still
   * count as drawn, and its layers would stay in the lists.
   */
  mapDestroyed(): void {
    this.currentLayers = [];
    this.currentSourcesIds = [];
    this.drawings.forget();
    this.drawn.clear();
  }

  getDefaultBoundingBox(): [southWest: LatLng, northEast: LatLng] {
    // The bounds are pairs of longitude and latitude; the order is turned into named fields here.
    const [southWest, northEast] = FRANCE_MAX_BOUNDS.map(([lng, lat]) => ({ lat, lng }));
    return [southWest, northEast];
  }

  getLayer(map: RendererMap, layerId: string): StyleLayer | undefined {
    return map.getLayer(layerId);
  }

  layerExists(map: RendererMap | undefined, layerId: string): boolean {
    return !!map?.getLayer(layerId);
  }

  /** Removes a layer, but not its source. */
  removeLayer(map: RendererMap, layerId: string): void {
    removeLayer(map, layerId);
    // Makes a new array, so a reference taken earlier still holds the removed layer.
    this.currentLayers = this.currentLayers.filter(({ id }) => id !== layerId);
  }

  async loadAndAddImages(map: RendererMap, images: readonly MapImage[]): Promise<void> {
    await addMissingImages(map, images, ({ id, url }) => this.loadAndAddImage(id, url, map));
  }

  async loadAndAddImage(id: string, url: string, map: RendererMap): Promise<HTMLImageElement | ImageBitmap> {
    const image = await this.loadImage(url, map);
    // Asked after the wait, because another call may have added the same id while this picture was
    // loading, and the renderer reports an error for an id that is added twice.
    if (!map.hasImage(id)) {
      map.addImage(id, image);
    }
    return image;
  }

  async loadImage(url: string, map: RendererMap): Promise<HTMLImageElement | ImageBitmap> {
    return (await map.loadImage(url)).data;
  }

  polylineToGeoJSON(polyline?: string, precision = 5): LatLng[] | null {
    return Utils.polylineToGeoJSON(polyline, precision);
  }

  fitBoundsToFeatureCollection(
    map: RendererMap,
    collection?: FeatureCollection<Point>,
    options?: FitBoundsOptions,
  ): void {
    const bounds = boundsOf(collection);
    // An empty collection has no bounds, and the camera then stays where it is.
    if (bounds) {
      map.fitBounds(bounds, options);
    }
  }

  addLayerWithDestinationMarker(
    map: RendererMap,
    position: LatLng,
    useVariableIconSize?: boolean,
  ): Promise<SymbolLayerSpecification> {
    // Takes the old marker away at once, so it does not stand at the former place while the
    // picture loads.
    this.removeLayer(map, DESTINATION.id);
    const properties = { 'icon-anchor': IconAnchor.Bottom };
    return this.addLayerWithPoint(map, position, DESTINATION, properties, MARKER_SIZE, useVariableIconSize);
  }

  /** Removes the marker, even one whose picture still loads. */
  removeDestinationMarker(map: RendererMap): void {
    // Claims the id without drawing anything. A call of addLayerWithPoint that is still waiting
    // then finds that it is no longer the latest, and adds nothing.
    this.drawings.begin(map, DESTINATION.id);
    this.removeLayer(map, DESTINATION.id);
  }

  /** Draws one point with its picture, and adds its layer even when the picture cannot be loaded. */
  async addLayerWithPoint(
    map: RendererMap,
    position: LatLng,
    image: MapImage,
    properties: object = {},
    iconSize = MARKER_SIZE,
    useVariableIconSize = false,
  ): Promise<SymbolLayerSpecification> {
    const layer = this.createLayerWithPoint(image.id, iconSize, useVariableIconSize);
    // Claimed before the wait, so the order of the calls decides which point stays, not the order
    // in which the pictures arrive.
    const isLatest = this.drawings.begin(map, image.id);
    await this.loadAndAddImages(map, [image]).catch((error: unknown) =>
      this.loggerService.debug({ error, message: 'loadAndAddImages failed in addLayerWithMarker' }),
    );
    if (isLatest()) {
      // Also removes a layer that already has this id, which makes room for the one added next.
      this.createPointSourceAndAddToMap(image.id, map, position, properties);
      map.addLayer(layer);
    }
    // Returned even when a later call has overtaken this one, in which case this layer was not
    // added.
    return layer;
  }

  createPointSourceAndAddToMap(sourceId: string, map: RendererMap, position: LatLng, properties: object): void {
    const features = [pointAt(position, properties)];
    this.createGeoJSONSourceAndAddToMap(map, sourceId, { type: 'FeatureCollection', features });
  }

  createLayerWithPoint(
    id: string,
    iconSize?: number,
    useVariableIconSize?: boolean,
    iconAnchor?: IconAnchor,
  ): SymbolLayerSpecification {
    // The id names the layer, its source and the default picture alike.
    const { layout } = this.getDefaultPointStyle(iconSize, id, useVariableIconSize, iconAnchor);
    return { id, source: id, type: 'symbol', layout };
  }

  /** A feature's own values win over these. */
  getDefaultPointStyle(
    iconSize = 1,
    defaultImage?: string,
    useVariableIconSize = true,
    iconAnchor = IconAnchor.Center,
    iconAllowOverlap = false,
  ): PointStyle {
    const size = ownProperty('size', iconSize);
    // With a size of 0.3 and no size on the feature, the variable form gives 0.3 / 2.5 = 0.12 at
    // zoom 5 and below, and grows from there; the fixed form gives 0.3 at every zoom.
    const layout = pointLayout(useVariableIconSize ? iconSizeByZoom(size) : size, defaultImage, iconAnchor);
    return { layout: { ...layout, 'icon-allow-overlap': iconAllowOverlap } };
  }

  buildLayerLayoutStyle({ layerOptions = {} }: MapDataLayer): PointStyle {
    const { featureTypeAndStyle } = layerOptions;
    // A layer that names no feature type counts as a symbol layer.
    if (featureTypeAndStyle && featureTypeAndStyle.featureType !== MapLayerType.Symbol) {
      throw new Error('feature type not implemented');
    }
    const style = this.getDefaultPointStyle(
      layerOptions.defaultPointIconSize,
      layerOptions.defaultImage,
      layerOptions.useVariableIconSize,
      layerOptions.defaultIconAnchor,
      layerOptions.iconAllowOverlap,
    );
    // The merge is shallow: a layout in featureStyle replaces the default layout as a whole, not
    // key by key.
    return { ...style, ...featureTypeAndStyle?.featureStyle };
  }

  createLayer(dataLayer: MapDataLayer): SymbolLayerSpecification {
    const { id } = dataLayer;
    return { id, source: id, type: 'symbol', layout: this.buildLayerLayoutStyle(dataLayer).layout };
  }

  createGeoJSONSourceAndAddToMap(map: RendererMap, sourceId: string, data: GeoJSON): void {
    // The layer of this id goes too, so a caller has to add its layer after this call, not before.
    this.removeLayer(map, sourceId);
    putGeoJson(map, sourceId, data);
    // The set keeps an id from being listed twice when its source is replaced.
    this.currentSourcesIds = [...new Set(this.currentSourcesIds).add(sourceId)];
  }

  /** Layers that the map already has stay as they are, unless they are given other data. */
  async createContentLayers(map: RendererMap, mapData: readonly MapDataLayer[] = []): Promise<void> {
    // A layer is drawn when the map lacks it or when its data is another object than last time. A
    // change of visible alone is therefore ignored, and a layer given without data is left as it
    // is once it exists. The layers load side by side, and one failure rejects the whole call.
    await Promise.all(
      mapData
        .filter(({ id, data }) => !this.layerExists(map, id) || (data && data !== this.drawn.get(id)))
        .map((layer) => this.createContentLayer(map, layer, imagesOf(layer.data?.features ?? []))),
    );
  }

  async createContentLayer(map: RendererMap, dataLayer: MapDataLayer, images: readonly MapImage[]): Promise<void> {
    const { id, data, visible } = dataLayer;
    const isLatest = this.drawings.begin(map, id);
    // Noted before the wait: while new pictures load for a layer that exists, a second call with
    // the same data does not start the work again.
    this.drawn.set(id, data);
    // A picture that fails is only logged, and the layer is drawn without it.
    await this.loadAndAddImages(map, images).catch((error: unknown) =>
      this.loggerService.debug('Loading image failed.', error),
    );
    if (!isLatest()) {
      return;
    }
    // Needed here as well, because without data the next step, which would remove the layer, is
    // skipped, and adding an id twice fails. Such a layer relies on a source of its id that is
    // already on the map.
    this.removeLayer(map, id);
    if (data) {
      this.createGeoJSONSourceAndAddToMap(map, id, data);
    }
    const layer = this.createLayer(dataLayer);
    map.addLayer(layer);
    this.currentLayers.push(layer);
    // Comes last, as visibility can only be set on a layer that the map has.
    this.setLayerVisibility(map, id, visible);
  }

  /** Draws the line of an event once; from then on it is only shown and hidden. */
  createTrafficEventLineString(
    map: RendererMap | undefined,
    event: TrafficEventFeature,
    isByZoom: boolean,
  ): LineLayerSpecification | undefined {
    return this.addTrafficEvent(addTrafficEventLine, map, event, isByZoom);
  }

  /** The line has to be drawn first: its edge uses the same source. */
  createTrafficEventBorderLineString(
    map: RendererMap | undefined,
    event: TrafficEventFeature,
    isByZoom: boolean,
  ): LineLayerSpecification | undefined {
    return this.addTrafficEvent(addTrafficEventBorder, map, event, isByZoom);
  }

  /** Without an id nothing can be looked up about a feature. */
  checkSelectedFeatureIsValid({ id, layer }: MapGeoJSONFeature): boolean {
    if (!id) {
      this.loggerService.warn(`Selected feature has no id property; from layer: ${layer.id}`);
    }
    return !!id;
  }

  private addTrafficEvent(
    add: typeof addTrafficEventLine,
    map: RendererMap | undefined,
    { properties }: TrafficEventFeature,
    isByZoom: boolean,
  ): LineLayerSpecification | undefined {
    // Without a map or properties nothing is drawn. The cast does not convert the id: a number
    // such as 7 stays a number and ends up in the layer id traffic-event-layer-7.
    const layer = map && properties ? add(map, properties['Id'] as string, properties, isByZoom) : undefined;
    // Only a layer that was really added is listed; an event without a line, for example, gives
    // undefined.
    if (layer) {
      this.currentLayers.push(layer);
    }
    return layer;
  }
}
