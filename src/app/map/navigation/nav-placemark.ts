/*
 * Gives markers a common way to become GeoJSON features, whatever the nesting of their
 * coordinates.
 */
import type { Feature, Geometry, Position } from 'geojson';

import { MkPlacemark } from '@map/library/mk-placemark';

/** A marker of the guidance's map. */
export abstract class NavPlacemark<
  TCoordinates = Position | Position[] | Position[][],
> extends MkPlacemark<TCoordinates> {
  toGeoJsonFeature(): Feature {
    const { type, coordinates, properties } = this;
    // The cast is needed because the generic coordinates can't be matched to one geometry type.
    return { type: 'Feature', geometry: { type, coordinates } as unknown as Geometry, properties };
  }
}
