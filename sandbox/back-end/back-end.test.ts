/*
 * Tests routing, tokens, resets and ordered answers by calling the app. The small endpoints under
 * `/test` answer with something different each, so that an answer shows which handler ran. The
 * tests change state that the whole app shares, which is why it starts afresh before each of them.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { startAfresh } from '../world/world.ts';
import { serve } from './endpoints.ts';
import { app, call, tokenOf } from './testing.ts';

// Fastify takes no more routes once it has started, so these are added before the first call.
serve(app, {
  'v2 GET /test/:name': ({ params }) => `two ${params['name']}`,
  'v2 GET /test/fixed': () => 'two fixed',
  'v3 GET /test/:name': ({ customer }) => customer.id,
  'v3 GET /test/nothing': () => null,
  'v3 GET /customer/test': () => 'of the customer',
});

const customer = '20417735';
const token = tokenOf(customer);

beforeEach(startAfresh);

test('the version decides first, then fixed paths go before parameters', async () => {
  assert.equal((await call('v2 GET /test/fixed')).answer, 'two fixed');
  // The encoded slash does not split the path: it reaches the handler decoded, within one
  // parameter.
  assert.equal((await call('v2 GET /test/a%2Fb')).answer, 'two a/b');
  // `/test/fixed` exists in v2 only, so in v3 the path falls to `:name`, which answers with the
  // customer's id.
  assert.equal((await call('v3 GET /test/fixed', { token })).answer, customer);
  assert.deepEqual(await call('v3 GET /test/nothing'), { status: 204, answer: '' });
  assert.equal((await call('v4 GET /test/fixed')).status, 404);
  assert.equal((await call('GET /test/fixed')).status, 400);
});

test('a valid token is needed under /customer and where the customer is asked for, and no other is taken anywhere', async () => {
  assert.equal((await call('v3 GET /customer/test', { token })).status, 200);
  assert.equal((await call('v3 GET /customer/test')).status, 401);
  assert.equal((await call('v3 GET /test/x')).status, 401);
  // This path merely begins like `/customer`. A token is needed only where a slash or the end
  // follows that word.
  assert.equal((await call('v2 GET /customer-service')).status, 200);

  const [header, , signature] = token.split('.');
  // Each token is wrong in one respect: expired a second ago, another issuer, another audience, or
  // the payload of one customer under the signature of another. The endpoint itself needs no
  // token, so the 401 comes from the bad token alone.
  for (const refused of [
    tokenOf(customer, { exp: Math.floor(Date.now() / 1000) - 1 }),
    tokenOf(customer, { iss: 'http://localhost:1' }),
    tokenOf(customer, { aud: 'RDQ.PelmNav' }),
    [header, tokenOf('20417736').split('.')[1], signature].join('.'),
  ]) {
    assert.equal((await call('v2 GET /test/x', { token: refused })).status, 401);
  }
});

test('what the customer changes shows up again, until the sandbox starts afresh', async () => {
  const consents = async () => (await call('v3 GET /customer/profile', { token })).answer.hasMailingConsent;
  const change = (body: object) => call('v2 PUT /customer/mailing-preference', { token, body });
  assert.equal((await change({ hasMailingConsent: 'yes' })).status, 400);
  assert.equal((await change({ hasMailingConsent: true })).status, 204);
  assert.equal(await consents(), true);
  await call('POST /sandbox/reset');
  assert.equal(await consents(), false);
});

test('follows the newest fitting order, and tells what it received without tokens', async () => {
  const order = (body: object) => call('POST /sandbox/answers', { body });
  // The first order fits each v2 path that begins with `/test`. The second is newer and goes
  // first, but is used up by one call, after which the 503 shows. The v3 call fits neither the
  // version nor, any longer, the second order.
  await order({ path: '^/test', version: '2', status: 503 });
  await order({ path: 'fixed$', body: { ordered: true }, once: true });

  assert.deepEqual(await call('v2 GET /test/fixed', { token }), { status: 200, answer: { ordered: true } });
  assert.equal((await call('v2 GET /test/fixed')).status, 503);
  assert.equal((await call('v3 GET /test/fixed', { token })).status, 200);
  // An unclosed bracket is no regular expression, and the misspelt `pth` must be refused rather
  // than ignored.
  assert.equal((await order({ path: '(' })).status, 400);
  assert.equal((await order({ pth: '/config', status: 500 })).status, 400);

  const received = (await call('GET /sandbox/requests?path=/test')).answer;
  assert.deepEqual(
    received.map(({ url }: { url: string }) => url),
    ['/test/fixed', '/test/fixed', '/test/fixed'],
  );
  assert.equal(received[0].headers.authorization, 'Bearer ***');
});
