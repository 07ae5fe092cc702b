/*
 * Declares the analytics calls that the app can make and gives definePlugin a loader for their
 * browser version, which is imported only when that loader runs.
 */
import { definePlugin } from '../define-plugin';

export interface FirebaseAnalytics {
  setScreenName(screen: { screenName: string; screenClassOverride: string }): Promise<void>;
  /** The parameters are a JSON text. */
  logEvent(event: { name: string; parameters: string }): Promise<void>;
  setUserProperty(property: { name: string; value: string }): Promise<void>;
  setUserId(user: { userId: string }): Promise<void>;
}

export const FirebaseAnalytics = definePlugin<FirebaseAnalytics>('FirebaseAnalytics', () =>
  import('./firebase-analytics.web').then((module) => module.firebaseAnalytics),
);
