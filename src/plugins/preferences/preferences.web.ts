/*
 * Keeps preferences in localStorage under a prefix, so that listing and clearing leave entries
 * without it alone.
 */
import { browserPlugin } from '../phone/browser-plugin';
import type { Preferences } from './preferences';

const PREFIX = 'CapacitorStorage.';

/**
 * Names come back without the prefix: "CapacitorStorage.token" gives "token", so clear() has to
 * add it again.
 */
const keys = (): string[] =>
  Object.keys(localStorage)
    .filter((key) => key.startsWith(PREFIX))
    .map((key) => key.slice(PREFIX.length));

export const preferences = browserPlugin<Preferences>('Preferences', {
  get: async ({ key }) => ({ value: localStorage.getItem(PREFIX + key) }),
  set: async ({ key, value }) => localStorage.setItem(PREFIX + key, value),
  remove: async ({ key }) => localStorage.removeItem(PREFIX + key),
  keys: async () => ({ keys: keys() }),
  clear: async () => keys().forEach((key) => localStorage.removeItem(PREFIX + key)),
});
