import type { AlternateRoute } from '@domain/travel/travel';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';

export interface TravelTab {
  text: string;
  icon: string;
  /** Tells the user that the route has nothing of this service. */
  whenDisabled: string;
  isOnRoute: (route?: AlternateRoute) => boolean;
  /** What analytics call the choice of the service. */
  action: string;
  /** What analytics call the page while it shows the service, on its map or as a list. */
  screenPath: (isList: boolean) => string;
}

const hasAny = (...lists: ({ viewModel: readonly unknown[] } | undefined)[]): boolean =>
  lists.some((list) => list?.viewModel.length);

/** All that the map of a travel shows along the route, one service at a time. They are offered in this order. */
export const TRAVEL_SERVICES: Record<TravelServiceTab, TravelTab> = {
  [TravelServiceTab.traffic]: {
    text: 'pages.highway.filter.traffic-info',
    icon: 'assets/images/travel/mapbuttons/info-trafic.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.default',
    isOnRoute: () => true,
    action: 'feuille-route-carte',
    screenPath: () => 'feuille-route/carte',
  },
  [TravelServiceTab.areas]: {
    text: 'pages.highway.filter.area',
    icon: 'assets/images/areas/area.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.area',
    isOnRoute: (route) => hasAny(route?.areas),
    action: 'carnet-voyage-aires',
    screenPath: (isList) => `/carnet-voyage/aires/${isList ? 'list' : 'carte'}/`,
  },
  [TravelServiceTab['charging-stations']]: {
    text: 'pages.highway.filter.charging',
    icon: 'assets/images/charging/picto-pool.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.charging',
    isOnRoute: (route) => hasAny(route?.chargingLocations, route?.nearbyChargingLocations),
    action: 'carnet-voyage-bornes',
    screenPath: () => 'carnet-voyage/carnet-voyage-bornes',
  },
  [TravelServiceTab.parking]: {
    text: 'pages.highway.filter.parking',
    icon: 'assets/images/tabs/parking.svg',
    whenDisabled: 'pages.highway.filter-tooltip-info.parking',
    isOnRoute: (route) => hasAny(route?.parkings),
    action: 'carnet-voyage-aires',
    screenPath: () => 'carnet-voyage/carnet-voyage-parkings',
  },
};
