/*
 * Answers with one fixed identifier, under the key that fits the simulated platform: idfa, aaid,
 * or neither on the web.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { AdvertisingId } from './advertising-id';

const ID = '11111111-2222-4333-8444-555555555555';

export const advertisingId = browserPlugin<AdvertisingId>('AdvertisingId', {
  getInfo: async () => ({ web: {}, ios: { idfa: ID }, android: { aaid: ID } })[phone.platform],
});
