import { readFileSync } from 'node:fs';

/** Reads a file of `data/`. The caller must know the type of its content. */
export const readData = <T>(name: string): T =>
  JSON.parse(readFileSync(new URL(`data/${name}.json`, import.meta.url), 'utf8')) as T;
