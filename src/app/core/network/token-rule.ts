export type TokenRule = 'never' | 'optional' | 'required';

/** Whether an address belongs to an origin; a host that merely begins like it does not. */
export function isWithin(origin: string, url: string): boolean {
  return url.startsWith(origin) && ['', '/', '?', '#'].includes(url.charAt(origin.length));
}

/** Only the back end ever sees the customer's token. */
export function tokenRule(backEnd: string, url: string): TokenRule {
  const path = url.slice(backEnd.length);
  if (!isWithin(backEnd, url) || path === '/bluetooth/check-bluetooth-subscription') {
    return 'never';
  }
  if (path.startsWith('/customer-service')) {
    return 'optional';
  }
  return path.startsWith('/customer') || path.startsWith('/loyalty/operations') ? 'required' : 'optional';
}
