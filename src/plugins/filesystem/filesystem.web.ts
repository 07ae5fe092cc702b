/*
 * Keeps files in the simulated phone's memory as base64 text, keyed by a URI made of folder and
 * path, so files written here can be found by that URI elsewhere.
 */
import type { FileInfo } from '@capacitor/filesystem';

import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { FilePlace, Filesystem } from './filesystem';

const uriOf = ({ directory, path }: FilePlace): string => `file:///${directory}/${path}`;

function describe(uri: string): FileInfo {
  const content = phone.files.get(uri);
  if (content === undefined) {
    throw new Error('File does not exist.');
  }
  return { name: uri.slice(uri.lastIndexOf('/') + 1), type: 'file', size: atob(content).length, mtime: 0, uri };
}

export const filesystem = browserPlugin<Filesystem>('Filesystem', {
  writeFile: async ({ data, ...file }) => {
    // Drops the head of a data URL: 'data:text/plain;base64,QQ==' is kept as 'QQ=='. Plain base64
    // has no comma, so indexOf gives -1 and the slice from 0 keeps it whole.
    phone.files.set(uriOf(file), data.slice(data.indexOf(',') + 1));
    return { uri: uriOf(file) };
  },
  deleteFile: async (file) => {
    // Called for its error alone: deleting a file that does not exist must fail.
    describe(uriOf(file));
    phone.files.delete(uriOf(file));
  },
  readdir: async (folder) => ({
    files: [...phone.files.keys()].filter((uri) => uri.startsWith(uriOf(folder))).map(describe),
  }),
  stat: async (file) => describe(uriOf(file)),
  getUri: async (file) => ({ uri: uriOf(file) }),
});
