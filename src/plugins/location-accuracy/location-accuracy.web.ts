/*
 * Asks the simulated user for precise location, then turns the phone's location on, or rejects and
 * leaves the switch alone after a refusal.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { LocationAccuracy } from './location-accuracy';

export const locationAccuracy = browserPlugin<LocationAccuracy>('LocationAccuracy', {
  requestHighAccuracy: async () => {
    if (phone.ask('accuracy') === 'denied') {
      throw new Error('The user declined');
    }
    phone.turnOn('location');
  },
});
