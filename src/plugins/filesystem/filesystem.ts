import type { FileInfo } from '@capacitor/filesystem';

import { definePlugin } from '../define-plugin';

export interface FilePlace {
  path: string;
  directory: 'DATA' | 'CACHE';
}

/** The part of the official plugin that the app uses, with folder names in place of its enumeration. */
export interface Filesystem {
  /** Data is the file's content in base64. */
  writeFile(file: FilePlace & { data: string; recursive?: boolean }): Promise<{ uri: string }>;
  deleteFile(file: FilePlace): Promise<void>;
  readdir(folder: FilePlace): Promise<{ files: FileInfo[] }>;
  /** Fails when there is no such file. */
  stat(file: FilePlace): Promise<FileInfo>;
  getUri(file: FilePlace): Promise<{ uri: string }>;
}

export const Filesystem = definePlugin<Filesystem>('Filesystem', () =>
  import('./filesystem.web').then((module) => module.filesystem),
);
