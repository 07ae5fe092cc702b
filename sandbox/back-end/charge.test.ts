/*
 * Moves a customer's charge along with orders to the sandbox and checks what the customer's own
 * endpoints then tell. The events must come as start, stop, rate: one that comes out of turn gets
 * 409.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { call, tokenOf } from './testing.ts';

const customer = '20417738';
const token = tokenOf(customer);
const order = async (event: string, more = {}) =>
  (await call('POST /sandbox/charge', { body: { customer, event, ...more } })).status;
const charge = async () => (await call('v3 GET /charge', { token })).answer;
const lastCharge = async () =>
  (await call('v3 GET /customer/last-pending-transaction', { token })).answer.chargingTransaction;

test('a charge begins, ends, and is the last one as soon as it has ended, at first without its price', async () => {
  // Without a charge the endpoint returns null, which is sent as 204 and arrives here as an empty
  // string.
  assert.equal(await charge(), '');
  assert.equal(await order('stop'), 409);
  assert.equal(await order('start', { minutes: 1 }), 204);
  const { chargeState, chargeBeginDate, chargeEndDate } = await charge();
  assert.deepEqual([chargeState, chargeEndDate], ['InProgress', null]);
  // While it runs, the charge is not yet the last transaction.
  assert.notEqual((await lastCharge()).date, chargeBeginDate);
  assert.equal(await order('rate'), 409);

  assert.equal(await order('stop'), 204);
  assert.equal((await charge()).chargeState, 'Finished');
  const { date, isPending, amount } = await lastCharge();
  // Between stop and rate the charge is pending with an amount of 0, under the date on which it
  // began.
  assert.deepEqual([date, isPending, amount], [chargeBeginDate, true, 0]);
  assert.equal(await order('rate'), 204);
  assert.ok((await lastCharge()).amount > 0);
});

test('who has no pass in use charges nothing', async () => {
  assert.equal(await order('start', { customer: '20417735' }), 409);
  assert.equal((await call('v3 GET /charge')).status, 401);
});
