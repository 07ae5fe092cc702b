import polyline from '@mapbox/polyline';
import { refuse } from '../server.ts';
import type { Position } from '../world/geography/geometry.ts';
import { alternateRoutes, isTravelOption } from '../world/travels/alternate-routes.ts';
import { isVehicleClass, tollOf } from '../world/travels/tolls.ts';
import {
  findTravel,
  forgetTravel,
  keepTravel,
  travelsOf,
  type Travel,
  type TravelPoint,
} from '../world/travels/travels.ts';
import type { Call, Endpoints } from './endpoints.ts';

export default {
  'v4 GET /travel/:deviceId/preview/all': ({ params }) =>
    travelsOf(params['deviceId']).map(({ id, travelPoints, trafficAlert }) => ({
      id,
      travelPoints,
      trafficAlert,
      trafficAlertEligibility: travelPoints.every(({ country }) => country === 'France')
        ? 'Eligible'
        : 'NotEligibleZone',
    })),

  'v5 POST /travel/light': ({ body, query }) => {
    const { deviceId, travelPoints } = (body ?? {}) as { deviceId?: unknown; travelPoints?: unknown };
    if (typeof deviceId !== 'string' || !deviceId) refuse(400, 'deviceId is missing');
    if (!Array.isArray(travelPoints) || travelPoints.length < 2 || !travelPoints.every(isPoint)) {
      refuse(400, 'travelPoints must be two or more points with name, latitude and longitude');
    }
    const options = travelOptions(query);
    return written(keepTravel(deviceId, travelPoints), options);
  },

  'v5 GET /travel/:id/alternates-light': ({ params, query }) => written(travelOf(params), travelOptions(query)),

  'v4 PATCH /travel/:id/:deviceId': ({ params, body }) => {
    const travel = travelOf(params);
    for (const { op, path, value } of Array.isArray(body) ? body : refuse(400, 'expects a JSON Patch list')) {
      if (op === 'replace' && path === '/vehiculeCategory' && isVehicleClass(value)) {
        travel.vehicleCategory = value;
      } else if (op === 'replace' && path === '/travelerCount' && Number.isInteger(value) && value > 0) {
        travel.travelerCount = value;
      } else {
        refuse(400, `cannot ${op} ${path} by ${value}`);
      }
    }
  },

  'v2 DELETE /travel/:id/:deviceId': ({ params }) => forgetTravel(travelOf(params)),

  'v2 POST /travel/:deviceId': ({ params, body }) => {
    if (!Array.isArray(body)) refuse(400, 'expects a list of travel identifiers');
    const travels = body.map((id) => travelOf({ ...params, id }));
    travels.forEach(forgetTravel);
  },

  'v2 PUT /travel/:id/visits': ({ params }) => {
    travelOf(params).visits++;
  },

  'v2 POST /navigation/toll-stations': ({ body, query }) => {
    const vehicleClass = Number(query['vehicleCategory']);
    if (typeof body !== 'string') refuse(400, 'expects the encoded polyline as a JSON text');
    if (!isVehicleClass(vehicleClass)) refuse(400, 'vehicleCategory must be 1 to 5');
    const line = polyline.decode(body, 6).map(([latitude, longitude]): Position => [longitude, latitude]);
    return tollOf(line, vehicleClass);
  },
} satisfies Endpoints;

/** The travel that the path names; where it names a device too, the travel must be its own. */
function travelOf({ id, deviceId }: Record<string, unknown>): Travel {
  const travel = findTravel(Number(id));
  if (!travel || travel.deviceId !== (deviceId ?? travel.deviceId)) refuse(404, `there is no travel ${id}`);
  return travel;
}

function travelOptions({ travelOptions: options = [] }: Call['query']): string[] {
  const asked = [options].flat();
  const unknown = asked.find((option) => !isTravelOption(option));
  if (unknown) refuse(400, `there is no travel option "${unknown}"`);
  return asked;
}

function written(travel: Travel, options: readonly string[]): object {
  const { id, travelPoints, vehicleCategory, travelerCount } = travel;
  return { id, travelPoints, vehicleCategory, travelerCount, alternateRoutes: alternateRoutes(travel, options) };
}

const isPoint = (point: Partial<TravelPoint> | null): point is TravelPoint =>
  typeof point?.name === 'string' && Number.isFinite(point.latitude) && Number.isFinite(point.longitude);
