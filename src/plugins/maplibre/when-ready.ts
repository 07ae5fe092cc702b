import type { Map } from 'maplibre-gl';

/** How long tiles that do not come may keep everything else off a map. */
const PATIENCE_MS = 5000;

/** Resolves when a map can be drawn on: it has loaded, or some seconds have passed since its style came. */
export function whenReady(map: Pick<Map, 'on'>): Promise<void> {
  return new Promise((resolve) => {
    map.on('load', () => resolve());
    map.on('style.load', () => {
      const timer = setTimeout(resolve, PATIENCE_MS);
      map.on('remove', () => clearTimeout(timer));
    });
  });
}
