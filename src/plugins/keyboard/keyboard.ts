/*
 * Declares the part of the Capacitor keyboard plugin that the app uses, along with a loader for
 * its browser version.
 */
import type { KeyboardPlugin, KeyboardResize, KeyboardStyle } from '@capacitor/keyboard';

import { definePlugin } from '../define-plugin';

export interface Keyboard extends Pick<
  KeyboardPlugin,
  'addListener' | 'removeAllListeners' | 'show' | 'hide' | 'setAccessoryBarVisible' | 'setScroll'
> {
  /**
   * The template type accepts the enumeration's plain string values, so callers need not import
   * the enumeration itself.
   */
  setStyle(options: { style: `${KeyboardStyle}` }): Promise<void>;
  setResizeMode(options: { mode: `${KeyboardResize}` }): Promise<void>;
}

export const Keyboard = definePlugin<Keyboard>(
  'Keyboard',
  () => import('./keyboard.web').then((module) => module.keyboard),
  'phones only',
);
