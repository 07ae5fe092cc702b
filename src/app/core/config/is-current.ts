import type { TimeService } from '@core/language/time.service';

/** Whether now lies between two dates of the operator, both included; never with dates that make no sense. */
export function isCurrent(timeService: TimeService, window: { startDate: string; endDate: string }): boolean {
  try {
    const [start, end] = [window.startDate, window.endDate].map((date) => timeService.parseISO(date));
    return timeService.isWithinInterval(new Date(), { start, end });
  } catch {
    return false;
  }
}
