/*
 * Looks up the subscription of a badge by its serial number, which may be empty but must not
 * contain white space.
 */
import type { BadgeSubscription, BadgeSubscriptionCheck } from '@domain/badge/badge-subscription';
import { checkSubscription } from '../world/badges.ts';
import type { Endpoints } from './endpoints.ts';
import { recordIn } from './records.ts';

export default {
  'v2 POST /bluetooth/check-bluetooth-subscription': ({ body }): BadgeSubscription =>
    checkSubscription(recordIn<BadgeSubscriptionCheck>(body, { badgeSerialNumber: /^\S*$/ }).badgeSerialNumber),
} satisfies Endpoints;
