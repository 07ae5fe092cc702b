/**
 * Cuts the screen into bands at the rectangles' upper and lower edges, then collects each band's
 * free stretches from left to right. No rectangle begins or ends within a band.
 */
export interface Rect {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Beyond the edges of any screen. */
const FAR = 10_000;

/** The parts of the screen that these rectangles do not cover. */
export function areasBeside(rects: readonly Rect[]): Rect[] {
  const edges = [...new Set([0, FAR, ...rects.flatMap(({ top, height }) => [top, top + height])])]
    .filter((edge) => edge >= 0)
    .sort((a, b) => a - b);
  return edges.slice(1).flatMap((bottom, i) => stripesBetween(edges[i], bottom, rects));
}

function stripesBetween(top: number, bottom: number, rects: readonly Rect[]): Rect[] {
  const covering = rects
    .filter((rect) => rect.top < bottom && rect.top + rect.height > top)
    .sort((a, b) => a.left - b.left);
  const stripes: Rect[] = [];
  let free = 0;
  for (const { left, width } of [...covering, { left: FAR, width: 0 }]) {
    if (left > free) {
      stripes.push({ left: free, top, width: left - free, height: bottom - top });
    }
    // The maximum keeps a small rectangle from reopening a wide one: after 0 to 390, one from 300
    // to 348 leaves this at 390.
    free = Math.max(free, left + width);
  }
  return stripes;
}
