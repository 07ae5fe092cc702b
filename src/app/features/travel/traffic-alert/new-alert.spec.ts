/*
 * Checks the day and hours that `newAlert` picks around half hours and around midnight, in local
 * time and in UTC.
 */
import { newAlert } from './new-alert';

afterEach(() => vi.unstubAllEnvs());

// In the sixth row, 00:15:10 in Paris is 23:15:10 UTC. The start at 23:30:10 falls on the same day
// in both, so the alert keeps the present moment as its date, though it ends after midnight UTC.
it.each([
  ['UTC', '2027-03-05T10:17:42.123Z', '2027-03-05T10:17:42', '10:30:42', '11:00:42'],
  ['UTC', '2027-03-05T10:30:05Z', '2027-03-05T10:30:05', '10:30:05', '11:00:05'],
  ['UTC', '2027-03-05T10:45:42.123Z', '2027-03-05T10:45:42', '11:00:42', '11:30:42'],
  ['UTC', '2027-03-05T23:45:10Z', '2027-03-06T00:00:10', '00:00:10', '00:30:10'],
  ['Europe/Paris', '2027-03-05T23:45:10+01:00', '2027-03-05T23:00:10', '23:00:10', '23:30:10'],
  ['Europe/Paris', '2027-03-06T00:15:10+01:00', '2027-03-05T23:15:10', '23:30:10', '00:00:10'],
  ['Europe/Paris', '2027-03-06T00:45:10+01:00', '2027-03-06T00:00:10', '00:00:10', '00:30:10'],
  ['Europe/Paris', '2027-07-05T23:45:10+02:00', '2027-07-05T22:00:10', '22:00:10', '22:30:10'],
  ['Europe/Paris', '2027-07-06T00:45:10+02:00', '2027-07-05T22:45:10', '23:00:10', '23:30:10'],
  ['Europe/Paris', '2027-07-06T01:45:10+02:00', '2027-07-06T00:00:10', '00:00:10', '00:30:10'],
])('in %s, an alert made at %s is for %s UTC, from %s to %s', (zone, now, date, start, end) => {
  // Set before `newAlert` runs, since its comparison of local days depends on the zone.
  vi.stubEnv('TZ', zone);
  const alert = newAlert(7, new Date(now));
  const hours = [alert.startTime, alert.endTime].map((time) => time?.toISOString().slice(11, 19));
  expect([alert.alertDate?.slice(0, 19), ...hours]).toEqual([date, start, end]);
});
