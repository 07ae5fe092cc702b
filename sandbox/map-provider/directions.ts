/*
 * Answers a driving request in the JSON form of the directions service. Routes come from the
 * simulated traffic, and are written from the outside in: route, legs, steps, then the maneuver,
 * voice and banner of each step. The query travels along unchanged and decides which of these
 * parts are filled. Nothing is stored between calls, and positions hold the longitude first
 * throughout, until a line is encoded.
 */
import polyline from '@mapbox/polyline';
import { bearingBetween, distanceBetween, type Position } from '../world/geography/geometry.ts';
import type { Route, RouteLeg, RouteStep } from '../world/geography/routes.ts';
import { routesInTraffic } from '../world/travels/routes-in-traffic.ts';

export interface DirectionsQuery {
  alternatives: boolean;
  steps: boolean;
  /** What the answer holds for each piece of the line: "distance", "duration", "speed", "congestion". */
  annotations: readonly string[];
  geometries: 'polyline' | 'polyline6' | 'geojson';
  /**
   * Only "false" leaves the line out; the other two values give the same full line.
   */
  overview: 'full' | 'simplified' | 'false';
  voiceInstructions: boolean;
  bannerInstructions: boolean;
}

interface Maneuver {
  type: string;
  modifier?: string;
  instruction: string;
}

const rounded = (value: number): number => Math.round(value * 10) / 10;

/** Driving routes through all points, as the directions service writes them. */
export function directions(points: readonly Position[], query: DirectionsQuery): object {
  const routes = routesInTraffic(points, query.alternatives ? 3 : 1);
  if (!routes.length) {
    return { code: 'NoRoute', message: 'No route found', routes: [] };
  }
  // The start of the first route, then the end of each of its legs: three points make two legs and
  // three ends. Each end is paired by index with the point asked for, and the distance tells how
  // far apart the two lie.
  const ends = [routes[0].line[0], ...routes[0].legs.map(({ steps }) => steps.at(-1)!.line.at(-1)!)];
  return {
    code: 'Ok',
    uuid: crypto.randomUUID(),
    waypoints: ends.map((location, i) => ({ name: '', location, distance: distanceBetween(location, points[i]) })),
    routes: routes.map((route) => writtenRoute(route, query)),
  };
}

export function writtenRoute(route: Route, query: DirectionsQuery): object {
  return {
    weight_name: 'auto',
    weight: rounded(route.duration),
    duration: rounded(route.duration),
    distance: rounded(route.distance),
    ...(query.overview !== 'false' && { geometry: writtenLine(route.line, query) }),
    legs: route.legs.map((leg) => writtenLeg(leg, query)),
    voiceLocale: 'fr',
  };
}

function writtenLeg(leg: RouteLeg, query: DirectionsQuery): object {
  // The two longest steps name the leg. Sorting a copy and filtering the original keeps the
  // driving order: 3 km, 10 km and 5 km give the second and third road.
  const roads = leg.steps.toSorted((a, b) => b.distance - a.distance).slice(0, 2);
  return {
    summary: leg.steps
      .filter((step) => roads.includes(step))
      .map(({ road }) => road)
      .join(', '),
    weight: rounded(leg.duration),
    duration: rounded(leg.duration),
    distance: rounded(leg.distance),
    steps: query.steps ? writtenSteps(leg.steps, query) : [],
    ...(query.annotations.length && { annotation: annotationOf(leg, query.annotations) }),
  };
}

function annotationOf(leg: RouteLeg, wanted: readonly string[]): object {
  // A section of n points gives n − 1 pieces, which all get the section's average speed. With 300
  // m in 20 s the speed is 15, so a piece of 60 m takes 4 s. A duration of zero counts as one
  // second, to avoid dividing by zero.
  const pieces = leg.steps.flatMap((step) =>
    step.sections.flatMap(({ line, distance, duration }) =>
      line.slice(1).map((position, i) => ({
        distance: distanceBetween(line[i], position),
        speed: distance / (duration || 1),
      })),
    ),
  );
  const all: Record<string, unknown[]> = {
    distance: pieces.map(({ distance }) => rounded(distance)),
    duration: pieces.map(({ distance, speed }) => rounded(distance / speed)),
    speed: pieces.map(({ speed }) => rounded(speed)),
    congestion: pieces.map(() => 'low'),
  };
  return Object.fromEntries(wanted.filter((name) => name in all).map((name) => [name, all[name]]));
}

function writtenSteps(steps: readonly RouteStep[], query: DirectionsQuery): object[] {
  // Maneuver i happens at the start of step i. The voice and banner of a step therefore announce
  // maneuver i + 1, or the arrival after the last step.
  const maneuvers = steps.map((step, i) => maneuverOf(steps[i - 1], step));
  const arrival: Maneuver = { type: 'arrive', instruction: 'Vous êtes arrivé à destination' };
  const written = steps.map((step, i) => {
    const next = maneuvers[i + 1] ?? arrival;
    const before = steps[i - 1]?.line;
    return {
      ...stepFrame(step.line, before, maneuvers[i], query),
      name: '',
      ref: step.road,
      distance: rounded(step.distance),
      duration: rounded(step.duration),
      weight: rounded(step.duration),
      voiceInstructions: query.voiceInstructions ? voiceOf(step, next) : [],
      bannerInstructions: query.bannerInstructions ? [bannerOf(step, steps[i + 1], next)] : [],
    };
  });
  const last = steps.at(-1)!.line;
  // The arrival is a step of its own without length. Its point is doubled so that it still forms a
  // line.
  const end = last.at(-1)!;
  return [
    ...written,
    {
      ...stepFrame([end, end], last, arrival, query),
      name: '',
      distance: 0,
      duration: 0,
      weight: 0,
      voiceInstructions: [],
      bannerInstructions: [],
    },
  ];
}

/** The members that every step has, including the arrival. */
function stepFrame(
  line: Position[],
  before: Position[] | undefined,
  maneuver: Maneuver,
  query: DirectionsQuery,
): object {
  const [location, next] = line;
  // The bearing on arrival comes from the last two points of the line before, which needs at least
  // two. The first step has no such line and gets 0.
  const arriving = before ? Math.round(bearingBetween(before.at(-2)!, before.at(-1)!)) : 0;
  const leaving = maneuver.type === 'arrive' ? 0 : Math.round(bearingBetween(location, next));
  return {
    geometry: writtenLine(line, query),
    mode: 'driving',
    driving_side: 'right',
    maneuver: { ...maneuver, location, bearing_before: arriving, bearing_after: leaving },
    intersections: [{ location, bearings: [leaving], entry: [true], out: 0 }],
  };
}

/** Puts the French article before a road, as in "l’A6", "la N7" and "le Périphérique". */
const withArticle = (road: string): string =>
  /^[AE]\d/.test(road) ? `l’${road}` : /\d/.test(road) ? `la ${road}` : `le ${road}`;

function maneuverOf(before: RouteStep | undefined, step: RouteStep): Maneuver {
  if (!before) {
    return { type: 'depart', instruction: `Prenez ${withArticle(step.road)}` };
  }
  const turn = bearingBetween(step.line[0], step.line[1]) - bearingBetween(before.line.at(-2)!, before.line.at(-1)!);
  // Brings the difference into the range from −180 up to 180. From bearing 350 to 10 it is −340,
  // which becomes 20, a slight right, and not almost a full circle to the left.
  const modifier = modifierOf(((turn + 540) % 360) - 180);
  const [from, to] = [before, step].map(({ sections }) => sections[0].section.class === 'motorway');
  const junction = step.sections[0].from?.name;
  // The motorway cases come before the ordinary turns: leaving one is an exit, going from one to
  // another a fork, and entering one a ramp.
  if (from && !to) {
    return { type: 'off ramp', modifier: 'slight right', instruction: `Prenez la sortie ${junction}` };
  }
  if (to) {
    const type = from ? 'fork' : 'on ramp';
    return { type, modifier, instruction: `Prenez ${withArticle(step.road)}` };
  }
  const side = { left: 'Tournez à gauche', right: 'Tournez à droite', straight: 'Continuez tout droit' };
  // "slight left" and "sharp left" share the words for "left". "uturn" has no entry and falls
  // through to the last phrase.
  const words = side[modifier.replace(/^(slight|sharp) /, '') as keyof typeof side] ?? 'Faites demi-tour';
  return {
    type: modifier === 'straight' ? 'continue' : 'turn',
    modifier,
    instruction: `${words} sur ${withArticle(step.road)}`,
  };
}

/** The provider's word for a turn of this many degrees. A negative turn leads to the left. */
function modifierOf(turn: number): string {
  // Below 20 degrees is straight, below 50 slight, up to 120 plain, up to 165 sharp, and beyond
  // that a U-turn.
  const size = Math.abs(turn);
  if (size < 20) {
    return 'straight';
  }
  if (size > 165) {
    return 'uturn';
  }
  const side = turn < 0 ? 'left' : 'right';
  return size < 50 ? `slight ${side}` : size > 120 ? `sharp ${side}` : side;
}

function voiceOf(step: RouteStep, next: Maneuver): object[] {
  // Distances are metres before the next maneuver. A step of 1200 m is announced at 1200 ("1 km")
  // and at 300; one of 200 m gives 200 twice, which the set reduces to one. Steps of 50 m or less
  // stay silent.
  const announcements = [Math.min(step.distance, 2000), Math.min(step.distance, 300)].filter((at) => at > 50);
  return [...new Set(announcements)].map((distance) => {
    const far = distance >= 1000 ? `${Math.round(distance / 1000)} km` : `${Math.round(distance / 50) * 50} m`;
    const text = `Dans ${far}, ${next.instruction.charAt(0).toLowerCase()}${next.instruction.slice(1)}`;
    return { distanceAlongGeometry: rounded(distance), announcement: text, ssmlAnnouncement: `<speak>${text}</speak>` };
  });
}

function bannerOf(step: RouteStep, following: RouteStep | undefined, next: Maneuver): object {
  // After the last step no road follows, so the banner shows the arrival instruction.
  const text = following?.road ?? next.instruction;
  return {
    distanceAlongGeometry: rounded(step.distance),
    primary: { text, type: next.type, modifier: next.modifier, components: [{ text, type: 'text' }] },
    secondary: null,
    sub: null,
  };
}

function writtenLine(line: Position[], { geometries }: DirectionsQuery): string | object {
  if (geometries === 'geojson') {
    return { type: 'LineString', coordinates: line };
  }
  // The encoder expects the latitude first, unlike GeoJSON. The precision is the number of
  // decimals kept, and the reader must decode with the same one.
  const latitudeFirst = line.map(([longitude, latitude]): [number, number] => [latitude, longitude]);
  return polyline.encode(latitudeFirst, geometries === 'polyline6' ? 6 : 5);
}
