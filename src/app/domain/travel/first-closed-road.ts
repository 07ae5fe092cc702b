import type { LineString, Point } from 'geojson';

import { isClosedRoad } from '@domain/traffic/traffic-event-category';
import type { TrafficEvent } from '@domain/traffic/traffic';

import type { AlternateRoute } from './travel';

/** The event that first closes a route. */
export interface FirstClosedRoad extends TrafficEvent {
  position: { lat: number; lng: number };
}

export function findFirstClosedRoad(trafficEvents?: AlternateRoute['trafficEvents']): FirstClosedRoad | null {
  const index = trafficEvents?.viewModel.findIndex(({ type }) => isClosedRoad(type)) ?? -1;
  if (!trafficEvents || index < 0) {
    return null;
  }
  const { coordinates } = trafficEvents.featureCollection.features[index].geometry as Point | LineString;
  const [lng, lat] = [coordinates].flat(2); // of a stretch of road, where it begins
  return { position: { lat, lng }, ...trafficEvents.viewModel[index] };
}
