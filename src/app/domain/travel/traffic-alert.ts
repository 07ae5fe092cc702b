import type { TrafficAlertData } from '@domain/traffic/traffic';

/** An alert has a flag for each day. */
export const WEEKDAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;

const DAY_MS = 86_400_000;

/** The traffic alert of a saved travel: on one date, or each week on the enabled days. */
export class TrafficAlert implements TrafficAlertData {
  alertId?: number;
  ruleId?: number;
  isEnabled = true;
  isRecurring: boolean;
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

  constructor(
    readonly travelId: number,
    date: Date | null = null,
    startTime: Date | null = null,
    endTime: Date | null = null,
  ) {
    this.isRecurring = !date;
    this.date = date;
    this.startTime = startTime;
    this.endTime = endTime;
  }

  static fromInterface(data: TrafficAlertData): TrafficAlert {
    return Object.assign(new TrafficAlert(data.travelId), data, { isRecurring: !data.alertDate });
  }

  get date(): Date | null {
    return this.alertDate ? new Date(this.alertDate) : null;
  }

  set date(date: Date | null) {
    this.alertDate = date?.toISOString() ?? null;
  }

  /** The start as a time of today; null when the alert has none. Writing null changes nothing. */
  get startTime(): Date | null {
    return timeOfToday(this.startTimeAsSecondsFromMidnight);
  }

  set startTime(time: Date | null) {
    this.startTimeAsSecondsFromMidnight = time ? secondsOf(time) : this.startTimeAsSecondsFromMidnight;
  }

  get endTime(): Date | null {
    return timeOfToday(this.endTimeAsSecondsFromMidnight);
  }

  set endTime(time: Date | null) {
    this.endTimeAsSecondsFromMidnight = time ? secondsOf(time) : this.endTimeAsSecondsFromMidnight;
  }

  /** All that a user chooses, to compare alerts by. */
  get choices(): string {
    const days = WEEKDAYS.filter((day) => this[`${day}Enabled`]);
    const hours = [this.startTimeAsSecondsFromMidnight, this.endTimeAsSecondsFromMidnight];
    return JSON.stringify([this.isEnabled, this.date, days, hours]);
  }

  /** A copy of the alert with these changes. */
  with(changes: Partial<TrafficAlert>): TrafficAlert {
    return Object.assign(new TrafficAlert(this.travelId), this, changes);
  }
}

function timeOfToday(secondsFromMidnight?: number): Date | null {
  return typeof secondsFromMidnight === 'number'
    ? new Date(new Date().setUTCHours(0, 0, secondsFromMidnight, 0))
    : null;
}

/** The seconds since midnight in UTC. */
const secondsOf = (time: Date): number => Math.round((time.getTime() % DAY_MS) / 1000);
