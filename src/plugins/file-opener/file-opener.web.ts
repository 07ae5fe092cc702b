/*
 * Opens a file of the simulated phone in a new browser tab, or fails when the phone has none at
 * that path.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { FileOpener } from './file-opener';

export const fileOpener = browserPlugin<FileOpener>('FileOpener', {
  open: async ({ filePath, contentType }) => {
    const content = phone.files.get(filePath);
    if (content === undefined) {
      throw new Error('File not found');
    }
    phone.opened.push(filePath);
    // Each character that atob returns is one byte; a Blob made from the string itself would
    // encode it as UTF-8 and spoil binary files.
    const bytes = Uint8Array.from(atob(content), (character) => character.charCodeAt(0));
    window.open(URL.createObjectURL(new Blob([bytes], { type: contentType })), '_blank');
  },
});
