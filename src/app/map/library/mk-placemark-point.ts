/*
 * Fixes a placemark to the Point type with a single position.
 */
import type { Position } from 'geojson';

import { MapFeatureType } from './map-feature-type';
import { MkPlacemark } from './mk-placemark';

export class MkPlacemarkPoint extends MkPlacemark<Position> {
  readonly type = MapFeatureType.Point;
}
