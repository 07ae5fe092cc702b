import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

interface Texts {
  [key: string]: string | Texts;
}

const folder = new URL('../src/assets/i18n/', import.meta.url);

/** Sorted keys keep two people's new texts apart. */
const sorted = (texts: Texts): Texts =>
  Object.fromEntries(
    Object.entries(texts)
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([key, text]) => [key, typeof text === 'string' ? text : sorted(text)]),
  );

for (const name of readdirSync(folder).filter((file) => file.endsWith('.json'))) {
  const file = new URL(name, folder);
  writeFileSync(file, JSON.stringify(sorted(JSON.parse(readFileSync(file, 'utf8')) as Texts), null, 2) + '\n');
}
