import { Injectable, inject } from '@angular/core';
import type { LineLayerSpecification, PaddingOptions } from 'maplibre-gl';

import { LoggerService } from '@core/logging/logger.service';
import type { Travel } from '@domain/travel/travel';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { putGeoJson, removeLayer, roadLabelLayerId } from '@map/drawing/drawing';
import { imagesOf } from '@map/drawing/map-image';
import { trafficEventBorderId, trafficEventLineId } from '@map/drawing/traffic-event-line';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import { MapFeatureType } from '@map/library/map-feature-type';
import type { MapLayer } from '@map/library/map-layer';
import type { MkMap } from '@map/library/mk-map';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { GeoJsonHelpers } from '@map/map/geo-json-helpers';
import { MapboxMapService } from '@map/map/mapbox-map.service';
import type { RendererMap } from '@map/renderer/renderer-map';

import { PLACEMARK_KINDS, type PlacemarkKind, placemarksOf } from './route-placemarks';
import { ROUTE_LINES, lineLayers, linesOf } from './travel-lines';
import type { TravelLook } from './travel-look';
import { TRAVEL_POINTS, pointsLayer, pointsOf } from './travel-points';

interface RouteLayer {
  layer: MapLayer;
  kind: PlacemarkKind;
  routeIndex: number;
}

const ICON_SIZE = { main: 0.183, small: 0.125 };
const SELECTED_SIZE_FACTOR = 1.75;
const MARGIN = 24;
/** What lies over the edges of the two maps. */
const COVERED = { main: { top: 136, bottom: 24 }, small: { top: 0, bottom: 48 } };
/** How near to a route's line a finger must come. */
const REACH = 12;

/** Draws a travel on one map, whose component provides it. */
@Injectable()
export class TravelMapService {
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapService = inject(MapboxMapService);

  private layers: RouteLayer[] = [];
  private eventWithLine?: MkPlacemark;

  /** In place of what was drawn before. A small map tells the events of the route alone that is selected now. */
  addTravelLayers(map: MkMap, travel: Travel, look: TravelLook): void {
    const { mapInstance } = map;
    const points = pointsOf(travel);
    putGeoJson(mapInstance, TRAVEL_POINTS, points);
    if (!mapInstance.getLayer(TRAVEL_POINTS)) {
      mapInstance.addLayer(pointsLayer(look.isSmall));
    }
    const lines = linesOf(travel.alternateRoutes);
    for (const [id, data] of Object.entries(lines)) {
      putGeoJson(mapInstance, id, data);
    }
    const placemarks = this.addPlacemarkLayers(map, travel, look);
    if (look.selected) {
      map.getLayer(look.selected.layerId)?.setSelectedPlacemark(look.selected.placemark.id);
    }
    const [firstRoute] = lines[ROUTE_LINES].features;
    this.mapboxMapService.fitBoundsToFeatureCollection(
      map,
      firstRoute ? GeoJsonHelpers.getFeatureCollection([firstRoute]) : points,
      { padding: cameraPadding(look.isSmall), animate: false },
    );
    this.mapboxMapService
      .loadAndAddImages(map, imagesOf([...points.features, ...placemarks]))
      .catch((error: unknown) => this.loggerService.error('A picture of the travel map could not be loaded', error));
  }

  /** Brings the drawing in step with the chosen route and service, and with what is selected. */
  updateRouteLayers(map: MkMap, look: TravelLook): void {
    const { selectedRoute, service, shownAreas, selected } = look;
    lineLayers(look).forEach((layer) => putLine(map.mapInstance, layer));
    for (const { layer, kind, routeIndex } of this.layers) {
      const isOfRoute = routeIndex === selectedRoute;
      const isArea = kind.service === TravelServiceTab.areas;
      layer.setVisibility(kind.service === service && (isOfRoute || !isArea));
      map.mapInstance.setPaintProperty(rendererLayerOf(layer), 'icon-opacity', isOfRoute ? 1 : 0.5);
      if (isArea) {
        layer.setFilter(shownAreas ? [['in', 'Id', ...shownAreas]] : []);
      }
      if (isOfRoute) {
        this.bringMkMapLayerToTop(map, layer.id);
      }
    }
    if (selected) {
      this.bringMkMapLayerToTop(map, selected.layerId);
    }
    this.displayTrafficEventLineString(map, service === TravelServiceTab.traffic ? selected?.placemark : undefined);
  }

  getTrafficEventsMkMapLayer(map: MkMap, routeIndex: number): MapLayer | undefined {
    return map.getLayer(layerIdOf(PLACEMARK_KINDS[0], routeIndex));
  }

  /** The route whose line was tapped: of those that share it the selected one. */
  findRouteAt({ mapInstance }: MkMap, { x, y }: { x: number; y: number }, selectedRoute: number): number | undefined {
    for (const reach of [0, REACH]) {
      const routes = mapInstance
        .queryRenderedFeatures(
          [
            [x - reach, y - reach],
            [x + reach, y + reach],
          ],
          { layers: [ROUTE_LINES] },
        )
        .map(({ properties }) => properties['routeIndex'] as number);
      if (routes.length) {
        return routes.includes(selectedRoute) ? selectedRoute : routes[0];
      }
    }
    return undefined;
  }

  private addPlacemarkLayers(map: MkMap, { alternateRoutes }: Travel, { selectedRoute, isSmall }: TravelLook) {
    const shown = alternateRoutes
      .flatMap((route, routeIndex) =>
        PLACEMARK_KINDS.filter(
          ({ service }) => !isSmall || (service === TravelServiceTab.traffic && routeIndex === selectedRoute),
        ).map((kind) => ({ kind, routeIndex, features: placemarksOf(route, routeIndex, kind) })),
      )
      .filter(({ features }) => features.length);
    const former = this.layers;
    this.layers = shown.map(({ kind, routeIndex, features }) => {
      const id = layerIdOf(kind, routeIndex);
      const layer = map.getLayer(id) ?? this.createPlacemarkLayer(map, id, kind, isSmall);
      layer.loadGeoJson(GeoJsonHelpers.getFeatureCollection(features));
      return { layer, kind, routeIndex };
    });
    former
      .filter(({ layer }) => !this.layers.some((other) => other.layer === layer))
      .forEach(({ layer }) => map.removeLayer(layer.id));
    return shown.flatMap(({ features }) => features);
  }

  private createPlacemarkLayer(
    map: MkMap,
    id: string,
    { minzoom, maxzoom }: PlacemarkKind,
    isSmall: boolean,
  ): MapLayer {
    const iconSize = isSmall ? ICON_SIZE.small : ICON_SIZE.main;
    return this.mapboxMapService.createLayer(
      map,
      id,
      {
        iconSize,
        selectedPointIconSize: maxzoom ? iconSize : iconSize * SELECTED_SIZE_FACTOR,
        animatePoints: true,
        minzoom,
        maxzoom,
        featureTypesAndStyles: [{ featureType: MapFeatureType.Point }],
      },
      TRAVEL_POINTS,
    );
  }

  /** Of the placemarks: the points of the travel stay above them. */
  private bringMkMapLayerToTop(map: MkMap, id: string): void {
    const layer = map.getLayer(id);
    if (layer) {
      map.mapInstance.moveLayer(rendererLayerOf(layer), TRAVEL_POINTS);
    }
  }

  /** One at a time; other placemarks have none. */
  private displayTrafficEventLineString(map: MkMap, event?: MkPlacemark): void {
    const former = this.eventWithLine?.id;
    if (former !== undefined && former !== event?.id) {
      removeLayer(map.mapInstance, trafficEventBorderId(former));
      removeLayer(map.mapInstance, trafficEventLineId(former));
    }
    this.eventWithLine = event;
    if (event) {
      this.mapboxMapService.createTrafficEventLineString(map, event, false);
      this.mapboxMapService.createTrafficEventBorderLineString(map, event, false);
    }
  }
}

const layerIdOf = ({ name }: PlacemarkKind, routeIndex: number): string => `${name}-route-${routeIndex}`;

const rendererLayerOf = (layer: MapLayer): string => layer.getMapboxLayerIds()[0];

function cameraPadding(isSmall: boolean): PaddingOptions {
  const { top, bottom } = isSmall ? COVERED.small : COVERED.main;
  return {
    top: MARGIN + top + safeAreaInset('top'),
    bottom: MARGIN + bottom + safeAreaInset('bottom'),
    left: MARGIN,
    right: MARGIN,
  };
}

/** Adds a line beneath the names of roads, or gives the one that stands there its new look. */
function putLine(map: RendererMap, layer: LineLayerSpecification): void {
  const { id, layout, paint, filter } = layer;
  if (!map.getLayer(id)) {
    map.addLayer(layer, roadLabelLayerId(map));
    return;
  }
  Object.entries(layout!).forEach(([name, value]) => map.setLayoutProperty(id, name as never, value as never));
  Object.entries(paint!).forEach(([name, value]) => map.setPaintProperty(id, name as never, value as never));
  map.setFilter(id, filter);
}
