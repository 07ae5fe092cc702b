/*
 * Finds the path of a browser that tools can start, by looking through the environment, the usual
 * places and finally a package.
 */
import { accessSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['google-chrome-stable', 'google-chrome', 'chromium', 'chromium-browser', 'chrome'];
const ELSEWHERE = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

const exists = (path: string): boolean => {
  try {
    accessSync(path);
    return true;
  } catch {
    return false;
  }
};

/** The browser in CHROMIUM_PATH, else an installed Chrome or Chromium, else the one that the packages bring. */
export async function browserPath(): Promise<string> {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  // Folders count before names: a chromium in the first folder of PATH wins over a
  // google-chrome-stable in the second.
  const installed = [...folders.flatMap((folder) => NAMES.map((name) => join(folder, name))), ...ELSEWHERE];
  const found = process.env['CHROMIUM_PATH'] ?? installed.find(exists);
  if (found) {
    return found;
  }
  // Imported only here, so that the package is not loaded when a browser was found.
  const { default: chromium } = await import('@sparticuz/chromium');
  return chromium.executablePath();
}
