/*
 * Turns a configuration into months of day records that carry all their marks. `createCalendar`
 * settles the range that can be chosen, then `createMonths` calls `createMonth` for each month,
 * which puts blanks before the days that `createDay` marks. The service keeps no state of its own
 * between calls, but `createCalendar` changes the configuration it receives.
 */
import { Injectable, inject } from '@angular/core';

import { type DateInterval, TimeService } from '@core/language/time.service';

import type { Calendar, CalendarDay, CalendarMonth } from './calendar';
import type { CalendarConfig, DateRangePickerConfig } from './date-range-picker-config';

/** Builds the months in which a range of days is chosen. A range that ends before it starts is an error. */
@Injectable({ providedIn: 'root' })
export class DateRangePickerService {
  private readonly timeService = inject(TimeService);

  /** Completes the configuration with the range that can be chosen, where it has none. */
  createCalendar(config: DateRangePickerConfig): Calendar {
    // Three months from December end with February, two months on, hence the minus one. A range
    // that is given with only one end is left as it is.
    config.selectableRange ??= {
      start: this.timeService.startOfMonth(config.firstMonth),
      end: this.timeService.endOfMonth(this.timeService.addMonths(config.firstMonth, config.nbMonths - 1)),
    };
    return { config, months: this.createMonths(config) };
  }

  createMonths(config: CalendarConfig): CalendarMonth[] {
    return Array.from({ length: config.nbMonths }, (_, i) =>
      this.createMonth(this.timeService.addMonths(config.firstMonth, i), config),
    );
  }

  createMonth(month: Date, config: CalendarConfig): CalendarMonth {
    const firstWeekDay = this.timeService.getFirstWeekDayOfMonth(month);
    const blanks = config.weekStartsOnMonday ? this.startOnMonday(firstWeekDay) : firstWeekDay;
    const days = Array.from({ length: this.timeService.getDaysInMonth(month) }, (_, i) =>
      this.createDay(month, i + 1, config),
    );
    const isThisYear = this.timeService.isSameYear(month, new Date());
    return {
      label: this.timeService.format(month, isThisYear ? 'LLLL' : 'LLLL yyyy'),
      days: [...Array.from({ length: blanks }, () => null), ...days],
    };
  }

  /** Turns the index of a week day that counts from Sunday into one that counts from Monday. */
  startOnMonday(weekDay: number): number {
    // Sunday, 0, becomes 7 and then 6; Monday, 1, becomes 0.
    return (weekDay || 7) - 1;
  }

  isValidEndDate(start: Date, end: Date, { minRangeDays }: DateRangePickerConfig): boolean {
    // Both end days count, so 10 to 11 December makes 2.
    return this.timeService.eachDayOfInterval({ start, end }).length >= minRangeDays;
  }

  private createDay(month: Date, dayOfMonth: number, { selectableRange, selectedRange }: CalendarConfig): CalendarDay {
    // The copy leaves the month's date untouched and gives each day its own object, with the same
    // time of day.
    const date = new Date(month);
    date.setDate(dayOfMonth);
    const { start, end } = selectedRange ?? {};
    return {
      date,
      dayOfMonth,
      isStart: !!start && this.timeService.isSameDay(date, start),
      isEnd: !!start && !!end && this.timeService.isSameDay(date, end),
      isToday: this.timeService.isToday(date),
      disabled: isComplete(selectableRange) && !this.timeService.isWithinInterval(date, selectableRange),
      isWithinSelectedRange: isComplete(selectedRange) && this.timeService.isWithinInterval(date, selectedRange),
    };
  }
}

/**
 * A range with one end missing sets no limits: as the selectable range it disables no day, as the
 * selected one it has no day within it.
 */
function isComplete(range?: Partial<DateInterval>): range is DateInterval {
  return !!range?.start && !!range.end;
}
