import type { PluginListenerHandle } from '@capacitor/core';

import { definePlugin } from '../define-plugin';

export type Claims = Record<string, unknown>;

export interface AuthorizationRequest {
  issuer: string;
  clientId: string;
  clientSecret: string;
  scopes: string[];
  redirectURL: string;
  /** Further parameters of the provider's sign-in page. */
  extras: { login_hint?: string; ui_locales: string };
  tabbedAuth: boolean;
}

export interface EndSessionRequest {
  issuer: string;
  clientId: string;
  redirectURL: string;
  state: string | null;
  skipSSO: boolean;
  tabbedAuth: boolean;
}

export interface AuthState {
  isAuthorized: boolean;
}

/** What each event passes. */
export interface AppAuthEvents {
  authenticationSuccess: AuthState;
  authenticationFailed: unknown;
  authenticationCancelled: unknown;
  endSessionSuccess: unknown;
  endSessionFailed: unknown;
  /** The tokens can no longer be refreshed: the customer is signed out. */
  refreshTokenExpired: unknown;
  /** New tokens can be read. */
  tokenRequestPerformed: unknown;
}

/** Runs the whole sign-in with the customer base and keeps the tokens. Events tell how a request has ended. */
export interface AppAuth {
  authorizationRequest(request: AuthorizationRequest): Promise<void>;
  endSessionRequest(request: EndSessionRequest): Promise<void>;
  getState(): Promise<AuthState>;
  getUserInfo(): Promise<Claims>;
  getIdToken(): Promise<{ idToken: string }>;
  /** The current token, refreshed when needed. */
  getAccessToken(): Promise<{ accessToken: string }>;
  getDecodedIdToken(): Promise<Claims>;
  getDecodedAccessToken(): Promise<Claims>;
  addListener<E extends keyof AppAuthEvents>(
    event: E,
    callback: (payload: AppAuthEvents[E]) => void,
  ): Promise<PluginListenerHandle>;
}

/** How the provider knows the app. */
export type AppAuthClient = Pick<AuthorizationRequest, 'issuer' | 'clientId' | 'clientSecret'>;

/** The browser implementation gets the client now, as it may refresh tokens before any request names the client. */
export function registerAppAuth(client: AppAuthClient): AppAuth {
  return definePlugin<AppAuth>('AppAuth', () =>
    import('./app-auth.web').then((module) => module.createAppAuth(client)),
  );
}
