/** Whether now lies between two dates of the operator, both included; never with dates that make no sense. */
export function isCurrent({ startDate, endDate }: { startDate: string; endDate: string }): boolean {
  const now = Date.now();
  return instantOf(startDate) <= now && now <= instantOf(endDate);
}

/** The date in milliseconds; one without a time means midnight in the user's time zone. */
export const instantOf = (date: string): number => Date.parse(/^\d{4}-\d\d-\d\d$/.test(date) ? `${date}T00:00` : date);
