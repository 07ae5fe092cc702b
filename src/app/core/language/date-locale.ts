import type { Locale } from 'date-fns';
import { de } from 'date-fns/locale/de';
import { enGB } from 'date-fns/locale/en-GB';
import { fr } from 'date-fns/locale/fr';
import { nl } from 'date-fns/locale/nl';

import type { Language } from './language';

const LOCALES: Record<Language, Locale> = { de, en: enGB, fr, nl };

/** How dates are written in a language; French for any that the app does not speak. */
export function dateLocale(language: string): Locale {
  return LOCALES[language as Language] ?? fr;
}
