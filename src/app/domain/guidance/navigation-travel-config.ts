import type { LatLng } from '@core/utils/distance-calculator';
import type { NavRouteLeg } from '@map/navigation/navigation-options';

export interface NavigationWaypoint extends LatLng {
  name: string;
}

/** What the driver is guided along. */
export interface NavigationTravelConfig {
  navigationConfig: {
    /** The origin, the stops and the destination. */
    waypoints: readonly NavigationWaypoint[];
    simulating?: boolean;
  };
  /** In metres. */
  travelDistance: number;
  /** Given only for a saved travel that is driven along its own route. */
  userCreatedTravelId?: number;
}

/** The stops that the driver has not passed, and the destination; all points if the legs do not tell where they end. */
export function waypointsAhead(
  [, ...toReach]: readonly NavigationWaypoint[],
  legs: readonly Partial<NavRouteLeg>[] = [],
  distanceTraveled = 0,
): NavigationWaypoint[] {
  if (legs.length !== toReach.length || legs.some((leg) => !Number.isFinite(leg.distance))) {
    return toReach;
  }
  let legEnd = 0;
  return toReach.filter(
    (waypoint, i) => (legEnd += legs[i].distance!) > distanceTraveled || waypoint === toReach.at(-1),
  );
}
