import type { DateInterval } from '@core/language/time.service';

import type { DateRangeEdge } from './date-range-edge';

/** Which months the calendar shows, and what is marked in them. */
export interface CalendarConfig {
  /** Any instant of the first month; every day of the calendar gets its time of day. */
  firstMonth: Date;
  nbMonths: number;
  /** Days outside this range cannot be chosen; without a range, all days can. */
  selectableRange?: Partial<DateInterval>;
  selectedRange?: Partial<DateInterval>;
  weekStartsOnMonday: boolean;
}

export interface DateRangePickerConfig extends CalendarConfig {
  /** Counts the first and the last day. */
  minRangeDays: number;
  maxRangeDays: number;
  startOrEnd: DateRangeEdge;
}
