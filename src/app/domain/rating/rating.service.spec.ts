import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { DisplayOptionsService } from '@core/config/display-options.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { LoggerService } from '@core/logging/logger.service';
import { Preferences } from '@plugins/preferences/preferences';

import { type RatingConfig, emptyRatingConfig } from './rating-config';
import { RatingService } from './rating.service';

const { Invoices, Rates } = NewsMessageDestination;

describe('RatingService', () => {
  const key = 'RATING_CONFIG';
  const now = new Date('2026-06-18T12:00:00Z');
  let isAuthorized: boolean;
  let isOffered: boolean;

  /** The date that many days ago; the number may have a fraction. */
  const daysAgo = (days: number) => new Date(now.getTime() - days * 86_400_000);
  // Typed as RatingConfig, but parsed JSON holds its dates as text, which is why expectations use
  // toISOString.
  const stored = async () => JSON.parse((await Preferences.get({ key })).value ?? 'null') as RatingConfig[];
  const store = (value: unknown) => Preferences.set({ key, value: JSON.stringify(value) });
  // Gives the same instance throughout a test, so a threshold or history set by one call holds for
  // the next.
  const rating = () => TestBed.inject(RatingService);

  beforeEach(async () => {
    // Only Date is replaced. Timers keep running, so that waiting for promises and storage works
    // as usual.
    vi.useFakeTimers({ now, toFake: ['Date'] });
    await Preferences.clear();
    isAuthorized = true;
    isOffered = true;
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthService, useValue: { isAuthorized: async () => isAuthorized } },
        {
          provide: DisplayOptionsService,
          useValue: { isInvoicesRatingEnabled: () => of(isOffered), isRatesRatingEnabled: () => of(isOffered) },
        },
        { provide: LoggerService, useValue: { info: vi.fn(), warn: vi.fn() } },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  // Invoices needs one visit of less than 60 days ago, Rates two. On Rates, 59 and 1 are both
  // recent and suffice, while 60 and 1 leave one.
  it.each([
    [Invoices, [], false],
    [Invoices, [59.9], true],
    [Invoices, [60], false],
    [Rates, [1], false],
    [Rates, [59, 1], true],
    [Rates, [60, 1], false],
  ] as const)('on %s after visits %j days ago: %s', async (destination, visits, expected) => {
    await store([{ ...emptyRatingConfig(destination), lastFeatureUseDates: visits.map(daysAgo) }]);
    expect(await rating().isEnabled(destination)).toBe(expected);
  });

  it.each([
    ['lastRatingLaterAnswerDates', 179.9, false],
    ['lastRatingYesAnswerDates', 179.9, false],
    ['lastRatingNoAnswerDates', 179.9, false],
    ['lastRatingYesAnswerDates', 180, true],
  ] as const)('after an answer on the other page (%s, %s days ago): %s', async (dates, days, expected) => {
    // The recent visit satisfies Invoices, so a false can come only from the answer on Rates. The
    // date 400 days ago is old enough by itself and shows that the newest answer decides: 179.9
    // days is too soon, 180 is enough.
    await store([
      { ...emptyRatingConfig(Rates), [dates]: [daysAgo(400), daysAgo(days)] },
      { ...emptyRatingConfig(Invoices), lastFeatureUseDates: [daysAgo(1)] },
    ]);
    expect(await rating().isEnabled(Invoices)).toBe(expected);
    // With a threshold of 0 the same answer no longer stands in the way, without reading the
    // history again.
    rating().setDaysSinceLaterRatingThreshold(0);
    expect(await rating().isEnabled(Invoices)).toBe(true);
  });

  it('asks neither guests nor where the operator does not want it', async () => {
    await store([{ ...emptyRatingConfig(Invoices), lastFeatureUseDates: [daysAgo(1)] }]);
    isAuthorized = false;
    expect(await rating().isEnabled(Invoices)).toBe(false);
    // Restored, so that the next false is due to the operator's choice alone.
    isAuthorized = true;
    isOffered = false;
    expect(await rating().isEnabled(Invoices)).toBe(false);
  });

  it('adds to the stored history, even before it has been loaded, and keeps two dates', async () => {
    await store([{ ...emptyRatingConfig(Invoices), lastFeatureUseDates: [daysAgo(3), daysAgo(2)] }]);
    // Both calls start before the history is loaded and must end up in one list. Of three visits
    // the one of 3 days ago is dropped, and Rates gets a new entry behind Invoices.
    await Promise.all([
      rating().setLastFeatureUseDate(Invoices, now),
      rating().setLastRatingLaterAnswerDate(Rates, now),
    ]);
    expect(await stored()).toEqual([
      { ...emptyRatingConfig(Invoices), lastFeatureUseDates: [daysAgo(2).toISOString(), now.toISOString()] },
      { ...emptyRatingConfig(Rates), lastRatingLaterAnswerDates: [now.toISOString()] },
    ]);
    await rating().removeRatingConfig(Invoices);
    expect((await stored()).map(({ destination }) => destination)).toEqual([Rates]);
  });

  // Broken JSON, an object without map, an entry that is null, and an entry without its lists of
  // dates. Each ends as an empty history, to which the visit is then added.
  it.each(['{', '{}', '[null]', '[{"destination":"INVOICES"}]'])('takes %s for an empty history', async (value) => {
    await Preferences.set({ key, value });
    await rating().setLastFeatureUseDate(Invoices, now);
    expect(await stored()).toEqual([{ ...emptyRatingConfig(Invoices), lastFeatureUseDates: [now.toISOString()] }]);
  });
});
