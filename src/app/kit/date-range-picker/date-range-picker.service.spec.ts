/*
 * Checks the generated months against known dates, with the clock set to 10 December 2027 so that
 * today and the current year are certain. `config` gives a complete configuration of which a test
 * can replace parts, and `marked` reduces a month to the numbers of the days that carry a flag.
 */
import { TestBed } from '@angular/core/testing';

import type { CalendarDay, CalendarMonth } from './calendar';
import { DateRangeEdge } from './date-range-edge';
import type { DateRangePickerConfig } from './date-range-picker-config';
import { DateRangePickerService } from './date-range-picker.service';

/**
 * The first month is given by its 31st, a day that February lacks, so a month skipped through date
 * overflow would show in the labels.
 */
const config = (given: Partial<DateRangePickerConfig> = {}): DateRangePickerConfig => ({
  firstMonth: new Date(2027, 11, 31, 15, 30),
  nbMonths: 3,
  weekStartsOnMonday: true,
  minRangeDays: 2,
  maxRangeDays: 90,
  startOrEnd: DateRangeEdge.Start,
  ...given,
});

/** The days of a month that are marked so. */
const marked = ({ days }: CalendarMonth, flag: keyof CalendarDay) =>
  days.filter((day) => day?.[flag]).map((day) => day!.dayOfMonth);

describe('DateRangePickerService', () => {
  let service: DateRangePickerService;

  beforeEach(() => {
    vi.useFakeTimers({ now: new Date(2027, 11, 10, 15, 30) });
    service = TestBed.inject(DateRangePickerService);
  });

  afterEach(() => vi.useRealTimers());

  it('lists whole months, of which each day can be chosen, over the end of the year', () => {
    const withoutRange = config();
    const { months } = service.createCalendar(withoutRange);

    // The year is left out only for months of the current year, here 2027.
    expect(months.map(({ label }) => label)).toEqual(['décembre', 'janvier 2028', 'février 2028']);
    expect(months.map(({ days }) => days.at(-1)?.date)).toEqual([
      new Date(2027, 11, 31, 15, 30),
      new Date(2028, 0, 31, 15, 30),
      new Date(2028, 1, 29, 15, 30),
    ]);
    // The service writes the missing range into the object it is given, which is why the test
    // keeps a reference to it.
    expect(withoutRange.selectableRange).toEqual({
      start: new Date(2027, 11, 1),
      end: new Date(2028, 1, 29, 23, 59, 59, 999),
    });
    expect(months.flatMap((month) => marked(month, 'disabled'))).toEqual([]);
    expect(months.map((month) => marked(month, 'isToday'))).toEqual([[10], [], []]);
  });

  it.each([
    ['a Sunday', new Date(2027, 7, 1), true, 6],
    ['a Sunday', new Date(2027, 7, 1), false, 0],
    ['a Monday', new Date(2027, 10, 1), true, 0],
    ['a Monday', new Date(2027, 10, 1), false, 1],
  ])('puts the first of a month, %s, under its name (%s, from Monday: %s)', (_, month, weekStartsOnMonday, blanks) => {
    const { days } = service.createMonth(month, config({ weekStartsOnMonday }));
    // The index of the first real day equals the number of nulls before it.
    expect(days.findIndex((day) => day !== null)).toBe(blanks);
  });

  it('marks the chosen range, and the days that cannot be chosen', () => {
    const at = (day: number, hours = 0) => new Date(2027, 11, day, hours);
    const december = (given: Partial<DateRangePickerConfig>) => service.createCalendar(config(given)).months[0];

    const chosen = december({
      selectableRange: { start: at(11), end: at(29) },
      selectedRange: { start: at(12, 12), end: at(14, 18) },
    });
    // Each day carries the time 15:30, so the 29th lies after a range that ends at its midnight
    // and is disabled, while the 11th lies after its own midnight and is not.
    expect(marked(chosen, 'disabled')).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 29, 30, 31]);
    expect(marked(chosen, 'isStart')).toEqual([12]);
    expect(marked(chosen, 'isEnd')).toEqual([14]);
    expect(marked(chosen, 'isWithinSelectedRange')).toEqual([12, 13, 14]);

    // A range without an end marks its start, but puts no day within it and disables none.
    const begun = december({ selectableRange: { start: at(11) }, selectedRange: { start: at(12) } });
    expect(marked(begun, 'isStart')).toEqual([12]);
    expect([...marked(begun, 'isWithinSelectedRange'), ...marked(begun, 'disabled')]).toEqual([]);

    expect(() => december({ selectedRange: { start: at(14), end: at(12) } })).toThrow('Invalid interval');
  });

  // Calendar days count, not hours: from 22:00 to the next midnight makes two days, from 22:00 to
  // 23:00 only one.
  it.each([
    [new Date(2027, 11, 10, 23), false],
    [new Date(2027, 11, 11, 0), true],
  ])('takes %s as the end of a range of two days: %s', (end, isValid) => {
    expect(service.isValidEndDate(new Date(2027, 11, 10, 22), end, config())).toBe(isValid);
  });
});
