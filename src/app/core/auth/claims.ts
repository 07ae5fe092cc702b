import type { Claims } from '@plugins/app-auth/app-auth';

const CUSTOMER_NUMBERS = ['mk_numero_client_emsp', 'mk_numero_client_teq'];
const ACCOUNTS = ['id_zimet', 'id_nask'];

const hasAny = (names: string[], claims: Claims): boolean => names.some((name) => claims[name]);
const differ = (names: string[], one: Claims, other: Claims): boolean =>
  names.some((name) => one[name] !== other[name]);

/**
 * Whether both tokens name the same customer; undefined when the id token names none. An access token that names
 * accounts always counts as the same customer.
 */
export function nameSameCustomer(accessToken: Claims, idToken: Claims): boolean | undefined {
  if (hasAny(ACCOUNTS, accessToken)) {
    return true;
  }
  return hasAny(CUSTOMER_NUMBERS, idToken) ? !differ(CUSTOMER_NUMBERS, accessToken, idToken) : undefined;
}

/** Whether an access token names other accounts than the one before it, which named some. */
export const nameOtherAccounts = (before: Claims, accessToken: Claims): boolean =>
  hasAny(ACCOUNTS, before) && differ(ACCOUNTS, before, accessToken);
