import { registerPlugin } from '@capacitor/core';

declare global {
  /** The bridge takes the platform from here when it loads. */
  var CapacitorCustomPlatform: { name: string; plugins: object } | undefined;
}

/**
 * A phone plugin: the native one of that name on a phone, elsewhere the browser implementation, loaded on first use.
 * Some plugins count as missing in a browser. A simulated phone has them all, each under its platform's name.
 */
export function definePlugin<T>(name: string, load: () => Promise<T>, availability?: 'phones only'): T {
  const simulated = globalThis.CapacitorCustomPlatform?.name;
  return registerPlugin<T>(name, {
    ...(availability !== 'phones only' && { web: load }),
    ...(simulated && { [simulated]: load }),
  });
}
