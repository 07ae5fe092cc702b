import { definePlugin } from '../define-plugin';

export interface FileOpener {
  /** Shows a file of the phone in the app that the user has for its type. */
  open(file: { filePath: string; contentType: string }): Promise<void>;
}

export const FileOpener = definePlugin<FileOpener>('FileOpener', () =>
  import('./file-opener.web').then((module) => module.fileOpener),
);
