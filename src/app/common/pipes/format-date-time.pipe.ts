import { Pipe, type PipeTransform } from '@angular/core';
import { format, isValid } from 'date-fns';

import { type DateValue, toDate } from './date-value';

/** The local time of a UTC instant, in the app's language. Patterns have capital day and year letters: "DD/MM/YYYY". */
@Pipe({ name: 'formatDateTime' })
export class FormatDateTimePipe implements PipeTransform {
  transform(value: DateValue | null | undefined, pattern: string): string {
    const date = toDate(typeof value === 'string' ? withZone(value) : (value ?? NaN));
    return isValid(date)
      ? format(
          date,
          pattern.replace(/[DY]/g, (letter) => letter.toLowerCase()),
        )
      : '';
  }
}

/** A text without a time zone tells UTC. */
function withZone(text: string): string {
  return /^[\d-]+$/.test(text) ? `${text}T00:00Z` : text.replace(/[T ][\d:.]+$/, '$&Z');
}
