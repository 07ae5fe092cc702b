/** The spaces between a sign and the word or figure that it belongs to, as in: « here », here ; 50 € */
const SPACES_AT_SIGNS: Record<string, RegExp> = {
  fr: /(?<=«)\s+|\s+(?=[?!:;»%€])/g,
  de: /\s+(?=[%€…])/g,
  nl: /(?<=€)\s+(?=\d)|\s+(?=[%€])/g,
  en: /\s+(?=[%€])/g,
};
const SHORT_FIRST_PART = /(?<=(?<![\p{L}\p{N}])\p{Lu}[\p{L}\p{N}]{0,3}-)(?=\p{L})/gu;
/** The joints of compounds with 15 letters or more, which are wider than a phone when the user has enlarged the text. */
const JOINTS: Record<string, RegExp> = {
  de: jointsAfter(
    'abschlepp|datenschutz|fahrbahn|fahrzeug|fahr|haupt|haushalts|internet|kommunikations|kosten|kraftstoff|lade|' +
      'mindest|mitfahr|nutzungs|reparatur|scheinwerfer|selbst|sicherheits|umsteige|verbindungs|verkehrs|' +
      'versicherungs|wartungs|weg|widerrufs|windschutz',
  ),
  nl: jointsAfter(
    'achteruitkijk|brandstof|carpool|communicatie|contact|gebruiks|herroepings|internet|kosten|langzaam|locatie|' +
      'onderhouds|overstap|parkeer|privacy|route|snelheids|veiligheids|verbindings|verkeers|vervoers|vierwiel|' +
      'voetgangers|weg',
  ),
};

function jointsAfter(firstParts: string): RegExp {
  return new RegExp(`(?<!\\p{L})(?=\\p{L}{15})(?:${firstParts})(?=\\p{L})`, 'giu');
}

/**
 * Prevents line breaks between a sign and its word or figure, by a no-break space. In other languages than French, also
 * prevents them in compounds such as "Pelm-Kunde", by a word joiner, as the font has no no-break hyphen, and allows them
 * in long compounds, by a soft hyphen. A placeholder needs none of these, as it has only one line.
 */
export function setLineEnds(text: string, language: string, key = ''): string {
  if (key.endsWith('placeholder')) {
    return text;
  }
  const joined = text.replace(SPACES_AT_SIGNS[language], '\u00a0');
  const whole = language === 'fr' ? joined : joined.replace(SHORT_FIRST_PART, '\u2060');
  return language in JOINTS ? whole.replace(JOINTS[language], '$&\u00ad') : whole;
}
