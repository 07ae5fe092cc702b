/*
 * Words a date relative to the current day, with the full date as the fallback. The pipe is impure
 * because its result depends on the clock as well as on its argument: the same date must read
 * differently a day later.
 */
import { Pipe, type PipeTransform, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { TimeService } from '@core/language/time.service';

import { injectToday } from './today';

/** The day of an alert, where possible as "today" or "tomorrow", which it is only until midnight. */
@Pipe({ name: 'alertDate', pure: false })
export class AlertDatePipe implements PipeTransform {
  private readonly timeService = inject(TimeService);
  private readonly today = injectToday();
  private readonly translateService = inject(TranslateService);

  transform(date: Date): string {
    // The value is not used. Reading it while the template renders ties the text to the change of
    // day.
    this.today();
    if (this.timeService.isToday(date)) {
      return this.translateService.instant('components.alert.button-date-input.today') as string;
    }
    if (this.timeService.isTomorrow(date)) {
      return this.translateService.instant('components.alert.button-date-input.tomorrow') as string;
    }
    return this.timeService.format(date, 'do MMMM yyyy');
  }
}
