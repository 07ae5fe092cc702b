import { isSameDay } from 'date-fns';

import { TrafficAlert } from '@domain/travel/traffic-alert';

/** An alert for today, for half an hour from the next half or full hour. After the day's last hour, it is for tomorrow. */
export function newAlert(travelId: number, now = new Date()): TrafficAlert {
  const start = new Date(now);
  if (now.getUTCMinutes() <= 30) {
    start.setUTCMinutes(30);
  } else {
    start.setUTCHours(now.getUTCHours() + 1, 0, now.getUTCSeconds(), 0);
  }
  const end = new Date(start);
  end.setUTCMinutes(start.getUTCMinutes() + 30, start.getUTCSeconds(), 0);
  return new TrafficAlert(travelId, isSameDay(start, now) ? now : start, start, end);
}
