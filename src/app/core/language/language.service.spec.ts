/*
 * Runs phone language tags through the choice of language and then through date formatting, which
 * reads that choice from the same root service.
 */
import { TestBed } from '@angular/core/testing';

import { LanguageService } from './language.service';
import { TimeService } from './time.service';

describe('LanguageService', () => {
  afterEach(() => vi.restoreAllMocks());

  // 'fry' shows that the whole first part of the tag is compared, not its first two letters.
  it.each([
    ['en-GB', 'en', '1 February 2026'],
    ['DE', 'de', '1 Februar 2026'],
    ['nl-BE', 'nl', '1 februari 2026'],
    ['es-ES', 'fr', '1 février 2026'],
    ['fry', 'fr', '1 février 2026'],
  ])('on a phone in %s speaks %s and writes dates like it', (tag, language, text) => {
    vi.spyOn(navigator, 'language', 'get').mockReturnValue(tag);

    expect(TestBed.inject(LanguageService).applySystemLanguage()).toBe(language);
    // LLLL is the stand-alone form of a month and MMMM the one within a date; both must give the
    // same text.
    for (const pattern of ['d LLLL yyyy', 'd MMMM yyyy']) {
      expect(TestBed.inject(TimeService).format(new Date(2026, 1, 1), pattern)).toBe(text);
    }
  });
});
