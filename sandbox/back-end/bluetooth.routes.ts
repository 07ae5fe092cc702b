import { refuse } from '../server.ts';
import { checkSubscription } from '../world/badges.ts';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 POST /bluetooth/check-bluetooth-subscription': ({ body }) => {
    const { badgeSerialNumber } = (body ?? {}) as { badgeSerialNumber?: unknown };
    if (typeof badgeSerialNumber !== 'string' || /\s/.test(badgeSerialNumber)) {
      refuse(400, 'badgeSerialNumber must be a text without blanks');
    }
    return checkSubscription(badgeSerialNumber);
  },
} satisfies Endpoints;
