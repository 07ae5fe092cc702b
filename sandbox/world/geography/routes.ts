import { distanceBetween, lengthOf, type Position } from './geometry.ts';
import { nearestNetworkPoint, type Junction, type NetworkPoint, type Section } from './network.ts';

/** A section, whole or in part, as a route drives it. */
export interface DrivenSection {
  section: Section;
  /** Whether it is driven from the section's first junction to its second. */
  forward: boolean;
  from?: Junction;
  to?: Junction;
  line: Position[];
  /** Metres. */
  distance: number;
  /** Seconds. */
  duration: number;
}

/** The part of a route that a driver stays on the same road. */
export interface RouteStep {
  /** The number of the road. */
  road: string;
  sections: DrivenSection[];
  line: Position[];
  distance: number;
  duration: number;
}

/** The way from one given point to the next. */
export interface RouteLeg {
  steps: RouteStep[];
  distance: number;
  duration: number;
}

export interface Route {
  legs: RouteLeg[];
  line: Position[];
  /** Metres. */
  distance: number;
  /** Seconds. */
  duration: number;
  /** Metres on tolled motorways. */
  tolledDistance: number;
  /** The numbers of the motorways, in the order in which they are driven. */
  motorways: string[];
  /** Where each tolled stretch is entered and left. */
  tollStations: Junction[];
}

type Cost = (section: Section) => number;
/** The factor by which traffic lengthens the time for one direction of a section. */
export type Delay = (section: Section, forward: boolean) => number;

const fastest: Cost = ({ duration }) => duration;
const withoutTolls: Cost = ({ duration, tolled }) => duration * (tolled ? 6 : 1);

/** Metres within which a point counts as lying on a motorway. From other points, routes enter it at a junction. */
const onMotorway = 120;

/** Finds the best route through all points and up to two clearly different ones, or none if no road leads there. */
export function findRoutes(
  points: readonly Position[],
  { alternatives = 3, delay = () => 1 }: { alternatives?: number; delay?: Delay } = {},
): Route[] {
  const stops = points.map(stopAt);
  const best = routeThrough(stops, fastest, delay);
  if (!best) {
    return [];
  }

  const driven = new Set(sectionsOf(best).map(({ section }) => section));
  const avoiding =
    (factor: number): Cost =>
    (section) =>
      section.duration * (driven.has(section) ? factor : 1);
  const routes = [best];
  for (const cost of [avoiding(1.5), withoutTolls, avoiding(3)]) {
    const other = routeThrough(stops, cost, delay);
    if (other && other.duration < best.duration * 1.8 && routes.every((route) => areDifferent(route, other))) {
      routes.push(other);
    }
  }
  return routes.slice(0, alternatives);
}

export const sectionsOf = (route: Route): DrivenSection[] =>
  route.legs.flatMap(({ steps }) => steps.flatMap(({ sections }) => sections));

function areDifferent(a: Route, b: Route): boolean {
  const driven = new Set(sectionsOf(a).map(({ section }) => section));
  const shared = sectionsOf(b).filter(({ section }) => driven.has(section));
  return shared.reduce((sum, { distance }) => sum + distance, 0) < b.distance * 0.8;
}

function stopAt(position: Position): NetworkPoint {
  const road = nearestNetworkPoint(position, (section) => section.class !== 'motorway')!;
  const motorway = nearestNetworkPoint(position, (section) => section.class === 'motorway')!;
  return motorway.distance < onMotorway && motorway.distance < road.distance ? motorway : road;
}

function routeThrough(stops: readonly NetworkPoint[], cost: Cost, delay: Delay): Route | undefined {
  const legs: RouteLeg[] = [];
  for (let i = 1; i < stops.length; i++) {
    const sections = shortestWay(stops[i - 1], stops[i], cost);
    if (!sections) {
      return undefined;
    }
    const driven = sections.filter(({ distance }) => distance > negligible);
    const steps = stepsOf(
      (driven.length ? driven : sections.slice(0, 1)).map((part) => ({
        ...part,
        duration: part.duration * delay(part.section, part.forward),
      })),
    );
    legs.push({ steps, distance: sum(steps, 'distance'), duration: sum(steps, 'duration') });
  }
  const sections = legs.flatMap(({ steps }) => steps.flatMap((step) => step.sections));
  const motorways = sections.filter(({ section }) => section.class === 'motorway').map(({ section }) => section.road);
  return {
    legs,
    line: joined(sections.map(({ line }) => line)),
    distance: sum(legs, 'distance'),
    duration: sum(legs, 'duration'),
    tolledDistance: sum(
      sections.filter(({ section }) => section.tolled),
      'distance',
    ),
    motorways: [...new Set(motorways)],
    tollStations: tollStationsOf(sections),
  };
}

/** Finds the cheapest way by Dijkstra's algorithm. Its start and end may lie anywhere on their sections. */
function shortestWay(start: NetworkPoint, end: NetworkPoint, cost: Cost): DrivenSection[] | undefined {
  const reached = new Map<Junction, { cost: number; by: DrivenSection; before?: Junction; done?: boolean }>();
  const reach = (by: DrivenSection, before?: Junction): void => {
    const total =
      (before ? reached.get(before)!.cost : 0) + (cost(by.section) * by.distance) / (by.section.length || 1);
    const known = reached.get(by.to!);
    if (!known || total < known.cost) {
      reached.set(by.to!, { cost: total, by, before });
    }
  };
  reach(partOf(start, false));
  reach(partOf(start, true));

  const last = [partOf(end, false), partOf(end, true)].map(reversed);
  let best = start.section === end.section ? { cost: 0, way: [between(start, end)] } : undefined;
  if (best) {
    best.cost = (cost(start.section) * best.way[0].distance) / start.section.length;
  }

  for (;;) {
    let next: Junction | undefined;
    for (const [junction, { cost: total, done }] of reached) {
      if (!done && (!next || total < reached.get(next)!.cost)) {
        next = junction;
      }
    }
    if (!next || (best && reached.get(next)!.cost >= best.cost)) {
      return best?.way;
    }
    const state = reached.get(next)!;
    state.done = true;
    for (const part of last.filter(({ from }) => from === next)) {
      const total = state.cost + (cost(part.section) * part.distance) / (part.section.length || 1);
      if (!best || total < best.cost) {
        best = { cost: total, way: [...wayTo(next), part] };
      }
    }
    for (const section of next.sections) {
      reach(whole(section, section.from === next), next);
    }
  }

  function wayTo(junction: Junction): DrivenSection[] {
    const way: DrivenSection[] = [];
    for (let at: Junction | undefined = junction; at; at = reached.get(at)!.before) {
      way.unshift(reached.get(at)!.by);
    }
    return way;
  }
}

const whole = (section: Section, forward: boolean): DrivenSection => ({
  section,
  forward,
  from: forward ? section.from : section.to,
  to: forward ? section.to : section.from,
  line: forward ? section.line : section.line.toReversed(),
  distance: section.length,
  duration: section.duration,
});

/** The part of a section from one of its points to one of its ends. */
function partOf({ section, position, segment }: NetworkPoint, forward: boolean): DrivenSection {
  const line = forward
    ? [position, ...section.line.slice(segment + 1)]
    : [position, ...section.line.slice(0, segment + 1).reverse()];
  return measured({ section, forward, to: forward ? section.to : section.from, line });
}

function between(start: NetworkPoint, end: NetworkPoint): DrivenSection {
  const { section } = start;
  const offset = (point: NetworkPoint): number =>
    lengthOf([...section.line.slice(0, point.segment + 1), point.position]);
  const forward = offset(start) <= offset(end);
  const [first, second] = forward ? [start, end] : [end, start];
  const line = [first.position, ...section.line.slice(first.segment + 1, second.segment + 1), second.position];
  return measured({ section, forward, line: forward ? line : line.reverse() });
}

function measured(part: Omit<DrivenSection, 'distance' | 'duration'>): DrivenSection {
  const distance = lengthOf(part.line);
  return { ...part, distance, duration: (part.section.duration * distance) / (part.section.length || 1) };
}

const reversed = (part: DrivenSection): DrivenSection => ({
  ...part,
  forward: !part.forward,
  from: part.to,
  to: part.from,
  line: part.line.toReversed(),
});

function stepsOf(sections: readonly DrivenSection[]): RouteStep[] {
  const groups: DrivenSection[][] = [];
  for (const driven of sections) {
    const group = groups.at(-1);
    if (group?.[0].section.road === driven.section.road) {
      group.push(driven);
    } else {
      groups.push([driven]);
    }
  }
  return groups.map((group) => ({
    road: group[0].section.road,
    sections: group,
    line: joined(group.map(({ line }) => line)),
    distance: sum(group, 'distance'),
    duration: sum(group, 'duration'),
  }));
}

function tollStationsOf(sections: readonly DrivenSection[]): Junction[] {
  const stations = sections.flatMap(({ section, from, to }, i) => {
    if (!section.tolled) {
      return [];
    }
    const entered = sections[i - 1]?.section.tolled ? undefined : from;
    const left = sections[i + 1]?.section.tolled ? undefined : to;
    return [entered, left].filter((station) => station !== undefined);
  });
  return [...new Set(stations)];
}

/** Shorter distances in metres are ignored, so that a stop at a junction does not begin a section of its own. */
const negligible = 0.1;

/** Joins lines that follow each other into one, which has two points even when it has no length. */
function joined(lines: readonly Position[][]): Position[] {
  const points = lines.flat();
  const line = points.filter((position, i) => !i || distanceBetween(points[i - 1], position) > negligible);
  return line.length > 1 ? line : [line[0], line[0]];
}

const sum = <Key extends string>(values: readonly Record<Key, number>[], key: Key): number =>
  values.reduce((total, value) => total + value[key], 0);
