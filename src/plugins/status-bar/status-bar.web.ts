/*
 * Accepts both status bar calls in the browser and changes nothing.
 */
import { browserPlugin } from '../phone/browser-plugin';
import type { StatusBar } from './status-bar';

export const statusBar = browserPlugin<StatusBar>('StatusBar', {
  setStyle: async () => {},
  setBackgroundColor: async () => {},
});
