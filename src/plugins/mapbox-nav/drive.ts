/*
 * Follows a route by a single number, the metres travelled, from which position, heading,
 * remaining line, next manoeuvre and time left are worked out on demand. The constructor measures
 * the route's line and lays its steps end to end along the same scale. After that only advance
 * changes the state, and it never goes past the end.
 */
import polyline from '@mapbox/polyline';
import distance from '@turf/distance';
import type { Position } from 'geojson';

const PRECISION = 6;
const RIGHT_ANGLE = 90;

/** What the guidance reads of a route of the directions service. */
export interface DrivenRoute {
  /**
   * A polyline encoded with six decimals, like the geometry of each step.
   */
  geometry: string;
  duration?: number;
  legs?: { steps?: DrivenStep[] }[];
}

export interface DrivenStep {
  geometry: string;
  maneuver: { type?: string; modifier?: string; instruction?: string };
  /** What to show on the way to the next manoeuvre. */
  bannerInstructions?: { primary?: { text?: string } }[];
}

export interface Manoeuvre {
  /** In metres; 0 at the destination. */
  distance: number;
  type?: string;
  modifier?: string;
  text: string;
}

export interface Place {
  position: Position;
  /** In degrees from north. */
  heading: number;
}

/** A drive from the start of a route to its end. */
export class Drive {
  /** In metres. */
  readonly length: number;
  /**
   * In metres from the start, and at most the length as long as it is changed through advance.
   */
  traveled = 0;

  private readonly line: Position[];
  /** How far from the start each point of the line lies. */
  private readonly distances: number[];
  /**
   * Where each step begins and ends, in metres from the start, counted on across legs. The last
   * step has no next one.
   */
  private readonly steps: { from: number; to: number; step: DrivenStep; next?: DrivenStep }[] = [];

  constructor(private readonly route: DrivenRoute) {
    this.line = decoded(route.geometry);
    this.distances = distancesAlong(this.line);
    this.length = this.distances.at(-1) ?? 0;
    const steps = route.legs?.flatMap((leg) => leg.steps ?? []) ?? [];
    let from = 0;
    steps.forEach((step, i) => {
      // A step without length, such as an arrival whose two points are equal, ends where it
      // begins.
      const to = from + (distancesAlong(decoded(step.geometry)).at(-1) ?? 0);
      this.steps.push({ from, to, step, next: steps[i + 1] });
      from = to;
    });
  }

  get arrived(): boolean {
    return this.traveled >= this.length;
  }

  /** In seconds. */
  timeLeft(speed: number): number {
    // With a duration, time shrinks in proportion to distance: 1,000 s for 20,000 m leave 750 s
    // after 5,000 m. Without one, or for a route of no length, the speed decides: 15,000 m at 30
    // m/s take 500 s.
    const left = this.length - this.traveled;
    return this.route.duration && this.length ? (this.route.duration * left) / this.length : left / speed;
  }

  advance(metres: number): void {
    this.traveled = Math.min(this.traveled + metres, this.length);
  }

  place(): Place {
    // At least 1, so that there is a point before it. If the line has a single point, that point
    // serves as both ends.
    const next = Math.max(1, this.nextPoint());
    const [a, b] = [this.line[next - 1], this.line[next] ?? this.line[next - 1]];
    // The share of the way from a to b: between points at 0 and 5,000 m, 1,250 m give 0.25. Equal
    // points lie 0 m apart, and the 1 then avoids a division by zero.
    const share = (this.traveled - this.distances[next - 1]) / (this.distances[next] - this.distances[next - 1] || 1);
    return { position: [a[0] + (b[0] - a[0]) * share, a[1] + (b[1] - a[1]) * share], heading: heading(a, b) };
  }

  /** The driver stands that many metres to the right of the route. */
  placeBeside(metres: number): Place {
    const { position, heading } = this.place();
    const angle = ((heading + RIGHT_ANGLE) * Math.PI) / 180;
    // A degree of latitude is about 111,320 m. A degree of longitude shrinks with the cosine of
    // the latitude, hence the division below.
    const degrees = metres / 111_320;
    const [lng, lat] = position;
    return {
      position: [lng + (Math.sin(angle) * degrees) / Math.cos((lat * Math.PI) / 180), lat + Math.cos(angle) * degrees],
      heading,
    };
  }

  /**
   * Starts at the driver and not at a point of the route. At the end the last point is still
   * added, so the line keeps two points.
   */
  lineAhead(): Position[] {
    return [this.place().position, ...this.line.slice(this.nextPoint())];
  }

  nextManoeuvre(): Manoeuvre | undefined {
    // The step being driven is the first that ends ahead. At the destination none does, so the
    // last one is taken and the distance becomes 0.
    const current = this.steps.find(({ to }) => to > this.traveled) ?? this.steps.at(-1);
    if (!current) {
      return undefined;
    }
    // The manoeuvre to announce belongs to the next step, as a step's own manoeuvre is at its
    // start. The text comes from the current step's banner, or else from the next instruction.
    const { step, next = step, to } = current;
    const { type, modifier, instruction } = next.maneuver;
    const text = step.bannerInstructions?.[0]?.primary?.text ?? instruction ?? '';
    return { distance: Math.max(0, to - this.traveled), type, modifier, text };
  }

  /**
   * The index of the first point beyond the driver, or of the last point once he has arrived.
   */
  private nextPoint(): number {
    const next = this.distances.findIndex((distance) => distance > this.traveled);
    return next < 0 ? this.line.length - 1 : next;
  }
}

/**
 * The polyline library gives latitude first, GeoJSON wants longitude first.
 */
const decoded = (geometry: string): Position[] =>
  polyline.decode(geometry, PRECISION).map(([latitude, longitude]) => [longitude, latitude]);

function distancesAlong(line: readonly Position[]): number[] {
  let sum = 0;
  return line.map((point, i) => (sum += i ? distance(line[i - 1], point, { units: 'meters' }) : 0));
}

/**
 * Longitude is scaled by the cosine of the latitude, so that both differences have the same
 * measure. Due west, atan2 gives -90, which the last line turns into 270; equal points give 0.
 */
function heading([fromLng, fromLat]: Position, [toLng, toLat]: Position): number {
  const east = (toLng - fromLng) * Math.cos((fromLat * Math.PI) / 180);
  return ((Math.atan2(east, toLat - fromLat) * 180) / Math.PI + 360) % 360;
}
