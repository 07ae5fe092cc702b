/** Data kept for travels, areas and charging. */
export enum DataStorageKey {
  AreaByTravel = 'travelArea',
  Travel = 'travels',
  RoadMap = 'road_map',
  OptionTavikSubscriptions = 'OPTION_TAVIK_SUBSCRIPTIONS',
  SkippedLogin = 'SKIPPED_LOGIN',
  ChargingPoolFilters = 'CHARGING_FILTERS',
  RecentSearches = 'RECENT_SEARCHES',
}
