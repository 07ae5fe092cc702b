import type { Feature, GeoJsonProperties, Point } from 'geojson';
import type { ExpressionSpecification, SymbolLayerSpecification } from 'maplibre-gl';

import type { LatLng } from '@core/utils/distance-calculator';

import { ownProperty } from './expressions';
import type { MapImage } from './map-image';
import { IconAnchor } from './map-vocabulary';

export const DESTINATION: MapImage = { id: 'destination', url: 'assets/images/map/destination.png' };
/** The scale of the pictures that mark a place. */
export const MARKER_SIZE = 0.3;

/** The layout of points. A point's own image and anchor win over those given here. */
export const pointLayout = (
  size: number | ExpressionSpecification,
  image = 'custom-marker-icon',
  anchor = IconAnchor.Center,
): NonNullable<SymbolLayerSpecification['layout']> => ({
  'icon-image': ownProperty('image', image),
  'icon-size': size,
  'icon-anchor': ownProperty('icon-anchor', anchor),
});

export const pointAt = ({ lat, lng }: LatLng, properties: GeoJsonProperties = {}): Feature<Point> => ({
  type: 'Feature',
  geometry: { type: 'Point', coordinates: [lng, lat] },
  properties: { ...properties },
});
