/*
 * Checks that two endpoints, asked an hour apart, give the same date for the latest trip.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { call, tokenOf } from './testing.ts';

test('a trip says the same time wherever and whenever it is told', async ({ mock }) => {
  mock.timers.enable({ apis: ['Date'], now: new Date('2026-03-20T09:00Z') });
  // The expiry is set by hand to suit the mocked clock, not the real one.
  const token = tokenOf('20417735', { exp: Date.parse('2026-03-21') / 1000 });
  const { tollTransaction } = (await call('v3 GET /customer/last-pending-transaction', { token })).answer;
  mock.timers.tick(3_600_000);
  const { transactions } = (await call('v3 GET /customer/pending-transactions', { token })).answer;
  assert.equal(transactions[0].tollTransaction.date, tollTransaction.date);
});
