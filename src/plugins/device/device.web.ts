/*
 * Describes the simulated phone: fixed model data for each platform, the current platform and
 * version from the phone's state, and the language from the browser.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { Device } from './device';

const MAKERS = {
  web: { model: 'Browser', manufacturer: navigator.vendor, operatingSystem: 'unknown' },
  ios: { model: 'iPhone17,1', manufacturer: 'Apple', operatingSystem: 'ios' },
  android: { model: 'Pixel 9', manufacturer: 'Google', operatingSystem: 'android' },
} as const;

const ID_KEY = 'pelmPhone.id';

function identifier(): string {
  // The first call creates the identifier and stores it, so it survives reloads until the local
  // storage is cleared.
  const id = localStorage.getItem(ID_KEY) ?? crypto.randomUUID();
  localStorage.setItem(ID_KEY, id);
  return id;
}

export const device = browserPlugin<Device>('Device', {
  getId: async () => ({ identifier: identifier() }),
  getInfo: async () => ({
    ...MAKERS[phone.platform],
    platform: phone.platform,
    osVersion: phone.osVersion,
    isVirtual: true,
    webViewVersion: '',
  }),
  // 'fr-CH' gives 'fr' here, while getLanguageTag keeps it whole.
  getLanguageCode: async () => ({ value: navigator.language.split('-')[0] }),
  getLanguageTag: async () => ({ value: navigator.language }),
});
