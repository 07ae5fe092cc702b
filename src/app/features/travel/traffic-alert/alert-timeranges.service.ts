import { Injectable } from '@angular/core';

import type { TrafficAlert } from '@domain/travel/traffic-alert';

export type AlertHours = Pick<TrafficAlert, 'startTime' | 'endTime'>;

interface HoursToChange extends AlertHours {
  headerTitle: string;
  save: (hours: AlertHours) => void;
}

/** Takes the hours of an alert to the page that changes them, and back to the page that asked for it last. */
@Injectable({ providedIn: 'root' })
export class AlertTimerangesService {
  hours: HoursToChange = { headerTitle: '', startTime: null, endTime: null, save: () => {} };
}
