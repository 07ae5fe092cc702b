import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import tseslint from 'typescript-eslint';
import { readdirSync } from 'node:fs';

/** The package's index brings every control into the first chunk as soon as any page uses it. */
const paths = [
  {
    name: '@ionic/angular',
    allowTypeImports: true,
    message: "Import each piece from its own entry, such as '@ionic/angular/ion-content'.",
  },
  ...['loading', 'modal', 'popover'].map((overlay) => ({
    name: `@ionic/angular/${overlay}-controller`,
    allowTypeImports: true,
    message: 'The services of core/overlays load it on first use.',
  })),
];

/** Dependencies point down: shell → features → domain → map → kit → core → plugins. Types and lazy imports may point up. */
const floor = (folder, ...above) => ({
  files: [`src/${folder}/**/*.ts`],
  ignores: ['**/*.spec.ts'],
  rules: {
    '@typescript-eslint/no-restricted-imports': [
      'error',
      {
        paths,
        patterns: [
          {
            regex: `(^@|^(\\.\\./)+|^@?src/app/|^src/)(app/)?(${above.join('|')})/`,
            allowTypeImports: true,
            message: `${folder} does not build on this: import a type, or import() it when it is needed.`,
          },
        ],
      },
    ],
  },
});

const features = readdirSync(`${import.meta.dirname}/src/app/features`).filter((name) => name !== 'kit');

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
      '@typescript-eslint/no-floating-promises': [
        'error',
        { allowForKnownSafeCalls: [{ from: 'package', package: 'node:test', name: ['test', 'describe', 'it'] }] },
      ],
      '@typescript-eslint/no-misused-promises': ['error', { checksVoidReturn: false }],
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
      '@angular-eslint/template/label-has-associated-control': ['error', { controlComponents: ['app-checkbox'] }],
    },
  },
  { files: ['sandbox/**/*.ts', 'tools/**/*.ts', 'e2e/**/*.ts', '**/*.spec.ts'], rules: { 'no-console': 'off' } },
  floor('plugins', 'core', 'kit', 'map', 'domain', 'features', 'shell'),
  floor('app/core', 'kit', 'map', 'domain', 'features', 'shell'),
  floor('app/kit', 'map', 'domain', 'features', 'shell'),
  floor('app/map', 'domain', 'features', 'shell'),
  floor('app/domain', 'features', 'shell'),
  ...features.map((name) =>
    floor(`app/features/${name}`, 'features', 'shell', ...features.filter((other) => other !== name)),
  ),
);
