import type { MapDataLayerOptions } from '@map/drawing/map-data-layer';
import { IconAnchor } from '@map/drawing/map-vocabulary';

/** Pins stand on their tip, beside each other. */
export const defaultLayerOptions: MapDataLayerOptions = {
  defaultPointIconSize: 0.25,
  defaultIconAnchor: IconAnchor.Bottom,
  useVariableIconSize: true,
  iconAllowOverlap: true,
};
