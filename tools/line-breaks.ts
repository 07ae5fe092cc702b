/** A sign and what it belongs to: « here », here ; 50 € */
const SPACES_AT_SIGNS: Record<string, RegExp> = {
  fr: /(?<=«)\s+|\s+(?=[?!:;»%€])/g,
  de: /\s+(?=[%€…])/g,
  nl: /(?<=€)\s+(?=\d)|\s+(?=[%€])/g,
  en: /\s+(?=[%€])/g,
};
const SHORT_FIRST_PART = /(?<=(?<![\p{L}\p{N}])\p{Lu}[\p{L}\p{N}]{0,3}-)(?=\p{L})/gu;

/**
 * Keeps together what no line may part: signs and their word or figure by one no-break space, and in the other languages
 * than French compounds such as "Pelm-Kunde" by a word joiner, since the font has no hyphen of that kind. A field's
 * placeholder has one line only.
 */
export function keepTogether(text: string, language: string, key = ''): string {
  if (key.endsWith('placeholder')) {
    return text;
  }
  const joined = text.replace(SPACES_AT_SIGNS[language], '\u00a0');
  return language === 'fr' ? joined : joined.replace(SHORT_FIRST_PART, '\u2060');
}
