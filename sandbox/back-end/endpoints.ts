import type { FastifyInstance, FastifyRequest } from 'fastify';
import { subjectOf } from '../identity/token.ts';
import { refuse } from '../server.ts';
import { findCustomer, type Customer } from '../world/customers.ts';

export interface Call {
  params: Record<string, string>;
  query: URLSearchParams;
  /** As sent: `recordIn` and `recordsIn` check it. */
  body: unknown;
  /** The signed-in customer. When an endpoint reads this for a guest, the call is refused. */
  readonly customer: Customer;
}

type Version = 'v2' | 'v3' | 'v4' | 'v5';
type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

/**
 * The answers by version, method and path. An endpoint without a version does not exist in the real back end.
 * Undefined and null are sent as an empty answer.
 */
export type Endpoints = Record<`${`${Version} ` | ''}${Method} /${string}`, (call: Call) => unknown>;

const needsToken = /^\/(customer|loyalty\/operations)(\/|$)/;

export function serve(app: FastifyInstance, endpoints: Endpoints): void {
  for (const [endpoint, answer] of Object.entries(endpoints)) {
    const [path = '', method = '', version] = endpoint.split(' ').reverse();
    app.route({
      method,
      url: version ? `/${version}${path}` : path,
      handler: async (request, reply) => {
        const customer = customerOf(request);
        const refuseGuest = (): never => refuse(401, 'needs a valid bearer token');
        if (!customer && needsToken.test(path)) refuseGuest();
        const body = await answer({
          params: request.params as Call['params'],
          query: new URL(request.url, 'http://localhost').searchParams,
          body: request.body,
          get customer() {
            return customer ?? refuseGuest();
          },
        });
        if (body === undefined || body === null) return reply.code(204).send();
        return reply.type('application/json').send(JSON.stringify(body, nullForMissing));
      },
    });
  }
}

/** The real back end leaves out missing members or sends them as null. The sandbox always sends null. */
const nullForMissing = (_: string, value: unknown): unknown => (value === undefined ? null : value);

/** The signed-in customer, undefined for a guest. Every endpoint refuses a token that is not valid. */
function customerOf({ headers: { authorization } }: FastifyRequest): Customer | undefined {
  return authorization === undefined
    ? undefined
    : (findCustomer(subjectOf(authorization) ?? '') ?? refuse(401, 'the bearer token is not valid'));
}
