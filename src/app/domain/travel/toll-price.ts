import { TollPriceStatus } from './toll-price-status';
import type { TollStationsSummary } from './travel';

/** What the back end says about a toll, if this app knows it. */
export const tollStatusOf = ({ messageCode }: TollStationsSummary): TollPriceStatus | undefined =>
  Object.values(TollPriceStatus).find((status) => status === messageCode?.toLowerCase().replace('_', '-'));

/** The toll in euros: 0 where the road is free, null where nobody knows. */
export const tollPriceOf = (toll?: TollStationsSummary | null): number | null =>
  toll && tollStatusOf(toll) !== TollPriceStatus.PriceUnknown ? (toll.totalPrice ?? null) : null;
