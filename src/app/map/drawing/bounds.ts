import type { FeatureCollection, Point } from 'geojson';

/** The smallest box around points, south-west first; nothing without points. */
export function boundsOf(collection?: FeatureCollection<Point>): [[number, number], [number, number]] | undefined {
  if (!collection?.features.length) {
    return undefined;
  }
  let [west, south, east, north] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const { geometry } of collection.features) {
    const [longitude, latitude] = geometry.coordinates;
    west = Math.min(west, longitude);
    south = Math.min(south, latitude);
    east = Math.max(east, longitude);
    north = Math.max(north, latitude);
  }
  return [
    [west, south],
    [east, north],
  ];
}
