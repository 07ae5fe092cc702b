/*
 * Checks the translations against the French ones, then their typography and line ends. Nested
 * texts are first flattened into one object by full key, so the checks can compare two plain
 * objects and report the keys that differ.
 */
import assert from 'node:assert/strict';
import { readFileSync, readdirSync } from 'node:fs';
import { test } from 'node:test';

import { setLineEnds } from './line-breaks.ts';

const read = (path) => readFileSync(new URL(`../src/${path}`, import.meta.url), 'utf8');
const languages = readdirSync(new URL('../src/assets/i18n', import.meta.url)).map((file) => file.replace('.json', ''));

/** Every text by its full key. */
function textsOf(language) {
  const texts = {};
  const walk = (node, path) => {
    if (typeof node === 'string') {
      texts[path] = node;
    } else {
      // A text "b" inside "a" gets the key "a.b"; the top level has no path yet, hence no leading
      // dot.
      for (const [key, child] of Object.entries(node)) walk(child, path ? `${path}.${key}` : key);
    }
  };
  walk(JSON.parse(read(`assets/i18n/${language}.json`)), '');
  return texts;
}

const mapTexts = (texts, change) =>
  Object.fromEntries(Object.entries(texts).map(([key, text]) => [key, change(text, key)]));

/**
 * Blanks go and the list is sorted, so word order may differ between languages: "{{ b }} of {{ a
 * }}" gives "{{a}},{{b}}".
 */
const placeholders = (language) =>
  mapTexts(textsOf(language), (text) => (text.replaceAll(' ', '').match(/{{[^}]*}}/g) ?? []).sort().join());

/**
 * Goes through the keys of both sides, so a key that one side lacks is reported too.
 */
const keysThatDiffer = (texts, others) =>
  Object.keys({ ...texts, ...others }).filter((key) => texts[key] !== others[key]);

for (const language of languages.filter((name) => name !== 'fr')) {
  test(`${language}.json has the keys and placeholders of fr.json`, () => {
    assert.deepEqual(keysThatDiffer(placeholders(language), placeholders('fr')), []);
  });

  test(`${language}.json has one blank between words, and no quotes or apostrophes of a typewriter`, () => {
    const texts = Object.entries(textsOf(language));
    // Each tag becomes a bar first, so quotes in attributes do not count, and blanks on either
    // side of a tag are not taken for two in a row.
    assert.deepEqual(
      texts.filter(([, text]) => /['"]| {2}/.test(text.replaceAll(/<[^>]*>/g, '|'))),
      [],
    );
  });
}

test('lines end where they may ("npm run format" sees to it)', () => {
  for (const language of languages) {
    const texts = textsOf(language);
    // Texts pass when setting their line ends again changes nothing.
    const wellEnded = mapTexts(texts, (text, key) => setLineEnds(text, language, key));
    assert.deepEqual(keysThatDiffer(texts, wellEnded), []);
  }
  const terms = read('app/domain/terms/tos-content.component.html');
  assert.equal(terms, setLineEnds(terms, 'fr'));
});
