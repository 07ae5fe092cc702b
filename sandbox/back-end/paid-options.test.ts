/*
 * Orders options for several customers and reads their first plan to see what came of it. Orders
 * change the customer's plans, so the sandbox starts afresh before each test, and the order of
 * calls within a test matters.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { inDays } from '../world/dates.ts';
import { startAfresh } from '../world/world.ts';
import { call, tokenOf } from './testing.ts';

/**
 * The latest end that is accepted for this start: one day more is refused in the last test.
 */
const trip = { type: 'OptionDovel', startDate: inDays(1), endDate: inDays(31, '23:59') };
const year = { type: 'OptionTavik', startDate: null, endDate: null };

async function order(customer: string, option: object) {
  const token = tokenOf(customer);
  const read = async () => (await call('v3 GET /customer/plans', { token })).answer[0];
  // An order must name the plan's id and reference, so the plan is read first. It is read again
  // afterwards, whatever the status, to show what the customer then holds.
  const { id: planId, customerReference } = await read();
  const { status, answer } = await call('v2 POST /service/subscribe', {
    token,
    body: { planId, customerReference, ...option },
  });
  const held = (await read()).options.find(({ type }: { type: string }) => type === (option as typeof trip).type);
  return { status, answer, held };
}

beforeEach(startAfresh);

test('an ordered option stands in the plan, once', async () => {
  const { status, held } = await order('20417735', trip);
  assert.equal(status, 204);
  assert.deepEqual([held.startDate, held.commitmentStatus], [trip.startDate, 'SubscriptionInProgress']);
  assert.equal((await order('20417735', trip)).status, 409);
  assert.equal((await order('20417735', year)).status, 204);
});

test('Tavik goes on for a year when it is about to end', async () => {
  const { status, held } = await order('20417743', year);
  // More than 365 days are left, so the new year is added to the days that remained.
  const days = (Date.parse(held.endDate) - Date.now()) / 86_400_000;
  assert.deepEqual([status, held.isExtendable, days > 365], [204, false, true]);
  assert.equal((await order('20417743', year)).status, 409);
});

test('refuses who may have none, and trips that nobody insures', async () => {
  const refused = await order('20417744', year);
  assert.deepEqual([refused.status, refused.answer, refused.held], [403, 'CustomerNotEligible', undefined]);
  // One trip is a day too long, one ends before it starts, and one started yesterday. Each object
  // replaces a single date of the valid trip.
  for (const days of [{ endDate: inDays(32, '23:59') }, { endDate: inDays(0) }, { startDate: inDays(-1) }]) {
    assert.equal((await order('20417735', { ...trip, ...days })).status, 400);
  }
});
