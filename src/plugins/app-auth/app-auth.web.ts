/*
 * Runs sign-in and sign-out in a second window and tells their outcome by events, not through the
 * promise of the request. Both flows build an OIDC client, send the window to the provider and
 * wait for its answer. They share one token store: sign-in fills it, sign-out empties it, and the
 * getters read from it.
 */
import { browserPlugin } from '../phone/browser-plugin';
import { phone } from '../phone/phone';
import type { AppAuth, AppAuthClient, AppAuthEvents, AuthorizationRequest, EndSessionRequest } from './app-auth';
import { createOidcClient, errorCode } from './oidc-client';
import { ProviderWindow } from './provider-window';
import { TokenStore, claimsOf } from './token-store';

/** The sign-in for a desktop browser: code flow with PKCE in a second window. */
export function createAppAuth(client: AppAuthClient): AppAuth {
  const tokens = new TokenStore(client);

  async function signIn({ scopes, extras, redirectURL }: AuthorizationRequest, page: ProviderWindow): Promise<void> {
    try {
      const oidc = await createOidcClient(client);
      const request = await oidc.createSigninRequest({
        scope: scopes.join(' '),
        redirect_uri: redirectURL,
        ...extras,
      });
      // A broadcast reaches every window of the origin, so only the answer that carries this
      // request's own state is accepted.
      const isAnswer = (text: string): boolean => new URLSearchParams(text).get('state') === request.state.id;
      const answer = await page.visit(request.url, isAnswer);
      if (answer === null) {
        return emit('authenticationCancelled', {});
      }
      // The answer holds only the parameters, so the redirect address goes in front to give the
      // library a full URL. The tokens are stored before the success event, so that its listeners
      // can already read them.
      await tokens.keep(await oidc.processSigninResponse(redirectURL + answer));
      emit('authenticationSuccess', { isAuthorized: true });
    } catch (error) {
      page.close();
      // A refusal on the provider's page comes back as an error with this code and counts as a
      // cancellation, like a closed window.
      emit(errorCode(error) === 'access_denied' ? 'authenticationCancelled' : 'authenticationFailed', reasonOf(error));
    }
  }

  async function signOut({ redirectURL }: EndSessionRequest, page: ProviderWindow): Promise<void> {
    try {
      const oidc = await createOidcClient(client);
      const request = await oidc.createSignoutRequest({ post_logout_redirect_uri: redirectURL });
      // Unlike in signIn, a closed window is a failure here, and the tokens stay.
      if ((await page.visit(request.url, (text) => text === '')) === null) {
        throw new Error('The window was closed before the end of the sign-out.');
      }
      await tokens.clear();
      // The delay leaves time for a new sign-in to take over the window.
      page.leave();
      emit('endSessionSuccess', {});
    } catch (error) {
      page.close();
      emit('endSessionFailed', reasonOf(error));
    }
  }

  return browserPlugin<AppAuth>('AppAuth', {
    // The window opens before the first await of the sign-in, while the tap still counts. `void`
    // lets the request resolve without waiting for the outcome.
    authorizationRequest: async (request) => void signIn(request, new ProviderWindow()),
    endSessionRequest: async (request) => void signOut(request, new ProviderWindow()),
    // Tells only whether tokens are stored, not whether they are still valid.
    getState: async () => ({ isAuthorized: tokens.current !== null }),
    // The provider's user info refuses these tokens; the id token says the same.
    getUserInfo: async () => claimsOf(tokens.current?.idToken),
    getIdToken: async () => ({ idToken: tokens.current?.idToken ?? '' }),
    // The one getter that may refresh first. It gives an empty token when none is stored, and
    // rejects when a refresh fails for any reason but invalid_grant.
    getAccessToken: async () => ({ accessToken: (await tokens.refreshed())?.accessToken ?? '' }),
    getDecodedIdToken: async () => claimsOf(tokens.current?.idToken),
    getDecodedAccessToken: async () => claimsOf(tokens.current?.accessToken),
  });
}

function emit<E extends keyof AppAuthEvents>(event: E, payload: AppAuthEvents[E]): void {
  phone.emit('AppAuth', event, payload);
}

/** The error itself may hold the request, with its code and secret. */
function reasonOf(error: unknown): { message: string } {
  return { message: error instanceof Error ? error.message : String(error) };
}
