/*
 * Checks the rules that TimeService adds to date-fns: refused intervals, the reading of a date in
 * UTC and the French fallback.
 */
import { TestBed } from '@angular/core/testing';

import { TimeService } from './time.service';

describe('TimeService', () => {
  const early = new Date(2026, 0, 31, 12);
  const late = new Date(2026, 2, 1, 8);
  let time: TimeService;

  beforeEach(() => (time = TestBed.inject(TimeService)));

  it('lists the days and months of an interval, both ends included', () => {
    // 31 January, the 28 days of February 2026 and 1 March make 30, although the end has an
    // earlier hour than the start.
    expect(time.eachDayOfInterval({ start: early, end: late })).toHaveLength(30);
    expect(time.eachMonthOfInterval({ start: early, end: late }).map((month) => month.getMonth())).toEqual([0, 1, 2]);
    expect(time.isWithinInterval(late, { start: early, end: late })).toBe(true);
  });

  it.each([
    ['reversed', { start: late, end: early }],
    ['without a valid start', { start: new Date(NaN), end: late }],
  ])('refuses an interval that is %s', (_, interval) => {
    // An invalid start compares as NaN, so `start <= end` is false and it is refused like a
    // reversed interval.
    expect(() => time.eachDayOfInterval(interval)).toThrow('Invalid interval');
    expect(() => time.eachMonthOfInterval(interval)).toThrow('Invalid interval');
    expect(() => time.isWithinInterval(early, interval)).toThrow('Invalid interval');
  });

  it('reads a date as it stands in UTC', () => {
    // In Paris this instant is already 30 March. The UTC fields are copied into a local date, and
    // the 250 milliseconds drop out because they are not passed on.
    const date = time.utc(new Date('2026-03-29T23:30:15.250Z'));

    expect(time.format(date, 'dd/MM/yyyy HH:mm:ss.SSS')).toBe('29/03/2026 23:30:15.000');
  });

  it('names a month in French for a language that it does not know', () => {
    expect(time.format(new Date(2026, 7, 1), 'LLLL', 'it')).toBe('août');
    // 1 February 2026 is a Sunday, hence 0.
    expect(time.getFirstWeekDayOfMonth(new Date(2026, 1, 20))).toBe(0);
  });
});
