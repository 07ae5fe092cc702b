import type { RoutingSummary } from '@domain/travel/travel';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { findRoutes } from '../world/geography/routes.ts';
import { drivingMinutes } from '../world/travels/alternate-routes.ts';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 GET /routing/:originLatitude/:originLongitude/:destinationLatitude/:destinationLongitude': ({
    params,
  }): Sent<RoutingSummary> => {
    const numberOf = (name: string): number => {
      const value = Number(params[name]);
      return Number.isFinite(value) ? value : refuse(400, `${name} is no number`);
    };
    const [route] = findRoutes(
      [
        [numberOf('originLongitude'), numberOf('originLatitude')],
        [numberOf('destinationLongitude'), numberOf('destinationLatitude')],
      ],
      { alternatives: 1 },
    );
    return route
      ? { distance: Math.round(route.distance), duration: drivingMinutes(route) }
      : refuse(404, 'no road leads there');
  },
} satisfies Endpoints;
