import type { DateRangePickerConfig } from './date-range-picker-config';

export interface Calendar {
  config: DateRangePickerConfig;
  months: CalendarMonth[];
}

export interface CalendarMonth {
  label: string;
  /** Begins with a null for each day of the first week that belongs to the month before. */
  days: (CalendarDay | null)[];
}

export interface CalendarDay {
  date: Date;
  dayOfMonth: number;
  isStart: boolean;
  isEnd: boolean;
  isToday: boolean;
  disabled: boolean;
  isWithinSelectedRange: boolean;
}
