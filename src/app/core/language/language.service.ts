import { DOCUMENT, Injectable, inject } from '@angular/core';

import { APP_LANGUAGES, type Language } from './language';

const DEFAULT_LANGUAGE: Language = 'fr';

/** The one language of the running app, chosen anew at every start. */
@Injectable({ providedIn: 'root' })
export class LanguageService {
  private readonly page = inject(DOCUMENT).documentElement;

  private language: string = DEFAULT_LANGUAGE;

  getAppLanguages(): string[] {
    return [...APP_LANGUAGES];
  }

  getAppLanguage(): string {
    return this.language;
  }

  setAppLanguage(code: string): string {
    this.page.lang = code;
    return (this.language = code);
  }

  /** The phone's language, possibly with a region. */
  getPreferredLanguage(): string {
    return navigator.language;
  }

  /** Takes the phone's language where the app speaks it, and answers the language in force. */
  applySystemLanguage(): string {
    const [language] = this.getPreferredLanguage().toLowerCase().split('-');
    return (APP_LANGUAGES as readonly string[]).includes(language) ? this.setAppLanguage(language) : this.language;
  }
}
