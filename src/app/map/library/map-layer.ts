/*
 * Joins one source of features to renderer layers, one for each kind of shape, and adds selection,
 * filters, visibility and events. Loading takes the renderer layers off, fills the LayerSource and
 * builds them again with the styles set by then; later changes to features go through the
 * LayerSource, which passes them on to the renderer. Callers get placemarks that are converted
 * from the features at each read. Vector tiles and borrowed sources can be read but not changed.
 * Once the layer is destroyed, loading and adding do nothing.
 */
import type { FeatureCollection } from 'geojson';
import type { FilterSpecification, MapLayerEventType, SourceSpecification, StyleLayer } from 'maplibre-gl';
import { filter, map, Observable, Subject, takeUntil } from 'rxjs';

import { removeLayer, setLayerVisibility } from '@map/drawing/drawing';
import type { RendererMap } from '@map/renderer/renderer-map';

import { HoverMarker } from './hover-marker';
import { isSet } from './is-set';
import { type LayerFeature, LayerSource } from './layer-source';
import { MapFeatureType } from './map-feature-type';
import { type LayerSourceOptions, MapHelpers } from './map-helpers';
import type { FeatureStyle, MapLayerOptions } from './map-layer-options';
import { mkLogger } from './mk-logger';
import type { MkMap } from './mk-map';
import type { MkPlacemark } from './mk-placemark';
import { selectPoint, unselectPoints } from './point-selection';
import { describeRendererLayer } from './renderer-layer';

/** Placemarks of one source, drawn by a layer of the renderer for each kind of shapes. */
export class MapLayer {
  readonly featureStyles = new Map<MapFeatureType, FeatureStyle>();
  visible = true;

  private readonly source: LayerSource;
  private readonly placemarkAdded$ = new Subject<MkPlacemark[]>();
  private readonly placemarkRemoved$ = new Subject<MkPlacemark>();
  private readonly visibilityChanged$ = new Subject<boolean>();
  private readonly filterChanged$ = new Subject<unknown[]>();
  private readonly destroyed$ = new Subject<void>();
  /**
   * destroyed$ reaches only those subscribed when it emits; the flag tells later calls and late
   * data that the layer has gone.
   */
  private destroyed = false;
  /** The kinds of shapes by the names of their renderer layers; empty until these are first needed. */
  private readonly rendererLayers = new Map<string, MapFeatureType>();
  /**
   * Set by each load; conversions to placemarks learn from it which property holds the identifier.
   */
  private sourceOptions?: LayerSourceOptions;
  /** The icon size of the last point style that had one. */
  private pointIconSize: unknown;
  /**
   * Made once and kept when the renderer layers are rebuilt, since it listens by their names and
   * these stay the same.
   */
  private hoverMarker?: HoverMarker;
  private download?: AbortController;

  constructor(
    readonly mapInstance: RendererMap,
    readonly mkMapInstance: MkMap,
    readonly id: string,
    readonly featureTypes: readonly MapFeatureType[],
    readonly options: MapLayerOptions = {},
    readonly beforeId?: string,
  ) {
    this.source = new LayerSource(mapInstance, `source_${id}`);
    if (!featureTypes.length) {
      mkLogger.error('cannot create layer without feature type');
    }
    // The options are changed in place, so a caller that keeps the object sees the fitted values
    // too.
    if (!featureTypes.includes(MapFeatureType.Point)) {
      Object.assign(options, { selectedPointIconSize: null, setSelectedFeatureProperty: false, pointAutoFocus: false });
    } else if (isSet(options.selectedPointIconSize)) {
      // unselectPlacemarks does nothing without this, and a point once enlarged would keep its
      // size.
      options.setSelectedFeatureProperty = true;
    }
  }

  get sourceId(): string {
    return this.source.id;
  }

  getSourceId(): string {
    return this.source.id;
  }

  getLayerSourceOptions(): LayerSourceOptions | undefined {
    return this.sourceOptions;
  }

  /** Draws the features of a source that is already on the map. */
  setSourceId(sourceId: string, vectorSourceLayer?: string): void {
    if (!this.destroyed) {
      // The new renderer layers get the same names, so the old ones have to go first.
      this.removeRendererLayers();
      this.source.borrow(sourceId, vectorSourceLayer);
      this.buildRendererLayers();
    }
  }

  addVectorSource(source: SourceSpecification, vectorSourceLayer: string): void {
    if (!this.destroyed) {
      // MapLibre refuses to remove a source that a layer still uses, so the renderer layers go
      // before addVectorTiles replaces it.
      this.removeRendererLayers();
      this.source.addVectorTiles(source, vectorSourceLayer);
      this.buildRendererLayers();
    }
  }

  /** Replaces the features, by a collection or by the one at an address; the layer shows again, without filters. */
  loadGeoJson(data: FeatureCollection | string, sourceOptions?: LayerSourceOptions): void {
    // Any new load, by collection or by address, makes an earlier download outdated.
    this.download?.abort();
    if (this.destroyed) {
      return;
    }
    this.sourceOptions = sourceOptions;
    this.visible = true;
    this.removeRendererLayers();
    // For an address the source starts empty: the old features vanish at once, and the renderer
    // layers have a source to draw from while the download runs.
    this.source.load(typeof data === 'string' ? noFeatures() : data, sourceOptions?.idField);
    this.buildRendererLayers();
    if (typeof data === 'string') {
      this.download = new AbortController();
      void this.loadFromAddress(data, this.download.signal);
    }
  }

  /**
   * Leaves out shapes of unknown kinds. For vector tiles and borrowed sources the result covers
   * only what the renderer holds at the moment, so it changes as the map moves.
   */
  getPlacemarks(featureType?: MapFeatureType): MkPlacemark[] {
    return this.source.features
      .map((feature) => MapHelpers.convertFeatureToPlacemark(feature, this.sourceOptions))
      .filter((placemark) => !!placemark && (!featureType || placemark.type === featureType)) as MkPlacemark[];
  }

  /**
   * Looks for the `id` property, into which loading copies the property named by idField. The
   * first of several equal identifiers wins, and the number 1 does not find the string "1".
   */
  getPlacemark(id: string | number): MkPlacemark | undefined {
    const feature = this.source.find(id);
    return feature && MapHelpers.convertFeatureToPlacemark(feature, this.sourceOptions);
  }

  addPlacemarks(placemarks: MkPlacemark[]): void {
    if (this.source.isReadOnly) {
      mkLogger.warn('cannot add placemarks on vector source !');
    } else if (!this.destroyed) {
      // Placemarks may be added to a layer that was never loaded.
      this.ensureSource();
      this.source.add(
        placemarks.map(({ type, coordinates, properties }) => {
          // The feature takes the placemark's properties object itself, not a copy.
          return { type: 'Feature', properties, geometry: { type, coordinates } } as LayerFeature;
        }),
      );
      // Emitted after the source has changed, so a subscriber that reads the layer finds the new
      // placemarks.
      this.placemarkAdded$.next(placemarks);
    }
  }

  removePlacemark(id: string | number): void {
    if (this.source.isReadOnly) {
      mkLogger.warn('cannot remove placemarks on vector source !');
      return;
    }
    const feature = this.source.find(id);
    if (feature) {
      this.source.delete(feature);
      this.placemarkRemoved$.next(MapHelpers.convertFeatureToPlacemark(feature, this.sourceOptions)!);
    }
  }

  clearPlacemarks(): void {
    if (this.source.isReadOnly) {
      mkLogger.warn('cannot remove placemarks on vector source !');
    } else if (!this.destroyed) {
      // Only the features go: renderer layers, filters and visibility stay, and placemarkRemoved
      // does not emit.
      this.source.load(noFeatures());
    }
  }

  /** Gives the features that have these identifiers the properties of the placemarks. */
  updatePlacemarkProperties(placemarks: MkPlacemark[]): void {
    const properties = new Map<unknown, MkPlacemark['properties']>();
    for (const placemark of placemarks) {
      // If several placemarks share an identifier, the first one counts.
      if (isSet(placemark.id) && placemark.id !== '' && !properties.has(placemark.id)) {
        properties.set(placemark.id, placemark.properties);
      }
    }
    const changed = this.source.features.filter((feature) => properties.has(feature.properties['id']));
    // The properties are replaced as a whole, not merged. They must contain the same `id`, because
    // update does not index the features again.
    changed.forEach((feature) => (feature.properties = properties.get(feature.properties['id'])!));
    this.source.update(changed);
  }

  /** Selects a placemark. The map has to unselect the others first. */
  setSelectedPlacemark(id: string | number | undefined): void {
    if (!this.source.isReadOnly) {
      this.source.update(selectPoint(this.source.features, this.source.find(id), this.options));
    }
  }

  unselectPlacemarks(): void {
    if (this.options.setSelectedFeatureProperty && !this.source.isReadOnly) {
      this.source.update(unselectPoints(this.source.features));
    }
  }

  /** Takes effect when the features are next loaded. */
  setFeatureStyle(featureType: MapFeatureType, style: FeatureStyle): void {
    this.featureStyles.set(featureType, style);
    if (featureType === MapFeatureType.Point) {
      // A style without a size keeps the earlier one: after 0.3 and then a style with only an
      // image, the size is still 0.3.
      this.pointIconSize = style.layout?.['icon-size'] ?? this.pointIconSize;
    }
  }

  setFilter(filters: unknown[]): void {
    for (const [id, featureType] of this.rendererLayers) {
      // `on` registers names before anything is drawn, so a name may have no renderer layer yet.
      if (this.mapInstance.getLayer(id)) {
        // Replaces the renderer layer's whole filter, so the check on the kind of shape has to be
        // repeated: all renderer layers read the same source. An empty list leaves just that check
        // and so clears earlier filters.
        this.mapInstance.setFilter(id, ['all', ['==', '$type', featureType], ...filters] as FilterSpecification);
      }
    }
    this.filterChanged$.next(filters);
  }

  setVisibility(visible: boolean): void {
    for (const id of this.rendererLayers.keys()) {
      setLayerVisibility(this.mapInstance, id, visible);
    }
    this.visible = visible;
    mkLogger.log(`${visible ? 'showing' : 'hiding'} layer "${this.id}"`);
    this.visibilityChanged$.next(visible);
  }

  getMapboxLayerIds(): string[] {
    return [...this.rendererLayers.keys()];
  }

  /**
   * Undefined has two causes: the name is not registered, which is logged, or it is registered but
   * the renderer layer is not on the map.
   */
  getMapboxLayer(featureType: MapFeatureType): StyleLayer | undefined {
    const id = this.rendererLayerId(featureType);
    if (!this.rendererLayers.has(id)) {
      mkLogger.warn(`getMapboxLayer() : mapbox layer "${id}" not found`);
      return undefined;
    }
    return this.mapInstance.getLayer(id);
  }

  /** Emits the renderer's events on the shapes that this layer draws. */
  on<T extends keyof MapLayerEventType>(event: T): Observable<MapLayerEventType[T]> {
    mkLogger.log(`Subscribe to "${event}" event for layer ${this.id}`);
    // Lets callers subscribe before the first load, as listeners need only the names.
    this.nameRendererLayers();
    if (!this.rendererLayers.size) {
      mkLogger.warn(`Trying to subcribe to "${event}" event while no layers has been created !`);
    }
    // Each subscriber gets listeners of its own, one for each renderer layer, which end when it
    // unsubscribes or the layer is destroyed.
    return new Observable<MapLayerEventType[T]>((subscriber) => {
      const subscriptions = this.getMapboxLayerIds().map((id) => {
        mkLogger.log(`layer subscribe to event ${event} - for layer ${id}`);
        return this.mapInstance.on(event, id, (value) => subscriber.next(value));
      });
      return () => subscriptions.forEach((subscription) => subscription.unsubscribe());
    }).pipe(takeUntil(this.destroyed$));
  }

  placemarkClicked(): Observable<MkPlacemark> {
    // MapLibre lists the topmost feature first, so a click on overlapping shapes yields one
    // placemark.
    return this.on('click').pipe(
      map(({ features }) => features && MapHelpers.convertFeatureToPlacemark(features[0], this.sourceOptions)),
      filter((placemark) => !!placemark),
    );
  }

  placemarkAdded(): Observable<MkPlacemark[]> {
    return this.placemarkAdded$.asObservable();
  }

  placemarkRemoved(): Observable<MkPlacemark> {
    return this.placemarkRemoved$.asObservable();
  }

  visibilityChanged(): Observable<boolean> {
    return this.visibilityChanged$.asObservable();
  }

  filterChanged(): Observable<unknown[]> {
    return this.filterChanged$.asObservable();
  }

  /** Ends what the layer follows; data that arrives late is no longer drawn. */
  destroy(): void {
    // Set before destroyed$ emits, so a subscriber that calls the layer on completion can no
    // longer load or add.
    this.destroyed = true;
    this.destroyed$.next();
    this.download?.abort();
    this.hoverMarker?.destroy();
  }

  /** Takes the layer off the map, with its source unless another layer draws from it. */
  remove(keepSource: boolean): void {
    this.destroy();
    // Comes before the source is removed, which MapLibre refuses while a layer uses it.
    this.removeRendererLayers();
    if (!keepSource) {
      this.source.remove();
    }
  }

  /**
   * Gives names such as places_Point. HoverMarker builds the same name by itself, so both have to
   * change together.
   */
  private rendererLayerId(featureType: MapFeatureType): string {
    return `${this.id}_${featureType}`;
  }

  private nameRendererLayers(): void {
    this.featureTypes.forEach((featureType) => this.rendererLayers.set(this.rendererLayerId(featureType), featureType));
  }

  /**
   * Expects the source to be on the map and earlier renderer layers of the same names to be gone.
   */
  private buildRendererLayers(): void {
    this.nameRendererLayers();
    const { options, pointIconSize } = this;
    // MapLibre does not add a layer before one that is missing; without a known neighbour the
    // layer goes on top.
    const beforeId = this.beforeId && this.mapInstance.getLayer(this.beforeId) ? this.beforeId : undefined;
    for (const [id, featureType] of this.rendererLayers) {
      const style = this.featureStyles.get(featureType) ?? {};
      const { id: source, vectorLayer } = this.source;
      this.mapInstance.addLayer(
        describeRendererLayer({ id, source, vectorLayer, featureType, style, options, pointIconSize }),
        beforeId,
      );
    }
    if (options.htmlElementOnPointHover && this.featureTypes.includes(MapFeatureType.Point)) {
      this.hoverMarker ??= new HoverMarker(this, options.htmlElementOnPointHover);
    }
  }

  /**
   * The names stay registered, for the next build and for new subscriptions.
   */
  private removeRendererLayers(): void {
    for (const id of this.rendererLayers.keys()) {
      removeLayer(this.mapInstance, id);
    }
  }

  /**
   * Source and renderer layers are checked apart, because a source can be on the map with nothing
   * drawing it.
   */
  private ensureSource(): void {
    if (!this.mapInstance.getSource(this.sourceId)) {
      this.source.load(noFeatures());
    }
    if (!this.getMapboxLayerIds().some((id) => this.mapInstance.getLayer(id))) {
      this.buildRendererLayers();
    }
  }

  private async loadFromAddress(url: string, signal: AbortSignal): Promise<void> {
    try {
      const response = await fetch(url, { signal });
      // fetch also resolves for answers such as 404, whose body must not be loaded as features.
      if (!response.ok) {
        throw new Error(`Status ${response.status}`);
      }
      const data = (await response.json()) as FeatureCollection;
      // The abort can come while the answer is being read, so it is checked once more before the
      // features are replaced.
      if (!signal.aborted) {
        // Fills only the source: the renderer layers exist already and keep any filter or
        // visibility set during the download.
        this.source.load(data, this.sourceOptions?.idField);
      }
    } catch (error) {
      // An abort makes fetch reject too; that is expected when a newer load or the end of the
      // layer caused it, so it is not logged.
      if (!signal.aborted) {
        mkLogger.error('MapLayer -> loadGeojsonDataFromUrl -> err', error);
      }
    }
  }
}

/**
 * Makes a new collection at each call, so no two loads share one.
 */
const noFeatures = (): FeatureCollection => ({ type: 'FeatureCollection', features: [] });
