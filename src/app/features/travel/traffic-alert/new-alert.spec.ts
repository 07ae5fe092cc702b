import { newAlert } from './new-alert';

it.each([
  ['10:17:42.123', '10:30:42', '11:00:42'],
  ['10:30:05', '10:30:05', '11:00:05'],
  ['10:45:42.123', '11:00:42', '11:30:42'],
  ['23:45:10', '00:00:10', '00:30:10'],
])('created at %s UTC, an alert is for today from %s to %s', (now, start, end) => {
  const date = new Date(`2027-03-05T${now}Z`);
  const alert = newAlert(7, date);
  const hours = [alert.startTime, alert.endTime].map((time) => time?.toISOString().slice(11, 19));
  expect([alert.date, ...hours]).toEqual([date, start, end]);
});
