import { Injectable, inject } from '@angular/core';

import { TimeService } from '@core/language/time.service';
import { DateRangePickerService } from '@kit/date-range-picker/date-range-picker.service';

const MONTHS = 13;

/**
 * The months in which the day of an alert is chosen, each day at noon. Each calendar provides its own instance: the app may
 * run for days, and an alert for a day that is over would warn nobody.
 */
@Injectable()
export class DatePickerService {
  private readonly timeService = inject(TimeService);

  readonly months = inject(DateRangePickerService).createMonths({
    firstMonth: new Date(new Date().setHours(12, 0, 0, 0)),
    nbMonths: MONTHS,
    selectableRange: {
      start: this.timeService.startOfToday(),
      end: this.timeService.endOfMonth(this.timeService.addMonths(new Date(), MONTHS - 1)),
    },
    weekStartsOnMonday: true,
  });
}
