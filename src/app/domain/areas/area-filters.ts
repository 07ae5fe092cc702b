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

/** An area passes when it meets at least one ticked filter of every group that has any. */
export function filterAreas(filters: AreaFilters): AreaFiltersResult {
  const groups = [...tickedGroups(filters).values()];
  const filteredAreas = areasThatPass(filters, groups).map(([guid]) => guid);
  return {
    filteredAreas,
    filtersCount: groups.reduce((count, { length }) => count + length, 0),
    resultsCount: filteredAreas.length,
  };
}

/** The filters of a group that would leave no area, given what is ticked in the other groups. */
export function applyFiltersToCategory(filters: AreaFilters, group: AreaFilterGroup): ReadonlySet<string> {
  const others = tickedGroups(filters);
  others.delete(group);
  const useful = new Set(areasThatPass(filters, [...others.values()]).flatMap(([, passed]) => [...passed]));
  const all = filters.groups.get(group)?.filters ?? [];
  return new Set(others.size ? all.flatMap(({ id }) => (useful.has(id) ? [] : id)) : []);
}

export function tickFilters(filters: AreaFilters, ids: readonly string[], isTicked = true): AreaFilters {
  const ticked = new Set(filters.ticked);
  ids.forEach((id) => (isTicked ? ticked.add(id) : ticked.delete(id)));
  return { ...filters, ticked };
}

/** Unticks a group, or all of them. */
export function resetFilters(filters: AreaFilters, group?: AreaFilterGroup): AreaFilters {
  const groups = group ? [group] : [...filters.groups.keys()];
  const ids = groups.flatMap((each) => filters.groups.get(each)?.filters ?? []).map(({ id }) => id);
  return tickFilters(filters, ids, false);
}

/** For analytics: what is ticked, group by group. */
export function buildCTAChoicesString(filters: AreaFilters): string {
  return [...filters.groups.keys()]
    .map((group) => [group, getTickedFilters(filters, group).map(({ label }) => label)] as const)
    .filter(([, labels]) => labels.length)
    .map(([group, labels]) => `[${group}:${labels.join(', ')}]`)
    .join('-');
}

/** The filter for a kind of offer or event; undefined when no area has any. */
export function getFilter({ groups }: AreaFilters, key: string): AreaFilter | undefined {
  const id = filterId(AreaFilterGroup.OffersAndEvents, key);
  return groups.get(AreaFilterGroup.OffersAndEvents)?.filters.find((filter) => filter.id === id);
}

/** The ticked filters by group, without groups that have none. */
const tickedGroups = (filters: AreaFilters): Map<AreaFilterGroup, string[]> =>
  new Map(
    [...filters.groups.keys()]
      .map((group) => [group, getTickedFilters(filters, group).map(({ id }) => id)] as const)
      .filter(([, ids]) => ids.length),
  );

const areasThatPass = ({ reference }: AreaFilters, groups: readonly (readonly string[])[]) =>
  [...reference].filter(([, passed]) => groups.every((ids) => ids.some((id) => passed.has(id))));
