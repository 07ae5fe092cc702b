/*
 * Replaces the camera scan by a preset text or a prompt, once the camera permission is settled.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { BarcodeScanner } from './barcode-scanner';

export const barcodeScanner = browserPlugin<BarcodeScanner>('BarcodeScanner', {
  scan: async () => {
    if (phone.ask('camera') === 'denied') {
      throw new Error('Illegal access');
    }
    // Only undefined opens the prompt. A dismissed prompt gives null, which means cancelled; an
    // empty text does not.
    const text = phone.barcode === undefined ? prompt('What does the bar code say?') : phone.barcode;
    return { text: text ?? '', cancelled: text === null };
  },
});
