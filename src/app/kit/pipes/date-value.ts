import { parseISO } from 'date-fns';

/** A date, an ISO 8601 text or milliseconds since 1970. */
export type DateValue = Date | string | number;

export function toDate(value: DateValue): Date {
  return typeof value === 'string' ? parseISO(value) : new Date(value);
}
