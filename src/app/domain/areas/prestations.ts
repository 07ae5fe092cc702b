import type { AreaPrestation, PrestationViewModel } from './area';

type Prestation = Partial<Pick<AreaPrestation | PrestationViewModel, 'brand' | 'logoBrand'>>;

/** Brands are the same when name and logo are. */
export const createPrestationId = ({ brand = '', logoBrand = '' }: Prestation): string =>
  brand.toLowerCase() + logoBrand.toLowerCase();

/** Brands come in capitals. */
export const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1).toLowerCase();

/** The first of each brand, in their order. */
export const distinctPrestations = <T extends Prestation>(prestations: readonly T[]): T[] =>
  firstOfEach(prestations, createPrestationId);

/** One shop of each brand's logo. */
export const getDistinctShops = <T extends Prestation>(shops?: readonly T[] | null): T[] =>
  firstOfEach(shops ?? [], ({ logoBrand = '' }) => logoBrand);

export function firstOfEach<T>(items: readonly T[], keyOf: (item: T) => string): T[] {
  const firsts = new Map<string, T>();
  for (const item of items) {
    const key = keyOf(item);
    if (!firsts.has(key)) {
      firsts.set(key, item);
    }
  }
  return [...firsts.values()];
}
