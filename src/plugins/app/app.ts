/*
 * Narrows Capacitor's app plugin to the picked methods and names the browser implementation to
 * load.
 */
import type { AppPlugin } from '@capacitor/app';

import { definePlugin } from '../define-plugin';

export type App = Pick<
  AppPlugin,
  'addListener' | 'removeAllListeners' | 'exitApp' | 'minimizeApp' | 'getInfo' | 'getState'
>;

export const App = definePlugin<App>('App', () => import('./app.web').then((module) => module.app));
