import { browserPlugin } from '../phone/browser-plugin';
import { openAddress } from '../phone/open-address';
import { phone } from '../phone/phone';
import type { Browser } from './browser';

/** A browser does not tell when another site's page has loaded, so the event comes after this time, in milliseconds. */
const LOADING_TIME = 300;

let page: Window | null = null;

export const browser = browserPlugin<Browser>('Browser', {
  open: async ({ url }) => {
    page = openAddress(url);
    setTimeout(() => phone.emit('Browser', 'browserPageLoaded'), LOADING_TIME);
  },
  close: async () => {
    page?.close();
    page = null;
    phone.emit('Browser', 'browserFinished');
  },
});
