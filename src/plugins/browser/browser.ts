import type { BrowserPlugin } from '@capacitor/browser';

import { definePlugin } from '../define-plugin';

export type Browser = BrowserPlugin;

/** The browser inside the app. Its event "browserPageLoaded" tells that a page has loaded. */
export const Browser = definePlugin<Browser>('Browser', () => import('./browser.web').then((module) => module.browser));
