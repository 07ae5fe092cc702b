/*
 * Measures the time from a moment to now and cuts it down to whole minutes, hours or days, with
 * the unit's short name from the translations. As a pure pipe it runs again only when its input
 * changes.
 */
import { Pipe, type PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { type DateValue, toDate } from './date-value';

/** How long ago something was, in its largest whole unit. */
@Pipe({ name: 'formatElapsed' })
export class FormatElapsedPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(value: DateValue | null | undefined): string {
    const seconds = (Date.now() - toDate(value ?? NaN).getTime()) / 1000;
    // Negated so that `NaN`, which fails every comparison, gives the empty text just as a future
    // moment does.
    if (!(seconds >= 0)) {
      return '';
    }
    if (seconds < 60) {
      return `< 1 ${this.unit('minutes')}`;
    }
    if (seconds < 3600) {
      return `${Math.floor(seconds / 60)} ${this.unit('minutes')}`;
    }
    return seconds < 86400
      ? `${Math.floor(seconds / 3600)} ${this.unit('hours')}`
      : `${Math.floor(seconds / 86400)} ${this.unit('days')}`;
  }

  private unit(name: string): string {
    return this.translateService.instant(`common.${name}-short`);
  }
}
