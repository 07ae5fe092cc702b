import type { RendererMapOptions } from '@map/renderer/renderer-map';

/** What a page asks of the map that the map tabs share. */
export interface MapConfig {
  /** The map may be created now. */
  initMap: boolean;
  hideMap: boolean;
  /** Shows the user on the map and follows him. */
  useMapBoxLocation: boolean;
  /** The renderer's options, used only once, when the map is created. */
  mapOptions: Partial<RendererMapOptions>;
}
