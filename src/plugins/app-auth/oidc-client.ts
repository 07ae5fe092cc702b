import type { OidcClient } from 'oidc-client-ts';

import type { AppAuthClient } from './app-auth';

/** The library loads with the first exchange. Its notes on a pending request are kept in memory only. */
export async function createOidcClient({ issuer, clientId, clientSecret }: AppAuthClient): Promise<OidcClient> {
  const { InMemoryWebStorage, OidcClient, WebStorageStateStore } = await import('oidc-client-ts');
  return new OidcClient({
    authority: issuer,
    client_id: clientId,
    client_secret: clientSecret,
    redirect_uri: '',
    requestTimeoutInSeconds: 15,
    stateStore: new WebStorageStateStore({ store: new InMemoryWebStorage() }),
  });
}

/** The provider's own word for what went wrong, such as "access_denied". */
export const errorCode = (error: unknown): unknown => (error as { error?: unknown }).error;
