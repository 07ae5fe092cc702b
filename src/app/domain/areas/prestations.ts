import { firstOfEach } from '@core/utils/lists';

import type { AreaPrestation, PrestationViewModel } from './area';

/** A shop, restaurant or fuel station. Some have no brand, and some brands have no logo. */
export type Prestation = { [Key in 'brand' | 'logoBrand']?: (AreaPrestation | PrestationViewModel)[Key] };

/** The back end sends the names of brands in capitals. */
export const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** The first shop with each logo. */
export const getDistinctShops = <T extends Prestation>(shops: readonly T[]): T[] =>
  firstOfEach(shops, ({ logoBrand }) => logoBrand ?? '');
