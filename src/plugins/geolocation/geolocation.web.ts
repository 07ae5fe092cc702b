/*
 * Adapts the simulated phone's geolocation, which has the callback style of browsers, to the
 * promises and position type of the Capacitor plugin.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phoneGeolocation } from '../phone/phone-geolocation';
import type { Geolocation, Position } from './geolocation';

/**
 * The fields of browser coordinates are getters on the prototype, which a spread would miss, so
 * toJSON copies them first.
 */
const toPosition = ({ coords, timestamp }: GeolocationPosition): Position => ({
  timestamp,
  coords: {
    ...(coords.toJSON() as GeolocationCoordinates),
    magneticHeading: null,
    trueHeading: null,
    headingAccuracy: null,
    course: null,
  },
});

export const geolocation = browserPlugin<Geolocation>('Geolocation', {
  getCurrentPosition: () =>
    new Promise((resolve, reject) =>
      phoneGeolocation.getCurrentPosition((position) => resolve(toPosition(position)), reject),
    ),
  // The plugin's watch ids are strings and the browser's are numbers, so clearWatch converts back.
  // The options are ignored.
  watchPosition: async (_options, callback) =>
    String(
      phoneGeolocation.watchPosition(
        (position) => callback(toPosition(position)),
        (error) => callback(null, error),
      ),
    ),
  clearWatch: async ({ id }) => phoneGeolocation.clearWatch(Number(id)),
});
