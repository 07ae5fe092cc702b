import { browserPlugin } from '../phone/browser-plugin';
import type { AdvertisingId } from './advertising-id';

export const advertisingId = browserPlugin<AdvertisingId>('AdvertisingId', { getInfo: async () => ({}) });
