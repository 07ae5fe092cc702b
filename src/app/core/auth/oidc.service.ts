/*
 * Passes sign-in, sign-out and token calls to the APP_AUTH plugin and hands its events to callers
 * through the on… methods. The plugin reports the outcome of a request as an event, so a caller
 * registers its callbacks first and sends the request afterwards. The listeners map holds the
 * current listener of each event, and registering again replaces the previous one. The login
 * status takes another way: it comes from the gateway by HTTP, not from the plugin.
 */
import { HttpClient } from '@angular/common/http';
import { DOCUMENT, Injectable, inject } from '@angular/core';
import type { PluginListenerHandle } from '@capacitor/core';
import type { Observable } from 'rxjs';

import {
  APIM_BASE_URL,
  AUTH_REDIRECT_SCHEME,
  DEVELOPMENT_ORIGIN,
  OIDC_CLIENT_ID,
  OIDC_CLIENT_SCOPES,
  OIDC_CLIENT_SECRET_KEY,
  OIDC_CONNECTION_PAGE_URL,
  OIDC_LOGIN_STATUS_URN,
} from '@core/environment/environment.tokens';
import { HttpRequestMethod } from '@core/network/http-request-method';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import type { AppAuthEvents, AuthState, Claims } from '@plugins/app-auth/app-auth';

import { APP_AUTH } from './app-auth.token';
import { LOGIN_ROUTE } from './login-route';
import type { LoginStatus } from './login-status';

type AppAuthEvent = keyof AppAuthEvents;
type Callback<E extends AppAuthEvent> = (payload: AppAuthEvents[E]) => void;

/**
 * The possible outcomes of one sign-in: whichever arrives first ends the wait for the others.
 */
const AUTHENTICATION: AppAuthEvent[] = ['authenticationSuccess', 'authenticationFailed', 'authenticationCancelled'];
const END_SESSION: AppAuthEvent[] = ['endSessionSuccess', 'endSessionFailed'];

/** The only door to the sign-in plugin: its requests, its tokens, and one listener for each of its events. */
@Injectable({ providedIn: 'root' })
export class OidcService {
  private readonly appAuth = inject(APP_AUTH);
  private readonly document = inject(DOCUMENT);
  private readonly http = inject(HttpClient);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly apimBaseUrl = inject(APIM_BASE_URL);
  private readonly loginStatusUrn = inject(OIDC_LOGIN_STATUS_URN);
  private readonly issuer = inject(OIDC_CONNECTION_PAGE_URL);
  private readonly clientId = inject(OIDC_CLIENT_ID);
  private readonly clientSecret = inject(OIDC_CLIENT_SECRET_KEY);
  private readonly scopes = inject(OIDC_CLIENT_SCOPES);
  private readonly redirectScheme = inject(AUTH_REDIRECT_SCHEME);
  private readonly developmentOrigin = inject(DEVELOPMENT_ORIGIN);

  /** Where the provider sends the browser back to; on a phone the redirect scheme leads back into the app. */
  readonly oidcCallbackPath = 'tabs/home/user/callback';

  /**
   * Keeps the promise of each handle, not the handle, so a listener can be replaced or stopped
   * while the plugin is still registering it.
   */
  private readonly listeners = new Map<AppAuthEvent, Promise<PluginListenerHandle>>();

  authorizationRequest(loginHint: string, language: string): Promise<void> {
    // An empty login hint is falsy and spreads to nothing, so its key is left out rather than sent
    // empty. The scopes come as one string: 'openid profile' becomes ['openid', 'profile'].
    return this.appAuth.authorizationRequest({
      issuer: this.issuer,
      clientId: this.clientId,
      clientSecret: this.clientSecret,
      scopes: this.scopes.split(' '),
      redirectURL: this.getRedirectUrl(),
      extras: { ...(loginHint && { login_hint: loginHint }), ui_locales: language },
      tabbedAuth: true,
    });
  }

  endSessionRequest(): Promise<void> {
    return this.appAuth.endSessionRequest({
      issuer: this.issuer,
      clientId: this.clientId,
      redirectURL: this.getRedirectUrl(),
      state: null,
      skipSSO: false,
      tabbedAuth: true,
    });
  }

  getState(): Promise<AuthState> {
    return this.appAuth.getState();
  }

  async isAuthorized(): Promise<boolean> {
    return (await this.getState()).isAuthorized;
  }

  getUserInfo(): Promise<Claims> {
    return this.appAuth.getUserInfo();
  }

  async getIdToken(): Promise<string> {
    return (await this.appAuth.getIdToken()).idToken;
  }

  async getAccessToken(): Promise<string> {
    return (await this.appAuth.getAccessToken()).accessToken;
  }

  getDecodedIdToken(): Promise<Claims> {
    return this.appAuth.getDecodedIdToken();
  }

  getDecodedAccessToken(): Promise<Claims> {
    return this.appAuth.getDecodedAccessToken();
  }

  onAuthenticationSuccess(callback: Callback<'authenticationSuccess'>): Promise<void> {
    return this.listenOnce('authenticationSuccess', AUTHENTICATION, callback);
  }

  onAuthenticationFailed(callback: Callback<'authenticationFailed'>): Promise<void> {
    return this.listenOnce('authenticationFailed', AUTHENTICATION, callback);
  }

  onAuthenticationCancelled(callback: Callback<'authenticationCancelled'>): Promise<void> {
    return this.listenOnce('authenticationCancelled', AUTHENTICATION, callback);
  }

  onEndSessionSuccess(callback: Callback<'endSessionSuccess'>): Promise<void> {
    return this.listenOnce('endSessionSuccess', END_SESSION, callback);
  }

  onEndSessionFailed(callback: Callback<'endSessionFailed'>): Promise<void> {
    return this.listenOnce('endSessionFailed', END_SESSION, callback);
  }

  onRefreshTokenExpired(callback: Callback<'refreshTokenExpired'>): Promise<void> {
    return this.listen('refreshTokenExpired', callback);
  }

  /**
   * Unlike the sign-in outcomes, this listener survives its events: it stays until
   * clearTokenRequestPerformed or a new registration ends it.
   */
  onTokenRequestPerformed(callback: Callback<'tokenRequestPerformed'>): Promise<void> {
    return this.listen('tokenRequestPerformed', callback);
  }

  clearTokenRequestPerformed(): void {
    this.stopListening('tokenRequestPerformed');
  }

  /** What kind of customer an e-mail address belongs to. */
  getLoginStatus(email: string): Observable<LoginStatus> {
    this.requestsToInterceptService.addRequestToIntercept({
      url: this.loginStatusUrn,
      httpRequestMethod: HttpRequestMethod.Post,
      openModalNetworkDisabled: true,
      openModalHttpError: true,
      page: `/${LOGIN_ROUTE}`,
    });
    // Encoding keeps the characters of the address from changing the query: a plus sign becomes
    // %2B instead of being read as a space.
    const url = `${this.apimBaseUrl}${this.loginStatusUrn}?email=${encodeURIComponent(email)}`;
    const headers = {
      'Content-Type': 'multipart/form-data',
      Accept: 'application/json, text/javascript, */*; q=0.01',
    };
    return this.http.post<LoginStatus>(url, null, { headers });
  }

  private getRedirectUrl(): string {
    const { href } = this.document.location;
    // A page on the app's own scheme has no 'http' in its address, and a page on plain-http
    // localhost counts as on the device too. The development origin is ruled out first because it
    // may itself be on localhost.
    const isOnDevice =
      !href.includes(this.developmentOrigin) && (!href.includes('http') || href.startsWith('http://localhost'));
    return isOnDevice ? `${this.redirectScheme}://` : `${this.developmentOrigin}/${this.oidcCallbackPath}`;
  }

  /** The first event of a group removes the listeners of the whole group: the next request registers its own. */
  private listenOnce<E extends AppAuthEvent>(event: E, group: AppAuthEvent[], callback: Callback<E>): Promise<void> {
    return this.listen(event, (payload) => {
      // The whole group goes before the callback runs: a callback that starts a new request
      // registers fresh listeners, which a later clean-up would remove.
      group.forEach((member) => this.stopListening(member));
      callback(payload);
    });
  }

  /** The plugin needs a moment to remove a listener, whose callback must not run in the meantime. */
  private async listen<E extends AppAuthEvent>(event: E, callback: Callback<E>): Promise<void> {
    this.stopListening(event);
    const listener: Promise<PluginListenerHandle> = this.appAuth.addListener(event, (payload) => {
      // A removed or replaced listener no longer matches the map entry, so an event that still
      // reaches it is dropped.
      if (this.listeners.get(event) === listener) {
        callback(payload);
      }
    });
    this.listeners.set(event, listener);
    // Resolves once the plugin has registered the listener, so a caller can await this before it
    // sends its request.
    await listener;
  }

  private stopListening(event: AppAuthEvent): void {
    // The removal waits for the registration to finish and is not awaited itself. The entry is
    // deleted at once, which already silences the listener through the check in listen. Without an
    // entry nothing happens.
    void this.listeners.get(event)?.then((listener) => listener.remove());
    this.listeners.delete(event);
  }
}
