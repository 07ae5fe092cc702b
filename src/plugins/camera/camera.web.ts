/*
 * Gets a photo through a file chooser: it asks for the camera permission, waits for a file and
 * turns it into a scaled JPEG data URL. A refusal, a cancelled choice or a file that is no
 * readable image rejects getPhoto.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { Camera, PhotoOptions } from './camera';

function chooseFile(): Promise<File> {
  return new Promise((resolve, reject) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.onchange = () => resolve(input.files![0]);
    // Without this handler the promise would stay pending after a cancelled choice.
    input.oncancel = () => reject(new Error('User cancelled photos app'));
    input.click();
  });
}

async function toDataUrl(file: File, { width, height, quality }: PhotoOptions): Promise<string> {
  const picture = await createImageBitmap(file);
  // The 1 prevents enlarging. A 4000 × 3000 picture with limits of 1000 × 1000 gets min(1, 0.25,
  // 0.33) = 0.25 and becomes 1000 × 750.
  const scale = Math.min(1, width / picture.width, height / picture.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  canvas.getContext('2d')!.drawImage(picture, 0, 0, canvas.width, canvas.height);
  // The canvas takes quality from 0 to 1, so 80 becomes 0.8.
  return canvas.toDataURL('image/jpeg', quality / 100);
}

export const camera = browserPlugin<Camera>('Camera', {
  checkPermissions: async () => ({ camera: phone.permissions.camera }),
  getPhoto: async (options) => {
    if (phone.ask('camera') === 'denied') {
      throw new Error('User denied access to camera');
    }
    return { dataUrl: await toDataUrl(await chooseFile(), options) };
  },
});
