/*
 * Gives each event type a category, and each category a line colour. Types are plain strings, so
 * the category lookup ignores case and ends in `Unidentified` for an unknown or missing one.
 * `isClosedRoad` has its own list and compares the exact spelling. Sorting walks through the
 * wanted categories in turn, so events of one category keep their order.
 */
import type { TrafficEvent } from './traffic';
import { TrafficEventType } from './traffic-event-type';

export enum TrafficEventCategory {
  Roadworks = 'ROADWORKS',
  Slowdown = 'SLOWDOWN',
  Weather = 'WEATHER',
  Closure = 'CLOSURE',
  Unidentified = 'UNIDENTIFIED',
}

const { Roadworks, Slowdown, Weather, Closure, Unidentified } = TrafficEventCategory;

/**
 * Keys must be in lower case, as the type is lowered before the lookup: 'RouteFermee' is found as
 * 'routefermee'.
 */
const CATEGORIES: Record<string, TrafficEventCategory> = {
  travaux: Roadworks,
  traitementchaussee: Roadworks,
  bouchon: Slowdown,
  regulationvitesse: Slowdown,
  neige: Weather,
  meteo: Weather,
  grele: Weather,
  inondation: Weather,
  coupurecirculation: Closure,
  routefermee: Closure,
  fermeturecirculation: Closure,
};

/**
 * `traffic-event-features.ts` recognises roadworks by this colour, so another category that shared
 * it would get dashed lines too.
 */
export const ROADWORKS_COLOUR = '#ff9e00';
const LINE_COLOURS: Record<TrafficEventCategory, string> = {
  [Roadworks]: ROADWORKS_COLOUR,
  [Slowdown]: '#ff5555',
  [Weather]: '#39a2ff',
  [Closure]: '#000000',
  [Unidentified]: '#ff5555',
};

const CLOSED_ROAD_TYPES = ['RouteFermee', 'CoupureCirculation', 'FermetureCirculation'];

/** Whether a traffic event of this type closes its road. */
export const isClosedRoad = (type?: string): boolean => CLOSED_ROAD_TYPES.includes(type ?? '');

/** Whether drivers are warned of an event of this type on their way. */
export const isTrafficEventForNavigation = (type = ''): boolean =>
  Object.values<string>(TrafficEventType).some((known) => known.toLowerCase() === type.toLowerCase());

export const getEventTypeCategory = (type = ''): TrafficEventCategory => CATEGORIES[type.toLowerCase()] ?? Unidentified;

export const getEventCategoryPaintLineStyle = (category: TrafficEventCategory): string => LINE_COLOURS[category];

/**
 * 'Bouchon' leads to `Slowdown` and '#ff5555'; an unknown type gets the same colour through
 * `Unidentified`.
 */
export const getEventLineColor = (type?: string): string => getEventCategoryPaintLineStyle(getEventTypeCategory(type));

/** Sorts events by category, and leaves out those of a category that `order` does not name. */
export const sortEventsByCategory = <T extends Pick<TrafficEvent, 'type'>>(
  events: readonly T[],
  order: readonly TrafficEventCategory[] = [Roadworks, Unidentified, Weather, Slowdown, Closure],
): T[] => order.flatMap((category) => events.filter(({ type }) => getEventTypeCategory(type) === category));
