/*
 * Lets hide() succeed in the browser without doing anything.
 */
import { browserPlugin } from '../phone/browser-plugin';
import type { SplashScreen } from './splash-screen';

export const splashScreen = browserPlugin<SplashScreen>('SplashScreen', { hide: async () => {} });
