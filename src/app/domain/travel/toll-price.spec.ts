/*
 * Checks that a price counts as known only when it is given and not marked unknown, even at zero.
 */
import { tollPriceOf } from './toll-price';

it.each([
  [{ totalPrice: 12.3 }, 12.3],
  [{ totalPrice: 0, messageCode: 'A86DUPLEX' }, 0],
  [{ totalPrice: 0, messageCode: 'PRICE_UNKNOWN' }, null],
  [{ totalPrice: 12.3, messageCode: 'PRICE_UNKNOWN' }, null],
  [{}, null],
  [undefined, null],
])('takes a free road for no unknown price: %o', (toll, price) => expect(tollPriceOf(toll)).toBe(price));
