import type { TravelWayPointViewModel } from './travel';

interface Stretch {
  travelPoints: TravelWayPointViewModel[];
}

/** For what the back end sends: it may leave the points out. */
export function withPoints<T extends Stretch>(travel: T): T {
  return { ...travel, travelPoints: travel.travelPoints ?? [] };
}

export function getTravelOrigin(travel: Stretch | null | undefined): TravelWayPointViewModel | null {
  return travel?.travelPoints.at(0) ?? null;
}

export function getTravelDestination(travel: Stretch | null | undefined): TravelWayPointViewModel | null {
  return travel?.travelPoints.at(-1) ?? null;
}

/** The points between origin and destination; null without one. */
export function getTravelSteps(travel: Stretch | null | undefined): TravelWayPointViewModel[] | null {
  const steps = travel?.travelPoints.slice(1, -1);
  return steps?.length ? steps : null;
}
