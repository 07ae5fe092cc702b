import { isSameDay } from 'date-fns';

import { TrafficAlert } from '@domain/travel/traffic-alert';

/**
 * An alert for today, for half an hour from the next half or full hour. One that starts on the next day, be it in local
 * time or in UTC, in which its hours are counted, is for the day of its start.
 */
export function newAlert(travelId: number, now = new Date()): TrafficAlert {
  const start = new Date(now);
  if (now.getUTCMinutes() <= 30) {
    start.setUTCMinutes(30);
  } else {
    start.setUTCHours(now.getUTCHours() + 1, 0, now.getUTCSeconds(), 0);
  }
  const end = new Date(start);
  end.setUTCMinutes(start.getUTCMinutes() + 30, start.getUTCSeconds(), 0);
  const isToday = isSameDay(start, now) && start.getUTCDate() === now.getUTCDate();
  return new TrafficAlert(travelId, isToday ? now : start, start, end);
}
