/*
 * Imitates the keyboard's events in a browser: showing and hiding each send the "will" event
 * before the "did" event, with no delay between them. The calls for looks and scrolling do
 * nothing.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { Keyboard } from './keyboard';

const KEYBOARD_HEIGHT = 291;

export const keyboard = browserPlugin<Keyboard>('Keyboard', {
  show: async () => {
    phone.emit('Keyboard', 'keyboardWillShow', { keyboardHeight: KEYBOARD_HEIGHT });
    phone.emit('Keyboard', 'keyboardDidShow', { keyboardHeight: KEYBOARD_HEIGHT });
  },
  hide: async () => {
    phone.emit('Keyboard', 'keyboardWillHide');
    phone.emit('Keyboard', 'keyboardDidHide');
  },
  setAccessoryBarVisible: async () => {},
  setScroll: async () => {},
  setStyle: async () => {},
  setResizeMode: async () => {},
});
