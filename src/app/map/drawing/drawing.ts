import type { GeoJSON } from 'geojson';
import type { GeoJSONSource } from 'maplibre-gl';

import type { RendererMap } from '@map/renderer/renderer-map';

/** Lines go beneath it, so that the names of roads stay readable. */
export const roadLabelLayerId = (map: RendererMap): string | undefined => map.getLayer('road-label')?.id;

export function setLayerVisibility(map: RendererMap, id: string, visible: boolean): void {
  if (map.getLayer(id)) {
    map.setLayoutProperty(id, 'visibility', visible ? 'visible' : 'none');
  }
}

/** Its source stays. */
export function removeLayer(map: RendererMap, id: string): void {
  if (map.getLayer(id)) {
    map.removeLayer(id);
  }
}

/** Gives a source other data, or the map the source, whose features are known by the property `promoteId`. */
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
