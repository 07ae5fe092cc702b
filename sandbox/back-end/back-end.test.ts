import assert from 'node:assert/strict';
import { createPrivateKey, sign } from 'node:crypto';
import { beforeEach, test } from 'node:test';
import { audience, signingKey } from '../identity/token.ts';
import { originOf } from '../ports.ts';
import { createServer } from '../server.ts';
import { startAfresh } from '../world/world.ts';
import { backEnd } from './back-end.server.ts';
import { byVersion, serve } from './endpoints.ts';

const app = createServer('backEnd', { rewriteUrl: byVersion });
await backEnd(app);
serve(app, {
  'v2 GET /test/:name': ({ params }) => `two ${params['name']}`,
  'v2 GET /test/fixed': () => 'two fixed',
  'v3 GET /test/:name': ({ isGuest }) => ({ isGuest }),
  'v3 GET /test/nothing': () => null,
});

const now = Math.floor(Date.now() / 1000);
const claims = { iss: originOf('identity'), aud: audience, exp: now + 60, sub: '20417735' };

function token(payload: object): string {
  const encode = (part: object): string => Buffer.from(JSON.stringify(part)).toString('base64url');
  const signed = `${encode({ alg: 'ES256' })}.${encode(payload)}`;
  const key = createPrivateKey({ key: signingKey, format: 'jwk' });
  return `${signed}.${sign('sha256', Buffer.from(signed), { key, dsaEncoding: 'ieee-p1363' }).toString('base64url')}`;
}

const valid = token(claims);

async function get(url: string, version?: string, bearer?: string) {
  const headers = {
    ...(version && { 'x-api-version': version }),
    ...(bearer && { authorization: `Bearer ${bearer}` }),
  };
  const { statusCode, payload } = await app.inject({ url, headers });
  return [statusCode, payload && JSON.parse(payload)];
}

beforeEach(startAfresh);

test('the version decides first, then fixed paths go before parameters', async () => {
  assert.deepEqual(await get('/test/fixed', '2'), [200, 'two fixed']);
  assert.deepEqual(await get('/test/a%2Fb', '2'), [200, 'two a/b']);
  assert.deepEqual(await get('/test/fixed', '3'), [200, { isGuest: true }]);
  assert.deepEqual(await get('/test/nothing', '3'), [204, '']);
  assert.equal((await get('/test/fixed', '4'))[0], 404);
  assert.equal((await get('/test/fixed'))[0], 400);
});

test('a valid token is needed under /customer, and no other is taken anywhere', async () => {
  assert.equal((await get('/customer/profile', '3', valid))[0], 200);
  assert.equal((await get('/customer/profile', '3'))[0], 401);
  assert.equal((await get('/customer-service', '2'))[0], 200);
  assert.deepEqual(await get('/test/x', '3', valid), [200, { isGuest: false }]);

  const [header, , signature] = valid.split('.');
  const other = Buffer.from(JSON.stringify({ ...claims, sub: '20417736' })).toString('base64url');
  for (const refused of [
    token({ ...claims, exp: now - 1 }),
    token({ ...claims, iss: 'http://localhost:1' }),
    token({ ...claims, aud: 'RDQ.PelmNav' }),
    `${header}.${other}.${signature}`,
  ]) {
    assert.equal((await get('/test/x', '3', refused))[0], 401);
  }
});

test('what the customer changes shows up again, until the sandbox starts afresh', async () => {
  const consents = async () => (await get('/customer/profile', '3', valid))[1].hasMailingConsent;
  await app.inject({
    method: 'PUT',
    url: '/customer/mailing-preference',
    headers: { 'x-api-version': '2', authorization: `Bearer ${valid}` },
    payload: { hasMailingConsent: true },
  });
  assert.equal(await consents(), true);
  await app.inject({ method: 'POST', url: '/sandbox/reset' });
  assert.equal(await consents(), false);
});

test('follows the newest fitting order, and tells what it received without tokens', async () => {
  const order = (payload: object) => app.inject({ method: 'POST', url: '/sandbox/answers', payload });
  await order({ path: '^/test', version: '2', status: 503 });
  await order({ path: 'fixed$', body: { ordered: true }, once: true });

  assert.deepEqual(await get('/test/fixed', '2', valid), [200, { ordered: true }]);
  assert.equal((await get('/test/fixed', '2'))[0], 503);
  assert.equal((await get('/test/fixed', '3'))[0], 200);
  assert.equal((await order({ path: '(' })).statusCode, 400);
  assert.equal((await order({ pth: '/config', status: 500 })).statusCode, 400);

  const received = (await app.inject('/sandbox/requests?path=/test')).json();
  assert.deepEqual(
    received.map(({ url }: { url: string }) => url),
    ['/test/fixed', '/test/fixed', '/test/fixed'],
  );
  assert.equal(received[0].headers.authorization, 'Bearer ***');
});
