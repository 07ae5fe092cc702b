import type { AreaGetV2 } from '@domain/areas/area';
import type { TrafficEvent } from '@domain/traffic/traffic';

import { type InfoSheetRule, areaInfoSheetRule, trafficEventInfoSheetRules } from './info-sheet-rules';

/** What a banner tells of: an event or an area. */
export interface Banner {
  id: string;
  event?: TrafficEvent;
  area?: AreaGetV2;
  /** The index of the distance window in which the event is announced; undefined when the driver has asked for it. */
  window?: number;
  /** In milliseconds; without it the banner stays. */
  duration?: number;
}

/** What was announced already: areas, and events with the number of their distance windows that are used up. */
export interface Announced {
  areas: ReadonlySet<string>;
  events: ReadonlyMap<string, number>;
}

type Placed = Pick<TrafficEvent | AreaGetV2, 'distanceFromOrigin'>;

/** The search for the next banner stops at the first item that is further away than this. */
const HORIZON_KM = 40;

/** The distance to an item in metres, negative once it is passed. */
export const distanceTo = ({ distanceFromOrigin = 0 }: Placed, distanceTraveled: number): number =>
  distanceFromOrigin - distanceTraveled;

/** Events go before areas, and each in the order of the route. */
export function nextBanner(
  trafficEvents: readonly TrafficEvent[],
  areas: readonly AreaGetV2[],
  distanceTraveled: number,
  announced: Announced,
): Banner | undefined {
  return nextEvent(trafficEvents, distanceTraveled, announced) ?? nextArea(areas, distanceTraveled, announced);
}

function nextEvent(events: readonly TrafficEvent[], distanceTraveled: number, announced: Announced) {
  for (const event of upToHorizon(events, distanceTraveled)) {
    const rule = trafficEventInfoSheetRules.find(({ type }) => type === event.type.toLowerCase());
    const window = rule ? windowAt(rule, distanceTo(event, distanceTraveled)) : -1;
    if (window >= (announced.events.get(event.id) ?? 0)) {
      return { id: event.id, event, window, duration: rule?.duration && rule.duration * 1000 };
    }
  }
  return undefined;
}

function nextArea(areas: readonly AreaGetV2[], distanceTraveled: number, announced: Announced) {
  const area = upToHorizon(areas, distanceTraveled).find(
    (one) => windowAt(areaInfoSheetRule, distanceTo(one, distanceTraveled)) >= 0 && !announced.areas.has(one.guid),
  );
  return area && { id: area.guid, area };
}

function upToHorizon<T extends Placed>(items: readonly T[], distanceTraveled: number): readonly T[] {
  const end = items.findIndex((item) => distanceTo(item, distanceTraveled) > HORIZON_KM * 1000);
  return end < 0 ? items : items.slice(0, end);
}

/** The index of the window that contains the distance, or -1. */
const windowAt = ({ displayBetween }: InfoSheetRule, distance: number): number =>
  displayBetween.findIndex(({ min, max }) => max * 1000 < distance && distance < min * 1000);
