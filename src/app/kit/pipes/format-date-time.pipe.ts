import { Pipe, type PipeTransform, inject } from '@angular/core';
import { isValid } from 'date-fns';

import { TimeService } from '@core/language/time.service';

import { type DateValue, toDate } from './date-value';

/** A UTC instant in local time, by a pattern with capital letters for day and year: "DD/MM/YYYY". */
@Pipe({ name: 'formatDateTime' })
export class FormatDateTimePipe implements PipeTransform {
  private readonly timeService = inject(TimeService);

  transform(value: DateValue | null | undefined, pattern: string, language?: string): string {
    const date = toDate(typeof value === 'string' ? withZone(value) : (value ?? NaN));
    return isValid(date)
      ? this.timeService.format(
          date,
          pattern.replace(/[DY]/g, (letter) => letter.toLowerCase()),
          language,
        )
      : '';
  }
}

/** A text without a time zone is meant as UTC. */
function withZone(text: string): string {
  return /^[\d-]+$/.test(text) ? `${text}T00:00Z` : text.replace(/[T ][\d:.]+$/, '$&Z');
}
