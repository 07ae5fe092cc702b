import type { GeoJSON } from 'geojson';
import type {
  AddLayerObject,
  ControlPosition,
  EaseToOptions,
  FilterSpecification,
  FitBoundsOptions,
  FlyToOptions,
  GeoJSONFeature,
  GeoJSONSourceDiff,
  GeolocateControlOptions,
  GeolocatePositionEvent,
  JumpToOptions,
  LngLat,
  LngLatBounds,
  LngLatBoundsLike,
  LngLatLike,
  MapEventType,
  MapGeoJSONFeature,
  MapLayerEventType,
  MapOptions,
  MarkerOptions,
  PointLike,
  QueryRenderedFeaturesOptions,
  QuerySourceFeatureOptions,
  SourceSpecification,
  StyleSpecification,
} from 'maplibre-gl';

export interface RendererMapOptions extends Omit<MapOptions, 'transformRequest'> {
  /** Opens the map provider's `mapbox://` addresses. */
  accessToken?: string;
}

export interface RendererSubscription {
  unsubscribe(): void;
}

export interface RendererControl {
  onAdd(map: never): HTMLElement;
  onRemove(map: never): void;
}

export interface RendererGeolocateControl extends RendererControl {
  trigger(): boolean;
  on(type: 'geolocate', listener: (event: GeolocatePositionEvent) => void): RendererSubscription;
}

export interface RendererMarker {
  setLngLat(position: LngLatLike): unknown;
  addTo(map: RendererMap): unknown;
  remove(): unknown;
}

export interface RendererGeoJsonSource {
  type: 'geojson';
  setData(data: GeoJSON | string): Promise<void>;
  updateData(diff: GeoJSONSourceDiff): Promise<void>;
}

export interface RendererLayer {
  id: string;
  type: string;
  source?: string;
}

/** What the maps of the app use of the renderer's map. */
export interface RendererMap {
  readonly touchZoomRotate: { disableRotation(): void };

  on<T extends keyof MapEventType>(type: T, listener: (event: MapEventType[T]) => void): RendererSubscription;
  on<T extends keyof MapLayerEventType>(
    type: T,
    layerId: string,
    listener: (event: MapLayerEventType[T]) => void,
  ): RendererSubscription;

  addSource(id: string, source: SourceSpecification): unknown;
  getSource(id: string): RendererGeoJsonSource | { type: string } | undefined;
  removeSource(id: string): unknown;

  addLayer(layer: AddLayerObject, beforeId?: string): unknown;
  getLayer(id: string): RendererLayer | undefined;
  moveLayer(id: string, beforeId?: string): unknown;
  removeLayer(id: string): unknown;
  setFilter(layerId: string, filter?: FilterSpecification | null): unknown;
  setLayoutProperty(layerId: string, name: string, value: unknown): unknown;
  setPaintProperty(layerId: string, name: string, value: unknown): unknown;

  addImage(id: string, image: HTMLImageElement | ImageBitmap): unknown;
  hasImage(id: string): boolean;
  loadImage(url: string): Promise<{ data: HTMLImageElement | ImageBitmap }>;

  queryRenderedFeatures(
    geometry?: PointLike | [PointLike, PointLike],
    options?: QueryRenderedFeaturesOptions,
  ): MapGeoJSONFeature[];
  querySourceFeatures(sourceId: string, options?: QuerySourceFeatureOptions): GeoJSONFeature[];

  getContainer(): HTMLElement;
  getCenter(): LngLat;
  getZoom(): number;
  getBounds(): LngLatBounds;
  setCenter(center: LngLatLike): unknown;
  setZoom(zoom: number): unknown;
  jumpTo(options: JumpToOptions): unknown;
  easeTo(options: EaseToOptions): unknown;
  flyTo(options: FlyToOptions): unknown;
  fitBounds(bounds: LngLatBoundsLike, options?: FitBoundsOptions): unknown;
  zoomIn(): unknown;
  zoomOut(): unknown;

  getStyle(): StyleSpecification;
  setStyle(style: StyleSpecification | string): unknown;
  addControl(control: RendererControl, position?: ControlPosition): unknown;
  removeControl(control: RendererControl): unknown;
  resize(): unknown;
  remove(): void;
}

/** Makes the renderer's objects; only once it has been loaded. */
export interface MapRenderer {
  load(): Promise<void>;
  createMap(options: RendererMapOptions): RendererMap;
  createMarker(options?: MarkerOptions): RendererMarker;
  createGeolocateControl(options: GeolocateControlOptions): RendererGeolocateControl;
  /** Shows the names of the style in the phone's language. */
  createLanguageControl(): RendererControl;
}
