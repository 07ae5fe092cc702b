/*
 * Keeps the travels of a device and tells what lies along their routes. Creating and reading a
 * travel both end in `written`, which has the routes worked out with the options of that request.
 * Endpoints that name a travel find it through travelOf, which refuses one that is unknown or
 * belongs to another device. The toll, event and area endpoints instead take the line of a route
 * from the body, which lineIn decodes.
 */
import type { AreaGetV2 } from '@domain/areas/area';
import type { TrafficEvent, Tweet } from '@domain/traffic/traffic';
import type {
  TollStationsSummary,
  TravelCreation,
  TravelPatch,
  Travel as TravelRecord,
  TravelPreview,
  TravelWayPointViewModel,
} from '@domain/travel/travel';
import polyline from '@mapbox/polyline';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { areas, guidedAreaRecord } from '../world/areas.ts';
import type { Position } from '../world/geography/geometry.ts';
import { passedAlong } from '../world/roadside.ts';
import { eventRecord, trafficEvents } from '../world/traffic-events.ts';
import { alternateRoutes, isTravelOption, type Option } from '../world/travels/alternate-routes.ts';
import { isVehicleClass, tollOf } from '../world/travels/tolls.ts';
import {
  eligibilityOf,
  findTravel,
  forgetTravel,
  keepTravel,
  travelsOf,
  type Travel,
} from '../world/travels/travels.ts';
import type { Endpoints } from './endpoints.ts';
import { recordIn, recordsIn } from './records.ts';

export default {
  'v4 GET /travel/:deviceId/preview/all': ({ params }): Sent<TravelPreview>[] =>
    travelsOf(params['deviceId']).map((travel) => ({
      id: travel.id,
      travelPoints: travel.travelPoints,
      trafficAlert: travel.trafficAlert,
      trafficAlertEligibility: eligibilityOf(travel),
    })),

  'v5 POST /travel/light': ({ body, query }): Sent<TravelRecord> => {
    const { deviceId, travelPoints } = recordIn<TravelCreation>(body, { deviceId: /./ });
    // The points are checked apart from the device, as recordIn looks only at the kind of single
    // fields and not into lists.
    const points = recordsIn<TravelWayPointViewModel>(travelPoints, {
      name: 'string',
      latitude: 'number',
      longitude: 'number',
    });
    if (points.length < 2) refuse(400, 'a travel leads through two or more points');
    // Read before the travel is kept, so that an unknown option refuses the request without
    // leaving a travel behind.
    const options = travelOptions(query);
    return written(keepTravel(deviceId, points), options);
  },

  'v5 GET /travel/:id/alternates-light': ({ params, query }): Sent<TravelRecord> =>
    written(travelOf(params), travelOptions(query)),

  'v4 PATCH /travel/:id/:deviceId': ({ params, body }): void => {
    const travel = travelOf(params);
    // recordsIn checks the whole list before the first change. The path is compared as it is sent,
    // `/vehiculeCategory`, though the travel's own field is spelt `vehicleCategory`.
    for (const { path, value } of recordsIn<TravelPatch>(body, { op: /^replace$/, path: /./, value: 'number' })) {
      if (path === '/vehiculeCategory' && isVehicleClass(value)) {
        travel.vehicleCategory = value;
      } else if (path === '/travelerCount' && Number.isInteger(value) && value > 0) {
        travel.travelerCount = value;
      } else {
        refuse(400, `cannot replace ${path} by ${value}`);
      }
    }
  },

  'v2 DELETE /travel/:id/:deviceId': ({ params }): void => forgetTravel(travelOf(params)),

  'v2 POST /travel/:deviceId': ({ params, body }): void => {
    if (!Array.isArray(body)) refuse(400, 'expects a list of travel identifiers');
    // All travels are looked up before the first is forgotten, so one wrong identifier refuses the
    // request and deletes nothing. The device stays in the params, so each travel must belong to
    // it.
    const travels = body.map((id) => travelOf({ ...params, id }));
    travels.forEach(forgetTravel);
  },

  'v2 PUT /travel/:id/visits': ({ params }): void => {
    travelOf(params).visits++;
  },

  'v2 GET /navigation/:id/tweets': ({ params }): Sent<Tweet>[] =>
    alternateRoutes(travelOf(params), ['Tweets'])[0]?.tweets ?? [],

  'v2 POST /navigation/toll-stations': ({ body, query }): TollStationsSummary => {
    // A missing parameter gives null, which Number turns into 0, a class outside the range.
    const vehicleClass = Number(query.get('vehicleCategory'));
    if (!isVehicleClass(vehicleClass)) refuse(400, 'vehicleCategory must be 1 to 5');
    return tollOf(lineIn(body), vehicleClass);
  },

  'v2 POST /navigation/traffic-events': ({ body }): TrafficEvent[] =>
    passedAlong(lineIn(body), trafficEvents()).map(eventRecord),

  'v3 POST /navigation/:id/areas': ({ params, body }): Sent<AreaGetV2>[] => {
    // Called only for its refusal: an unknown travel gives 404, while the areas come from the line
    // in the body.
    travelOf(params);
    return passedAlong(lineIn(body), areas()).map(guidedAreaRecord);
  },
} satisfies Endpoints;

/** Reads the line of a route from a request's body, which is an encoded polyline as a JSON text. */
function lineIn(body: unknown): Position[] {
  // The precision must be that of the encoder: with 6 digits the stored number 45750000 is
  // latitude 45.75, with 5 it would be 457.5. A body that is no text becomes an empty line, which
  // the next check refuses.
  const line = typeof body === 'string' ? polyline.decode(body, 6) : [];
  if (line.length < 2) refuse(400, 'expects the encoded polyline of a route as a JSON text');
  return line.map(([latitude, longitude]) => [longitude, latitude]);
}

/** The travel that the path names. If the path also names a device, the travel must belong to it. */
export function travelOf({ id, deviceId }: Record<string, unknown>): Travel {
  // Without a device in the path the travel's own device is compared with itself, which fits. A
  // travel of another device gets the same 404 as one that does not exist.
  const travel = findTravel(Number(id));
  if (!travel || travel.deviceId !== (deviceId ?? travel.deviceId)) refuse(404, `there is no travel ${id}`);
  return travel;
}

/**
 * The parameter is repeated for each option; without it the list is empty.
 */
const travelOptions = (query: URLSearchParams): Option[] =>
  query
    .getAll('travelOptions')
    .map((option) => (isTravelOption(option) ? option : refuse(400, `there is no travel option "${option}"`)));

/**
 * Picks the fields to send, so the device and the count of visits stay here. The routes are worked
 * out at each call, from the travel as it is now.
 */
function written(travel: Travel, options: readonly Option[]): Sent<TravelRecord> {
  const { id, travelPoints, vehicleCategory, travelerCount } = travel;
  return { id, travelPoints, vehicleCategory, travelerCount, alternateRoutes: alternateRoutes(travel, options) };
}
