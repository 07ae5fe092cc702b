/*
 * Folds the positions of a collection into two corners in one pass.
 */
import type { FeatureCollection, LineString, Point } from 'geojson';

/** The smallest box around points or lines, south-west first; nothing without any. */
export function boundsOf(
  collection?: FeatureCollection<Point | LineString>,
): [[number, number], [number, number]] | undefined {
  if (!collection?.features.length) {
    return undefined;
  }
  // The box starts inside out, so the first position sets all four edges: a lone point [2, 48]
  // gives [[2, 48], [2, 48]].
  let [west, south, east, north] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { geometry } of collection.features) {
    // A point holds one position, a line a list of them.
    for (const [longitude, latitude] of geometry.type === 'Point' ? [geometry.coordinates] : geometry.coordinates) {
      west = Math.min(west, longitude);
      south = Math.min(south, latitude);
      east = Math.max(east, longitude);
      north = Math.max(north, latitude);
    }
  }
  return [
    [west, south],
    [east, north],
  ];
}
