import type { RoadMapPart, TravelWayPointViewModel } from '@domain/travel/travel';
import type { Sent } from '../../sent.ts';
import type { Route } from '../geography/routes.ts';
import type { Travel } from './travels.ts';

/** The road map leaves out stretches that are shorter than this, in metres. */
const worthTelling = 3000;

/** Describes a route in words. Times in minutes and distances in kilometres are counted from the origin. */
export function roadMapOf(route: Route, { travelPoints }: Travel): Sent<RoadMapPart>[] {
  let [distance, duration] = [0, 0];
  const at = (): Pick<RoadMapPart, 'travellingTimeInMinute' | 'distance'> => ({
    travellingTimeInMinute: Math.round(duration / 60),
    distance: Math.round(distance / 1000),
  });
  const parts: Sent<RoadMapPart>[] = [{ type: 'Origin', ...linesOf(travelPoints[0]), ...at() }];
  for (const [i, { steps }] of route.legs.entries()) {
    for (const step of steps) {
      const towards = step.sections.at(-1)!.to?.name;
      if (step.distance > worthTelling) {
        const line2 = towards ? `vers ${towards}` : '';
        parts.push({ type: 'GuidingInstruction', line1: `Suivre ${step.road}`, line2, ...at() });
      }
      distance += step.distance;
      duration += step.duration;
    }
    const type = i === route.legs.length - 1 ? 'Destination' : 'Waypoint';
    parts.push({ type, ...linesOf(travelPoints[i + 1]), ...at() });
  }
  return parts;
}

const linesOf = ({ name, city, country }: TravelWayPointViewModel): Pick<RoadMapPart, 'line1' | 'line2'> => ({
  line1: name,
  line2: [city, country].filter(Boolean).join(', '),
});
