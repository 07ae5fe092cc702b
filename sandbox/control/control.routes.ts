import type { Endpoints } from '../back-end/endpoints.ts';
import { recordIn } from '../back-end/records.ts';
import { expireRefreshTokens, lives } from '../identity/storage.ts';
import { ports } from '../ports.ts';
import { refuse } from '../server.ts';
import { rateCharge, startCharge, stopCharge } from '../world/charges.ts';
import { findByHint } from '../world/customers.ts';
import { startAfresh } from '../world/world.ts';
import { answers, received, type Answer, type Received } from './control.ts';

interface ChargeOrder {
  /** A number or an e-mail address. */
  customer: string;
  event: 'start' | 'stop' | 'rate';
  minutes?: number;
}

/** An order with any other field is refused, as a misspelt field would make it fit every request. */
const furtherFields = ['method', 'version', 'delay', 'status', 'body', 'once'];

/**
 * What a test, or you by hand, can tell the sandbox. All calls go to the back end's port, with JSON bodies:
 *
 *     POST /sandbox/answers   { "path": "/customer/plans", "status": 500 }        fails until the next reset
 *                             { "path": "/config$", "delay": 3000, "once": true } answers late, the next time only
 *                             { "path": "/config/application-update", "body": { "forceUpdate": true } }
 *                             further fields: "method", "version", "server" ("mapProvider", "gateway" …)
 *     POST /sandbox/tokens    { "accessTokenSeconds": 5 }      life of the access tokens given out from now on
 *                             { "expireRefreshTokens": true }  those given out so far can no longer be used
 *     POST /sandbox/charge    { "customer": "hugo.delmas@exemple.fr", "event": "start", "minutes": 42 }
 *                             a charge with the pass, begun 42 minutes ago; "stop" ends it, "rate" gives it a price.
 *                             Its push messages: pelmPhone.receivePush({ notificationType: "chargeStart" }), or tapPush
 *     GET  /sandbox/requests  what all servers received, oldest first, tokens masked; ?path= and ?server= narrow it
 *     POST /sandbox/reset     everything starts afresh: world, sign-ins, orders, received requests
 */
export default {
  'POST /sandbox/answers': ({ body }): void => {
    const order = recordIn<Answer>(body, {});
    const { server, path = '', ...others } = order;
    const unknown = Object.keys(others).find((field) => !furtherFields.includes(field));
    if (unknown) refuse(400, `there is no field "${unknown}"`);
    if (server && !(server in ports)) refuse(400, `there is no server "${server}"`);
    if (!isPattern(path)) refuse(400, `"${path}" is no regular expression`);
    answers().push(order);
  },

  'POST /sandbox/tokens': ({ body }): void => {
    const order = recordIn<{ accessTokenSeconds?: number; expireRefreshTokens?: boolean }>(body, {});
    if (order.accessTokenSeconds) lives().accessToken = order.accessTokenSeconds;
    if (order.expireRefreshTokens) expireRefreshTokens();
  },

  'POST /sandbox/charge': ({ body }): void => {
    const {
      customer,
      event,
      minutes = 0,
    } = recordIn<ChargeOrder>(body, {
      customer: 'string',
      event: /^(start|stop|rate)$/,
    });
    const charged = findByHint(customer) ?? refuse(404, `there is no customer ${customer}`);
    ({ start: startCharge, stop: stopCharge, rate: rateCharge })[event](charged, minutes);
  },

  'GET /sandbox/requests': ({ query }): Received[] =>
    received().filter(
      ({ server, url }) => (query.get('server') ?? server) === server && url.includes(query.get('path') ?? ''),
    ),

  'POST /sandbox/reset': (): void => startAfresh(),
} satisfies Endpoints;

function isPattern(text: string): boolean {
  try {
    return !!new RegExp(text);
  } catch {
    return false;
  }
}
