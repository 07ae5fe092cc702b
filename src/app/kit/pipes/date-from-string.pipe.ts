/*
 * Turns falsy input into null, even the number 0, and leaves the rest to `toDate`.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { type DateValue, toDate } from './date-value';

@Pipe({ name: 'dateFromString' })
export class DateFromStringPipe implements PipeTransform {
  transform(value: DateValue | null | undefined): Date | null {
    return value ? toDate(value) : null;
  }
}
