/*
 * Registers the app launcher with Capacitor's own plugin type and names the browser implementation
 * to load.
 */
import type { AppLauncherPlugin } from '@capacitor/app-launcher';

import { definePlugin } from '../define-plugin';

export type AppLauncher = AppLauncherPlugin;

export const AppLauncher = definePlugin<AppLauncher>('AppLauncher', () =>
  import('./app-launcher.web').then((module) => module.appLauncher),
);
