/*
 * Checks that a repeated brand is dropped and that null gives an empty list.
 */
import { getDistinctShops } from './distinct-shops';

it('keeps the first shop of each brand', () => {
  const [a, b, again] = [{ logoBrand: 'a' }, { logoBrand: 'b' }, { logoBrand: 'a' }];
  expect(getDistinctShops([a, b, again])).toEqual([a, b]);
  expect(getDistinctShops(null)).toEqual([]);
});
