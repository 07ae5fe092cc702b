import type { AlternateRoute, Travel } from '@domain/travel/travel';

const DRAWN = [
  'routing',
  'trafficColor',
  'trafficEvents',
  'webcams',
  'areas',
  'chargingLocations',
  'nearbyChargingLocations',
  'parkings',
] satisfies (keyof AlternateRoute)[];

/** Whether a later version of a travel differs only in what no map shows, such as its tolls. */
export const isSameOnMap = (a: Travel | null, b: Travel | null): boolean =>
  !!a &&
  !!b &&
  a.travelPoints === b.travelPoints &&
  a.alternateRoutes.length === b.alternateRoutes.length &&
  a.alternateRoutes.every((route, i) => DRAWN.every((part) => route[part] === b.alternateRoutes[i][part]));
