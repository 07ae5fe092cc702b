import type { ExpressionSpecification, LineLayerSpecification } from 'maplibre-gl';

import type { RendererMap } from '@map/renderer/renderer-map';

import { byZoom } from './expressions';
import { MapColor } from './map-vocabulary';

/** How freely one direction of a road flows: "Green", "Orange", "Red" or "Black". */
export interface SegmentColour {
  segmentId: number;
  segmentColor: string;
}

export const TRAFFIC_COLOURS_ID = 'traffic-color-vector-layer';
const TILESET = 'pitv2-traffic';
const SOURCE_LAYER = 'pit_traffic';
/** Names and arrows of the roads stay above the colours. */
const LAYER_ABOVE = 'bridge-oneway-arrow-white';

/** The colour of a line by how freely the traffic flows there. */
export const trafficColourOf = (flow: ExpressionSpecification, otherwise: string): ExpressionSpecification =>
  [
    'match',
    flow,
    ...(['Green', 'Orange', 'Red', 'Black'] as const).flatMap((colour) => [colour, MapColor[colour]]),
    otherwise,
  ] as unknown as ExpressionSpecification;

const layer: LineLayerSpecification = {
  id: TRAFFIC_COLOURS_ID,
  type: 'line',
  source: TRAFFIC_COLOURS_ID,
  'source-layer': SOURCE_LAYER,
  layout: { 'line-cap': 'round', 'line-join': 'miter', 'line-miter-limit': 2 },
  paint: {
    'line-color': trafficColourOf(['feature-state', 'color'], MapColor.Transparent),
    'line-width': byZoom(1.96, [4, 0], [10, 6], [17.01, 10], [20, 29]),
    'line-offset': byZoom(1.96, [0, 0], [10, 5], [16, 0]),
  },
};

/** Paints the roads of the maker's traffic tiles, or paints them anew. Returns the layer if it is new. */
export function drawTrafficColours(
  map: RendererMap,
  tilesetAccount: string,
  segments: readonly SegmentColour[],
): LineLayerSpecification | undefined {
  const isNew = !map.getLayer(TRAFFIC_COLOURS_ID);
  if (!map.getSource(TRAFFIC_COLOURS_ID)) {
    map.addSource(TRAFFIC_COLOURS_ID, { type: 'vector', url: `mapbox://${tilesetAccount}.${TILESET}` });
  }
  if (isNew) {
    map.addLayer(layer, map.getLayer(LAYER_ABOVE)?.id);
  }
  map.removeFeatureState({ source: TRAFFIC_COLOURS_ID, sourceLayer: SOURCE_LAYER });
  for (const { segmentId, segmentColor } of segments) {
    map.setFeatureState(
      { source: TRAFFIC_COLOURS_ID, sourceLayer: SOURCE_LAYER, id: segmentId },
      { color: segmentColor },
    );
  }
  return isNew ? layer : undefined;
}
