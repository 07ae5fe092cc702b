import type { SigninResponse } from 'oidc-client-ts';

import { phone } from '../phone/phone';
import type { AppAuthClient, Claims } from './app-auth';
import { createOidcClient, errorCode } from './oidc-client';

interface Tokens {
  accessToken: string;
  idToken: string;
  refreshToken: string;
  scope?: string;
  /** Seconds since the epoch. */
  expiresAt: number;
}

const STORAGE_KEY = 'pelm.tokens';
const REFRESH_BEFORE_EXPIRY_S = 30;

/** The customer's tokens, in the browser's local storage. */
export class TokenStore {
  constructor(private readonly client: AppAuthClient) {}

  get current(): Tokens | null {
    return JSON.parse(localStorage.getItem(STORAGE_KEY) ?? 'null');
  }

  keep(response: SigninResponse): Promise<void> {
    return exclusively(() => this.write(response));
  }

  clear(): Promise<void> {
    return exclusively(() => localStorage.removeItem(STORAGE_KEY));
  }

  /** The tokens, refreshed when they are about to expire; none when they no longer can be. */
  refreshed(): Promise<Tokens | null> {
    return exclusively(async () => {
      const { current } = this;
      if (current && current.expiresAt - REFRESH_BEFORE_EXPIRY_S < Date.now() / 1000) {
        await this.refresh(current);
      }
      return this.current;
    });
  }

  private async refresh({ refreshToken: refresh_token, idToken: id_token, scope }: Tokens): Promise<void> {
    try {
      const client = await createOidcClient(this.client);
      const state = { refresh_token, id_token, scope, session_state: null, profile: {} as never };
      this.write({ refresh_token, ...(await client.useRefreshToken({ state })) });
    } catch (error) {
      if (errorCode(error) !== 'invalid_grant') {
        throw error;
      }
      localStorage.removeItem(STORAGE_KEY);
      // The first page's guard may ask for tokens before the app listens, so the event is kept until it does.
      phone.emit('AppAuth', 'refreshTokenExpired', undefined, 'keep');
    }
  }

  private write(response: Partial<SigninResponse>): void {
    const tokens: Tokens = {
      accessToken: response.access_token ?? '',
      idToken: response.id_token ?? '',
      refreshToken: response.refresh_token ?? '',
      scope: response.scope,
      expiresAt: response.expires_at ?? Number.MAX_SAFE_INTEGER,
    };
    localStorage.setItem(STORAGE_KEY, JSON.stringify(tokens));
    phone.emit('AppAuth', 'tokenRequestPerformed');
  }
}

/** One change at a time over all windows: a refresh token works only once. */
function exclusively<T>(change: () => T | Promise<T>): Promise<T> {
  return navigator.locks.request(STORAGE_KEY, change) as Promise<T>;
}

export function claimsOf(token = ''): Claims {
  const payload = token.split('.')[1];
  if (!payload) {
    return {};
  }
  const bytes = atob(payload.replaceAll('-', '+').replaceAll('_', '/'));
  return JSON.parse(new TextDecoder().decode(Uint8Array.from(bytes, (byte) => byte.charCodeAt(0))));
}
