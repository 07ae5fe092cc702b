import { part } from '../world/world.ts';

interface Payload {
  exp?: number;
  uid?: string;
  grantId?: string;
  consumed?: number;
}

/** Sessions, codes and tokens of the sign-in provider, by kind and identifier. */
const stored = part(() => new Map<string, Payload>());

/** How long tokens are good for, in seconds. */
export const lives = part(() => ({ accessToken: 600, refreshToken: 8 * 3600 }));

export function expireRefreshTokens(): void {
  for (const [key, payload] of stored()) {
    if (key.startsWith('RefreshToken:')) payload.exp = 1;
  }
}

/** The functions with which the provider stores one kind of data, such as its sessions. */
export const storageOf = (kind: string) => ({
  upsert: async (id: string, payload: Payload) => void stored().set(`${kind}:${id}`, payload),
  find: async (id: string) => stored().get(`${kind}:${id}`),
  findByUid: async (uid: string) => [...stored().values()].find((payload) => payload.uid === uid),
  findByUserCode: async () => undefined,
  destroy: async (id: string) => void stored().delete(`${kind}:${id}`),
  consume: async (id: string) => {
    const payload = stored().get(`${kind}:${id}`);
    if (payload) payload.consumed = Math.floor(Date.now() / 1000);
  },
  revokeByGrantId: async (grantId: string) => {
    for (const [key, payload] of stored()) {
      if (payload.grantId === grantId) stored().delete(key);
    }
  },
});
