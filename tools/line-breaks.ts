/** The spaces between a sign and the word or figure that it belongs to, as in: « here », here ; 50 € */
const SPACES_AT_SIGNS: Record<string, RegExp> = {
  fr: /(?<=«)\s+|\s+(?=[?!:;»%€])/g,
  de: /\s+(?=[%€…])/g,
  nl: /(?<=€)\s+(?=\d)|\s+(?=[%€])/g,
  en: /\s+(?=[%€])/g,
};
const SHORT_FIRST_PART = /(?<=(?<![\p{L}\p{N}])\p{Lu}[\p{L}\p{N}]{0,3}-)(?=\p{L})/gu;

/**
 * Prevents line breaks between a sign and its word or figure, by a no-break space. In other languages than French, also
 * prevents them in compounds such as "Pelm-Kunde", by a word joiner, as the font has no no-break hyphen. A placeholder
 * needs neither, as it has only one line.
 */
export function keepTogether(text: string, language: string, key = ''): string {
  if (key.endsWith('placeholder')) {
    return text;
  }
  const joined = text.replace(SPACES_AT_SIGNS[language], '\u00a0');
  return language === 'fr' ? joined : joined.replace(SHORT_FIRST_PART, '\u2060');
}
