import type { PluginListenerHandle } from '@capacitor/core';

import { definePlugin } from '../define-plugin';

export type LocationAuthorization = 'GRANTED' | 'GRANTED_WHEN_IN_USE' | 'not_determined' | 'DENIED' | 'DENIED_ALWAYS';
export type LocationMode = 'high_accuracy' | 'battery_saving' | 'device_only' | 'location_off';

/** What the user allowed and switched on, and the way to the phone's settings. */
export interface Diagnostics {
  isLocationAvailable(): Promise<{ available: boolean }>;
  isLocationEnabled(): Promise<{ enabled: boolean }>;
  getLocationAuthorizationStatus(): Promise<{ status: LocationAuthorization }>;
  requestLocationAuthorization(): Promise<{ status: LocationAuthorization }>;
  /** Android only. */
  getLocationMode(): Promise<{ mode: LocationMode }>;
  isRemoteNotificationsEnabled(): Promise<{ enabled: boolean }>;
  /** The app's own page of the phone's settings. */
  switchToSettings(): Promise<void>;
  /** Android only. */
  switchToBluetoothSettings(): Promise<void>;
  addListener(event: 'locationStateChange', listener: () => void): Promise<PluginListenerHandle>;
}

export const Diagnostics = definePlugin<Diagnostics>('Diagnostics', () =>
  import('./diagnostics.web').then((module) => module.diagnostics),
);
