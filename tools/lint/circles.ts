/** Fails when files of the app import each other in a circle, as one of them would then find another still empty. */
import { globSync, readFileSync } from 'node:fs';
import ts from 'typescript';

import { targetOf } from './imports.ts';

/** Finds imports that lead from a file back to itself. Imports of types and import() do not count. */
export function findCircle(sources: Record<string, string>): string[] | null {
  // Files whose imports were followed to the end without a circle. They need no second visit,
  // however many others import them.
  const done = new Set<string>();
  function visit(file: string, path: string[]): string[] | null {
    // The path may begin before the circle: with a, b, c behind it, a second arrival at b gives b,
    // c, b and drops a.
    if (path.includes(file)) {
      return [...path.slice(path.indexOf(file)), file];
    }
    // Names that are no key of sources end here, among them the "undefined.ts" that importsOf()
    // makes of an export without a module.
    if (done.has(file) || !(file in sources)) {
      return null;
    }
    for (const next of importsOf(file, sources[file])) {
      const circle = visit(next, [...path, file]);
      if (circle) {
        return circle;
      }
    }
    done.add(file);
    return null;
  }
  // Starts from every file, as no single one need reach all the others, until a circle is found.
  return Object.keys(sources).reduce<string[] | null>((circle, file) => circle ?? visit(file, []), null);
}

function importsOf(file: string, text: string): string[] {
  return ts
    .createSourceFile(file, text, ts.ScriptTarget.Latest)
    .statements.filter((statement) => ts.isImportDeclaration(statement) || ts.isExportDeclaration(statement))
    .filter((statement) => !isTypeOnly(statement))
    .map(({ moduleSpecifier }) => moduleSpecifier && targetOf(file, (moduleSpecifier as ts.StringLiteral).text))
    .map((target) => `${target}.ts`);
}

function isTypeOnly(statement: ts.ImportDeclaration | ts.ExportDeclaration): boolean {
  const isImport = ts.isImportDeclaration(statement);
  const clause = isImport ? statement.importClause : statement;
  const names = isImport ? statement.importClause?.namedBindings : statement.exportClause;
  const isEachType = !!names && 'elements' in names && names.elements.every((name) => name.isTypeOnly);
  // `import { type A }` counts as types only, `import B, { type A }` does not, as B may be a
  // value. An import without a clause runs its file and therefore counts as well.
  return !!clause && (clause.isTypeOnly || (isEachType && !(isImport && statement.importClause?.name)));
}

// Importing findCircle() from elsewhere does not start the check.
if (import.meta.main) {
  const files = globSync('src/**/*.ts', { exclude: ['**/*.spec.ts'] });
  const circle = findCircle(Object.fromEntries(files.map((file) => [file, readFileSync(file, 'utf8')])));
  if (circle) {
    console.error(`These files import each other in a circle:\n  ${circle.join('\n  → ')}`);
    process.exitCode = 1;
  }
}
