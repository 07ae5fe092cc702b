import type { GeoJSON } from 'geojson';
import type { ExpressionSpecification, LineLayerSpecification } from 'maplibre-gl';

import type { RendererMap } from '@map/renderer/renderer-map';

import { putGeoJson, roadLabelLayerId } from './drawing';
import { byZoom, ownProperty } from './expressions';

const BORDER_FACTOR = 1.7;

/** What the point of a traffic event carries about its line: the renderer hands lists and records out as JSON texts. */
export interface TrafficEventLine {
  lineFeature?: string;
  'line-dasharray'?: string;
}

export const trafficEventLineId = (eventId: string | number): string => `traffic-event-layer-${eventId}`;
export const trafficEventBorderId = (eventId: string | number): string => `${trafficEventLineId(eventId)}-border`;
const trafficEventSourceId = (eventId: string | number): string => `${trafficEventLineId(eventId)}-source`;

export function trafficEventLineWidth(isByZoom: boolean, factor = 1): number | ExpressionSpecification {
  return isByZoom
    ? byZoom(1.96, [4, 2 * factor], [10, 6 * factor], [17.01, 10 * factor], [20, 29 * factor])
    : 4 * factor;
}

export function trafficEventLineOffset(isByZoom: boolean): number | ExpressionSpecification {
  return isByZoom ? byZoom(1.96, [0, 1], [10, 5], [16, 0]) : 0;
}

/** Adds the line of a traffic event in its own colour; nothing for an event without a line. */
export function addTrafficEventLine(
  map: RendererMap,
  eventId: string | number,
  event: TrafficEventLine,
  isByZoom: boolean,
): LineLayerSpecification | undefined {
  if (!event.lineFeature) {
    return undefined;
  }
  putGeoJson(map, trafficEventSourceId(eventId), JSON.parse(event.lineFeature) as GeoJSON);
  const colour = ownProperty('line-color', '#ff0088');
  const layer = lineLayer(eventId, event, isByZoom, trafficEventLineId(eventId), colour);
  map.addLayer(layer, roadLabelLayerId(map));
  return layer;
}

/** Adds the white edge of that line, which draws from the line's source. */
export function addTrafficEventBorder(
  map: RendererMap,
  eventId: string | number,
  event: TrafficEventLine,
  isByZoom: boolean,
): LineLayerSpecification | undefined {
  if (!event.lineFeature) {
    return undefined;
  }
  const layer = lineLayer(eventId, event, isByZoom, trafficEventBorderId(eventId), '#ffffff', BORDER_FACTOR);
  map.addLayer(layer, map.getLayer(trafficEventLineId(eventId))?.id);
  return layer;
}

function lineLayer(
  eventId: string | number,
  { 'line-dasharray': dashes }: TrafficEventLine,
  isByZoom: boolean,
  id: string,
  colour: string | ExpressionSpecification,
  factor = 1,
): LineLayerSpecification {
  return {
    id,
    type: 'line',
    source: trafficEventSourceId(eventId),
    layout: { 'line-cap': 'round' },
    paint: {
      'line-color': colour,
      'line-width': trafficEventLineWidth(isByZoom, factor),
      'line-offset': trafficEventLineOffset(isByZoom),
      // dashes are counted in line widths
      ...(dashes && { 'line-dasharray': (JSON.parse(dashes) as number[]).map((length) => length / factor) }),
    },
  };
}
