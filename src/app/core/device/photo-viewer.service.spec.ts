/*
 * Checks that a missing plugin and a failing call both reach the caller of `showOne` as a
 * rejection with an answer whose `result` is false.
 */
import { Capacitor } from '@capacitor/core';

import { phone } from '@plugins/phone/phone';

import { PhotoViewerService } from './photo-viewer.service';

it.each([
  ['PhotoViewer plugin not found', () => vi.spyOn(Capacitor, 'isPluginAvailable').mockReturnValueOnce(false)],
  ['PhotoViewer.show fails', () => phone.failing.add('PhotoViewer.show')],
])('fails with "%s"', async (message, prepare) => {
  prepare();
  await expect(new PhotoViewerService().showOne('photo.jpg')).rejects.toEqual({ result: false, message });
});
