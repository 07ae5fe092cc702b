import type { TrafficEvent } from '@domain/traffic/traffic';

/** The event that first closes a route. */
export interface FirstClosedRoad extends TrafficEvent {
  position: { lat: number; lng: number };
}
