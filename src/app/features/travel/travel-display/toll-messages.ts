import { tollStatusOf } from '@domain/travel/toll-price';
import { TollPriceStatus } from '@domain/travel/toll-price-status';
import type { TollStationsSummary, TravelWayPointViewModel } from '@domain/travel/travel';

const { PriceUnknown, TollFreeTravel, TravelOutsideFrance, TravelOutsideFranceWithTollStationInFrance } =
  TollPriceStatus;

/** What there is to say about a toll: why it has no price, or what its price leaves out. */
export function tollMessages(
  toll: TollStationsSummary,
  travelPoints: readonly Pick<TravelWayPointViewModel, 'country'>[],
): TollPriceStatus[] {
  const code = tollStatusOf(toll);
  const isAbroad = travelPoints.some(({ country }) => country !== 'France');
  if (code === PriceUnknown) {
    return [code];
  }
  if (!toll.totalPrice) {
    return [isAbroad ? TravelOutsideFrance : TollFreeTravel];
  }
  return [...(code ? [code] : []), ...(isAbroad ? [TravelOutsideFranceWithTollStationInFrance] : [])];
}
