import { definePlugin } from '../define-plugin';

export interface ViewedPhoto {
  url: string;
  title?: string;
}

export type PhotoViewerMode = 'one' | 'slider' | 'gallery';

export interface PhotoViewerAnswer {
  result?: boolean;
  message?: string;
}

export interface PhotoViewer {
  /** Photos over the whole screen, where they can be enlarged. All but a gallery begin with the photo `startFrom`. */
  show(options: {
    images: ViewedPhoto[];
    mode: PhotoViewerMode;
    startFrom?: number;
    options?: object;
  }): Promise<PhotoViewerAnswer>;
}

export const PhotoViewer = definePlugin<PhotoViewer>('PhotoViewer', () =>
  import('./photo-viewer.web').then((module) => module.photoViewer),
);
