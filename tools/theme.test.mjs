/*
 * Compiles each Sass partial of the theme by itself and inspects the selectors in the resulting
 * CSS.
 */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { test } from 'node:test';
import { compile } from 'sass';

const theme = new URL('../src/theme/', import.meta.url);

/** The selectors of a style sheet, each split into its parts: "button.button > ion-icon" has two. */
const selectorsOf = (css) =>
  [...css.replaceAll(/\/\*.*?\*\//gs, '').matchAll(/([^{};]+)\{/g)]
    .flatMap(([, selectors]) => selectors.replaceAll(/\([^()]*\)/g, '').split(','))
    .map((selector) => selector.trim().split(/[\s>+~]+/));

test('a shared class that styles what lies in it has a name of two words: no component has it by chance', () => {
  const names = readdirSync(theme).filter((name) => name.startsWith('_'));
  const selectors = names.flatMap((name) => selectorsOf(compile(new URL(name, theme).pathname).css));
  // Without this, a list left empty by a failed search would pass the check below.
  assert.ok(selectors.length > 100);
  // Looks at all parts but the last, without pseudo-classes: ".card ion-icon" is reported,
  // ".big-card ion-icon" is not, because of its hyphen.
  const isMetByChance = (around) => /^\.[a-z]+$/.test(around.join('').replaceAll(/::?[a-z-]+/g, ''));
  assert.deepEqual(
    selectors.filter((parts) => parts.length > 1 && isMetByChance(parts.slice(0, -1))),
    [],
  );
});
