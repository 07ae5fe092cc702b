/*
 * Signs customers in through a real OpenID Connect provider, with pages of its own for choosing a
 * customer. The provider sends the browser to /sign-in/:uid, the chosen customer is posted back
 * there, and interactionFinished hands the result to the provider, which goes on with the sign-in.
 * All other paths go straight to the provider. The pages and the provider live in separate Fastify
 * scopes, because they need the requests' bodies handled in opposite ways.
 */
import type { FastifyInstance } from 'fastify';
import Provider, { type Context } from 'oidc-provider';
import { originOf, ports } from '../ports.ts';
import { refuse } from '../server.ts';
import { settings } from '../settings.ts';
import { findByHint, findCustomer } from '../world/customers.ts';
import { errorPage, signInPage, signOutPage } from './pages.ts';
import { lives, storageOf } from './storage.ts';
import { audience, signingKey } from './token.ts';

/**
 * Serves both sign-in and sign-out; the provider accepts only an address that equals this one
 * exactly.
 */
const callback = `${originOf('app')}/tabs/home/user/callback`;

const ended = (): never => refuse(400, 'this sign-in has ended: go back to the app and start again');

/** The OpenID Connect provider of the local world: real but for its sign-in page, which asks for no password. */
export async function identity(app: FastifyInstance): Promise<void> {
  const provider: Provider = new Provider(originOf('identity'), {
    adapter: storageOf,
    clients: [
      {
        client_id: settings.clientId,
        client_secret: settings.clientSecret,
        token_endpoint_auth_method: 'client_secret_post',
        grant_types: ['authorization_code', 'refresh_token'],
        response_types: ['code'],
        redirect_uris: [callback],
        post_logout_redirect_uris: [callback],
        id_token_signed_response_alg: signingKey.alg,
      },
    ],
    clientBasedCORS: (_context: Context, origin: string) => origin === originOf('app'),
    pkce: { required: () => true },
    jwks: { keys: [signingKey] },
    // Browsers share cookies between the ports of a host, so each sandbox names its cookies after its port.
    cookies: {
      keys: [settings.signingSeed],
      names: {
        interaction: `interaction_${ports.identity}`,
        resume: `resume_${ports.identity}`,
        session: `session_${ports.identity}`,
      },
    },

    claims: {
      profile: ['given_name', 'family_name'],
      email: ['email'],
      mk_profile_rdq: ['mk_numero_client_emsp', 'mk_numero_client_teq'],
    },
    conformIdTokenClaims: false,
    // Returns undefined for an unknown customer, which tells the provider that there is no such
    // account. The customer's own claims are spread last, so they win over the profile's.
    findAccount: (_context: Context, accountId: string) => {
      const customer = findCustomer(accountId);
      if (!customer) return undefined;
      const { personalInfo, contact } = customer.profile;
      const claims = {
        sub: accountId,
        given_name: personalInfo?.firstname,
        family_name: personalInfo?.lastname,
        email: contact?.email,
        ...customer.idTokenClaims,
      };
      return { accountId, claims: () => claims };
    },
    extraTokenClaims: (_context: Context, token: { accountId: string }) =>
      findCustomer(token.accountId)?.accessTokenClaims,

    // The app never asks the customer for consent, so its scopes and refresh tokens are granted without it.
    loadExistingGrant: async ({ oidc: { client, session } }: Context) => {
      // The grant must be saved before it is returned, as saving gives it the identifier by which
      // codes and tokens refer to it. It covers both the OpenID scopes and those of the back end's
      // audience.
      const grant = new provider.Grant({ clientId: client.clientId, accountId: session.accountId });
      grant.addOIDCScope(settings.scopes);
      grant.addResourceScope(audience, settings.scopes);
      await grant.save();
      return grant;
    },
    issueRefreshToken: () => true,
    rotateRefreshToken: true,
    ttl: {
      // Functions, not numbers, so that a life changed while the sandbox runs counts for the next
      // token.
      AccessToken: () => lives().accessToken,
      RefreshToken: () => lives().refreshToken,
      Session: 86_400,
      Grant: 86_400,
      Interaction: 3600,
      IdToken: 3600,
    },

    renderError: (context: Context, { error, error_description: description }: Record<string, string>) => {
      console.error(`identity: ${error}: ${description}`);
      context.type = 'html';
      context.body = errorPage(description ?? error ?? '');
    },
    interactions: { url: (_context: Context, { uid }: { uid: string }) => `/sign-in/${uid}` },
    features: {
      devInteractions: { enabled: false },
      resourceIndicators: {
        enabled: true,
        // The app need not name a resource: without one, the access token is still meant for this
        // audience, and so is a JWT with the settings below.
        defaultResource: () => audience,
        // Without this, a token request that names no resource could get a token for the user info
        // endpoint instead of the back end.
        useGrantedResource: () => true,
        getResourceServerInfo: () => ({
          audience,
          scope: settings.scopes,
          accessTokenFormat: 'jwt',
          accessTokenTTL: lives().accessToken,
          jwt: { sign: { alg: signingKey.alg } },
        }),
      },
      rpInitiatedLogout: {
        logoutSource: (context: Context, form: string) => {
          context.body = signOutPage(form);
        },
      },
    },
  });

  // A scope of its own keeps the form parser to these pages, so it does not read the bodies meant
  // for the provider.
  await app.register(async (pages) => {
    pages.addContentTypeParser('application/x-www-form-urlencoded', { parseAs: 'string' }, (_request, body, done) =>
      done(null, Object.fromEntries(new URLSearchParams(body.toString()))),
    );

    pages.get('/sign-in/:uid', async (request, reply) => {
      // Fails when the sign-in is unknown or has expired, and the customer then gets a 400 with
      // advice. The login hint only helps the page to find a customer; without one an empty hint
      // is looked up.
      const { params } = await provider.interactionDetails(request.raw, reply.raw).catch(ended);
      return reply.type('text/html').send(signInPage(findByHint(params.login_hint ?? '')));
    });

    pages.post<{ Body: { customer?: string } }>('/sign-in/:uid', async (request, reply) => {
      const accountId = request.body.customer;
      // Checked before the hijack, as Fastify can no longer send the refusal afterwards.
      await provider.interactionDetails(request.raw, reply.raw).catch(ended);
      // From here on the provider writes to the raw response itself, so Fastify must not send an
      // answer too.
      reply.hijack();
      // A form without a customer means going on without an account, which the app gets back as
      // the error `access_denied`.
      await provider.interactionFinished(
        request.raw,
        reply.raw,
        accountId
          ? { login: { accountId } }
          : { error: 'access_denied', error_description: 'The customer went on without an account.' },
      );
    });
  });

  await app.register(async (protocol) => {
    const answer = provider.callback();
    // The OpenID Connect provider reads the requests' bodies itself.
    protocol.removeAllContentTypeParsers();
    // Accepts any content type and leaves the stream unread. If Fastify read it first, the
    // provider would find no body in a token request.
    protocol.addContentTypeParser('*', (_request, _payload, done) => done(null));
    // The sign-in pages keep their own paths, since Fastify prefers a more specific route to a
    // wildcard.
    protocol.all('/*', async (request, reply) => {
      reply.hijack();
      await answer(request.raw, reply.raw);
    });
  });
}
