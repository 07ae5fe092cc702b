import type { Position } from 'geojson';

import type { MapFeatureType } from './map-feature-type';

/** An object of a map's layer. Its properties are those of the feature that it was made from, not a copy. */
export abstract class MkPlacemark<TCoordinates = Position | Position[] | Position[][]> {
  abstract readonly type: MapFeatureType;

  constructor(
    readonly id: string | number | undefined,
    readonly coordinates: TCoordinates,
    // eslint-disable-next-line @typescript-eslint/no-explicit-any -- whatever the back end sent
    readonly properties: Record<string, any> = {},
  ) {
    this.properties['id'] = id;
  }
}
