import type { ErrorEvent, VectorTileSource } from 'maplibre-gl';

import type { RendererMap } from '@map/renderer/renderer-map';

/** How long a style or a tileset may be on its way: asking anew throws away what has come of it. */
const PATIENCE_MS = 60_000;
const RETRY_MS = 3000;

/** What an event of the renderer concerns: a tileset, or one tile of it, or neither. */
interface TilesetEvent {
  sourceId?: string;
  tile?: unknown;
}

/**
 * Asks the map provider again for what did not come: the renderer gives up on a style or a tileset that it could not
 * load, and waits for ever for an answer that never comes.
 */
export function keepAsking(map: RendererMap, style: string): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const askIn = (delay: number): void => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      askIn(PATIENCE_MS);
      map.setStyle(style, { diff: false });
    }, delay);
  };
  const failing = map.on('error', () => askIn(RETRY_MS));
  const stop = (): void => {
    clearTimeout(timer);
    failing.unsubscribe();
  };
  map.on('style.load', stop);
  askIn(PATIENCE_MS);

  const timers = new Map<string, ReturnType<typeof setTimeout>>();
  const askForTilesetIn = (delay: number, { sourceId, tile }: TilesetEvent): void => {
    if (sourceId && !tile) {
      clearTimeout(timers.get(sourceId));
      timers.set(sourceId, setTimeout(askForTileset, delay, map, sourceId));
    }
  };
  map.on('error', (event: ErrorEvent & TilesetEvent) => askForTilesetIn(RETRY_MS, event));
  map.on('sourcedataloading', (event) => askForTilesetIn(PATIENCE_MS, event));
  map.on('remove', () => {
    stop();
    timers.forEach((timer) => clearTimeout(timer));
  });
}

/** Only its description tells a tileset where its tiles are. */
function askForTileset(map: RendererMap, id: string): void {
  const source = map.getSource<VectorTileSource>(id);
  if (source?.type === 'vector' && !source.tiles) {
    source.setUrl(source.url);
  }
}
