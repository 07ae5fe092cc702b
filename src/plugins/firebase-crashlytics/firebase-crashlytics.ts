import { definePlugin } from '../define-plugin';

export interface FirebaseCrashlytics {
  /** Ends the app, so that a crash report is made. */
  crash(): Promise<void>;
}

export const FirebaseCrashlytics = definePlugin<FirebaseCrashlytics>('FirebaseCrashlytics', () =>
  import('./firebase-crashlytics.web').then((module) => module.firebaseCrashlytics),
);
