const FRENCH_SPACES = /(?<=«) | (?=[?!:;»%€])/g;
const SHORT_FIRST_PART = /(?<=(?<![\p{L}\p{N}])\p{Lu}[\p{L}\p{N}]{0,3}-)(?=\p{L})/gu;

/**
 * Keeps together what no line may part: French signs and their word by a no-break space, and in the other languages
 * compounds such as "Pelm-Kunde" by a word joiner, since the font has no hyphen of that kind. A field's placeholder has
 * one line only.
 */
export function keepTogether(text: string, language: string, key = ''): string {
  if (key.endsWith('placeholder')) {
    return text;
  }
  return language === 'fr' ? text.replace(FRENCH_SPACES, '\u00a0') : text.replace(SHORT_FIRST_PART, '\u2060');
}
