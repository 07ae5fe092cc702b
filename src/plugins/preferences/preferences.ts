/*
 * Gives the app five methods of Capacitor's Preferences, with a browser version that import()
 * loads separately.
 */
import type { PreferencesPlugin } from '@capacitor/preferences';

import { definePlugin } from '../define-plugin';

export type Preferences = Pick<PreferencesPlugin, 'get' | 'set' | 'remove' | 'keys' | 'clear'>;

export const Preferences = definePlugin<Preferences>('Preferences', () =>
  import('./preferences.web').then((module) => module.preferences),
);
