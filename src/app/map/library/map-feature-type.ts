/** The kinds of shapes that a map draws, by their GeoJSON names. */
export enum MapFeatureType {
  Point = 'Point',
  LineString = 'LineString',
  Polygon = 'Polygon',
}
