import { addDays, startOfToday } from 'date-fns';

/** The instant so many days from today (or ago), at a local time such as "17:42", as the back end writes it. */
export function inDays(days: number, time = '00:00'): string {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  const date = addDays(startOfToday(), days);
  date.setHours(hours, minutes);
  return date.toISOString();
}
