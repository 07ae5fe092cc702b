import type { MapDataLayerOptions } from './map-data-layer';
import { IconAnchor } from './map-vocabulary';

/** Pins stand on their tip, beside each other. */
export const defaultLayerOptions: MapDataLayerOptions = {
  defaultPointIconSize: 0.25,
  defaultIconAnchor: IconAnchor.Bottom,
  useVariableIconSize: true,
  iconAllowOverlap: true,
};
