/*
 * Turns the routes of a travel into line features, describes the layers that draw them and finds
 * the route under a tap. The route index ties these together: linesOfEach writes it into each
 * feature, the layer expressions compare it with the selected route, and findRouteAt reads it back
 * from what is rendered. As the selection is part of the layers and not of the data, choosing
 * another route takes new layer properties but no new sources.
 */
import type { Feature, FeatureCollection, LineString } from 'geojson';
import type { ExpressionSpecification, LineLayerSpecification, Point } from 'maplibre-gl';

import { isClosedRoad } from '@domain/traffic/traffic-event-category';
import type { AlternateRoute } from '@domain/travel/travel';
import { MapColor } from '@map/drawing/map-vocabulary';
import { trafficColourOf } from '@map/drawing/traffic-colours';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import { GeoJsonHelpers } from '@map/drawing/geo-json-helpers';
import type { RendererMap } from '@map/renderer/renderer-map';

import type { TravelLook } from './travel-look';

/**
 * Each of these names serves as the id of a source and of the layer that draws it.
 */
export const ROUTE_LINES = 'travel-routes';
const TRAFFIC_COLOURS = 'travel-traffic-colours';
const CLOSED_ROADS = 'travel-closed-roads';

/** How near to a line a finger must come, in pixels. */
const REACH = 12;
const SELECTED_COLOUR = '#306eff';
const OTHER_COLOUR = '#828c9b';

/** What is drawn as lines, by the names of its sources. Each line knows the index of its route. */
export const linesOf = (routes: readonly AlternateRoute[]): Record<string, FeatureCollection<LineString>> => ({
  [ROUTE_LINES]: linesOfEach(routes, ({ routing, polylineVersion }) =>
    routing?.geometry
      ? [GeoJsonHelpers.getLineStringFeatureCollectionFromPolyline(routing.geometry, polylineVersion, {})]
      : [],
  ),
  [TRAFFIC_COLOURS]: linesOfEach(routes, ({ trafficColor }) => trafficColor.featureCollection.features),
  [CLOSED_ROADS]: linesOfEach(routes, ({ trafficEvents }) =>
    trafficEvents.featureCollection.features.filter((_, i) => isClosedRoad(trafficEvents.viewModel[i]?.type)),
  ),
});

/** The layers of the lines, from the bottom to the top. Only the selected route shows how the traffic flows. */
export function lineLayers({ selectedRoute, service, isSmall }: TravelLook): LineLayerSpecification[] {
  // The renderer evaluates this per feature: with route 1 selected, a line of index 1 gets the
  // first value of bySelection and a line of index 0 the second.
  const isSelected: ExpressionSpecification = ['==', ['get', 'routeIndex'], selectedRoute];
  const bySelection = <T>(selected: T, other: T) => ['case', isSelected, selected, other] as ExpressionSpecification;
  const width = (pixels: number): number => (isSmall ? pixels / 2 : pixels);
  // A caller's layout is spread after the round joins and caps, so it adds to them and can replace
  // them.
  const layer = (
    id: string,
    { layout, ...rest }: Pick<LineLayerSpecification, 'filter' | 'layout' | 'paint'>,
  ): LineLayerSpecification => ({
    id,
    type: 'line',
    source: id,
    layout: { 'line-join': 'round', 'line-cap': 'round', ...layout },
    ...rest,
  });
  return [
    layer(ROUTE_LINES, {
      layout: { 'line-sort-key': bySelection(1, 0) },
      paint: {
        'line-color': bySelection(SELECTED_COLOUR, OTHER_COLOUR),
        'line-opacity': bySelection(1, 0.8),
        'line-width': bySelection(width(10), width(7)),
      },
    }),
    layer(TRAFFIC_COLOURS, {
      filter: isSelected,
      layout: { visibility: service === TravelServiceTab.traffic ? 'visible' : 'none' },
      paint: { 'line-color': trafficColourOf(['get', 'color'], SELECTED_COLOUR), 'line-width': width(6) },
    }),
    layer(CLOSED_ROADS, { paint: { 'line-color': MapColor.Black, 'line-width': width(6) } }),
  ];
}

/** The index of the route whose line was tapped: where several run together, that of the selected one. */
export function findRouteAt(map: RendererMap, { x, y }: Point, selectedRoute: number): number | undefined {
  // The exact point is tried first, then a square of 24 by 24 pixels around it, so a line right
  // under the finger wins over a neighbour within reach.
  for (const reach of [0, REACH]) {
    const routes = map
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

/**
 * Takes the index from the place in the whole list, so a route without lines leaves a gap and does
 * not shift those after it. Other geometries are dropped after find has run, which lets find match
 * its features by position with a second list.
 */
const linesOfEach = (
  routes: readonly AlternateRoute[],
  find: (route: AlternateRoute) => readonly Feature[],
): FeatureCollection<LineString> =>
  GeoJsonHelpers.getFeatureCollection(
    routes.flatMap((route, routeIndex) =>
      find(route)
        .filter((feature): feature is Feature<LineString> => feature.geometry?.type === 'LineString')
        .map((line) => ({ ...line, properties: { ...line.properties, routeIndex } })),
    ),
  ) as FeatureCollection<LineString>;
