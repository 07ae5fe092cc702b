/*
 * Opens nothing: the wanted page is only noted in phone.opened, for example as settings:bluetooth.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { NativeSettings } from './native-settings';

export const nativeSettings = browserPlugin<NativeSettings>('NativeSettings', {
  open: async ({ name }) => void phone.opened.push(`settings:${name}`),
});
