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

/** What holds for the features that do not say it themselves. */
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
