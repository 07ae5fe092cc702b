import { firstOfEach } from '@core/utils/lists';

import type { AreaPrestation, PrestationViewModel } from './area';

/** Some have no brand, and some brands no logo. */
type Prestation = { [Key in 'brand' | 'logoBrand']?: (AreaPrestation | PrestationViewModel)[Key] };

/** Brands are the same when name and logo are. */
export const createPrestationId = ({ brand, logoBrand }: Prestation): string =>
  `${brand ?? ''}${logoBrand ?? ''}`.toLowerCase();

/** Brands come in capitals. */
export const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** The first of each brand, in their order. */
export const distinctPrestations = <T extends Prestation>(prestations: readonly T[]): T[] =>
  firstOfEach(prestations, createPrestationId);

/** One shop of each brand's logo. */
export const getDistinctShops = <T extends Prestation>(shops: readonly T[]): T[] =>
  firstOfEach(shops, ({ logoBrand }) => logoBrand ?? '');
