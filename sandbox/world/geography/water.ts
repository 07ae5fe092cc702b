/*
 * Estimates the water under a straight line by testing points along it.
 */
import { countryAt } from './borders.ts';
import { distanceBetween, isInside, type Position } from './geometry.ts';
import { lakes } from './landscape.ts';

const step = 500;

const shores = lakes.map(({ outline }) => outline.slice(1).map((to, i) => [outline[i], to] as const));

/**
 * A position in no country counts as sea.
 */
const isWater = (position: Position): boolean =>
  !countryAt(position) || shores.some((shore) => isInside(shore, position));

/** How far a straight way leads over the sea or a lake, in metres. */
export function metresOverWater(from: Position, to: Position): number {
  // 1,200 m gives three samples, at 1/6, 1/2 and 5/6 of the way; equal positions give none, hence
  // 0.
  const count = Math.ceil(distanceBetween(from, to) / step);
  const places = Array.from({ length: count }, (_, i): Position => {
    const share = (i + 0.5) / count;
    return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
  });
  return places.filter(isWater).length * step;
}
