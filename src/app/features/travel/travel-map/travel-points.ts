import type { FeatureCollection, Point } from 'geojson';
import type { SymbolLayerSpecification } from 'maplibre-gl';

import type { Travel, TravelWayPointViewModel } from '@domain/travel/travel';
import { IconAnchor } from '@map/drawing/map-vocabulary';
import { pointAt, pointLayout } from '@map/drawing/point';
import { GeoJsonHelpers } from '@map/drawing/geo-json-helpers';

export const TRAVEL_POINTS = 'travel-points';

/** The marks of origin, destination and the steps between them. */
export const pointsOf = ({ travelPoints }: Travel): FeatureCollection<Point> =>
  GeoJsonHelpers.getFeatureCollection(
    travelPoints.map((point, i) =>
      i === 0
        ? mark(point, 'origin', IconAnchor.Center)
        : mark(point, i === travelPoints.length - 1 ? 'destination' : 'step', IconAnchor.Bottom),
    ),
  );

export const pointsLayer = (isSmall: boolean): SymbolLayerSpecification => ({
  id: TRAVEL_POINTS,
  type: 'symbol',
  source: TRAVEL_POINTS,
  layout: { ...pointLayout(isSmall ? 0.175 : 0.25), 'icon-allow-overlap': true, 'symbol-z-order': 'source' },
});

function mark({ latitude, longitude }: TravelWayPointViewModel, name: string, anchor: IconAnchor) {
  const picture = `assets/images/map/${name}-default.png`;
  return pointAt({ lat: latitude, lng: longitude }, { image: picture, imageUrl: picture, 'icon-anchor': anchor });
}
