import { Pipe, type PipeTransform } from '@angular/core';
import { format, startOfSecond } from 'date-fns';

/** The time of day after the given number of seconds. */
@Pipe({ name: 'formatArrivalTime' })
export class FormatArrivalTimePipe implements PipeTransform {
  transform(seconds: number): string {
    return format(startOfSecond(new Date()).getTime() + seconds * 1000, 'HH:mm');
  }
}
