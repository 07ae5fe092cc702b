import { parseISO } from 'date-fns';

/** Whether now lies between two dates of the operator, both included; never with dates that make no sense. */
export function isCurrent({ startDate, endDate }: { startDate: string; endDate: string }): boolean {
  const now = Date.now();
  return parseISO(startDate).getTime() <= now && now <= parseISO(endDate).getTime();
}
