import { distanceBetween, lengthOf, nearestPointOn, type Position } from './geography/geometry.ts';
import type { Section } from './geography/network.ts';
import { motorwayPiece } from './geography/pieces.ts';
import { sectionsOf, type DrivenSection, type Route } from './geography/routes.ts';

/** Something beside a motorway that its drivers pass. */
export interface Roadside {
  section: Section;
  /** The direction of the section in which drivers pass it; left out when they do in both. */
  forward?: boolean;
  /** The point of the road where drivers pass it. */
  passedAt: Position;
}

export type Passed<T> = T & {
  /** Metres. */
  distanceFromOrigin: number;
};

type Part = Pick<DrivenSection, 'line' | 'distance'> & Partial<Pick<DrivenSection, 'section' | 'forward'>>;

/** What drivers pass on a route, in this order. */
export const passedBy = <T extends Roadside>(route: Route, all: readonly T[]): Passed<T>[] =>
  passedOn(sectionsOf(route), all);

/** What drivers pass on a route of which only the line is known. */
export const passedAlong = <T extends Roadside>(line: readonly Position[], all: readonly T[]): Passed<T>[] =>
  passedOn(
    line.slice(1).map((to, i) => {
      const from = line[i];
      return { ...motorwayPiece(from, to), line: [from, to], distance: distanceBetween(from, to) };
    }),
    all,
  );

function passedOn<T extends Roadside>(parts: readonly Part[], all: readonly T[]): Passed<T>[] {
  const bySection = Map.groupBy(all, ({ section }): Section | undefined => section);
  const passed = new Map<T, number>();
  let driven = 0;
  for (const part of parts) {
    for (const one of bySection.get(part.section) ?? []) {
      const { position, distance, segment } = nearestPointOn(part.line, one.passedAt);
      if (distance < 50 && (one.forward ?? part.forward) === part.forward && !passed.has(one)) {
        passed.set(one, driven + lengthOf([...part.line.slice(0, segment + 1), position]));
      }
    }
    driven += part.distance;
  }
  return [...passed]
    .map(([one, distance]) => ({ ...one, distanceFromOrigin: Math.round(distance) }))
    .sort((a, b) => a.distanceFromOrigin - b.distanceFromOrigin);
}
