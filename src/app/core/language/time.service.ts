import { Injectable, inject } from '@angular/core';
import {
  addDays,
  addMonths,
  addYears,
  eachDayOfInterval,
  eachMonthOfInterval,
  endOfDay,
  endOfMonth,
  endOfTomorrow,
  format,
  getDay,
  getDaysInMonth,
  getMonth,
  getYear,
  isBefore,
  isDate,
  isSameDay,
  isSameYear,
  isToday,
  isTomorrow,
  isValid,
  isWithinInterval,
  parseISO,
  startOfDay,
  startOfMonth,
  startOfToday,
  startOfTomorrow,
} from 'date-fns';

import { dateLocale } from './date-locale';
import { LanguageService } from './language.service';

export interface DateInterval {
  start: Date;
  end: Date;
}

/** The app's date operations, in local time; texts follow the app's language, not the phone's. */
@Injectable({ providedIn: 'root' })
export class TimeService {
  private readonly languageService = inject(LanguageService);

  readonly getLocale = dateLocale;
  /** Returns an invalid date for a text that is no ISO 8601 date. */
  readonly parseISO = parseISO;
  readonly addDays = addDays;
  readonly addMonths = addMonths;
  readonly addYears = addYears;
  readonly startOfDay = startOfDay;
  readonly endOfDay = endOfDay;
  readonly startOfMonth = startOfMonth;
  readonly endOfMonth = endOfMonth;
  readonly startOfToday = startOfToday;
  readonly startOfTomorrow = startOfTomorrow;
  readonly endOfTomorrow = endOfTomorrow;
  readonly isValid = isValid;
  readonly isDate = isDate;
  readonly isBefore = isBefore;
  readonly isSameDay = isSameDay;
  readonly isSameYear = isSameYear;
  readonly isToday = isToday;
  readonly isTomorrow = isTomorrow;
  readonly getYear = getYear;
  readonly getMonth = getMonth;
  readonly getDaysInMonth = getDaysInMonth;

  format(date: Date, pattern: string, language = this.languageService.getAppLanguage()): string {
    return format(date, pattern, { locale: dateLocale(language) });
  }

  eachDayOfInterval(interval: DateInterval): Date[] {
    return eachDayOfInterval(checked(interval));
  }

  eachMonthOfInterval(interval: DateInterval): Date[] {
    return eachMonthOfInterval(checked(interval));
  }

  isWithinInterval(date: Date, interval: DateInterval): boolean {
    return isWithinInterval(date, checked(interval));
  }

  /** Monday first. */
  weekdayNames(pattern: 'EEE' | 'EEEE'): string[] {
    const monday = new Date(2024, 0, 1);
    return Array.from({ length: 7 }, (_, i) => this.format(addDays(monday, i), pattern));
  }

  /** 0 for Sunday to 6 for Saturday. */
  getFirstWeekDayOfMonth(date: Date): number {
    return getDay(startOfMonth(date));
  }

  /** The local date that reads like the given one does in UTC. */
  utc(date: Date): Date {
    return new Date(
      date.getUTCFullYear(),
      date.getUTCMonth(),
      date.getUTCDate(),
      date.getUTCHours(),
      date.getUTCMinutes(),
      date.getUTCSeconds(),
    );
  }
}

/** The date library takes a reversed interval as it is; here it is an error. */
function checked(interval: DateInterval): DateInterval {
  if (!(interval.start <= interval.end)) {
    throw new RangeError('Invalid interval');
  }
  return interval;
}
