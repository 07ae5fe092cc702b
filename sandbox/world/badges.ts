import type { BadgeSubscription } from '@domain/badge/badge-subscription';
import { customers } from './customers.ts';

/**
 * The last digit of its serial number decides whether a badge from a shop is subscribed. The badge in the app's
 * pictures ends in 9, and is.
 */
export function checkSubscription(serialNumber: string): BadgeSubscription {
  const refusals: Record<string, number> = {
    1: 201, // used already
    6: 200, // no subscription known
    7: 207, // subscription in progress
    8: 208, // subscription refused
  };
  const errorCode = refusals[serialNumber.slice(-1)];
  if (errorCode) return { isValid: false, errorCode };

  const token = { Value: `encode-${serialNumber}`, NuM_CLI_TEQ: customers()[0]?.profile.customerNumber };
  return { isValid: true, bluetoothToken: Buffer.from(JSON.stringify(token)).toString('base64') };
}
