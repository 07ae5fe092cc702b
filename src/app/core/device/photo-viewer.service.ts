/*
 * Hands photos to the viewer plugin. `showOne` wraps one address in a list for `show`, which
 * builds the order and passes it to `ask`. There a missing plugin or a thrown error becomes an
 * answer with `result` false, and `show` rejects with that answer object.
 */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

import {
  PhotoViewer,
  type PhotoViewerAnswer,
  type PhotoViewerMode,
  type ViewedPhoto,
} from '@plugins/photo-viewer/photo-viewer';

/** Shows photos over the whole screen. A failure is not thrown: the answer's `result` is then false. */
@Injectable({ providedIn: 'root' })
export class PhotoViewerService {
  showOne(url: string, title?: string): Promise<PhotoViewerAnswer> {
    return this.show([{ url, title }], 'one');
  }

  async show(
    images: ViewedPhoto[],
    mode: PhotoViewerMode,
    startFrom = 0,
    options?: object,
  ): Promise<PhotoViewerAnswer> {
    // Spreading `false` or `undefined` adds no key, so in gallery mode `startFrom` is left out
    // altogether.
    const answer = await this.ask({
      images,
      mode,
      ...(mode !== 'gallery' && { startFrom }),
      ...(options && { options }),
    });
    return answer.result ? answer : Promise.reject(answer);
  }

  private async ask(order: Parameters<PhotoViewer['show']>[0]): Promise<PhotoViewerAnswer> {
    if (!Capacitor.isPluginAvailable('PhotoViewer')) {
      return { result: false, message: 'PhotoViewer plugin not found' };
    }
    try {
      return await PhotoViewer.show(order);
    } catch (error) {
      return { result: false, message: (error as Error).message || String(error) };
    }
  }
}
