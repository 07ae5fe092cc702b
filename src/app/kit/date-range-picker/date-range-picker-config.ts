import type { DateInterval } from '@core/language/time.service';

import type { DateRangeEdge } from './date-range-edge';

export interface DateRangePickerConfig {
  /** Any instant of the month; each day of the calendar has its time of day. */
  firstMonth: Date;
  nbMonths: number;
  /** Days outside it cannot be chosen. Without it, those of all the months can. */
  selectableRange?: Partial<DateInterval>;
  selectedRange?: Partial<DateInterval>;
  weekStartsOnMonday: boolean;
  /** Both ends counted. */
  minRangeDays: number;
  maxRangeDays: number;
  startOrEnd: DateRangeEdge;
}
