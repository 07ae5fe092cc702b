/*
 * Runs tollMessages over a table of prices and codes, each row once for a trip within France and
 * once for one that also has a point in Italy.
 */
import { TollPriceStatus } from '@domain/travel/toll-price-status';

import { tollMessages } from './toll-messages';

const { A86Duplex, PriceUnknown, TollFreeTravel, TravelOutsideFrance, TravelOutsideFranceWithTollStationInFrance } =
  TollPriceStatus;

// Columns are price, code, messages within France and messages beyond. In the last row a price of
// 0 outweighs the code.
it.each([
  [12.3, undefined, [], [TravelOutsideFranceWithTollStationInFrance]],
  [12.3, 'A86DUPLEX', [A86Duplex], [A86Duplex, TravelOutsideFranceWithTollStationInFrance]],
  [12.3, 'PRICE_UNKNOWN', [PriceUnknown], [PriceUnknown]],
  [12.3, 'TO_BE_DEFINED', [], [TravelOutsideFranceWithTollStationInFrance]],
  [0, 'A86DUPLEX', [TollFreeTravel], [TravelOutsideFrance]],
])('explains %s € with the code %s, within France and beyond', (totalPrice, messageCode, within, beyond) => {
  const countries = [['France'], ['France', 'Italie']].map((names) => names.map((country) => ({ country })));
  expect(countries.map((points) => tollMessages({ totalPrice, messageCode }, points))).toEqual([within, beyond]);
});
