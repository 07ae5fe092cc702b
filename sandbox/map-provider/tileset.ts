import { GeoJSONVT, type GeoJSONVTTile } from '@maplibre/geojson-vt';
import { fromGeojsonVt } from '@maplibre/vt-pbf';
import type { Feature } from 'geojson';

/** Vector tiles, cut on demand from the features of each layer and kept. */
export class Tileset {
  private readonly layers: ReadonlyMap<string, GeoJSONVT>;
  private readonly tiles = new Map<string, Uint8Array>();

  constructor(layers: Readonly<Record<string, Feature[]>>) {
    this.layers = new Map(
      Object.entries(layers).map(([name, features]) => [
        name,
        new GeoJSONVT({ type: 'FeatureCollection', features }, { maxZoom: 14, buffer: 128, tolerance: 3 }),
      ]),
    );
  }

  get layerNames(): string[] {
    return [...this.layers.keys()];
  }

  /** Nothing where the tile is empty. */
  tile(z: number, x: number, y: number): Uint8Array | undefined {
    const key = [z, x, y].join('/');
    const kept = this.tiles.get(key);
    if (kept) {
      return kept;
    }
    const filled: Record<string, GeoJSONVTTile> = {};
    for (const [name, index] of this.layers) {
      const tile = index.getTile(z, x, y);
      if (tile?.features.length) {
        filled[name] = tile;
      }
    }
    if (!Object.keys(filled).length) {
      return undefined;
    }
    const encoded = fromGeojsonVt(filled, { version: 2, extent: 4096 });
    this.tiles.set(key, encoded);
    return encoded;
  }
}
