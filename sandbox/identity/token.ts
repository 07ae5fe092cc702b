import { createECDH, createHash, createPublicKey, verify } from 'node:crypto';
import { originOf } from '../ports.ts';
import { settings } from '../settings.ts';

/** The name of the back end in the access tokens that are issued for it. */
export const audience = 'urn:pelm:back-end';

const curve = createECDH('prime256v1');
curve.setPrivateKey(createHash('sha256').update(settings.signingSeed).digest());
const point = curve.getPublicKey();
const publicKey = {
  kty: 'EC',
  crv: 'P-256',
  x: point.subarray(1, 33).toString('base64url'),
  y: point.subarray(33).toString('base64url'),
};

export const signingKey = {
  ...publicKey,
  d: curve.getPrivateKey('base64url'),
  use: 'sig',
  alg: 'ES256',
  kid: 'sandbox',
};

const key = createPublicKey({ key: publicKey, format: 'jwk' });

/** The customer of an `Authorization` header; none when the token is not ours, not for the back end, or has expired. */
export function subjectOf(authorization: string): string | undefined {
  const [, header, payload, signature] = /^Bearer ([\w-]+)\.([\w-]+)\.([\w-]+)$/.exec(authorization) ?? [];
  if (!header || !payload || !signature) return undefined;

  const signed = Buffer.from(`${header}.${payload}`);
  const isOurs = verify('sha256', signed, { key, dsaEncoding: 'ieee-p1363' }, Buffer.from(signature, 'base64url'));
  if (!isOurs) return undefined;

  const { iss, aud, exp, sub } = JSON.parse(Buffer.from(payload, 'base64url').toString());
  return iss === originOf('identity') && aud === audience && exp * 1000 > Date.now() ? sub : undefined;
}
