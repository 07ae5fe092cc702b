/*
 * Answers questions about location, notifications and settings pages in a browser, from the
 * switches and permissions of the simulated phone.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { Diagnostics, LocationAuthorization } from './diagnostics';

/**
 * A denied permission reads 'DENIED_ALWAYS' on Android and 'DENIED' elsewhere.
 */
const authorization = (): LocationAuthorization =>
  ({
    granted: 'GRANTED' as const,
    prompt: 'not_determined' as const,
    denied: phone.platform === 'android' ? ('DENIED_ALWAYS' as const) : ('DENIED' as const),
  })[phone.permissions.location];

export const diagnostics = browserPlugin<Diagnostics>('Diagnostics', {
  // Needs both the phone's location switch and the app's permission; either one missing makes it
  // false.
  isLocationAvailable: async () => ({ available: phone.switches.location && authorization() === 'GRANTED' }),
  isLocationEnabled: async () => ({ enabled: phone.switches.location }),
  getLocationAuthorizationStatus: async () => ({ status: authorization() }),
  requestLocationAuthorization: async () => {
    // Read before asking, since the answer may change the permission. A refusal of the very first
    // request gives 'DENIED' even on Android; a later one gives 'DENIED_ALWAYS' there.
    const first = phone.permissions.location === 'prompt';
    return { status: phone.ask('location') === 'denied' && first ? 'DENIED' : authorization() };
  },
  getLocationMode: async () => ({ mode: phone.switches.location ? 'high_accuracy' : 'location_off' }),
  isRemoteNotificationsEnabled: async () => ({ enabled: phone.permissions.notifications === 'granted' }),
  switchToSettings: async () => void phone.opened.push('settings:app'),
  switchToBluetoothSettings: async () => void phone.opened.push('settings:bluetooth'),
});
