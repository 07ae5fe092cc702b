import type { Feature } from 'geojson';

import type { MkPlacemark } from './mk-placemark';
import { MkPlacemarkLineString } from './mk-placemark-line-string';
import { MkPlacemarkPoint } from './mk-placemark-point';
import { MkPlacemarkPolygon } from './mk-placemark-polygon';

export interface LayerSourceOptions {
  /** The property that holds a feature's identifier: "id" unless told otherwise. */
  idField?: string;
}

export class MapHelpers {
  /** Undefined for the kinds of shapes that the library does not know. */
  static convertFeatureToPlacemark(
    { geometry, properties }: Pick<Feature, 'geometry' | 'properties'>,
    { idField = 'id' }: LayerSourceOptions = {},
  ): MkPlacemark | undefined {
    const id = properties?.[idField];
    switch (geometry?.type) {
      case 'Point':
        return new MkPlacemarkPoint(id, geometry.coordinates, properties ?? undefined);
      case 'LineString':
        return new MkPlacemarkLineString(id, geometry.coordinates, properties ?? undefined);
      case 'Polygon':
        return new MkPlacemarkPolygon(id, geometry.coordinates, properties ?? undefined);
      default:
        return undefined;
    }
  }
}
