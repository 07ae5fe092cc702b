/*
 * Stands in for the gateway with two services. The login status looks up the customers by e-mail
 * address and needs no key; the configs are a fixed list, read whole or by key, behind a check of
 * the subscription key.
 */
import type { LoginStatus } from '@core/auth/login-status';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { refuse } from '../server.ts';
import { settings } from '../settings.ts';
import { customers } from '../world/customers.ts';

const configs = [{ key: 'pelm-nav/minimum-version', value: '22.0.0' }];

/** The API-management gateway: login status for everyone, remote configs only with the subscription key. */
export async function gateway(app: FastifyInstance): Promise<void> {
  // The app sends the content type of a form, but an empty body.
  app.addContentTypeParser('multipart/form-data', (_request, _payload, done) => done(null));

  app.post<{ Querystring: { email?: string } }>(
    '/authentification/v1/account/loginStatus',
    ({ query: { email } }): LoginStatus => {
      if (!email) refuse(400, 'the query needs an email');
      // An unknown address is no error but gives an empty list of accounts. A customer without
      // plans counts as `Free`, otherwise the first plan decides.
      const accounts = customers().filter(({ profile }) => profile.contact?.email === email);
      return { Accounts: accounts.map(({ plans }) => ({ SubscriberTypeEnum: plans[0]?.type ?? 'Free' })) };
    },
  );

  // Runs before the handlers of both config routes, so a wrong key gets 401 even for an entry that
  // does not exist.
  const preHandler = async ({ headers }: FastifyRequest): Promise<void> => {
    if (headers['ocp-apim-subscription-key'] !== settings.apiManagementApiKey)
      refuse(401, 'the subscription key is wrong');
  };
  app.get('/v1/configs/configs', { preHandler }, () => configs);
  app.get<{ Params: { key: string } }>('/v1/configs/configs/kv/:key', { preHandler }, ({ params }) => {
    return configs.find(({ key }) => key === params.key) ?? refuse(404, `there is no entry "${params.key}"`);
  });
}
