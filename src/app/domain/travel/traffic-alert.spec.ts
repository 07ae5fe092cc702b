/*
 * Checks how an alert turns dates into what is sent and back again: hours become seconds from
 * midnight in UTC, and the absence of a date makes it recur.
 */
import { TrafficAlert } from './traffic-alert';

const at = (time: string): Date => new Date(`2027-03-05T${time}Z`);

describe('TrafficAlert', () => {
  it('is sent with its day and its hours in UTC, to the second', () => {
    // 23:30:42.400 gives 84,642.4 seconds, rounded down to 84,642; 10.7 rounds up to 11.
    const alert = new TrafficAlert(7, at('11:00:00'), at('23:30:42.400'), at('00:00:10.700'));
    expect(JSON.parse(JSON.stringify(alert))).toEqual({
      travelId: 7,
      isEnabled: true,
      isRecurring: false,
      alertDate: '2027-03-05T11:00:00.000Z',
      startTimeAsSecondsFromMidnight: 84_642,
      endTimeAsSecondsFromMidnight: 11,
    });
  });

  it('reads its hours as those of today, midnight included', () => {
    vi.useFakeTimers({ now: at('15:00:00'), toFake: ['Date'] });
    // Zero seconds must count as a time, not as a missing one; the end, which is missing, reads as
    // null.
    const alert = TrafficAlert.fromInterface({ travelId: 7, isEnabled: true, startTimeAsSecondsFromMidnight: 0 });
    expect([alert.startTime, alert.endTime]).toEqual([at('00:00:00'), null]);
    vi.useRealTimers();
  });

  it('recurs when it comes without a date, whatever it says, and keeps its form while it changes', () => {
    const alert = TrafficAlert.fromInterface({ travelId: 7, isEnabled: true, isRecurring: false, alertDate: null });
    // Writing the date leaves `isRecurring` untouched.
    const changed = alert.with({ date: at('11:00:00'), startTime: null });
    expect([alert, changed].map(({ isRecurring, alertDate }) => [isRecurring, alertDate])).toEqual([
      [true, null],
      [true, '2027-03-05T11:00:00.000Z'],
    ]);
  });
});
