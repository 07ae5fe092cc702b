import type { RendererMap } from '@map/renderer/renderer-map';

/** How long missing tiles may keep those that have arrived covered. */
const PATIENCE_MS = 5000;

/** Resolves when there is a map to see: its first tiles, or on a slow network what has come until then. */
export async function whenDrawn(map: RendererMap): Promise<void> {
  const drawn = Promise.withResolvers<void>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasTiles = false;
  const waitForTheRest = (): void => {
    timer ??= setTimeout(drawn.resolve, PATIENCE_MS);
  };
  const subscriptions = [
    map.on('data', (event) => {
      if ('tile' in event) {
        hasTiles = true;
        waitForTheRest();
      }
    }),
    map.on('load', waitForTheRest),
    map.on('render', () => hasTiles && map.areTilesLoaded() && drawn.resolve()),
  ];
  await drawn.promise;
  clearTimeout(timer);
  subscriptions.forEach((subscription) => subscription.unsubscribe());
}
