import { createPrivateKey, sign } from 'node:crypto';
import { audience, signingKey } from '../identity/token.ts';
import { originOf } from '../ports.ts';
import { createServer } from '../server.ts';
import { backEnd } from './back-end.server.ts';

/** The whole back end for tests, which call it without a port. */
export const app = createServer('backEnd');
await backEnd(app);

/** An access token of this customer, good for a minute unless the claims say otherwise. */
export function tokenOf(customer: string, claims: object = {}): string {
  const exp = Math.floor(Date.now() / 1000) + 60;
  const parts = [{ alg: 'ES256' }, { iss: originOf('identity'), aud: audience, exp, sub: customer, ...claims }];
  const signed = parts.map((part) => Buffer.from(JSON.stringify(part)).toString('base64url')).join('.');
  const key = createPrivateKey({ key: signingKey, format: 'jwk' });
  return `${signed}.${sign('sha256', Buffer.from(signed), { key, dsaEncoding: 'ieee-p1363' }).toString('base64url')}`;
}

/** Calls an endpoint as it is declared, such as "v2 DELETE /travel/1001/phone"; a guest has no token. */
export async function call(endpoint: string, { body, token }: { body?: unknown; token?: string } = {}) {
  const [url, method, version] = endpoint.split(' ').reverse();
  const { statusCode, payload } = await app.inject({
    method: method as 'GET',
    url,
    headers: {
      ...(version && { 'x-api-version': version.slice(1) }),
      ...(token && { authorization: `Bearer ${token}` }),
      ...(body !== undefined && { 'content-type': 'application/json' }),
    },
    payload: body === undefined ? undefined : JSON.stringify(body),
  });
  return { status: statusCode, answer: payload && JSON.parse(payload) };
}
