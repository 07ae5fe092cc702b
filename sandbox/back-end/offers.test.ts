/*
 * Checks that a pass can be activated and a partner offer taken just once, each by repeating the
 * call that succeeded.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { call, tokenOf } from './testing.ts';

test('activates the pass whose number is right, once', async () => {
  const token = tokenOf('20417736');
  const activate = async (card: string, planId = 2) =>
    (await call(`v3 POST /customer/activate-emsp-pass?planId=${planId}&card=${card}`, { token })).status;
  const status = async () => (await call('v3 GET /customer/plans', { token })).answer[1].emspPlanStatus;

  // The first number fails its check sum. The second is right, but plan 1 has no pass to activate.
  // Neither call may change the status read next.
  assert.deepEqual([await activate('4027183652908'), await activate('4027183652907', 1)], [400, 409]);
  assert.equal(await status(), 'HasFirstPassToActivate');
  assert.equal(await activate('4027183652907'), 204);
  assert.equal(await status(), 'Active');
  assert.equal(await activate('4027183652907'), 409);
});

test('hands out the partner offer once to each customer', async () => {
  const take = async (customer: string) =>
    (await call('v3 GET /order-customer-area', { token: tokenOf(customer) })).answer.isValid;
  // The calls are awaited from left to right, so the repeated one comes second.
  assert.deepEqual([await take('20417735'), await take('20417735'), await take('20417736')], [true, false, true]);
});
