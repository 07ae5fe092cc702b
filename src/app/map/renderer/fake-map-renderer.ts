/*
 * Imitates the map renderer in memory, so that code which draws on maps can run in tests.
 * `FakeMapRenderer` hands out maps, markers and location controls and keeps them in lists where a
 * test can find them. A `FakeRendererMap` stores sources, layers and images as plain data and
 * throws through `refuse` on calls such as adding a source twice. Camera methods record what was
 * asked for and leave `center` and `zoom` alone, so a test sets those itself.
 */
import { Injectable } from '@angular/core';
import type { AddLayerObject, FeatureIdentifier, GeoJSONSourceDiff, SourceSpecification } from 'maplibre-gl';
import { Subject } from 'rxjs';

import type { LatLng } from '@core/utils/distance-calculator';

import type { MapRenderer, RendererMap, RendererMapOptions, RendererMarker } from './renderer-map';

/**
 * A parameter of type never accepts listeners for whatever event type, at the price of a cast
 * where they are called.
 */
type Listener = (event: never) => void;

interface FakeSource {
  type: string;
  /** What the map was given last, whole. */
  data?: unknown;
  /** The changes sent since then. */
  updates: GeoJSONSourceDiff[];
  setData(data: unknown): Promise<void>;
  updateData(diff: GeoJSONSourceDiff): Promise<void>;
}

class Events {
  private readonly listeners = new Set<{ type: string; layerId?: string; listener: Listener }>();

  on(type: string, ...rest: [Listener] | [string, Listener]): { unsubscribe(): void } {
    // Two further arguments are a layer and its listener; a single one is a listener for the whole
    // map, stored with an undefined layer.
    const [layerId, listener] = rest.length === 2 ? rest : [undefined, rest[0]];
    // A new object for each call, so the same function registered twice is called twice and each
    // registration ends on its own.
    const entry = { type, layerId, listener };
    this.listeners.add(entry);
    return { unsubscribe: () => this.listeners.delete(entry) };
  }

  /** Plays an event of the renderer, on a layer when one is named. */
  emit(type: string, event: object = {}, layerId?: string): void {
    // Loops over a copy: a listener added during the event waits for the next one, and one removed
    // meanwhile is still called this time.
    for (const entry of [...this.listeners]) {
      // The layers must be equal, undefined included. An event on a layer does not reach the
      // listeners of the whole map, nor the other way round.
      if (entry.type === type && entry.layerId === layerId) {
        entry.listener({ type, ...event } as never);
      }
    }
  }
}

/**
 * A map without a picture for tests. What the renderer refuses, by throwing or by an "error" event, throws here.
 * Tests can read all of its state, and set what a query finds.
 */
export class FakeRendererMap extends Events {
  /**
   * Starts as true, so a test can tell from `rotates` whether the rotation was turned off.
   */
  readonly touchZoomRotate = { rotates: true, disableRotation: () => void (this.touchZoomRotate.rotates = false) };
  readonly sources = new Map<string, FakeSource>();
  /** From the bottom to the top. */
  readonly layers: (AddLayerObject & { source?: unknown })[] = [];
  readonly images = new Map<string, unknown>();
  readonly controls: unknown[] = [];
  readonly featureStates: [feature: FeatureIdentifier, state: object][] = [];
  /** Every camera move that was asked for, with its arguments. */
  readonly moves: [name: string, ...unknown[]][] = [];
  /**
   * What `queryRenderedFeatures` finds, whatever is asked; `inSource` does the same for
   * `querySourceFeatures`. A test fills them.
   */
  rendered: object[] = [];
  inSource: object[] = [];
  /** Addresses whose pictures cannot be loaded. */
  readonly brokenImages = new Set<string>();
  center: { lng: number; lat: number };
  zoom: number;
  resized = 0;
  removed = false;

  constructor(readonly options: RendererMapOptions) {
    super();
    // Takes [2, 48] or an object whose first value is the longitude. Without a centre both become
    // 0.
    const [lng = 0, lat = 0] = Array.isArray(options.center) ? options.center : Object.values(options.center ?? {});
    this.center = { lng, lat };
    this.zoom = options.zoom ?? 0;
  }

  addSource(id: string, source: SourceSpecification & { data?: unknown }): void {
    refuse(this.sources.has(id), `Source "${id}" already exists.`);
    // Named so that the two functions below can change the very object that `getSource` returns.
    const added: FakeSource = {
      ...source,
      updates: [],
      // Whole new data makes the earlier changes meaningless, so the list of updates starts again.
      setData: async (data) => void Object.assign(added, { data, updates: [] }),
      updateData: async (diff) => {
        // Inside an async function the refusal becomes a rejected promise, so a caller has to
        // await it to notice.
        const wipes = diff.update?.some(({ removeAllProperties }) => removeAllProperties);
        refuse(!!wipes, 'With removeAllProperties the renderer drops the new properties too.');
        added.updates.push(diff);
      },
    };
    this.sources.set(id, added);
  }

  getSource(id: string): FakeSource | undefined {
    return this.sources.get(id);
  }

  removeSource(id: string): void {
    refuse(!this.sources.has(id), `There is no source with this ID=${id}`);
    // Layers have to be removed before the source they draw from.
    refuse(
      this.layers.some(({ source }) => source === id),
      `Source "${id}" cannot be removed while a layer is using it.`,
    );
    this.sources.delete(id);
  }

  addLayer(layer: AddLayerObject & { source?: unknown }, beforeId?: string): void {
    refuse(!!this.getLayer(layer.id), `Layer "${layer.id}" already exists on this map.`);
    // Checks names only: a layer may also carry its source as an object or have none.
    refuse(typeof layer.source === 'string' && !this.sources.has(layer.source), `Source "${layer.source}" not found.`);
    // Stores a shallow copy, so later changes of filter, layout or paint do not reach the caller's
    // object. Inserting at the index of `beforeId` puts the layer just beneath that one.
    this.layers.splice(this.place(beforeId), 0, { ...layer });
  }

  getLayer(id: string): (AddLayerObject & { source?: never }) | undefined {
    return this.layers.find((layer) => layer.id === id) as never;
  }

  moveLayer(id: string, beforeId?: string): void {
    const layer = this.existing(id);
    // Taken out before the new place is looked up, because removal shifts the indexes. Moving a
    // before c in [a, b, c] leaves [b, c], finds c at 1 and gives [b, a, c]; the old index 2 would
    // put a on top.
    this.layers.splice(this.layers.indexOf(layer), 1);
    this.layers.splice(this.place(beforeId), 0, layer);
  }

  removeLayer(id: string): void {
    this.layers.splice(this.layers.indexOf(this.existing(id)), 1);
  }

  setFilter(id: string, filter: unknown): void {
    Object.assign(this.existing(id), { filter });
  }

  setLayoutProperty(id: string, name: string, value: unknown): void {
    const layer = this.existing(id);
    // Keeps the other layout properties. A layer without any spreads false, which adds nothing.
    Object.assign(layer, { layout: { ...('layout' in layer && layer.layout), [name]: value } });
  }

  setPaintProperty(id: string, name: string, value: unknown): void {
    const layer = this.existing(id);
    Object.assign(layer, { paint: { ...('paint' in layer && layer.paint), [name]: value } });
  }

  setFeatureState(feature: FeatureIdentifier, state: object): void {
    refuse(!this.sources.has(feature.source), `The source '${feature.source}' does not exist in the map's style.`);
    // Adds to a history and does not merge: two calls for one feature leave two entries.
    this.featureStates.push([feature, state]);
  }

  removeFeatureState(feature: FeatureIdentifier): void {
    refuse(!this.sources.has(feature.source), `The source '${feature.source}' does not exist in the map's style.`);
    // Empties the whole record, whichever feature is named.
    this.featureStates.length = 0;
  }

  addImage(id: string, image: unknown): void {
    refuse(this.images.has(id), `An image named "${id}" already exists.`);
    this.images.set(id, image);
  }

  hasImage(id: string): boolean {
    return this.images.has(id);
  }

  /**
   * A broken address gives a rejected promise, not a direct throw. Otherwise the address itself
   * serves as the picture, so a test can see which one was used.
   */
  async loadImage(url: string): Promise<{ data: never }> {
    refuse(this.brokenImages.has(url), `Could not load ${url}`);
    return { data: url as never };
  }

  setMissingStyleImageResolver(): void {}

  queryRenderedFeatures(): never[] {
    return this.rendered as never[];
  }

  querySourceFeatures(): never[] {
    return this.inSource as never[];
  }

  getContainer(): HTMLElement {
    return this.options.container as HTMLElement;
  }

  getCenter(): never {
    return this.center as never;
  }

  getZoom(): number {
    return this.zoom;
  }

  /**
   * Reaches one degree to each side whatever the zoom: a centre at longitude 2, latitude 48 gives
   * the corners 1, 47 and 3, 49.
   */
  getBounds(): never {
    const { lng, lat } = this.center;
    return {
      getNorthEast: () => ({ lng: lng + 1, lat: lat + 1 }),
      getSouthWest: () => ({ lng: lng - 1, lat: lat - 1 }),
    } as never;
  }

  /**
   * These are arrow functions in fields, so they keep their `this` when passed around on their
   * own.
   */
  readonly setCenter = (center: unknown): void => this.move('setCenter', center);
  readonly setZoom = (zoom: number): void => this.move('setZoom', zoom);
  readonly jumpTo = (options: unknown): void => this.move('jumpTo', options);
  readonly easeTo = (options: unknown): void => this.move('easeTo', options);
  readonly flyTo = (options: unknown): void => this.move('flyTo', options);
  readonly fitBounds = (bounds: unknown, options?: unknown): void => this.move('fitBounds', bounds, options);
  readonly zoomIn = (): void => this.move('zoomIn');
  readonly zoomOut = (): void => this.move('zoomOut');

  getStyle(): never {
    return { layers: this.layers } as never;
  }

  setStyle(): void {
    // Layers and sources are gone before the event is sent, so a listener that draws again meets
    // no names in use. Images stay.
    this.layers.length = 0;
    this.sources.clear();
    this.emit('style.load');
  }

  addControl(control: { onAdd(map: never): unknown }): void {
    this.controls.push(control);
    control.onAdd(this as never);
  }

  removeControl(control: { onRemove(map: never): void }): void {
    this.controls.splice(this.controls.indexOf(control), 1);
    control.onRemove(this as never);
  }

  resize(): void {
    this.resized++;
  }

  redraw(): void {}

  remove(): void {
    if (!this.removed) {
      // Set before the event, so a listener that calls `remove` again does not start a loop, and
      // the event is sent once.
      this.removed = true;
      this.emit('remove');
    }
  }

  private move(name: string, ...rest: unknown[]): void {
    this.moves.push([name, ...rest]);
  }

  /**
   * Turns a missing layer into an error for the methods that change, move or remove one;
   * `getLayer` returns undefined instead.
   */
  private existing(id: string): AddLayerObject {
    const layer = this.getLayer(id);
    if (!layer) {
      throw new Error(`There is no layer "${id}" in the map's style.`);
    }
    return layer;
  }

  /**
   * Without `beforeId` the place is the end of the list, which is the top of the map.
   */
  private place(beforeId?: string): number {
    return beforeId ? this.layers.indexOf(this.existing(beforeId)) : this.layers.length;
  }
}

/**
 * Records where a marker was put. `setLngLat` and `addTo` return the marker so that calls can be
 * chained, and an undefined `map` means that it is not shown.
 */
class FakeMarker {
  position?: unknown;
  map?: unknown;

  constructor(readonly options: unknown) {}

  setLngLat(position: unknown): this {
    this.position = position;
    return this;
  }

  addTo(map: unknown): this {
    this.map = map;
    return this;
  }

  remove(): void {
    this.map = undefined;
  }
}

class FakeGeolocateControl {
  /**
   * A test sends positions through this. A plain subject does not repeat them, so the code under
   * test has to subscribe first.
   */
  readonly positions = new Subject<LatLng>();

  onAdd(): HTMLElement {
    return document.createElement('div');
  }

  onRemove(): void {}

  locate(): void {}
}

/** Stands in for the map renderer: `{ provide: MapRendererService, useClass: FakeMapRenderer }`. */
@Injectable()
export class FakeMapRenderer implements MapRenderer {
  readonly maps: FakeRendererMap[] = [];
  readonly markers: FakeMarker[] = [];
  readonly geolocateControls: FakeGeolocateControl[] = [];

  async load(): Promise<void> {}

  createMap(options: RendererMapOptions): FakeRendererMap & RendererMap {
    this.maps.push(new FakeRendererMap(options));
    // The cast lets the fake pass for a complete `RendererMap`, which its class does not declare
    // to be. A method it lacks therefore shows up when a test calls it, not when it is compiled.
    return this.maps.at(-1) as FakeRendererMap & RendererMap;
  }

  createMarker(options?: object): RendererMarker {
    this.markers.push(new FakeMarker(options));
    return this.markers.at(-1) as never;
  }

  createGeolocateControl(): FakeGeolocateControl {
    this.geolocateControls.push(new FakeGeolocateControl());
    return this.geolocateControls.at(-1)!;
  }

  /**
   * Gives a new control each time and keeps no list of them; one added to a map appears in that
   * map's `controls`.
   */
  createLanguageControl(): { onAdd(): HTMLElement; onRemove(): void } {
    return { onAdd: () => document.createElement('div'), onRemove: () => {} };
  }
}

/**
 * The condition describes the forbidden case, so true throws: the opposite of an assertion.
 */
function refuse(refused: boolean, reason: string): void {
  if (refused) {
    throw new Error(reason);
  }
}
