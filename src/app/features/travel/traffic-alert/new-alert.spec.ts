import { newAlert } from './new-alert';

it.each([
  ['10:17:42.123', '05T10:17:42', '10:30:42', '11:00:42'],
  ['10:30:05', '05T10:30:05', '10:30:05', '11:00:05'],
  ['10:45:42.123', '05T10:45:42', '11:00:42', '11:30:42'],
  ['23:45:10', '06T00:00:10', '00:00:10', '00:30:10'],
])('created on the 5th at %s UTC, an alert is for the %s, from %s to %s', (now, date, start, end) => {
  const alert = newAlert(7, new Date(`2027-03-05T${now}Z`));
  const hours = [alert.startTime, alert.endTime].map((time) => time?.toISOString().slice(11, 19));
  expect([alert.alertDate?.slice(0, 19), ...hours]).toEqual([`2027-03-${date}`, start, end]);
});
