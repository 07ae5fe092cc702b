import type { ErrorEvent, VectorTileSource } from 'maplibre-gl';

import type { RendererMap } from '@map/renderer/renderer-map';

/** How long a style may be on its way: asking anew throws away what has come of it. */
const PATIENCE_MS = 60_000;
const RETRY_MS = 3000;

/** What the renderer tells with an error: the tileset that it concerns, if any, and the tile that is missing there. */
type Failure = ErrorEvent & { sourceId?: string; tile?: unknown };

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

  let isRemoved = false;
  map.on('error', ({ sourceId, tile }: Failure) => {
    if (sourceId && !tile) {
      setTimeout(() => isRemoved || askForTileset(map, sourceId), RETRY_MS);
    }
  });
  map.on('remove', () => {
    isRemoved = true;
    stop();
  });
}

function askForTileset(map: RendererMap, id: string): void {
  const source = map.getSource(id);
  if (source?.type === 'vector') {
    const { url } = source as VectorTileSource;
    (source as VectorTileSource).setUrl(url);
  }
}
