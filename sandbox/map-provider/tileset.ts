import { GeoJSONVT, type GeoJSONVTTile } from '@maplibre/geojson-vt';
import { fromGeojsonVt } from '@maplibre/vt-pbf';
import type { Feature } from 'geojson';

export interface TileLayer {
  /** Called when a tile first needs the layer. Tiles below the `minzoom` of a feature's properties leave it out. */
  features: () => Feature[];
  minzoom?: number;
}

/** Vector tiles, cut on demand from the features of each layer and kept. */
export class Tileset {
  private readonly indices = new Map<string, GeoJSONVT>();
  private readonly tiles = new Map<string, Uint8Array>();
  private readonly layers: Readonly<Record<string, TileLayer>>;

  constructor(layers: Readonly<Record<string, TileLayer>>) {
    this.layers = layers;
  }

  get layerNames(): string[] {
    return Object.keys(this.layers);
  }

  /** The content of a tile, undefined when it is empty. */
  tile(z: number, x: number, y: number): Uint8Array | undefined {
    const key = [z, x, y].join('/');
    const kept = this.tiles.get(key);
    if (kept) {
      return kept;
    }
    const filled: Record<string, GeoJSONVTTile> = {};
    for (const [name, { minzoom = 0 }] of Object.entries(this.layers)) {
      const tile = z < minzoom ? undefined : this.indexOf(name).getTile(z, x, y);
      const features = tile?.features.filter(({ tags }) => z >= Number(tags?.['minzoom'] ?? 0));
      if (tile && features?.length) {
        filled[name] = { ...tile, features };
      }
    }
    if (!Object.keys(filled).length) {
      return undefined;
    }
    const encoded = fromGeojsonVt(filled, { version: 2, extent: 4096 });
    this.tiles.set(key, encoded);
    return encoded;
  }

  private indexOf(layer: string): GeoJSONVT {
    const known = this.indices.get(layer);
    if (known) {
      return known;
    }
    const features = this.layers[layer].features();
    const index = new GeoJSONVT({ type: 'FeatureCollection', features }, { maxZoom: 14, buffer: 128, tolerance: 3 });
    this.indices.set(layer, index);
    return index;
  }
}
