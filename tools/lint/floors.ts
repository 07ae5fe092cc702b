import type { Rule } from 'eslint';
import type { ExportAllDeclaration, ExportNamedDeclaration, Expression, ImportDeclaration, Node } from 'estree';
import { relative } from 'node:path';

import { targetOf } from './imports.ts';

export interface House {
  /** Each floor may use itself and those after it. A file on none of them, such as main.ts, may use them all. */
  floors: string[];
  /** The subjects of the floor `domain`, in the same order. */
  domains: string[];
  /** The folders that may load one above them with import(). */
  upward: { from: string; to: string }[];
}

type StaticImport = ImportDeclaration | ExportAllDeclaration | ExportNamedDeclaration;

/** What the parser of TypeScript adds to an import and to each of its names. */
interface Kind {
  importKind?: string;
  exportKind?: string;
}

/** A folder on a floor. */
interface Room {
  floor: string;
  name: string;
}

/** Refuses an import from a folder that stands above the importing one. Types may be imported from anywhere. */
export const floors: Rule.RuleModule = {
  meta: {
    type: 'problem',
    schema: [{ type: 'object' }],
    messages: {
      up: '{{from}} does not build on {{to}}, which stands above it: import a type, or move down what both need.',
      lazyUp: '{{from}} loads nothing of {{to}}, which stands above it, unless "upward" in eslint.config.js says so.',
      domain: '{{from}} does not build on {{to}}: "domains" in eslint.config.js gives their order.',
      feature: '{{from}} does not use {{to}}: what two features need has its place in domain or kit.',
      eager: '{{to}} is a feature: its route loads it with import().',
    },
  },
  create(context) {
    const house = context.options[0] as House;
    const file = relative(context.cwd, context.filename).replaceAll('\\', '/');
    const from = roomOf(file);

    function check(node: Node, specifier: unknown, isLazy: boolean): void {
      const target = typeof specifier === 'string' && targetOf(file, specifier);
      if (target) {
        const to = roomOf(target);
        const messageId = objection(house, from, to, isLazy);
        if (messageId) {
          context.report({ node, messageId, data: { from: nameOf(from), to: nameOf(to) } });
        }
      }
    }

    const checkStatic = (node: StaticImport): void => {
      if (!isTypeOnly(node)) {
        check(node, node.source?.value, false);
      }
    };
    return {
      ImportDeclaration: checkStatic,
      ExportAllDeclaration: checkStatic,
      ExportNamedDeclaration: checkStatic,
      ImportExpression: (node) => check(node, beginningOf(node.source), true),
    };
  },
};

function objection({ floors, domains, upward }: House, from: Room, to: Room, isLazy: boolean): string | null {
  if (floors.indexOf(to.floor) < floors.indexOf(from.floor)) {
    const isListed = upward.some((way) => way.from === nameOf(from) && way.to === nameOf(to));
    return isLazy ? (isListed ? null : 'lazyUp') : 'up';
  }
  if (nameOf(from) === nameOf(to)) {
    return null;
  }
  if (to.floor === 'features') {
    return from.floor === 'features' ? 'feature' : isLazy ? null : 'eager';
  }
  if (from.floor !== 'domain' || to.floor !== 'domain') {
    return null;
  }
  const [upper, lower] = [from, to].map(({ name }) => domains.indexOf(name));
  return upper >= 0 && upper < lower ? null : 'domain';
}

function roomOf(path: string): Room {
  const [floor, name] = path.replace(/^src\/(app\/)?/, '').split('/');
  return { floor, name };
}

const nameOf = ({ floor, name }: Room): string => `${floor}/${name}`;

const beginningOf = (source: Expression): unknown =>
  source.type === 'TemplateLiteral' ? source.quasis[0].value.cooked : source.type === 'Literal' && source.value;

function isTypeOnly(node: StaticImport): boolean {
  const isType = (part: Kind): boolean => part.importKind === 'type' || part.exportKind === 'type';
  const names = 'specifiers' in node ? (node.specifiers as Kind[]) : [];
  return isType(node as Kind) || (names.length > 0 && names.every(isType));
}
