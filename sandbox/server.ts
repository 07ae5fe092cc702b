import fastify, { type FastifyInstance } from 'fastify';
import type { IncomingMessage } from 'node:http';
import { follow } from './control/control.ts';
import { originOf, type ServerName } from './ports.ts';

const preflight = {
  'access-control-allow-methods': 'GET, POST, PUT, PATCH, DELETE',
  'access-control-allow-headers':
    'Accept, Accept-Language, Authorization, Content-Type, Ocp-Apim-Subscription-Key, x-api-version, ' +
    // The telemetry adds headers to each request, to link the app's records with those of the servers.
    'x-application-version, Request-Context, Request-Id, traceparent, tracestate',
  'access-control-max-age': '600',
};

/** One path may stand in several versions, so the version that the header names becomes the first step of the path. */
const byVersion = ({ url = '', headers }: IncomingMessage): string =>
  url.startsWith('/sandbox/') ? url : `/v${headers['x-api-version']}${url}`;

/** Creates a server that accepts requests from the app's pages, follows the orders of tests, and explains refusals. */
export function createServer(name: ServerName): FastifyInstance {
  const app = fastify({
    bodyLimit: 50_000_000, // three photos of a good camera
    exposeHeadRoutes: false,
    forceCloseConnections: true,
    ...(name === 'backEnd' && { rewriteUrl: byVersion }),
  });

  app.addHook('onRequest', async (request, reply) => {
    reply.header('access-control-allow-origin', originOf('app'));
    if (request.method === 'OPTIONS') return reply.code(204).headers(preflight).send();
  });
  app.addHook('preHandler', (request, reply) => follow(name, request, reply));

  app.setNotFoundHandler(({ headers }) => {
    const version = headers['x-api-version'];
    if (name === 'backEnd' && !version) refuse(400, 'the header x-api-version is missing');
    refuse(404, version ? `nothing is served here in version ${version}` : 'nothing is served here');
  });
  app.setErrorHandler<Error & { statusCode?: number; body?: unknown }>((error, request, reply) => {
    const status = error.statusCode ?? 500;
    const path = request.originalUrl.split('?', 1)[0];
    console.error(`${name}: ${status} ${request.method} ${path}: ${status < 500 ? error.message : error.stack}`);
    return reply
      .code(status)
      .type('application/json')
      .send(JSON.stringify(error.body ?? { status, message: error.message }));
  });
  return app;
}

class Refusal extends Error {
  readonly statusCode: number;
  readonly body: unknown;

  constructor(statusCode: number, message: string, body: unknown) {
    super(message);
    this.statusCode = statusCode;
    this.body = body;
  }
}

/** Ends the request with this status. The message goes to the console, and to the caller if there is no other body. */
export function refuse(status: number, message: string, body?: unknown): never {
  throw new Refusal(status, message, body);
}
