import { Injectable, inject } from '@angular/core';
import type { Feature, Point } from 'geojson';
import type { LineLayerSpecification, PaddingOptions } from 'maplibre-gl';

import { LoggerService } from '@core/logging/logger.service';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import type { FirstClosedRoad } from '@domain/travel/first-closed-road';
import type { Travel } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { putGeoJson, removeLayer, roadLabelLayerId } from '@map/drawing/drawing';
import { imagesOf } from '@map/drawing/map-image';
import { trafficEventBorderId, trafficEventLineId } from '@map/drawing/traffic-event-line';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import { MapFeatureType } from '@map/library/map-feature-type';
import type { MapLayer } from '@map/library/map-layer';
import type { MkMap } from '@map/library/mk-map';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MkPlacemarkPoint } from '@map/library/mk-placemark-point';
import { GeoJsonHelpers } from '@map/drawing/geo-json-helpers';
import { MapboxMapService } from '@map/own-map/mapbox-map.service';
import type { RendererMap } from '@map/renderer/renderer-map';

import { PLACEMARK_KINDS, type PlacemarkKind, TRAFFIC_EVENTS_KIND, placemarksOf } from './route-placemarks';
import { ROUTE_LINES, lineLayers, linesOf } from './travel-lines';
import type { TravelLook } from './travel-look';
import { TRAVEL_POINTS, pointsLayer, pointsOf } from './travel-points';

/** The placemarks of one kind on one route. */
interface Placemarks {
  layerId: string;
  kind: PlacemarkKind;
  routeIndex: number;
  features: Feature<Point>[];
}

const ICON_SIZE = { main: 0.183, small: 0.125 };
const SELECTED_SIZE_FACTOR = 1.75;
const MARGIN = 24;
/** How many pixels are covered at the edges of the two maps: the main one has the routes above and buttons below. */
const COVERED = { main: { top: 136, bottom: 72 }, small: { top: 0, bottom: 48 } };

/** Draws a travel on one map, whose component provides it. */
@Injectable()
export class TravelMapService {
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapService = inject(MapboxMapService);
  private readonly travelService = inject(TravelService);

  private placemarks: Placemarks[] = [];
  /** The event whose stretch of road is shown. */
  private shownEventId?: MkPlacemark['id'];

  /**
   * Draws a travel in place of its last version, which leaves the camera where the driver has moved it. A small map shows
   * only the events of the currently selected route.
   */
  addTravelLayers(map: MkMap, travel: Travel, look: TravelLook): void {
    const { mapInstance } = map;
    const points = pointsOf(travel, this.travelService);
    putGeoJson(mapInstance, TRAVEL_POINTS, points);
    const isFirst = !mapInstance.getLayer(TRAVEL_POINTS);
    if (isFirst) {
      mapInstance.addLayer(pointsLayer(look.isSmall));
    }
    const lines = linesOf(travel.alternateRoutes);
    for (const [id, data] of Object.entries(lines)) {
      putGeoJson(mapInstance, id, data);
    }
    this.placemarks.forEach(({ layerId }) => map.getLayer(layerId) && map.removeLayer(layerId));
    this.placemarks = placemarksOn(travel, look);
    if (isFirst) {
      const [firstRoute] = lines[ROUTE_LINES].features;
      this.mapboxMapService.fitBoundsToFeatureCollection(
        map,
        firstRoute ? GeoJsonHelpers.getFeatureCollection([firstRoute]) : points,
        { padding: cameraPadding(look.isSmall), animate: false },
      );
    }
    // The pictures of the other services are loaded too, as there may be no network when these are chosen.
    const pictures = imagesOf([points, ...this.placemarks].flatMap(({ features }) => features));
    this.mapboxMapService
      .loadAndAddImages(map, pictures)
      .catch((error: unknown) => this.loggerService.error('A picture of the travel map could not be loaded', error));
  }

  /** Brings the drawing in step with the chosen route and service, and with what is selected. */
  updateRouteLayers(map: MkMap, look: TravelLook): void {
    const { selectedRoute, service, shownAreas, selected } = look;
    lineLayers(look).forEach((layer) => putLine(map.mapInstance, layer));
    for (const placemarks of this.placemarks) {
      const { layerId, kind, routeIndex } = placemarks;
      const isOfRoute = routeIndex === selectedRoute;
      const isArea = kind.service === TravelServiceTab.areas;
      if (kind.service !== service || (isArea && !isOfRoute)) {
        map.getLayer(layerId)?.setVisibility(false);
        continue;
      }
      const layer = map.getLayer(layerId) ?? this.addPlacemarkLayer(map, placemarks, look);
      layer.setVisibility(true);
      map.mapInstance.setPaintProperty(rendererLayerOf(layer), 'icon-opacity', isOfRoute ? 1 : 0.5);
      if (isArea) {
        layer.setFilter(shownAreas ? [['in', 'Id', ...shownAreas]] : []);
      }
    }
    // A new layer comes above the others, so the selected route can only rise once all are there. Of what several routes
    // share, a tap then finds what belongs to the selected one.
    this.placemarks
      .filter(({ routeIndex }) => routeIndex === selectedRoute)
      .forEach(({ layerId }) => this.bringMkMapLayerToTop(map, layerId));
    if (selected) {
      this.bringMkMapLayerToTop(map, selected.layerId);
    }
    this.displayTrafficEventLineString(map, service === TravelServiceTab.traffic ? selected?.placemark : undefined);
  }

  getTrafficEventsMkMapLayer(map: MkMap, routeIndex: number): MapLayer | undefined {
    return map.getLayer(layerIdOf(TRAFFIC_EVENTS_KIND, routeIndex));
  }

  createPlacemarkPointFromClosedRoad(closedRoad: FirstClosedRoad): MkPlacemarkPoint {
    const { id, position } = closedRoad;
    const properties = { placemarkType: PlacemarkLayer.TrafficEvents, ...closedRoad };
    return new MkPlacemarkPoint(id, [position.lng, position.lat], properties);
  }

  /** Creates a layer only when it is first shown, as most services are never chosen. */
  private addPlacemarkLayer(map: MkMap, placemarks: Placemarks, { isSmall, selected }: TravelLook): MapLayer {
    const { layerId, kind, features } = placemarks;
    const iconSize = isSmall ? ICON_SIZE.small : ICON_SIZE.main;
    const layer = this.mapboxMapService.createLayer(
      map,
      layerId,
      {
        iconSize,
        selectedPointIconSize: kind.maxzoom ? iconSize : iconSize * SELECTED_SIZE_FACTOR,
        animatePoints: true,
        minzoom: kind.minzoom,
        maxzoom: kind.maxzoom,
        featureTypesAndStyles: [{ featureType: MapFeatureType.Point }],
      },
      TRAVEL_POINTS,
    );
    layer.loadGeoJson(GeoJsonHelpers.getFeatureCollection(features));
    if (selected?.layerId === layerId) {
      layer.setSelectedPlacemark(selected.placemark.id);
    }
    return layer;
  }

  /** Brings a layer to the top of the placemarks, below the points of the travel. */
  private bringMkMapLayerToTop(map: MkMap, id: string): void {
    const layer = map.getLayer(id);
    if (layer) {
      map.mapInstance.moveLayer(rendererLayerOf(layer), TRAVEL_POINTS);
    }
  }

  /** Shows the stretch of road of one event at a time. */
  private displayTrafficEventLineString(map: MkMap, event?: MkPlacemark): void {
    if (this.shownEventId !== undefined && this.shownEventId !== event?.id) {
      removeLayer(map.mapInstance, trafficEventBorderId(this.shownEventId));
      removeLayer(map.mapInstance, trafficEventLineId(this.shownEventId));
    }
    this.shownEventId = event?.id;
    if (event) {
      this.mapboxMapService.createTrafficEventLineString(map, event, false);
      this.mapboxMapService.createTrafficEventBorderLineString(map, event, false);
    }
  }
}

const placemarksOn = ({ alternateRoutes }: Travel, { selectedRoute, isSmall }: TravelLook): Placemarks[] =>
  alternateRoutes.flatMap((route, routeIndex) =>
    PLACEMARK_KINDS.filter(
      ({ service }) => !isSmall || (service === TravelServiceTab.traffic && routeIndex === selectedRoute),
    )
      .map((kind) => ({
        layerId: layerIdOf(kind, routeIndex),
        kind,
        routeIndex,
        features: placemarksOf(route, routeIndex, kind),
      }))
      .filter(({ features }) => features.length),
  );

const layerIdOf = ({ name }: Pick<PlacemarkKind, 'name'>, routeIndex: number): string => `${name}-route-${routeIndex}`;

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
