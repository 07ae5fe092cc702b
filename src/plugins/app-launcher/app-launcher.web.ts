/*
 * Opens an address only if the simulated phone knows its scheme, and reports whether it does.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { openAddress } from '../phone/open-address';
import { phone } from '../phone/phone';
import type { AppLauncher } from './app-launcher';

/**
 * 'TEL:123' is looked up as 'tel', so the set must hold schemes in lower case without the colon.
 */
const canOpen = (url: string): boolean => phone.schemes.has(url.split(':')[0].toLowerCase());

export const appLauncher = browserPlugin<AppLauncher>('AppLauncher', {
  canOpenUrl: async ({ url }) => ({ value: canOpen(url) }),
  openUrl: async ({ url }) => {
    if (canOpen(url)) {
      openAddress(url);
    }
    return { completed: canOpen(url) };
  },
});
