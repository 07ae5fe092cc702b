/*
 * Checks the plan, the reference and the type of an ordered option, then leaves it to `subscribe`
 * whether this customer may have it.
 */
import type { OptionSubscription } from '@domain/customer/plan';
import type { Sent } from '../sent.ts';
import { subscribe } from '../world/paid-options.ts';
import type { Endpoints } from './endpoints.ts';
import { recordIn } from './records.ts';

export default {
  'v2 POST /service/subscribe': ({ customer, body }): void =>
    subscribe(
      customer,
      recordIn<Sent<OptionSubscription>>(body, {
        planId: 'number',
        customerReference: 'string',
        type: /^Option(Dovel|Tavik)$/,
      }),
    ),
} satisfies Endpoints;
