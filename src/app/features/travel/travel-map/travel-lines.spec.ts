/*
 * Checks that linesOf turns encoded routes into line features that carry the index of their route.
 */
import polyline from '@mapbox/polyline';

import { type AlternateRoute, fillRoute } from '@domain/travel/travel';

import { linesOf } from './travel-lines';

it('draws each route by the precision of its line, and black where its road is closed', () => {
  const points: [number, number][] = [
    [45.7, 4.8],
    [43.3, 5.4],
  ];
  // Polyline pairs put latitude first and GeoJSON puts longitude first, hence the swap.
  const line = { type: 'LineString', coordinates: points.map(([lat, lng]) => [lng, lat]) };
  const spot = { type: 'Point', coordinates: [4.8, 45] };
  const route = (precision: number, polylineVersion?: number, trafficEvents = {}) =>
    ({ routing: { geometry: polyline.encode(points, precision) }, polylineVersion, trafficEvents }) as AlternateRoute;
  // Types and features pair up by position: the first is a jam and the third a point, so just the
  // second counts as a closed road.
  const closed = {
    viewModel: ['Bouchon', 'RouteFermee', 'RouteFermee'].map((type) => ({ type })),
    featureCollection: { features: [line, line, spot].map((geometry, Id) => ({ geometry, properties: { Id } })) },
  };
  // The empty route yields no line, yet the one after it keeps index 2.
  expect(linesOf([route(5), {} as AlternateRoute, route(6, 6, closed)].map(fillRoute))).toMatchObject({
    'travel-routes': {
      features: [
        { geometry: line, properties: { routeIndex: 0 } },
        { geometry: line, properties: { routeIndex: 2 } },
      ],
    },
    'travel-traffic-colours': { features: [] },
    'travel-closed-roads': { features: [{ geometry: line, properties: { Id: 1, routeIndex: 2 } }] },
  });
});
