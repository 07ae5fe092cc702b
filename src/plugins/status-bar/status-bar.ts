import { definePlugin } from '../define-plugin';

export interface StatusBar {
  /** LIGHT is dark text for a light background. */
  setStyle(options: { style: 'LIGHT' | 'DARK' | 'DEFAULT' }): Promise<void>;
  setBackgroundColor(options: { color: string }): Promise<void>;
}

export const StatusBar = definePlugin<StatusBar>(
  'StatusBar',
  () => import('./status-bar.web').then((module) => module.statusBar),
  'phones only',
);
