/*
 * Answers from the simulated phone's state at the time of each call; exiting and minimising are
 * the same step here.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { App } from './app';

export const app = browserPlugin<App>('App', {
  exitApp: async () => phone.sendToBackground(),
  minimizeApp: async () => phone.sendToBackground(),
  getInfo: async () => ({ id: 'com.pelm.nav', name: 'Pelm Nav', build: '1', version: phone.appVersion }),
  getState: async () => ({ isActive: phone.active }),
});
