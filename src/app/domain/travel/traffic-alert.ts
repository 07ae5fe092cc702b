import type { TrafficAlertData } from '@domain/traffic/traffic';

/** The traffic alert of a saved travel: on one date, or each week on the enabled days. */
export class TrafficAlert implements TrafficAlertData {
  travelId!: number;
  alertId?: number;
  ruleId?: number;
  isEnabled = true;
  isRecurring = true;
  alertDate?: string | null;
  mondayEnabled?: boolean;
  tuesdayEnabled?: boolean;
  wednesdayEnabled?: boolean;
  thursdayEnabled?: boolean;
  fridayEnabled?: boolean;
  saturdayEnabled?: boolean;
  sundayEnabled?: boolean;
  startTimeAsSecondsFromMidnight?: number;
  endTimeAsSecondsFromMidnight?: number;

  static fromInterface(data: TrafficAlertData): TrafficAlert {
    return Object.assign(new TrafficAlert(), data, { isRecurring: !data.alertDate });
  }

  /** Today at that time; null without one. */
  get startTime(): Date | null {
    return timeOfToday(this.startTimeAsSecondsFromMidnight);
  }

  get endTime(): Date | null {
    return timeOfToday(this.endTimeAsSecondsFromMidnight);
  }
}

function timeOfToday(secondsFromMidnight?: number | null): Date | null {
  return typeof secondsFromMidnight === 'number'
    ? new Date(new Date().setUTCHours(0, 0, secondsFromMidnight, 0))
    : null;
}
