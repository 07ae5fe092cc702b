/*
 * Calls the alert endpoints without a browser and checks their statuses and answers. One test
 * follows a single alert from creation to deletion, and the other sends bodies that must be
 * refused. The sample alerts are spread into the bodies, so a case shows only what it changes.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { startAfresh } from '../world/world.ts';
import { call } from './testing.ts';

/**
 * Each country adds a point one degree further north, 45.76 and then 46.76, so no two points
 * coincide.
 */
const points = (...countries: string[]) =>
  countries.map((country, i) => ({ name: 'Lyon', country, latitude: 45.76 + i, longitude: 4.83 }));
const createTravel = async (...countries: string[]): Promise<number> =>
  (await call('v5 POST /travel/light', { body: { deviceId: 'phone', travelPoints: points(...countries) } })).answer.id;

/**
 * From 06:00 to 08:00, in seconds: 6 × 3,600 and 8 × 3,600.
 */
const hours = { startTimeAsSecondsFromMidnight: 21_600, endTimeAsSecondsFromMidnight: 28_800 };
const onDate = { isEnabled: true, isRecurring: false, alertDate: '2027-03-05T11:00:00.000Z', ...hours };
const onMondays = { isEnabled: true, isRecurring: true, alertDate: null, mondayEnabled: true, ...hours };

// Travels and alerts live in a shared world, so it is reset to keep one test's travels out of the
// next.
beforeEach(startAfresh);

test('an alert belongs to its travel, and shows up among the saved ones', async () => {
  const travelId = await createTravel('France', 'France');
  const read = () => call(`v2 GET /trafficalert/travel/${travelId}`);
  assert.deepEqual(await read(), { status: 204, answer: '' });

  const created = await call('v2 POST /trafficalert', { body: { travelId, ...onDate } });
  assert.equal((await call('v2 POST /trafficalert', { body: { travelId, ...onDate } })).status, 409);
  // The first part brings the numbers that the update must repeat, and the second overrides the
  // date with null and adds Monday.
  const body = { ...created.answer, ...onMondays };
  const changed = await call('v2 PUT /trafficalert', { body });
  assert.equal((await call(`v2 PUT /trafficalert/${created.answer.alertId}/disable`)).status, 204);
  const [preview] = (await call('v4 GET /travel/phone/preview/all')).answer;
  assert.deepEqual(preview.trafficAlert, { ...changed.answer, isEnabled: false });
  // The list of saved travels and the alert's own address must agree after the switch.
  assert.deepEqual((await read()).answer, preview.trafficAlert);

  assert.equal((await call(`v2 DELETE /trafficalert/${created.answer.alertId}`)).status, 204);
  assert.equal((await read()).status, 204);
  // The very body that was accepted before now gets 404, because its alert is gone.
  assert.equal((await call('v2 PUT /trafficalert', { body })).status, 404);
});

test('an alert that says too little or too much is refused', async () => {
  const travelId = await createTravel('France', 'France');
  // Each case breaks one rule: no date, a date beside weekdays, no weekday chosen, and an end one
  // second past the last of the day.
  for (const wrong of [
    { ...onDate, alertDate: null },
    { ...onMondays, alertDate: onDate.alertDate },
    { ...onMondays, mondayEnabled: false },
    { ...onDate, endTimeAsSecondsFromMidnight: 86_400 },
  ]) {
    assert.equal((await call('v2 POST /trafficalert', { body: { travelId, ...wrong } })).status, 400);
  }
  // The alert itself is valid here. The point in 'Espagne' makes the travel ineligible, hence 403
  // and not 400.
  const abroad = { travelId: await createTravel('France', 'Espagne'), ...onDate };
  assert.equal((await call('v2 POST /trafficalert', { body: abroad })).status, 403);
});
