/*
 * Narrows the official geolocation plugin to three calls and gives definePlugin a loader for their
 * browser version.
 */
import type { GeolocationPlugin, Position } from '@capacitor/geolocation';

import { definePlugin } from '../define-plugin';

export type { Position };
export type Geolocation = Pick<GeolocationPlugin, 'getCurrentPosition' | 'watchPosition' | 'clearWatch'>;

export const Geolocation = definePlugin<Geolocation>('Geolocation', () =>
  import('./geolocation.web').then((module) => module.geolocation),
);
