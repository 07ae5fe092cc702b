import { definePlugin } from '../define-plugin';

export interface AdvertisingId {
  /** The identifier of an iPhone or of an Android phone, unless its owner refuses it. */
  getInfo(): Promise<{ idfa?: string; aaid?: string }>;
}

export const AdvertisingId = definePlugin<AdvertisingId>('AdvertisingId', () =>
  import('./advertising-id.web').then((module) => module.advertisingId),
);
