/*
 * Turns a GeoJSON feature into the placemark class that matches its geometry, handing over the id
 * from its properties, the coordinates and the properties themselves.
 */
import type { Feature } from 'geojson';

import type { NavPlacemark } from './nav-placemark';
import { NavPlacemarkLineString } from './nav-placemark-line-string';
import { NavPlacemarkPoint } from './nav-placemark-point';
import { NavPlacemarkPolygon } from './nav-placemark-polygon';

/** Undefined for the kinds of shapes that guidance does not know. */
export function toNavPlacemark(feature?: Feature): NavPlacemark | undefined {
  // GeoJSON allows null properties; they become undefined here, and so does the id.
  const properties = feature?.properties ?? undefined;
  const id = properties?.['id'];
  switch (feature?.geometry.type) {
    case 'Point':
      return new NavPlacemarkPoint(id, feature.geometry.coordinates, properties);
    case 'LineString':
      return new NavPlacemarkLineString(id, feature.geometry.coordinates, properties);
    case 'Polygon':
      return new NavPlacemarkPolygon(id, feature.geometry.coordinates, properties);
    // A missing feature ends up here too, as does a MultiPoint.
    default:
      return undefined;
  }
}
