/*
 * A marker whose type is fixed to polygon, with coordinates nested as rings.
 */
import type { Position } from 'geojson';

import { MapFeatureType } from '@map/library/map-feature-type';

import { NavPlacemark } from './nav-placemark';

export class NavPlacemarkPolygon extends NavPlacemark<Position[][]> {
  readonly type = MapFeatureType.Polygon;
}
