import type { DateInterval } from '@core/language/time.service';

import type { DateRangeEdge } from './date-range-edge';

/** Which months there are, and what is marked in them. */
export interface CalendarConfig {
  /** Any instant of the month; each day of the calendar has its time of day. */
  firstMonth: Date;
  nbMonths: number;
  /** Days outside it cannot be chosen. Without it, those of all the months can. */
  selectableRange?: Partial<DateInterval>;
  selectedRange?: Partial<DateInterval>;
  weekStartsOnMonday: boolean;
}

export interface DateRangePickerConfig extends CalendarConfig {
  /** Both ends counted. */
  minRangeDays: number;
  maxRangeDays: number;
  startOrEnd: DateRangeEdge;
}
