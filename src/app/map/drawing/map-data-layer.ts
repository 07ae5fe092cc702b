import type { FeatureCollection, Point } from 'geojson';
import type { SymbolLayerSpecification } from 'maplibre-gl';

import type { IconAnchor } from './map-vocabulary';

export enum MapLayerType {
  Symbol = 'symbol',
  Line = 'line',
  Fill = 'fill',
}

/** A layer of points that a page gives to its map. */
export interface MapDataLayer {
  /** Names both the layer and its source. */
  id: string;
  data?: FeatureCollection<Point>;
  visible: boolean;
  layerOptions?: MapDataLayerOptions;
}

/** Defaults for features that have no such values of their own. */
export interface MapDataLayerOptions {
  /** Icons grow with the zoom unless this is false. */
  useVariableIconSize?: boolean;
  defaultPointIconSize?: number;
  defaultImage?: string;
  defaultIconAnchor?: IconAnchor;
  iconAllowOverlap?: boolean;
  featureTypeAndStyle?: { featureType: MapLayerType; featureStyle?: PointStyle };
}

export type PointStyle = Pick<SymbolLayerSpecification, 'layout' | 'paint'>;
