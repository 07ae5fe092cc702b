/*
 * Makes maps through `MkMapboxPlugin` and puts layers, markers, images and traffic lines on them.
 * Callers pass their map in when they draw and hand it to `removeMap` at the end. `createLayer`
 * completes the options and gives each listed kind of shape a style. Markers go through
 * `addLayerWithPoint`, which waits for the picture and then draws only if `drawings` knows of no
 * newer request for the same map and name.
 */
import { inject, Injectable } from '@angular/core';
import type { FeatureCollection, GeoJsonProperties, LineString, Point } from 'geojson';
import type { FitBoundsOptions } from 'maplibre-gl';

import { MAPBOX_TOKEN } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { boundsOf } from '@map/drawing/bounds';
import { roadLabelLayerId, setLayerVisibility } from '@map/drawing/drawing';
import { iconSizeByZoom, ownProperty } from '@map/drawing/expressions';
import { LatestDrawings } from '@map/drawing/latest-drawings';
import { type MapImage, addMissingImages } from '@map/drawing/map-image';
import { FRANCE_CENTER, IconAnchor } from '@map/drawing/map-vocabulary';
import { DESTINATION, MARKER_SIZE, pointLayout } from '@map/drawing/point';
import {
  addTrafficEventBorder,
  addTrafficEventLine,
  trafficEventBorderId,
  trafficEventLineId,
  trafficEventLineOffset,
  trafficEventLineWidth,
} from '@map/drawing/traffic-event-line';
import { MapFeatureType } from '@map/library/map-feature-type';
import type { MapLayer } from '@map/library/map-layer';
import type { FeatureStyle, MapLayerOptions } from '@map/library/map-layer-options';
import type { MkMap } from '@map/library/mk-map';
import { MkMapboxPlugin } from '@map/library/mk-mapbox-plugin';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import type { RendererMapOptions } from '@map/renderer/renderer-map';

import { GeoJsonHelpers } from '@map/drawing/geo-json-helpers';

const ORIGIN: MapImage = { id: 'origin', url: 'assets/images/map/geoloc-pointer.png' };
/**
 * Applies when points are animated and the caller gives no selected size: 0.25 becomes 1.5 × 0.25
 * = 0.375.
 */
const SELECTED_SIZE_FACTOR = 1.5;

export interface MkMapCreateLayerOptions extends MapLayerOptions {
  /** The scale of point icons. */
  iconSize: number;
  /** Selection enlarges a point. */
  animatePoints: boolean;
  /** Icons grow with the zoom. */
  useVariableIconSize?: boolean;
  /**
   * The kinds of shapes that the layer takes. An entry without a style gets the default one for
   * its kind.
   */
  featureTypesAndStyles: { featureType: MapFeatureType; featureStyle?: FeatureStyle }[];
}

/** Makes the maps of the map library and draws on them. Each map belongs to the component that asked for it. */
@Injectable({ providedIn: 'root' })
export class MapboxMapService {
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxToken = inject(MAPBOX_TOKEN);
  private readonly renderer = inject(MapRendererService);

  readonly defaultOptions = { zoom: 5, center: FRANCE_CENTER };
  /**
   * `createLayer` spreads these into a new object, so what it assigns there does not change these
   * values for the next layer.
   */
  readonly defaultMkMapCreateLayerOptions: MkMapCreateLayerOptions = {
    iconSize: 0.25,
    pointAutoFocus: true,
    animatePoints: false,
    featureTypesAndStyles: [],
  };
  /** Whether a map has been centred on a real position since the app was started. */
  centeredOnUserLocation = false;

  readonly getTrafficEventLineWidth = trafficEventLineWidth;
  readonly getTrafficEventLineOffset = trafficEventLineOffset;

  /**
   * Shared by drawing and removing. `begin` makes earlier requests for the same map and name
   * outdated, and the function it returns tells whether its own request is still the latest.
   */
  private readonly drawings = new LatestDrawings();

  constructor() {
    // The plugin is set up through a static call and `createMap` relies on it, so this belongs in
    // the constructor.
    MkMapboxPlugin.init({ renderer: this.renderer, accessToken: this.mapboxToken });
  }

  /** Works only once the renderer has been loaded. */
  createMap(options: RendererMapOptions): MkMap {
    // A container alone gives zoom 5 over France. An option passed explicitly as undefined also
    // replaces its default.
    const map = MkMapboxPlugin.createMap({ ...this.defaultOptions, ...options });
    map.mapInstance.addControl(this.renderer.createLanguageControl());
    return map;
  }

  /**
   * Accepts undefined, so a component destroyed before its map was made can call it without a
   * check.
   */
  removeMap(map?: MkMap): void {
    map?.mapInstance.remove();
  }

  resizeMap(map?: MkMap): void {
    map?.mapResize();
  }

  /** Adds a layer, beneath the layer `beforeId` of the map or its style when that is given. */
  createLayer(map: MkMap, id: string, options: Partial<MkMapCreateLayerOptions>, beforeId?: string): MapLayer {
    // The order matters: the caller's options replace the defaults, but a false
    // `setSelectedFeatureProperty` from the caller is itself replaced.
    const merged: MkMapCreateLayerOptions = {
      ...this.defaultMkMapCreateLayerOptions,
      ...options,
      setSelectedFeatureProperty: true,
    };
    // Has to come before `map.createLayer`, which receives these sizes. Animation turns
    // `pointAutoFocus` on even if the caller turned it off, while a selected size from the caller
    // stays.
    if (merged.animatePoints) {
      merged.defaultPointIconSize = merged.iconSize;
      merged.pointAutoFocus = true;
      merged.selectedPointIconSize ??= SELECTED_SIZE_FACTOR * merged.iconSize;
    }
    const featureTypes = merged.featureTypesAndStyles.map(({ featureType }) => featureType);
    const layer = map.createLayer(id, featureTypes, merged, beforeId);
    for (const { featureType, featureStyle } of merged.featureTypesAndStyles) {
      // The default is built from the merged options, so the caller's icon size reaches it. A
      // given style is used whole and not mixed with the default.
      layer.setFeatureStyle(featureType, featureStyle ?? this.getDefaultStyle(featureType, merged));
    }
    return layer;
  }

  getLayer(map: MkMap, id: string): MapLayer | undefined {
    return map.getLayer(id);
  }

  /** Whether the map or its style has this layer. */
  layerExists(map: MkMap | undefined, id: string): boolean {
    // Looks among the library's layers first, then among the renderer's, where layers of the style
    // itself are found.
    return !!map && !!(map.getLayer(id) ?? map.mapInstance.getLayer(id));
  }

  removeLayer(map: MkMap, id: string): void {
    map.removeLayer(id);
  }

  /** Takes the name of a renderer layer: that of the map's layer and "_Point", for its points. */
  setLayerVisibility({ mapInstance }: MkMap, layerId: string, visible: boolean): void {
    setLayerVisibility(mapInstance, layerId, visible);
  }

  getRoadLabelLayerId({ mapInstance }: MkMap): string | undefined {
    return roadLabelLayerId(mapInstance);
  }

  /**
   * A line with a `line-color` property uses that colour; one without it is drawn in #00FF00.
   */
  getDefaultLineStyle(): FeatureStyle {
    return { paint: { 'line-color': ownProperty('line-color', '#00FF00') } };
  }

  /**
   * With a variable size the zoom decides and a point's own `size` property is not read. Otherwise
   * that property wins, and `iconSize` serves the points that lack it.
   */
  getDefaultPointStyle({
    iconSize,
    useVariableIconSize,
  }: Pick<MkMapCreateLayerOptions, 'iconSize' | 'useVariableIconSize'>): FeatureStyle {
    return { layout: pointLayout(useVariableIconSize ? iconSizeByZoom(iconSize) : ownProperty('size', iconSize)) };
  }

  addLayerWithOriginMarker(map: MkMap, point: LatLng, useVariableIconSize = false): Promise<MapLayer | undefined> {
    return this.addLayerWithPoint(map, point, ORIGIN, {}, MARKER_SIZE, useVariableIconSize);
  }

  addLayerWithDestinationMarker(map: MkMap, point: LatLng, useVariableIconSize = false): Promise<MapLayer | undefined> {
    // Puts the bottom edge of the picture on the place. The origin marker passes no anchor and so
    // stays centred on its place.
    const properties = { 'icon-anchor': IconAnchor.Bottom };
    return this.addLayerWithPoint(map, point, DESTINATION, properties, MARKER_SIZE, useVariableIconSize);
  }

  /** Removes the marker, even one whose picture still loads. */
  removeDestinationMarker(map: MkMap): void {
    // Called for its effect alone: a request still waiting for its picture becomes outdated and
    // returns without drawing.
    this.drawings.begin(map, DESTINATION.id);
    if (map.getLayer(DESTINATION.id)) {
      map.removeLayer(DESTINATION.id);
    }
  }

  /** Adds a layer with this point alone, named after the image, unless another point was asked for in the meantime. */
  async addLayerWithPoint(
    map: MkMap,
    point: LatLng,
    image: MapImage,
    properties: GeoJsonProperties = {},
    iconSize = MARKER_SIZE,
    useVariableIconSize = false,
  ): Promise<MapLayer | undefined> {
    // Taken before the await, so the order of the calls decides which point wins, not the order in
    // which pictures arrive.
    const isLatest = this.drawings.begin(map, image.id);
    // A picture that fails to load is logged and goes no further, so the layer is still added
    // without it.
    await this.loadAndAddImages(map, [image]).catch((error: unknown) =>
      this.loggerService.debug({ error, message: 'loadAndAddImages failed in addLayerWithMarker' }),
    );
    // The caller gets undefined when a newer request or a removal came during the wait; the layer
    // of that name is then not this call's to touch.
    if (!isLatest()) {
      return undefined;
    }
    // The layer's name is taken by an earlier marker, which has to go first. Nothing is awaited
    // from here on, so no other request can slip in before the new layer is complete.
    if (map.getLayer(image.id)) {
      map.removeLayer(image.id);
    }
    const layer = this.createLayer(map, image.id, {
      pointAutoFocus: false,
      iconSize,
      useVariableIconSize,
      featureTypesAndStyles: [{ featureType: MapFeatureType.Point }],
    });
    // The image's name goes into the point's properties, from where the icon layout picks the
    // picture.
    const feature = GeoJsonHelpers.getPointFeatureCollection(point, image.id, properties);
    layer.loadGeoJson(GeoJsonHelpers.getFeatureCollection([feature]));
    return layer;
  }

  /** Loads only the images that the map lacks, and only the first of each name. */
  async loadAndAddImages(map: MkMap, images: readonly MapImage[]): Promise<void> {
    await addMissingImages(map.mapInstance, images, ({ id, url }) => map.loadAndAddImage(id, url));
  }

  /**
   * Does nothing if the event's line is already on the map, so calling it again with changed
   * properties does not restyle the line. The id is compared with undefined, so an id of 0 would
   * still count.
   */
  createTrafficEventLineString(map: MkMap | undefined, { id, properties }: MkPlacemark, isByZoom: boolean): void {
    if (map && id !== undefined && !map.mapInstance.getLayer(trafficEventLineId(id))) {
      addTrafficEventLine(map.mapInstance, id, properties, isByZoom);
    }
  }

  /** The line has to be drawn first: its edge uses the same source. */
  createTrafficEventBorderLineString({ mapInstance }: MkMap, { id, properties }: MkPlacemark, isByZoom: boolean): void {
    if (id !== undefined && !mapInstance.getLayer(trafficEventBorderId(id))) {
      addTrafficEventBorder(mapInstance, id, properties, isByZoom);
    }
  }

  fitBoundsToFeatureCollection(
    map: MkMap,
    collection?: FeatureCollection<Point | LineString>,
    options?: FitBoundsOptions,
  ): void {
    const bounds = boundsOf(collection);
    // Without bounds the camera stays where it is.
    if (bounds) {
      map.mapInstance.fitBounds(bounds, options);
    }
  }

  /** A box around France. It is not the one that maps cannot leave. */
  getDefaultBoundingBox(): [southWest: LatLng, northEast: LatLng] {
    return [
      { lat: 34.58165319547932, lng: -5.202923933292027 },
      { lat: 55.47611931257899, lng: 9.129934806925206 },
    ];
  }

  /**
   * Despite the name, the result is a list of `LatLng` objects and not of GeoJSON positions.
   * Callers have to handle null.
   */
  polylineToGeoJSON(polyline?: string, precision?: number): LatLng[] | null {
    return Utils.polylineToGeoJSON(polyline, precision);
  }

  unselectMarker(layer: MapLayer): void {
    layer.unselectPlacemarks();
  }

  unselectAllPlacemarks(map: MkMap): void {
    map.unselectPlacemarks();
  }

  unselectAllMkMapFeatures(map?: MkMap): void {
    map?.unselectPlacemarks();
  }

  private getDefaultStyle(featureType: MapFeatureType, options: MkMapCreateLayerOptions): FeatureStyle {
    switch (featureType) {
      case MapFeatureType.Point:
        return this.getDefaultPointStyle(options);
      case MapFeatureType.LineString:
        return this.getDefaultLineStyle();
      // Polygons come here. The empty style sets no paint or layout of its own.
      default:
        return {};
    }
  }
}
