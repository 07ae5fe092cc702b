/*
 * Tells the distance and the driving minutes between two points, without saving a travel. It takes
 * the first route that routesInTraffic finds.
 */
import type { RoutingSummary } from '@domain/travel/travel';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { minutesOf, routesInTraffic } from '../world/travels/routes-in-traffic.ts';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 GET /routing/:originLatitude/:originLongitude/:destinationLatitude/:destinationLongitude': ({
    params,
  }): Sent<RoutingSummary> => {
    // Refuses a coordinate such as "abc", which Number turns into NaN, before any route is sought.
    const numberOf = (name: string): number => {
      const value = Number(params[name]);
      return Number.isFinite(value) ? value : refuse(400, `${name} is no number`);
    };
    // The path gives latitude first, but positions hold longitude first.
    const [route] = routesInTraffic(
      [
        [numberOf('originLongitude'), numberOf('originLatitude')],
        [numberOf('destinationLongitude'), numberOf('destinationLatitude')],
      ],
      1,
    );
    return route
      ? { distance: Math.round(route.distance), duration: minutesOf(route) }
      : refuse(404, 'no road leads there');
  },
} satisfies Endpoints;
