import { definePlugin } from '../define-plugin';

export interface PhotoOptions {
  resultType: 'dataUrl';
  /** From 0 to 100. */
  quality: number;
  allowEditing: boolean;
  /** The largest width and height of the photo, in pixels. */
  width: number;
  height: number;
  promptLabelHeader: string;
  promptLabelPicture: string;
  promptLabelPhoto: string;
  promptLabelCancel: string;
}

export interface Photo {
  dataUrl: string;
}

export interface Camera {
  checkPermissions(): Promise<{ camera: PermissionState }>;
  /** The user takes a photo or chooses one from the gallery. Fails when there is none in the end. */
  getPhoto(options: PhotoOptions): Promise<Photo>;
}

export const Camera = definePlugin<Camera>('Camera', () => import('./camera.web').then((module) => module.camera));
