import { definePlugin } from '../define-plugin';

export interface NativeSettings {
  /** Opens one page of the phone's settings. */
  open(page: { name: 'bluetooth' }): Promise<void>;
}

export const NativeSettings = definePlugin<NativeSettings>('NativeSettings', () =>
  import('./native-settings.web').then((module) => module.nativeSettings),
);
