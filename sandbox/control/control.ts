import type { FastifyReply, FastifyRequest } from 'fastify';
import { setTimeout } from 'node:timers/promises';
import type { ServerName } from '../ports.ts';
import { part } from '../world/world.ts';

/** An order to answer certain requests otherwise than usual. A field that is left out fits every request. */
export interface Answer {
  server?: ServerName;
  method?: string;
  /** A regular expression, found anywhere in path and query. */
  path?: string;
  /** The `x-api-version` of the request. */
  version?: string;
  /** Milliseconds to wait before anything else. */
  delay?: number;
  /** Answer with this status and body in place of the real answer. */
  status?: number;
  body?: unknown;
  once?: boolean;
}

export interface Received {
  server: ServerName;
  method: string;
  url: string;
  headers: Record<string, unknown>;
  body: unknown;
}

const kept = 2000;

export const answers = part((): Answer[] => []);
export const received = part((): Received[] => []);

/** Records the request, then answers it as the newest order that fits it says, if there is one. */
export async function follow(server: ServerName, request: FastifyRequest, reply: FastifyReply): Promise<unknown> {
  const { method, originalUrl: url, headers, body } = request;
  if (url.startsWith('/sandbox/')) return;

  received().push({ server, method, url: masked(url), headers: maskedHeaders(headers), body });
  if (received().length > kept) received().shift();

  const answer = answers().findLast((answer) => fits(answer, server, request));
  if (!answer) return;
  if (answer.once) answers().splice(answers().indexOf(answer), 1);
  if (answer.delay) await setTimeout(answer.delay, undefined, { ref: false });
  if (answer.status === undefined && answer.body === undefined) return;

  const json = JSON.stringify(answer.body ?? { message: 'The sandbox was told to answer so.' });
  return reply
    .code(answer.status ?? 200)
    .type('application/json')
    .send(json);
}

const fits = (answer: Answer, server: ServerName, { method, originalUrl, headers }: FastifyRequest): boolean =>
  (answer.server ?? server) === server &&
  (answer.method ?? method).toUpperCase() === method &&
  (answer.version ?? headers['x-api-version']) === headers['x-api-version'] &&
  new RegExp(answer.path ?? '').test(originalUrl);

const masked = (text: string): string => text.replace(/\b(access_token=|id_token_hint=|Bearer )[^&]+/g, '$1***');

function maskedHeaders({ authorization, ...headers }: FastifyRequest['headers']): Record<string, unknown> {
  delete headers.cookie;
  return authorization ? { ...headers, authorization: masked(authorization) } : headers;
}
