import { readFileSync } from 'node:fs';

/** What a file of `data/` holds; the caller knows its form. */
export const readData = <T>(name: string): T =>
  JSON.parse(readFileSync(new URL(`data/${name}.json`, import.meta.url), 'utf8')) as T;
