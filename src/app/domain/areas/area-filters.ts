export enum AreaFilterGroup {
  Restaurants = 'RESTAURANTS',
  Shops = 'SHOPS',
  FuelBrand = 'FUEL_BRAND',
  FuelTypes = 'FUEL_TYPE',
  ChargingConnectors = 'CHARGING_CONNECTORS',
  ChargingPaymentMethods = 'CHARGING_PAYMENT_METHODS',
  Services = 'SERVICES',
  OffersAndEvents = 'OFFERS_AND_EVENTS',
}

/** One checkbox. */
export interface AreaFilter {
  id: string;
  label: string;
  image: string | null;
}

/** The filters for a list of areas. The record is never changed in place: a tick makes a new one. */
export interface AreaFilters {
  /** The filters that each area passes, by the area's guid. */
  reference: ReadonlyMap<string, ReadonlySet<string>>;
  /** All groups, in their order; `label` is a translation key. */
  groups: ReadonlyMap<AreaFilterGroup, { label: string; filters: readonly AreaFilter[] }>;
  /** The filters that are ticked. */
  ticked: ReadonlySet<string>;
}

export interface AreaFiltersResult {
  /** The guids of the areas that pass. */
  filteredAreas: string[];
  filtersCount: number;
  resultsCount: number;
}

export const filterId = (group: AreaFilterGroup, key: string): string => `--AREA_FILTER--${group}--${key}`;

/** The ticked filters of a group, in its order. */
export const getTickedFilters = ({ groups, ticked }: AreaFilters, group: AreaFilterGroup): AreaFilter[] =>
  groups.get(group)?.filters.filter(({ id }) => ticked.has(id)) ?? [];

export function tickFilters(filters: AreaFilters, ids: readonly string[], isTicked = true): AreaFilters {
  const ticked = new Set(filters.ticked);
  ids.forEach((id) => (isTicked ? ticked.add(id) : ticked.delete(id)));
  return { ...filters, ticked };
}
