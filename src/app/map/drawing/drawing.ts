import type { GeoJSON } from 'geojson';
import type { GeoJSONSource } from 'maplibre-gl';

import type { RendererMap } from '@map/renderer/renderer-map';

/** The layer of the road names. Lines go beneath it, so that the names stay readable. */
export const roadLabelLayerId = (map: RendererMap): string | undefined => map.getLayer('road-label')?.id;

export function setLayerVisibility(map: RendererMap, id: string, visible: boolean): void {
  if (map.getLayer(id)) {
    map.setLayoutProperty(id, 'visibility', visible ? 'visible' : 'none');
  }
}

/** Removes a layer, but not its source. */
export function removeLayer(map: RendererMap, id: string): void {
  if (map.getLayer(id)) {
    map.removeLayer(id);
  }
}

/** Gives a source new data, or adds it to the map. Its features are then known by the property `promoteId`. */
export function putGeoJson(map: RendererMap, id: string, data: GeoJSON, promoteId?: string): void {
  const source = map.getSource(id);
  if (source?.type === 'geojson') {
    void (source as GeoJSONSource).setData(data);
    return;
  }
  if (source) {
    map.removeSource(id);
  }
  map.addSource(id, { type: 'geojson', data, ...(promoteId && { promoteId }) });
}
