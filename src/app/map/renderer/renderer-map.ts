import type { IControl, Map, MapOptions, Marker, MarkerOptions, Subscription } from 'maplibre-gl';

import type { GeolocateControl, GeolocateOptions } from './geolocate-control';

export interface RendererMapOptions extends Omit<MapOptions, 'transformRequest'> {
  /** Opens the map provider's `mapbox://` addresses. */
  accessToken?: string;
}

/** What the maps of the app use of the renderer's map. */
export type RendererMap = Pick<
  Map,
  | 'touchZoomRotate'
  | 'on'
  | 'addSource'
  | 'getSource'
  | 'removeSource'
  | 'addLayer'
  | 'getLayer'
  | 'moveLayer'
  | 'removeLayer'
  | 'setFilter'
  | 'setLayoutProperty'
  | 'setPaintProperty'
  | 'setFeatureState'
  | 'removeFeatureState'
  | 'addImage'
  | 'hasImage'
  | 'loadImage'
  | 'setMissingStyleImageResolver'
  | 'queryRenderedFeatures'
  | 'querySourceFeatures'
  | 'areTilesLoaded'
  | 'getContainer'
  | 'getCenter'
  | 'getZoom'
  | 'getBounds'
  | 'getMaxBounds'
  | 'isZooming'
  | 'setCenter'
  | 'setZoom'
  | 'jumpTo'
  | 'easeTo'
  | 'flyTo'
  | 'fitBounds'
  | 'zoomIn'
  | 'zoomOut'
  | 'getStyle'
  | 'setStyle'
  | 'addControl'
  | 'removeControl'
  | 'resize'
  | 'redraw'
  | 'remove'
>;

/** Marks a move of the map that does not lead away from the user. */
export const KEEPS_FOLLOWING = { keepsFollowing: true };

export type RendererGeolocateControl = Pick<GeolocateControl, 'onAdd' | 'onRemove' | 'locate' | 'positions'>;
export type RendererSubscription = Subscription;

export interface RendererMarker extends Pick<Marker, 'setLngLat' | 'remove'> {
  addTo(map: RendererMap): unknown;
}

/** Makes the renderer's objects; only once it has been loaded. */
export interface MapRenderer {
  load(): Promise<void>;
  createMap(options: RendererMapOptions): RendererMap;
  createMarker(options?: MarkerOptions): RendererMarker;
  createGeolocateControl(options: GeolocateOptions): RendererGeolocateControl;
  /** Shows the names of the style in the phone's language. */
  createLanguageControl(): IControl;
}
