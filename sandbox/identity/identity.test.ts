/*
 * Starts the whole sandbox once and drives its sign-in over HTTP, as a browser and the app would.
 * A window collects cookies on its way to the app's callback, and the code found there is
 * exchanged for tokens at the token endpoint. The tests share one running world and one
 * authorization request, but each opens its own window and so begins without a session.
 */
import assert from 'node:assert/strict';
import { createHash, randomBytes } from 'node:crypto';
import { after, before, test } from 'node:test';

// The ports of this test lie below those that the system gives to outgoing connections.
process.env['PELM_PORT'] = String(10_000 + 10 * (process.pid % 2000));
/**
 * Static imports run before any statement of the module, so the settings and ports would load
 * before PELM_PORT is set. These imports must stay dynamic and below the assignment.
 */
const { startSandbox } = await import('../main.ts');
const { originOf } = await import('../ports.ts');
const { settings } = await import('../settings.ts');

const identity = originOf('identity');
const callback = `${originOf('app')}/tabs/home/user/callback`;
const client = { client_id: settings.clientId, client_secret: settings.clientSecret };

let stop: () => Promise<void>;
before(async () => (stop = await startSandbox()));
after(() => stop());

/** A browser window: keeps cookies, and follows redirects up to the app's own pages. */
function openWindow() {
  const cookies = new Map<string, string>();
  return async function visit(address: string, form?: Record<string, string>): Promise<{ url: URL; text: string }> {
    // Redirects are followed by hand because fetch keeps no cookies: each answer on the way may
    // set some that the next request needs. An empty form is still an object, so it too is sent as
    // a POST.
    const response = await fetch(address, {
      redirect: 'manual',
      headers: { cookie: [...cookies].map((pair) => pair.join('=')).join('; ') },
      ...(form && { method: 'POST', body: new URLSearchParams(form) }),
    });
    for (const cookie of response.headers.getSetCookie()) {
      const [, name = '', value = ''] = /^([^=]+)=([^;]*)/.exec(cookie) ?? [];
      // An empty value is how a server removes a cookie. Paths and expiry dates are ignored.
      if (value) cookies.set(name, value);
      else cookies.delete(name);
    }
    const next = response.headers.get('location');
    if (!next) return { url: new URL(address), text: await response.text() };
    const url = new URL(next, address);
    // The app's callback is returned without being requested, so nothing has to listen there.
    return url.origin === identity ? visit(url.href) : { url, text: '' };
  };
}

const verifier = randomBytes(32).toString('base64url');
const request = new URLSearchParams({
  client_id: settings.clientId,
  redirect_uri: callback,
  response_type: 'code',
  scope: settings.scopes,
  state: 'state-of-the-app',
  code_challenge: createHash('sha256').update(verifier).digest('base64url'),
  code_challenge_method: 'S256',
  ui_locales: 'fr',
});

/**
 * Checks the cross-origin header on refusals too, and leaves the status to the caller, who may
 * expect an error.
 */
async function askForTokens(grant: Record<string, string>) {
  const response = await fetch(`${identity}/token`, {
    method: 'POST',
    headers: { origin: originOf('app') },
    body: new URLSearchParams({ ...client, ...grant }),
  });
  assert.equal(response.headers.get('access-control-allow-origin'), originOf('app'));
  return response.json();
}

/**
 * Reads the middle part of the token without checking its signature.
 */
const claimsOf = (token: string) => JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString());

const control = (path: string, body: object) =>
  fetch(`${originOf('backEnd')}/sandbox/${path}`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });

// The steps build on each other: each refresh uses the token from the answer before.
test('signs a customer in, refreshes the tokens until they are told to expire, and signs out', async () => {
  const visit = openWindow();
  const signIn = await visit(`${identity}/auth?${request}&login_hint=471830`);
  // A customer without a situation is labelled by toll account and listed only when expected, so
  // this text shows that the login hint arrived.
  assert.match(signIn.text, /Toll account 471830/);

  const { url } = await visit(signIn.url.href, { customer: '20417735' });
  assert.equal(url.origin + url.pathname, callback);
  assert.equal(url.searchParams.get('state'), 'state-of-the-app');

  const code = url.searchParams.get('code') ?? '';
  const first = await askForTokens({
    grant_type: 'authorization_code',
    code,
    redirect_uri: callback,
    code_verifier: verifier,
  });
  const { sub, id_zimet, mk_numero_client_teq } = claimsOf(first.access_token);
  assert.deepEqual([sub, id_zimet, mk_numero_client_teq], ['20417735', '471826', '720417735']);
  assert.equal(claimsOf(first.id_token).mk_numero_client_teq, mk_numero_client_teq);

  // The new life counts for tokens issued from now on, hence the refresh before the check.
  await control('tokens', { accessTokenSeconds: 90 });
  const second = await askForTokens({ grant_type: 'refresh_token', refresh_token: first.refresh_token });
  assert.notEqual(second.refresh_token, first.refresh_token);
  assert.equal(second.expires_in, 90);
  const profile = await fetch(`${originOf('backEnd')}/customer/profile`, {
    headers: { authorization: `Bearer ${second.access_token}`, 'x-api-version': '3' },
  });
  assert.equal((await profile.json()).personalInfo.firstname, 'Camille');

  // This changes the refresh tokens already stored, so the one just received is refused.
  await control('tokens', { expireRefreshTokens: true });
  const third = await askForTokens({ grant_type: 'refresh_token', refresh_token: second.refresh_token });
  assert.equal(third.error, 'invalid_grant');

  const signOut = await visit(
    `${identity}/session/end?${new URLSearchParams({ client_id: settings.clientId, post_logout_redirect_uri: callback })}`,
  );
  // The page submits its form by script, which this window does not run. The address and the xsrf
  // value are therefore read from the HTML and posted by hand.
  const [, address = ''] = /action="([^"]+)"/.exec(signOut.text) ?? [];
  const [, xsrf = ''] = /name="xsrf" value="([^"]+)"/.exec(signOut.text) ?? [];
  assert.equal((await visit(address, { xsrf, logout: 'yes' })).url.href, callback);
  assert.match((await visit(`${identity}/auth?${request}`)).text, /Who is driving/);
});

test('a guest comes back to the app without a code', async () => {
  const visit = openWindow();
  const signIn = await visit(`${identity}/auth?${request}`);
  // The guest button has no name, so a browser too would send no customer.
  const { url } = await visit(signIn.url.href, {});
  assert.equal(url.searchParams.get('error'), 'access_denied');
});
