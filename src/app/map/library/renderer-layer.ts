/*
 * Turns a plan for one kind of shape into the plain layer object that the renderer takes, without
 * touching the map. The layout is merged in order: defaults for points, then the caller's style,
 * then the computed icon size, and the later one wins.
 */
import type { AddLayerObject } from 'maplibre-gl';

import { isSet } from './is-set';
import { MapFeatureType } from './map-feature-type';
import type { FeatureStyle, MapLayerOptions } from './map-layer-options';

const LAYER_TYPES = {
  [MapFeatureType.Point]: 'symbol',
  [MapFeatureType.LineString]: 'line',
  [MapFeatureType.Polygon]: 'fill',
};

/**
 * Points with a higher "z-index" are drawn later and so lie above; a point without one counts as
 * 0.
 */
const POINT_LAYOUT = {
  'icon-allow-overlap': true,
  'text-allow-overlap': true,
  'symbol-z-order': 'source',
  'symbol-sort-key': ['to-number', ['get', 'z-index']],
};

export interface RendererLayerPlan {
  id: string;
  source: string;
  vectorLayer?: string;
  featureType: MapFeatureType;
  style: FeatureStyle;
  options: MapLayerOptions;
  /** The icon size that the style of points asked for. */
  pointIconSize?: unknown;
}

/** The renderer's description of the layer that draws one kind of shapes. */
export function describeRendererLayer(plan: RendererLayerPlan): AddLayerObject {
  const { featureType, options, style, vectorLayer } = plan;
  const isPoint = featureType === MapFeatureType.Point;
  // Selection writes into the properties of loaded features, which vector tiles don't offer, so
  // their icon size is left to the style.
  const showsSelection = isPoint && !vectorLayer && isSet(options.selectedPointIconSize);
  return {
    id: plan.id,
    type: LAYER_TYPES[featureType],
    source: plan.source,
    ...(vectorLayer ? { 'source-layer': vectorLayer } : { filter: ['==', '$type', featureType] }),
    ...(options.minzoom && { minzoom: options.minzoom }),
    ...(options.maxzoom && { maxzoom: options.maxzoom }),
    paint: { ...style.paint },
    layout: {
      ...(isPoint && POINT_LAYOUT),
      ...style.layout,
      ...(showsSelection && { 'icon-size': ownIconSizeFirst(plan.pointIconSize, options.defaultPointIconSize) }),
    },
  } as AddLayerObject;
}

/** A point's own "icon-size" wins, so that a selected one can be larger; zoom curves keep their stops. */
function ownIconSizeFirst(iconSize: unknown, defaultSize: unknown): unknown {
  const ownOr = (size: unknown): unknown => ['case', ['has', 'icon-size'], ['to-number', ['get', 'icon-size']], size];
  if (Array.isArray(iconSize) && iconSize[0] === 'interpolate' && iconSize.length >= 5) {
    // The renderer accepts zoom only in an outermost curve, so the choice goes into its outputs.
    // In ['interpolate', ['linear'], ['zoom'], 5, 0.5, 10, 1] the sizes 0.5 and 1 at indexes 4 and
    // 6 are wrapped, while the stops 5 and 10 stay.
    return iconSize.map((part: unknown, i) => (i >= 4 && i % 2 === 0 ? ownOr(part) : part));
  }
  return ownOr(['to-number', defaultSize ?? iconSize ?? 1]);
}
