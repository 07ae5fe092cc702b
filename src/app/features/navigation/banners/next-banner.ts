import type { AreaGetV2 } from '@domain/areas/area';
import type { TrafficEvent } from '@domain/traffic/traffic';
import { type InfoSheetRule, areaInfoSheetRule, trafficEventInfoSheetRules } from '@domain/traffic/traffic-event-type';

/** Tells of an event or of an area. */
export interface Banner {
  id: string;
  event?: TrafficEvent;
  area?: AreaGetV2;
  /** Which window of its event it uses up; none when the driver asked for it. */
  window?: number;
  /** In milliseconds; without it the banner stays. */
  duration?: number;
}

/** What has had its banner: areas, and events with the number of their windows that are used up. */
export interface Announced {
  areas: ReadonlySet<string>;
  events: ReadonlyMap<string, number>;
}

type Placed = Pick<TrafficEvent | AreaGetV2, 'distanceFromOrigin'>;

/** Who looks for the next banner looks no further than the first item beyond it. */
const HORIZON_KM = 40;

/** In metres; negative once it is passed. */
export const distanceTo = ({ distanceFromOrigin = 0 }: Placed, distanceTraveled: number): number =>
  distanceFromOrigin - distanceTraveled;

/** Events go before areas. An event on screen stays for its whole window, also when the traffic could not be had again. */
export function nextBanner(
  trafficEvents: readonly TrafficEvent[],
  areas: readonly AreaGetV2[],
  distanceTraveled: number,
  announced: Announced,
  shown?: TrafficEvent,
): Banner | undefined {
  const current = shown && (trafficEvents.find(({ id }) => id === shown.id) ?? shown);
  return (
    nextEvent(current ? [current] : [], distanceTraveled, announced) ??
    nextEvent(trafficEvents, distanceTraveled, announced) ??
    nextArea(areas, distanceTraveled, announced)
  );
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

/** -1 outside of all. */
const windowAt = ({ displayBetween }: InfoSheetRule, distance: number): number =>
  displayBetween.findIndex(({ min, max }) => max * 1000 < distance && distance < min * 1000);
