/*
 * Offers only hide() of Capacitor's splash screen, with a browser version that import() loads.
 */
import type { SplashScreenPlugin } from '@capacitor/splash-screen';

import { definePlugin } from '../define-plugin';

export type SplashScreen = Pick<SplashScreenPlugin, 'hide'>;

export const SplashScreen = definePlugin<SplashScreen>('SplashScreen', () =>
  import('./splash-screen.web').then((module) => module.splashScreen),
);
