/*
 * Picks the ends and the middle out of an ordered list of points, for any object that carries
 * `travelPoints`.
 */
import type { TravelWayPointViewModel } from './travel';

interface Stretch {
  travelPoints: TravelWayPointViewModel[];
}

export function getTravelOrigin(travel: Stretch | null | undefined): TravelWayPointViewModel | null {
  return travel?.travelPoints.at(0) ?? null;
}

/**
 * A single point is origin and destination at once; an empty list gives null.
 */
export function getTravelDestination(travel: Stretch | null | undefined): TravelWayPointViewModel | null {
  return travel?.travelPoints.at(-1) ?? null;
}

/** The points between origin and destination; null without one. */
export function getTravelSteps(travel: Stretch | null | undefined): TravelWayPointViewModel[] | null {
  const steps = travel?.travelPoints.slice(1, -1);
  return steps?.length ? steps : null;
}
