import { simulateBatch } from '../batch/batch.simulation';
import { phone } from './phone';
import { phoneGeolocation } from './phone-geolocation';

declare global {
  var Ionic: { config: object } | undefined;
}

/**
 * Puts the phone on the window before the app loads. Builds for customers leave this file out.
 * angular.json names it without ".ts": with it the builder expects zone.js and rewrites every async function.
 */
globalThis.pelmPhone = phone;
simulateBatch();

const { platform } = phone;

if (platform !== 'web') {
  globalThis.CapacitorCustomPlatform = { name: platform, plugins: {} };
}
globalThis.Ionic = {
  config: {
    hardwareBackButton: true,
    ...(platform !== 'web' && {
      platform: {
        ios: () => platform === 'ios',
        android: () => platform === 'android',
        iphone: () => platform === 'ios',
        ipad: () => false,
        capacitor: () => true,
        hybrid: () => true,
        mobile: () => true,
        mobileweb: () => false,
        desktop: () => false,
      },
    }),
  },
};

Object.defineProperty(navigator, 'geolocation', { value: phoneGeolocation, configurable: true });

const connectedFetch = globalThis.fetch;
globalThis.fetch = (input, options) => {
  const { origin } = new URL(input instanceof Request ? input.url : input, location.href);
  return phone.online || origin === location.origin
    ? connectedFetch(input, options)
    : Promise.reject(new TypeError('Failed to fetch'));
};

addEventListener('error', ({ error, message }) => phone.recordError(error ?? message));
addEventListener('unhandledrejection', ({ reason }) => phone.recordError(reason));
