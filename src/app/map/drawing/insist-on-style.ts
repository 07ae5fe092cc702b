import type { RendererMap } from '@map/renderer/renderer-map';

/** Silence that counts as no answer. */
const PATIENCE_MS = 15_000;
const RETRY_MS = 3000;

/**
 * Asks the map provider again until the map has loaded: the renderer gives up on a style that it could not load, and
 * waits for ever for one that never comes.
 */
export function insistOnStyle(map: RendererMap, style: string): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const askIn = (delay: number): void => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      askIn(PATIENCE_MS);
      map.setStyle(style, { diff: false });
    }, delay);
  };
  const stop = (): void => {
    clearTimeout(timer);
    subscriptions.forEach((subscription) => subscription.unsubscribe());
  };
  const subscriptions = [
    map.on('data', () => askIn(PATIENCE_MS)),
    // a map may lack a tile
    map.on('error', (event) => 'tile' in event || askIn(RETRY_MS)),
    map.on('load', stop),
    map.on('remove', stop),
  ];
  askIn(PATIENCE_MS);
}
