/*
 * Answers the routes of a travel with the details that a client asks for. `alternateRoutes` finds
 * the routes once per travel and keeps them. `alternateRoute` then writes the fixed part of each
 * route and merges in what the table `additions` makes for the options. Things beside the road are
 * found with `passedBy`, which sorts them by their distance from the origin.
 */
import type { RouteViewModel } from '@domain/guidance/route-view-model';
import type { Tweet } from '@domain/traffic/traffic';
import type { AlternateRoute, RoutePark } from '@domain/travel/travel';
import type { TravelOption } from '@domain/travel/travel-option';
import type { FeatureCollection } from 'geojson';
import { writtenRoute } from '../../map-provider/directions.ts';
import { originOf } from '../../ports.ts';
import type { Sent } from '../../sent.ts';
import { areaPlacemark, areas } from '../areas.ts';
import { chargingLocations } from '../charging-locations.ts';
import { chargingRecord } from '../charging-records.ts';
import type { Position } from '../geography/geometry.ts';
import { sectionsOf, type Route } from '../geography/routes.ts';
import { parkRecord, parks } from '../parks.ts';
import { placemarkCollection } from '../placemarks.ts';
import { passedBy, type Passed } from '../roadside.ts';
import { colourOf, eventRecord, trafficEvents, type TrafficEvent } from '../traffic-events.ts';
import { webcamRecord, webcams } from '../webcams.ts';
import { roadMapOf } from './road-map.ts';
import { minutesOf, routesInTraffic } from './routes-in-traffic.ts';
import { tollOf } from './tolls.ts';
import type { Travel } from './travels.ts';

/** What can be added to a route. `Areas`, the whole records, is left out because no client asks for it. */
export type Option = Exclude<Sent<TravelOption>, 'Areas'>;
/**
 * Gets the whole list of options too, because the two kinds of parks share one field of the
 * answer.
 */
type Addition = (route: Route, travel: Travel, options: readonly Option[]) => Partial<Sent<AlternateRoute>>;

/** What each option adds to a route when it is asked for. */
const additions: Readonly<Record<Option, Addition>> = {
  AreasLight: (route) => ({ areas: placemarkCollection(passedBy(route, areas()), areaPlacemark) }),
  TrafficColor: (route) => ({ trafficColor: { featureCollection: trafficColours(route) } }),
  TrafficEvents: (route) => ({ trafficEvents: placemarkCollection(passedBy(route, trafficEvents()), eventRecord) }),
  Webcams: (route) => ({ webcams: placemarkCollection(passedBy(route, webcams()), webcamRecord) }),
  // The charging locations at a service area; `NearbyChargingPools` has the others.
  ChargingPools: (route) => ({ chargingLocations: chargingAlong(route, true) }),
  // The price follows the travel's vehicle class, so it is worked out on each call although the
  // routes are kept.
  TollStations: (route, { vehicleCategory }) => ({ tollStations: tollOf(route.line, vehicleCategory) }),
  // The first five events on the way, because `passedBy` sorts them from the origin.
  Tweets: (route) => ({ tweets: passedBy(route, trafficEvents()).slice(0, 5).map(tweetOf) }),
  NearbyChargingPools: (route) => ({ nearbyChargingLocations: chargingAlong(route, false) }),
  // Both park options write `parkings`. Each makes the collection for all the options asked for,
  // so nothing is lost when one overwrites the other.
  CarParks: (route, _travel, options) => ({ parkings: parksAlong(route, options) }),
  CarPoolingParks: (route, _travel, options) => ({ parkings: parksAlong(route, options) }),
};

export const isTravelOption = (option: string): option is Option => option in additions;

/**
 * Keyed by the travel object, so an entry can go once its travel is no longer held. The points of
 * a travel mustn't change after its routes were first found, or the kept routes would no longer
 * fit them.
 */
const routesOf = new WeakMap<Travel, Route[]>();

/** The routes through the points of a travel, the quickest first; none where no road leads. */
export function alternateRoutes(travel: Travel, options: readonly Option[]): Sent<AlternateRoute>[] {
  const points = travel.travelPoints.map(({ longitude, latitude }): Position => [longitude, latitude]);
  // An empty list is kept as well, so a travel that no road serves isn't searched again.
  const routes = routesOf.get(travel) ?? routesInTraffic(points);
  routesOf.set(travel, routes);
  return routes.map((route) => alternateRoute(route, travel, options));
}

function alternateRoute(route: Route, travel: Travel, options: readonly Option[]): Sent<AlternateRoute> {
  const drivingDuration = minutesOf(route);
  // Drivers take a break of a quarter of an hour every two hours.
  const breakCount = Math.floor(drivingDuration / 120);
  // 250 minutes of driving make 2 breaks, so 30 minutes of rest and 280 minutes in all.
  const breakDuration = breakCount * 15;
  // The fields left out of this type come only from the additions, and are absent when their
  // option isn't asked for.
  const always: Omit<
    Sent<AlternateRoute>,
    'areas' | 'parkings' | 'trafficColor' | 'trafficEvents' | 'tweets' | 'webcams'
  > = {
    distance: Math.round(route.distance),
    drivingDuration,
    breakDuration,
    totalDuration: drivingDuration + breakDuration,
    breakCount,
    routing: routingOf(route),
    polylineVersion: 6,
    roadMap: { parts: roadMapOf(route, travel) },
    displayOptionDovelAdvertisement: route.distance > 150_000,
  };
  return Object.assign(always, ...options.map((option) => additions[option](route, travel, options)));
}

/** The route with all the details that guidance needs. */
const routingOf = (route: Route): Sent<RouteViewModel> =>
  writtenRoute(route, {
    alternatives: false,
    steps: true,
    annotations: ['distance'],
    geometries: 'polyline6',
    overview: 'full',
    voiceInstructions: true,
    bannerInstructions: true,
  }) as Sent<RouteViewModel>;

/**
 * Only motorways are coloured. The direction matters, because each one has its own event or none,
 * which counts as green.
 */
const trafficColours = (route: Route): FeatureCollection => ({
  type: 'FeatureCollection',
  features: sectionsOf(route)
    .filter(({ section }) => section.class === 'motorway')
    .map(({ section, forward, line }) => ({
      type: 'Feature',
      geometry: { type: 'LineString', coordinates: line },
      properties: { color: colourOf(section, forward) },
    })),
});

/**
 * A location belongs to an area when its `area` is set, so the two charging options split the
 * locations without overlap.
 */
const chargingAlong = (route: Route, atAreas: boolean): Sent<AlternateRoute>['chargingLocations'] =>
  placemarkCollection(
    passedBy(
      route,
      chargingLocations().filter(({ area }) => !!area === atAreas),
    ),
    chargingRecord,
  );

/**
 * With `CarParks` alone, only parks of the type `Telepeage` pass the filter; with both park
 * options, every park does.
 */
const parksAlong = (route: Route, options: readonly Option[]): AlternateRoute['parkings'] =>
  placemarkCollection(
    passedBy(
      route,
      parks().filter(({ type }) => options.includes(type === 'Telepeage' ? 'CarParks' : 'CarPoolingParks')),
    ),
    (park): RoutePark => ({
      ...parkRecord(park),
      id: park.id,
      type: park.type,
      distanceFromOrigin: park.distanceFromOrigin,
    }),
  );

/** A driver's tweet about an event. Only a tweet from a traffic jam has a picture. */
const tweetOf = ({ section, type, description, minutesAgo }: Passed<TrafficEvent>): Tweet => ({
  userName: `Trafic ${section.road}`,
  userShortName: `trafic_${section.road.toLowerCase()}`,
  date: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
  text: `#${section.road} ${description.replace(/<[^>]+>/g, '')}`,
  urlMedia: type === 'Bouchon' ? `${originOf('files')}/travel/sunrise.svg` : undefined,
});
