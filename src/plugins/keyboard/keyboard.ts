import type { KeyboardPlugin } from '@capacitor/keyboard';

import { definePlugin } from '../define-plugin';

export type Keyboard = Pick<
  KeyboardPlugin,
  'addListener' | 'removeAllListeners' | 'show' | 'hide' | 'setAccessoryBarVisible' | 'setScroll'
>;

export const Keyboard = definePlugin<Keyboard>(
  'Keyboard',
  () => import('./keyboard.web').then((module) => module.keyboard),
  'phones only',
);
