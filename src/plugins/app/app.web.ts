import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { App } from './app';

export const app = browserPlugin<App>('App', {
  exitApp: async () => {},
  getInfo: async () => ({ id: 'com.pelm.nav', name: 'Pelm Nav', build: '1', version: phone.appVersion }),
  getLaunchUrl: async () => undefined,
  getState: async () => ({ isActive: true }),
});
