/*
 * Accepts the analytics calls in a browser and drops them, so nothing is recorded.
 */
import { browserPlugin } from '../phone/browser-plugin';
import type { FirebaseAnalytics } from './firebase-analytics';

export const firebaseAnalytics = browserPlugin<FirebaseAnalytics>('FirebaseAnalytics', {
  setScreenName: async () => {},
  logEvent: async () => {},
  setUserProperty: async () => {},
  setUserId: async () => {},
});
