/*
 * Checks the text pipes against a table of inputs and results, with separate tests for the two
 * that read the current time. The time zone and the clock are fixed before each test, because
 * several results depend on them.
 */
import type { PipeTransform } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';

import { LanguageService } from '@core/language/language.service';

import { DateFromStringPipe } from './date-from-string.pipe';
import { FormatArrivalTimePipe } from './format-arrival-time.pipe';
import { FormatDateLiteralDurationPipe } from './format-date-literal-duration.pipe';
import { FormatDateTimePipe } from './format-date-time.pipe';
import { FormatDistancePipe } from './format-distance.pipe';
import { FormatDurationPipe } from './format-duration.pipe';
import { FormatElapsedPipe } from './format-elapsed.pipe';
import { FormatIbanPipe } from './format-iban.pipe';
import { HighlightNthLastLettersPipe } from './highlight-nth-last-letters.pipe';
import { MediaDurationPipe } from './media-duration.pipe';
import { TitleCasePipe } from './title-case.pipe';

/**
 * The IBAN pipe puts these in place of the fifth to the twenty-fourth character, and adds all
 * twenty even when the text is shorter.
 */
const X = 'x'.repeat(20);

/**
 * Each row holds a pipe, its input followed by its settings, and the result. Many rows sit on a
 * limit: 999.6 metres are still below the switch to kilometres though they round to 1000, and 1.2
 * hours would lose a second to floating point without the pipe's small allowance. 23:30 UTC on 1
 * March is already 00:30 on 2 March in Paris.
 */
const cases: [new () => PipeTransform, unknown[], unknown][] = [
  [DateFromStringPipe, [0], null],
  [DateFromStringPipe, ['2024-03-01T10:00:00Z'], new Date(Date.UTC(2024, 2, 1, 10))],

  [FormatDateLiteralDurationPipe, [0], '-'],
  [FormatDateLiteralDurationPipe, [0.001], '3s'],
  [FormatDateLiteralDurationPipe, [0.25], '15m 0s'],
  [FormatDateLiteralDurationPipe, [1.2], '1h 12m 0s'],
  [FormatDateLiteralDurationPipe, [25.5], '25h 30m 0s'],

  [FormatDateTimePipe, ['2024-03-01T23:30:00Z', 'DD/MM/YYYY'], '02/03/2024'],
  [FormatDateTimePipe, ['2024-03-01T23:30:00', 'D MMMM YYYY HH:mm'], '2 mars 2024 00:30'],
  [FormatDateTimePipe, ['2024-03-01T23:30:00+01:00', 'HH:mm'], '23:30'],
  [FormatDateTimePipe, ['2024-03-01', 'Do MMMM'], '1er mars'],
  [FormatDateTimePipe, ['soon', 'HH:mm'], ''],
  [FormatDateTimePipe, [null, 'HH:mm'], ''],

  [FormatDistancePipe, [0], ''],
  [FormatDistancePipe, ['0'], '0 m'],
  [FormatDistancePipe, [999.6], '1000 m'],
  [FormatDistancePipe, [1500], '2 km'],
  [FormatDistancePipe, [2499], '2 km'],
  [FormatDistancePipe, ['2.5e3'], '3 km'],
  [FormatDistancePipe, [' 12.5 m'], '13 m'],
  [FormatDistancePipe, ['far'], ''],

  [TitleCasePipe, ['ÉLISE jean-pierre d’arc'], 'Élise Jean-Pierre D’Arc'],

  [FormatDurationPipe, [undefined], '0'],
  [FormatDurationPipe, ['soon'], '0'],
  [FormatDurationPipe, [-5], '0 min'],
  [FormatDurationPipe, [0.5], '< 1 min'],
  [FormatDurationPipe, [59.9], '59 min'],
  [FormatDurationPipe, ['125.7'], '2h05'],
  [FormatDurationPipe, [90, 'full'], '1h30 min'],

  [FormatIbanPipe, ['FR7612345678901234567890123'], `FR76${X}123`],
  [FormatIbanPipe, ['DE12345678901234567890'], `DE12${X}`],
  [FormatIbanPipe, [''], ''],

  [HighlightNthLastLettersPipe, ['ABCDEXABCDE', 5, 'end'], '<span>ABCDEX</span><span class="end">ABCDE</span>'],
  [HighlightNthLastLettersPipe, ['ABCDE', 5, 'end'], 'ABCDE'],
  [HighlightNthLastLettersPipe, ['<b>1', 2, '"><i'], '<span>&#60;b</span><span class="&#34;&#62;&#60;i">&#62;1</span>'],

  [MediaDurationPipe, [NaN], '0:00'],
  [MediaDurationPipe, [59.6], '1:00'],
  [MediaDurationPipe, [605, '.'], '10.05'],
  [MediaDurationPipe, [3723], '01:02:03'],
];

describe('text-formatting pipes', () => {
  beforeEach(() => {
    // Comes before the clock is set, because `new Date` with separate parts reads them as local
    // time.
    vi.stubEnv('TZ', 'Europe/Paris');
    vi.useFakeTimers({ now: new Date(2024, 2, 1, 14, 50, 30, 900) });
    TestBed.configureTestingModule({ providers: [provideTranslateService(), FormatElapsedPipe] });
    // The instance is not used; what counts is that the service has been created before the pipes
    // run.
    TestBed.inject(LanguageService);
  });
  afterEach(() => {
    // The clock and the environment are global and outlast the test's injector, so they are put
    // back by hand.
    vi.useRealTimers();
    vi.unstubAllEnvs();
  });

  it.each(cases)('%o writes %j as %j', (Type, [value, ...settings], text) => {
    // A pipe that calls `inject` in a field has to be constructed inside the injection context,
    // while `transform` can run outside it.
    expect(TestBed.runInInjectionContext(() => new Type()).transform(value, ...settings)).toEqual(text);
  });

  it('tells the time of arrival', () => {
    // The clock stands at 14:50:30, so 600 s later it is 15:00:30, and 569 s later 14:59:59, which
    // is cut to the minute.
    expect(new FormatArrivalTimePipe().transform(600)).toBe('15:00');
    expect(new FormatArrivalTimePipe().transform(569)).toBe('14:59');
  });

  it.each([
    [-30, ''],
    [59, '< 1 min'],
    [60, '1 min'],
    [9000, '2 h'],
    [86400, '1 j'],
    [NaN, ''],
  ])('writes what was %d seconds ago as "%s"', (seconds, text) => {
    const translateService = TestBed.inject(TranslateService);
    translateService.setTranslation('fr', {
      common: { 'minutes-short': 'min', 'hours-short': 'h', 'days-short': 'j' },
    });
    translateService.use('fr');
    // The fake clock stands still between this `Date.now` and the pipe's own, so the limits of 60
    // and 86400 seconds are met exactly.
    expect(TestBed.inject(FormatElapsedPipe).transform(Date.now() - seconds * 1000)).toBe(text);
  });
});
