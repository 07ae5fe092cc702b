/*
 * Runs the two lint rules and the search for import circles on short pieces of code held in
 * strings. Each row of the two tables becomes one test: `lint` gives the code to ESLint under the
 * row's file name, and the message ids that come back must equal the rest of the row, in number
 * and order. Both rules run on each piece, so a row also fails when the rule it is not about
 * reports something.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import angular from 'angular-eslint';
import { Linter } from 'eslint';
import tseslint from 'typescript-eslint';

import { findCircle } from './circles.ts';
import { type House, floors } from './floors.ts';
import { keysOf, texts } from './texts.ts';

/**
 * Floors stand from top to bottom, and so do the domains: in the rows below, travel may import
 * places, but not the reverse. The entry in `upward` excuses only import(): from core/auth a plain
 * import of kit/pop-in is still 'up', while import() of kit/drawer, which has no entry, is
 * 'lazyUp'.
 */
const house: House = {
  floors: ['shell', 'features', 'domain', 'kit', 'core', 'plugins'],
  domains: ['travel', 'places'],
  upward: [{ from: 'core/auth', to: 'kit/pop-in' }],
};
/**
 * Gives 'pages.home.title' and 'pages.home.tab-one', so 'pages' is the only group by which the
 * rule recognises a key outside of `translate`.
 */
const keys = keysOf({ pages: { home: { title: 'Accueil', 'tab-one': 'Un' } } });

function lint(file: string, code: string): string[] {
  // Without `files`, ESLint would apply this configuration only to JavaScript endings, and not to
  // the .ts and .html names of the rows.
  const config: Linter.Config = {
    files: ['**/*.{ts,html}'],
    languageOptions: { parser: (file.endsWith('.html') ? angular.templateParser : tseslint.parser) as Linter.Parser },
    plugins: { house: { rules: { floors, texts } } },
    rules: { 'house/floors': ['error', house], 'house/texts': ['error', keys] },
  };
  // A syntax error has no message id. Its text is returned instead, so a row with broken code
  // fails with the reason rather than passing unnoticed.
  return new Linter().verify(code, config, file).map(({ messageId, message }) => messageId ?? message);
}

/**
 * Paths are relative to src/app. The first three rows name one file in three ways: from
 * src/app/core/auth, '../../kit/pop-in/b' leads to src/app/kit/pop-in/b. Imports of types alone
 * are accepted, but one value among them makes the whole import count. A domain that the house
 * does not list is refused on either side.
 */
const IMPORTS: [file: string, code: string, ...problems: string[]][] = [
  ['core/auth/a.ts', "import { B } from '@kit/pop-in/b';", 'up'],
  ['core/auth/a.ts', "import { B } from '../../kit/pop-in/b';", 'up'],
  ['core/auth/a.ts', "import { B } from 'src/app/kit/pop-in/b';", 'up'],
  ['core/auth/a.ts', "import { type B, C } from '@kit/pop-in/b';", 'up'],
  ['core/auth/a.ts', "import '@kit/pop-in/b';", 'up'],
  ['core/auth/a.ts', "export { B } from '@kit/pop-in/b';", 'up'],
  ['core/auth/a.ts', "export * from '@kit/pop-in/b';", 'up'],
  ['core/auth/a.ts', "import { environment } from '@env/environment';", 'up'],
  ['core/auth/a.ts', "import { town } from '../../../testing/places';", 'up'],
  ['core/auth/a.ts', "import type { B } from '@kit/pop-in/b';"],
  ['core/auth/a.ts', "import { type B, type C } from '@kit/pop-in/b';"],
  ['core/auth/a.ts', "export type { B } from '@kit/pop-in/b';"],
  ['core/auth/a.ts', "import { B } from '@plugins/b/b'; import { C } from '../device/c'; import { D } from 'rxjs';"],
  ['core/auth/a.ts', "const load = () => import('@kit/pop-in/b');"],
  ['core/auth/a.ts', "const load = () => import('@kit/drawer/b');", 'lazyUp'],
  ['core/auth/a.ts', 'const load = (b: string) => import(`@kit/drawer/${b}`);', 'lazyUp'],
  ['features/home/a.ts', "import { B } from '../user/b';", 'feature'],
  ['features/home/a.ts', "const load = () => import('@features/user/b');", 'feature'],
  ['features/home/a.ts', "import { B } from './parts/b'; import { C } from '@domain/travel/c';"],
  ['shell/app.routes.ts', "import { B } from '@features/user/b';", 'eager'],
  ['shell/app.routes.ts', "const load = () => import('@features/user/user.routes');"],
  ['domain/travel/a.ts', "import { B } from '@domain/places/b';"],
  ['domain/places/a.ts', "import { B } from '@domain/travel/b';", 'domain'],
  ['domain/places/a.ts', "const load = () => import('@domain/travel/b');", 'domain'],
  ['domain/travel/a.ts', "import { B } from '@domain/unlisted/b';", 'domain'],
  ['domain/unlisted/a.ts', "import { B } from '@domain/places/b';", 'domain'],
];

for (const [file, code, ...problems] of IMPORTS) {
  test(`${file} ${problems.length ? 'may not' : 'may'} ${code}`, () =>
    assert.deepEqual(lint(`src/app/${file}`, code), problems));
}

/**
 * 'pages.home' is missing because it is a group and not a text. Strings without a dot or with an
 * unknown group are ignored, unless a template hands them to `translate`: then even 'titel' is
 * looked up, but not the 'b' of the condition. Of joined keys only the start counts:
 * 'pages.home.tab-' begins 'pages.home.tab-one', 'pages.home.tap-' begins nothing.
 */
const TEXTS: [file: string, code: string, ...problems: string[]][] = [
  ['a.ts', "const title = 'pages.home.title';"],
  ['a.ts', "const title = 'pages.home.titel';", 'missing'],
  ['a.ts', "const group = 'pages.home';", 'missing'],
  ['a.ts', "const others = ['other.home.title', 'pages/home', 'pages'];"],
  ['a.ts', 'const tab = (name: string) => [`pages.home.tab-${name}`, "pages.home.tab-" + name];'],
  [
    'a.ts',
    'const tab = (name: string) => [`pages.home.tap-${name}`, "pages.home.tap-" + name];',
    'beginning',
    'beginning',
  ],
  ['a.html', '<p title="pages.home.title">{{ \'pages.home.title\' | translate }}</p>'],
  ['a.html', "<p>{{ 'pages.home.titel' | translate }}</p>", 'missing'],
  ['a.html', "<p>{{ 'page.home.title' | translate: { pages: 'one' } }}</p>", 'missing'],
  ['a.html', "<p>{{ (a === 'b' ? 'pages.home.title' : 'titel') | translate }}</p>", 'missing'],
  ['a.html', '<app-a title="pages.home.titel" [text]="\'pages.home.titel\'" />', 'missing', 'missing'],
  [
    'a.html',
    "<p>{{ 'pages.home.tab-' + name | translate }}{{ 'pages.home.tap-' + name | translate }}</p>",
    'beginning',
  ],
  [
    'a.html',
    '<p>{{ `pages.home.tab-${name}` | translate }}{{ `pages.home.tap-${name}` | translate }}</p>',
    'beginning',
  ],
];

for (const [file, code, ...problems] of TEXTS) {
  test(`${problems.length ? 'misses a text' : 'finds the texts'} in ${code}`, () =>
    assert.deepEqual(lint(`src/app/core/auth/${file}`, code), problems));
}

test('finds a circle of imports, but none of types or import()', () => {
  const sources = {
    'src/main.ts': "import { a } from './app/core/a/a';",
    'src/app/core/a/a.ts': "import { b } from '@core/b/b'; import 'rxjs';",
    'src/app/core/b/b.ts': "export * from './c';",
    'src/app/core/b/c.ts': "import type { A } from '../a/a'; import { type B } from './b'; import('../a/a');",
  };
  // The chain main, a, b, c ends at c, whose ways back are two imports of types and an import().
  assert.equal(findCircle(sources), null);

  // The default import is a value, so this statement closes the circle from c to a although A is
  // only a type.
  sources['src/app/core/b/c.ts'] += "import a, { type A } from '../a/a';";
  // The first file is repeated at the end, and src/main.ts is left out because it only leads into
  // the circle.
  assert.deepEqual(findCircle(sources), [
    'src/app/core/a/a.ts',
    'src/app/core/b/b.ts',
    'src/app/core/b/c.ts',
    'src/app/core/a/a.ts',
  ]);
});
