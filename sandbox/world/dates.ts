/**
 * The instant so many days from today (or ago), at a French time such as "17:42", as the back end writes it. At two it is the
 * same day for a browser in UTC.
 */
export function inDays(days: number, time = '02:00'): string {
  const [hours, minutes] = time.split(':').map(Number);
  const date = new Date();
  date.setDate(date.getDate() + days);
  date.setHours(hours, minutes, 0, 0);
  return date.toISOString();
}
