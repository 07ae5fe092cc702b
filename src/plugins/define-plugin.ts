import { registerPlugin } from '@capacitor/core';

/**
 * A phone plugin: the native one of that name on a phone, elsewhere the browser implementation, loaded on first use.
 * A simulated phone needs it under its platform's name too, or the plugin would count as missing there.
 */
export function definePlugin<T>(name: string, web: () => Promise<T>): T {
  const { CapacitorCustomPlatform: simulated } = globalThis as { CapacitorCustomPlatform?: { name: string } };
  return registerPlugin<T>(name, { web, ...(simulated && { [simulated.name]: web }) });
}
