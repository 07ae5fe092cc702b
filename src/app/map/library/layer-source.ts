import type { Feature, FeatureCollection, GeoJsonProperties } from 'geojson';
import type { GeoJSONSource, GeoJSONSourceDiff, SourceSpecification } from 'maplibre-gl';

import { putGeoJson } from '@map/drawing/drawing';
import type { RendererMap } from '@map/renderer/renderer-map';

/** A feature of a layer always has its properties. */
export type LayerFeature = Feature & { properties: NonNullable<GeoJsonProperties> };

/** The features of a layer, kept in step with the renderer's source. */
export class LayerSource {
  /** The layer within a vector tileset. */
  vectorLayer?: string;
  /** The layer's own copy of the features. Vector tiles and borrowed sources have none: they can only be read. */
  private copy?: LayerFeature[];
  /** The first feature of each identifier. */
  private byId = new Map<unknown, LayerFeature>();
  /** The renderer takes single changes only while every feature has an identifier of its own. */
  private takesChanges = false;

  constructor(
    private readonly map: RendererMap,
    public id: string,
  ) {}

  get isReadOnly(): boolean {
    return !this.copy && !!this.map.getSource(this.id);
  }

  get features(): readonly LayerFeature[] {
    return this.copy ?? this.readRenderer();
  }

  find(id: unknown): LayerFeature | undefined {
    return this.copy ? this.byId.get(id) : this.features.find(({ properties }) => properties['id'] === id);
  }

  /** Uses a source that is already on the map. */
  borrow(id: string, vectorLayer = this.vectorLayer): void {
    this.id = id;
    this.vectorLayer = vectorLayer;
    this.copy = undefined;
  }

  addVectorTiles(source: SourceSpecification, vectorLayer: string): void {
    this.remove();
    this.map.addSource(this.id, source);
    this.borrow(this.id, vectorLayer);
  }

  /** Replaces all features. */
  load({ features }: FeatureCollection, idField = 'id'): void {
    let withoutId = 0;
    for (const feature of features) {
      const properties = (feature.properties ??= {});
      if (idField !== 'id') {
        properties['id'] = properties[idField];
      }
      if (feature.geometry?.type === 'Point') {
        properties['id'] ??= `pt_auto_id_${++withoutId}`;
      }
    }
    this.copy = [...(features as LayerFeature[])];
    this.vectorLayer = undefined;
    this.index();
    putGeoJson(this.map, this.id, this.collection, 'id');
  }

  add(features: LayerFeature[]): void {
    const tookChanges = this.takesChanges;
    this.copy?.push(...features);
    this.index();
    this.send({ add: features }, tookChanges && this.takesChanges);
  }

  delete(feature: LayerFeature): void {
    this.copy?.splice(this.copy.indexOf(feature), 1);
    this.send({ remove: [feature.properties['id']] }, this.takesChanges);
    this.index();
  }

  /** Shows features as they are now. The renderer replaces those that it knows. */
  update(features: Iterable<LayerFeature>): void {
    const changed = [...features];
    if (changed.length) {
      this.send({ add: changed }, this.takesChanges);
    }
  }

  remove(): void {
    if (this.map.getSource(this.id)) {
      this.map.removeSource(this.id);
    }
  }

  private get geoJsonSource(): GeoJSONSource | undefined {
    const source = this.map.getSource(this.id);
    return source?.type === 'geojson' ? (source as GeoJSONSource) : undefined;
  }

  /** The features in a new list: the renderer keeps the list, and compares it with each change. */
  private get collection(): FeatureCollection {
    return { type: 'FeatureCollection', features: [...(this.copy ?? [])] };
  }

  private send(changes: GeoJSONSourceDiff, asChanges: boolean): void {
    if (this.copy) {
      void (asChanges ? this.geoJsonSource?.updateData(changes) : this.geoJsonSource?.setData(this.collection));
    }
  }

  private index(): void {
    this.byId = new Map();
    for (const feature of this.copy ?? []) {
      const id: unknown = feature.properties['id'];
      if (id !== undefined && id !== null && !this.byId.has(id)) {
        this.byId.set(id, feature);
      }
    }
    this.takesChanges = this.byId.size === this.copy?.length;
  }

  /** What the renderer holds near the visible part of the map. */
  private readRenderer(): LayerFeature[] {
    if (!this.map.getSource(this.id)) {
      return [];
    }
    const found = this.map.querySourceFeatures(this.id, { sourceLayer: this.vectorLayer });
    return found.map(({ geometry, properties }) => ({ type: 'Feature', geometry, properties: properties ?? {} }));
  }
}
