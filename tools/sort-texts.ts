/*
 * Rewrites each language's JSON file in place, with its keys sorted at every level and its line
 * ends set anew. A second run finds the keys already in order.
 */
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

import { setLineEnds } from './line-breaks.ts';

interface Texts {
  [key: string]: string | Texts;
}

const folder = new URL('../src/assets/i18n/', import.meta.url);

/** Sorts the texts by key, so that two people seldom add theirs in the same place. */
const sorted = (texts: Texts, language: string): Texts =>
  Object.fromEntries(
    Object.entries(texts)
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([key, text]) => [
        key,
        typeof text === 'string' ? setLineEnds(text, language, key) : sorted(text, language),
      ]),
  );

for (const name of readdirSync(folder).filter((file) => file.endsWith('.json'))) {
  const file = new URL(name, folder);
  const texts = JSON.parse(readFileSync(file, 'utf8')) as Texts;
  // The first two letters of the file name are the language, so fr.json gives fr.
  writeFileSync(file, JSON.stringify(sorted(texts, name.slice(0, 2)), null, 2) + '\n');
}
