import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';

export type Language = 'fr' | 'de' | 'nl';

interface Texts {
  [key: string]: string | Texts;
}

declare global {
  /** The words that were written over others, with what stood there. */
  var overwritten: Map<Text, { before: string; now: string }> | undefined;
}

const dictionaries = {
  fr: [],
  de: pairTexts(readTexts('fr'), readTexts('de')),
  nl: pairTexts(readTexts('fr'), readTexts('nl')),
};

function readTexts(language: Language): Texts {
  return JSON.parse(readFileSync(`src/assets/i18n/${language}.json`, 'utf8')) as Texts;
}

function pairTexts(french: Texts, other: Texts): [string, string][] {
  return Object.entries(french).flatMap(([key, text]) =>
    typeof text === 'string' ? [[text, other[key] as string]] : pairTexts(text, other[key] as Texts),
  );
}

/**
 * Writes the words of a language over the French ones on the screen: a journey finds its way by French words, and yet sees
 * how long the others are. What the servers say stays French, and so does a sentence with a value in it.
 */
export function writeWordsOf(language: Language, page: Page): Promise<void> {
  return page.evaluate(overwriteWords, [language, dictionaries[language]] as const);
}

/** This function runs in the page. */
function overwriteWords([language, dictionary]: readonly [Language, [string, string][]]): void {
  const textsIn = (root: Node): Text[] => {
    const walker = document.createTreeWalker(root, NodeFilter.SHOW_TEXT);
    const texts: Text[] = [];
    while (walker.nextNode()) {
      texts.push(walker.currentNode as Text);
    }
    return texts;
  };
  const wordsIn = (html: string): string[] => {
    const template = Object.assign(document.createElement('template'), { innerHTML: html });
    return textsIn(template.content).map(({ data }) => data.trim());
  };

  document.documentElement.lang = language;
  for (const [text, { before, now }] of globalThis.overwritten ?? []) {
    if (text.data === now) {
      text.data = before;
    }
  }
  globalThis.overwritten = new Map();
  const translations = new Map(
    dictionary.flatMap(([french, other]) => {
      const [from, to] = [wordsIn(french), wordsIn(other)];
      return from.length === to.length ? from.map((words, index) => [words, to[index]]) : [];
    }),
  );
  for (const text of textsIn(document.body)) {
    const [before, words] = [text.data, text.data.trim()];
    const other = translations.get(words);
    if (words && other) {
      text.data = before.replace(words, () => other);
      globalThis.overwritten.set(text, { before, now: text.data });
    }
  }
}
