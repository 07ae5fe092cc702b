/** The part of the provider that the sandbox uses; the package brings no types. */
declare module 'oidc-provider' {
  import type { IncomingMessage, ServerResponse } from 'node:http';

  // Scopes are gathered in memory first. Saving stores the grant and gives its identifier, so add
  // every scope before.
  interface Grant {
    addOIDCScope(scope: string): void;
    addResourceScope(resource: string, scope: string): void;
    save(): Promise<string>;
  }

  interface Context {
    type: string;
    body: string;
    oidc: {
      client: { clientId: string };
      session: { accountId: string };
    };
  }

  class Provider {
    readonly Grant: new (properties: { clientId: string; accountId: string }) => Grant;

    constructor(issuer: string, configuration: object);

    callback(): (request: IncomingMessage, response: ServerResponse) => Promise<void>;
    /**
     * Finds the pending sign-in through the request's cookie, and rejects when there is none.
     */
    interactionDetails(
      request: IncomingMessage,
      response: ServerResponse,
    ): Promise<{ params: { login_hint?: string } }>;
    /**
     * Answers the request itself, with a redirect that resumes the authorization, so the caller
     * must not write to the response afterwards.
     */
    interactionFinished(
      request: IncomingMessage,
      response: ServerResponse,
      result: { login: { accountId: string } } | { error: string; error_description: string },
    ): Promise<void>;
  }

  export type { Context };
  export default Provider;
}
