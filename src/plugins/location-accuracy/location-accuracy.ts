import { definePlugin } from '../define-plugin';

export interface LocationAccuracy {
  /** Asks the user to switch precise location on; fails when the user declines. */
  requestHighAccuracy(): Promise<void>;
}

export const LocationAccuracy = definePlugin<LocationAccuracy>('LocationAccuracy', () =>
  import('./location-accuracy.web').then((module) => module.locationAccuracy),
);
