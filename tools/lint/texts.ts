import type { Rule } from 'eslint';

interface Texts {
  [key: string]: string | Texts;
}

/** What the parsers of code and of templates have in common, as far as texts stand in it. */
interface Node {
  type: string;
  parent?: Node;
  value?: unknown;
  name?: unknown;
  exp?: Node;
  left?: Node;
  condition?: Node;
}

interface TemplateText extends Node {
  quasis?: { value: { cooked: string } }[];
  elements?: { text: string }[];
  expressions: unknown[];
}

export const keysOf = (texts: Texts, path = ''): string[] =>
  Object.entries(texts).flatMap(([key, text]) =>
    typeof text === 'string' ? path + key : keysOf(text, `${path}${key}.`),
  );

/** Refuses translation keys without a text. If code puts a key together, only its beginning is checked. */
export const texts: Rule.RuleModule = {
  meta: {
    type: 'problem',
    schema: [{ type: 'array', description: 'All keys: as an option they are part of what the cache compares.' }],
    messages: {
      missing: 'No text has the key "{{key}}".',
      beginning: 'No text has a key that begins with "{{key}}".',
    },
  },
  create(context) {
    const keys = new Set(context.options[0] as string[]);
    const groups = new Set(Array.from(keys, (key) => key.split('.')[0]));
    const looksLikeKey = (text: string): boolean => /^[\w-]+\.[\w.-]*$/.test(text) && groups.has(text.split('.')[0]);

    function check(node: Node, text: unknown, isWhole: boolean): void {
      if (typeof text !== 'string' || !(looksLikeKey(text) || isTranslated(node))) {
        return;
      }
      if (isWhole ? !keys.has(text) : ![...keys].some((key) => key.startsWith(text))) {
        const messageId = isWhole ? 'missing' : 'beginning';
        context.report({ node: node as Rule.Node, messageId, data: { key: text } });
      }
    }

    const checkText = (node: Node): void => check(node, node.value, node.parent?.left !== node);
    return {
      Literal: checkText,
      LiteralPrimitive: checkText,
      TextAttribute: checkText,
      TemplateLiteral: (node: TemplateText) =>
        check(node, node.quasis?.[0].value.cooked ?? node.elements?.[0].text, !node.expressions.length),
    } as Rule.RuleListener;
  },
};

/** Whether a template passes this node to `translate`, directly or as one of two alternatives. */
function isTranslated(node: Node): boolean {
  const { parent } = node;
  switch (parent?.type) {
    case 'BindingPipe':
      return parent.name === 'translate' && parent.exp === node;
    case 'Conditional':
      return parent.condition !== node && isTranslated(parent);
    case 'ParenthesizedExpression':
      return isTranslated(parent);
    default:
      return false;
  }
}
