import type { Point } from 'geojson';

import { isClosedRoad } from '@domain/traffic/traffic-event-category';
import type { TrafficEvent } from '@domain/traffic/traffic';

import type { AlternateRoute } from './travel';

/** The event that first closes a route. */
export interface FirstClosedRoad extends TrafficEvent {
  position: { lat: number; lng: number };
}

export function findFirstClosedRoad(trafficEvents?: AlternateRoute['trafficEvents'] | null): FirstClosedRoad | null {
  const index = trafficEvents?.viewModel?.findIndex(({ type }) => isClosedRoad(type)) ?? -1;
  if (!trafficEvents || index < 0) {
    return null;
  }
  const [lng, lat] = (trafficEvents.featureCollection.features[index].geometry as Point).coordinates;
  return { position: { lat, lng }, ...trafficEvents.viewModel[index] };
}
