import type { AreaPlacemark } from '@domain/areas/area';
import { RoadMapPartType } from '@domain/travel/road-map-part-type';
import type { RoadMapPart } from '@domain/travel/travel';

/** What lies on the way, in the order in which it is reached. At the same place the stop comes first. */
export function areasAndStops(parts: readonly RoadMapPart[], areas: readonly AreaPlacemark[]) {
  const stops = parts.filter(({ type }) => type === RoadMapPartType.Waypoint);
  return [
    ...stops.map((stop) => ({ stop, area: undefined, metres: (stop.distance || 0) * 1000 })),
    ...areas.map((area) => ({ area, stop: undefined, metres: area.distanceFromOrigin || 0 })),
  ].sort((a, b) => a.metres - b.metres);
}
