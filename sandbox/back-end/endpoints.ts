import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { IncomingMessage } from 'node:http';
import { subjectOf } from '../identity/token.ts';
import { refuse } from '../server.ts';
import { findCustomer, type Customer } from '../world/customers.ts';

export interface Call {
  params: Record<string, string>;
  /** A name that was sent several times holds a list. */
  query: Record<string, string | string[] | undefined>;
  /** As sent: check what matters before using it. */
  body: unknown;
  /** The signed-in customer. Reading it refuses the call of a guest. */
  readonly customer: Customer;
  readonly isGuest: boolean;
}

type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/** Answers by version, method and path. Nothing (undefined or null) is sent as an empty answer. */
export type Endpoints = Record<`v${2 | 3 | 4 | 5} ${Method} /${string}`, (call: Call) => unknown>;

const needsToken = /^\/(customer|loyalty\/operations)(\/|$)/;

/** One path may stand in several versions, so the version that the header names becomes the first step of the path. */
export const byVersion = ({ url = '', headers }: IncomingMessage): string =>
  url.startsWith('/sandbox/') ? url : `/v${headers['x-api-version']}${url}`;

export function serve(app: FastifyInstance, endpoints: Endpoints): void {
  for (const [endpoint, answer] of Object.entries(endpoints)) {
    const [version = '', method = '', path = ''] = endpoint.split(' ');
    app.route({
      method,
      url: `/${version}${path}`,
      handler: async (request, reply) => {
        const call = callOf(request);
        if (needsToken.test(path) && call.isGuest) refuse(401, 'needs a valid bearer token');
        const body = await answer(call);
        if (body === undefined || body === null) return reply.code(204).send();
        return reply.type('application/json').send(JSON.stringify(body));
      },
    });
  }
}

function callOf({ headers: { authorization }, params, query, body }: FastifyRequest): Call {
  const customer = authorization === undefined ? undefined : findCustomer(subjectOf(authorization) ?? '');
  if (authorization !== undefined && !customer) refuse(401, 'the bearer token is not valid');
  return {
    params: params as Call['params'],
    query: query as Call['query'],
    body,
    isGuest: !customer,
    get customer() {
      return customer ?? refuse(401, 'needs a valid bearer token');
    },
  };
}
