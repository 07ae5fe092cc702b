import type { PlacemarkCollection } from '@domain/traffic/placemark';
import type { Position } from './geography/geometry.ts';

export interface Placemark {
  /** The identifier of its record. */
  id: string;
  /** One position for a point, several for a line. */
  positions: readonly Position[];
  imageUrl: string;
  zoomedOutImageUrl?: string;
  distanceFromOrigin?: number;
}

/** Placemarks as the back end sends them for a map: each record describes the feature at the same index. */
export function placemarkCollection<T extends Placemark, ViewModel>(
  placemarks: readonly T[],
  record: (placemark: T) => ViewModel,
): PlacemarkCollection<ViewModel> {
  return {
    featureCollection: {
      type: 'FeatureCollection',
      features: placemarks.map(({ id, positions, imageUrl, zoomedOutImageUrl, distanceFromOrigin }, i) => ({
        type: 'Feature',
        id: i + 1,
        geometry:
          positions.length > 1
            ? { type: 'LineString', coordinates: [...positions] }
            : { type: 'Point', coordinates: positions[0] },
        properties: { Id: id, imageUrl, zoomedOutImageUrl, distanceFromOrigin },
      })),
    },
    viewModel: placemarks.map(record),
  };
}
