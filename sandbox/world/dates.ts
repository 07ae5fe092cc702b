/**
 * The instant this many days after today (before today if negative), at a French time such as "17:42", as the back end
 * writes it. At 02:00, the default, a browser in UTC shows the same day.
 */
export function inDays(days: number, time = '02:00'): string {
  const [hours, minutes] = time.split(':').map(Number);
  const date = new Date();
  date.setDate(date.getDate() + days);
  date.setHours(hours, minutes, 0, 0);
  return date.toISOString();
}
