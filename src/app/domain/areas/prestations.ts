import { firstOfEach } from '@core/utils/lists';

import type { AreaPrestation, PrestationViewModel } from './area';

/** A shop, restaurant or fuel station. Some have no brand, and some brands have no logo. */
type Prestation = { [Key in 'brand' | 'logoBrand']?: (AreaPrestation | PrestationViewModel)[Key] };

/** Brands are the same when name and logo are. */
export const createPrestationId = ({ brand, logoBrand }: Prestation): string =>
  `${brand ?? ''}${logoBrand ?? ''}`.toLowerCase();

/** The back end sends the names of brands in capitals. */
export const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** The first entry of each brand, in the order of the list. */
export const distinctPrestations = <T extends Prestation>(prestations: readonly T[]): T[] =>
  firstOfEach(prestations, createPrestationId);

/** The first shop with each logo. */
export const getDistinctShops = <T extends Prestation>(shops: readonly T[]): T[] =>
  firstOfEach(shops, ({ logoBrand }) => logoBrand ?? '');
