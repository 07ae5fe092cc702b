/*
 * Sets the lint rules for the app, its templates and the tools around it. Three values feed the
 * rules for `src`: `paths` lists imports that would make the first load heavier, `house` gives the
 * order in which folders may depend on each other, and `keys` holds the known texts. The last two
 * go to rules of this project's own, `floors` and `texts`, which leave out the specs. Blocks are
 * matched by file pattern, and one file may fall under several of them.
 */
import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { readFileSync } from 'node:fs';

import { floors } from './tools/lint/floors.ts';
import { keysOf, texts } from './tools/lint/texts.ts';

/** Importing the index of `@ionic/angular` anywhere would bring every control into the first chunk. */
const paths = [
  {
    name: '@ionic/angular',
    allowTypeImports: true,
    message: "Import each piece from its own entry, such as '@ionic/angular/ion-content'.",
  },
  {
    name: '@angular/common',
    importNames: ['TitleCasePipe'],
    message: "Import it from '@kit/pipes/title-case.pipe': this one brings 8 kB into the first load.",
  },
  {
    name: '@ionic/angular/ion-icon',
    message: "Import it from '@core/icons/ion-icon', which brings the pictures.",
  },
  ...['loading', 'modal', 'popover'].map((overlay) => ({
    name: `@ionic/angular/${overlay}-controller`,
    allowTypeImports: true,
    message: 'The services of core/overlays load it on first use.',
  })),
];

/** Each floor and each domain may import from itself and from those after it. */
const house = {
  floors: ['shell', 'environments', 'features', 'domain', 'map', 'kit', 'core', 'plugins', 'assets', 'package.json'],
  domains: [
    'travel',
    'parks',
    'station-sheet',
    'areas',
    'charging',
    'debug',
    'guidance',
    'traffic',
    'places',
    'rating',
    'assistance',
    'options',
    'badge',
    'map-tab',
    'billing',
    'terms',
    'customer',
    'updates',
  ],
  /** These folders may load one above them with import(), which keeps the start small but hides a dependency. */
  upward: [
    { from: 'core/auth', to: 'kit/pop-in' },
    { from: 'core/geolocation', to: 'kit/error-modal' },
    { from: 'core/network', to: 'kit/error-modal' },
    { from: 'features/debug-menu', to: 'shell/links' },
  ],
};

/**
 * Read once, when the configuration loads, and handed to `house/texts` as its option. A missing or
 * malformed fr.json therefore stops the whole lint run, and an editor that keeps the configuration
 * loaded needs a restart to see new keys.
 */
const keys = keysOf(JSON.parse(readFileSync(`${import.meta.dirname}/src/assets/i18n/fr.json`, 'utf8')));

/**
 * Where several blocks match a file, the later one wins for the same rule, so exceptions must stay
 * below what they relax: `no-console` is an error for all TypeScript and is then switched off for
 * the sandbox, tools and specs. The first block holds only `ignores`, which excludes those folders
 * from every block. `processInlineTemplates` hands templates written inside components to the HTML
 * rules. The syntax rule wants a return type on endpoints: 'v2 GET /trafficalert/travel/:id'
 * matches its pattern, so its arrow function must declare what it answers.
 */
export default defineConfig(
  { ignores: ['dist/', '.angular/', 'node_modules/', 'test-results/', 'playwright-report/', 'src/assets/'] },
  {
    files: ['**/*.ts'],
    extends: [tseslint.configs.recommended, tseslint.configs.stylistic],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: import.meta.dirname } },
    linterOptions: { reportUnusedDisableDirectives: 'error' },
    rules: {
      eqeqeq: 'error',
      'no-console': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { disallowTypeAnnotations: false }],
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test', 'describe', 'it'] }] },
      ],
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
      '@typescript-eslint/unbound-method': 'error',
    },
  },
  {
    files: ['src/**/*.ts'],
    extends: [angular.configs.tsRecommended],
    processor: angular.processInlineTemplates,
    rules: {
      '@typescript-eslint/no-restricted-imports': ['error', { paths }],
      '@angular-eslint/component-selector': ['error', { type: 'element', prefix: 'app', style: 'kebab-case' }],
      '@angular-eslint/component-class-suffix': ['error', { suffixes: ['Component', 'Page', 'Modal'] }],
      '@angular-eslint/prefer-on-push-component-change-detection': 'off',
    },
  },
  {
    files: ['**/*.html'],
    extends: [angular.configs.templateRecommended, angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/label-has-associated-control': [
        'error',
        { controlComponents: ['app-checkbox', 'app-switch'] },
      ],
    },
  },
  { files: ['sandbox/**/*.ts', 'tools/**/*.ts', 'e2e/**/*.ts', '**/*.spec.ts'], rules: { 'no-console': 'off' } },
  { files: ['**/*.spec.ts', 'src/test-setup.ts'], rules: { '@typescript-eslint/unbound-method': 'off' } },
  {
    files: ['sandbox/**/*.ts', 'tools/**/*.ts', 'e2e/**/*.ts', '*.ts'],
    rules: {
      'no-restricted-syntax': [
        'error',
        { selector: 'TSEnumDeclaration, TSParameterProperty', message: 'Node only strips the types of these files.' },
        {
          selector:
            'ExportDefaultDeclaration Property[key.value=/^(v\\d )?(GET|POST|PUT|PATCH|DELETE) /] > .value:not(ArrowFunctionExpression[returnType])',
          message: 'Write which record of the app this endpoint answers, such as `: Sent<Profile>`.',
        },
      ],
    },
  },
  {
    files: ['src/**/*.{ts,html}'],
    ignores: ['**/*.spec.ts'],
    plugins: { house: { rules: { floors, texts } } },
    rules: { 'house/floors': ['error', house], 'house/texts': ['error', keys] },
  },
);
