import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { test } from 'node:test';

/** The placeholders of every text, by its full key. */
function placeholders(language) {
  const file = new URL(`../src/assets/i18n/${language}.json`, import.meta.url);
  const found = {};
  const walk = (node, path) => {
    if (typeof node === 'string') {
      found[path] = (node.match(/{{[^}]*}}/g) ?? []).map((name) => name.replaceAll(' ', '')).sort();
    } else {
      for (const [key, child] of Object.entries(node)) walk(child, path ? `${path}.${key}` : key);
    }
  };
  walk(JSON.parse(readFileSync(file, 'utf8')), '');
  return found;
}

for (const language of ['en', 'de', 'nl']) {
  test(`${language}.json has the keys and placeholders of fr.json`, () => {
    assert.deepEqual(placeholders(language), placeholders('fr'));
  });
}
