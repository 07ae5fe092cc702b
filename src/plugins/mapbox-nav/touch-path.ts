/**
 * Writes the uncovered screen as closed boxes in one path, band by band between the rectangles'
 * upper and lower edges.
 */
export interface Rect {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Beyond the edges of any screen. */
const FAR = 10_000;

/** What these rectangles leave of the screen, as an SVG path. */
export function touchPath(rects: readonly Rect[]): string {
  // The set drops equal edges, which would give boxes without height.
  const edges = [...new Set([0, FAR, ...rects.flatMap(({ top, height }) => [top, top + height])])]
    .filter((edge) => edge >= 0)
    .sort((a, b) => a - b);
  return edges
    .slice(1)
    .map((bottom, i) => stripesBetween(edges[i], bottom, rects))
    .join('');
}

function stripesBetween(top: number, bottom: number, rects: readonly Rect[]): string {
  const covering = rects
    .filter((rect) => rect.top < bottom && rect.top + rect.height > top)
    .sort((a, b) => a.left - b.left);
  let path = '';
  let free = 0;
  // The extra entry at the far edge closes the last gap. Without rectangles the whole path is M0
  // 0H10000V10000H0Z.
  for (const { left, width } of [...covering, { left: FAR, width: 0 }]) {
    if (left > free) {
      path += `M${free} ${top}H${left}V${bottom}H${free}Z`;
    }
    free = Math.max(free, left + width);
  }
  return path;
}
