/*
 * Answers a request to crash in a browser by restarting the simulated phone.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { FirebaseCrashlytics } from './firebase-crashlytics';

export const firebaseCrashlytics = browserPlugin<FirebaseCrashlytics>('FirebaseCrashlytics', {
  crash: async () => phone.restart(),
});
