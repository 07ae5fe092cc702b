import { fillLists } from '@core/api/fill-lists';
import { type ChargingLocation, type ChargingMsp, fillChargingLocation } from '@domain/charging/charging-location';
import type { ConnectorType } from '@domain/charging/connector-type';
import type { EvseStatus } from '@domain/charging/evse-status';
import { type AreaLoyaltyOperation, fillAreaOperation } from '@domain/options/club/loyalty';
import type { PlacemarkCollection } from '@domain/traffic/placemark';

import type { AreaAnimationType } from './area-animation-type';
import type { AreaOfferType } from './area-offer-type';
import type { FuelType } from './fuel-type';

/** A service or rest area with all its details. */
export interface AreaGetV2 {
  guid: string;
  name: string;
  /** A service area, as opposed to a rest area. */
  isService: boolean;
  isOpen: boolean;
  /** Whether it lies on the maker's own network. */
  isMorva: boolean;
  road: string;
  /** In metres. */
  distanceFromOrigin?: number;
  /** Whether it was chosen for the travel. */
  isSelected?: boolean;
  /** Encoded polylines of precision 5; only along a guided route. */
  geometry?: { points?: string[] };
  servicesAvailability?: AreaServicesAvailability;
  services: AreaAmenity[];
  prestations: AreaPrestation[];
  fuel?: AreaFuel;
  chargingLocations: AreaChargingLocation[];
  events: AreaEvent[];
  animations: AreaAnimation[];
  operation?: AreaLoyaltyOperation;
  pelmTeamOffers: PelmTeamOffer[];
  /** Small pictures that stand for the offers of the area. */
  chipUrls: string[];
}

/** The services of which the back end tells whether they are open; null stands for what the area does not have. */
export const AREA_SERVICES = ['Bathroom', 'Shower', 'OnSiteRestaurant', 'Shop'] as const;

export type AreaServicesAvailability = Partial<Record<(typeof AREA_SERVICES)[number], boolean | null>>;

export interface AreaAmenity {
  /** An `AreaServiceCode`, or one that the app does not know yet. */
  code: string;
  name: string;
  logo?: string;
}

/** A brand at the area: fuel, shop or restaurant. */
export interface AreaPrestation {
  type: string;
  brand: string;
  logoBrand?: string;
  /** Whether it is on the area across the motorway. */
  isOpposite?: boolean;
  clickAndCollect?: ClickAndCollectInfo;
}

export interface ClickAndCollectInfo {
  brandName: string;
  imageUrl: string;
  step1: string;
  appStoreUrl?: string;
  googlePlayStoreUrl?: string;
  webSiteUrl?: string;
}

/** Prices in euros a litre. */
export interface AreaFuel {
  sP98?: number;
  sP95?: number;
  e10?: number;
  e85?: number;
  gpLc?: number;
  gazole?: number;
  lastUpdate?: string;
}

export interface AreaChargingLocation extends ChargingLocation {
  locationStatus?: EvseStatus;
}

export interface AreaEvent {
  title: string;
  imageUrl?: string;
  startDate?: string;
  endDate?: string;
  descriptionHtml?: string;
  timeSchedule?: string;
  activityContent?: { title: string; activities: { imageUrl: string; name: string }[] };
  additionalContent?: { title: string; descriptionHtml: string };
  enrichedAdditionalContent?: {
    title: string;
    imageUrl: string;
    descriptionHtml: string;
    labelButton: string;
    url: string;
  };
}

export interface AreaAnimation {
  type: AreaAnimationType;
  title: string;
  imageUrl?: string;
  endDate?: string;
  specialOffer?: string;
  productDetails?: string;
  description?: string;
  brandName?: string;
  accessMapUrl?: string;
  schedule?: string;
  legalNotice?: string;
  /** Where an anti-waste basket is ordered. */
  url?: string;
}

/** A partner's offer to members of the loyalty club. */
export interface PelmTeamOffer {
  title: string;
  description?: string;
  imageUrl?: string;
  endDate?: string;
  brandName?: string;
  legalNotice?: string;
  /** The coupon, a PDF. */
  offerUrl?: string;
  partnerId?: string;
  offerId?: string;
}

/** A service or rest area as maps and lists show it. */
export interface AreaPlacemark {
  guid: string;
  name: string;
  isService: boolean;
  fuel: FuelType[];
  animationAndEvent: AreaOfferType[];
  prestations: PrestationViewModel[];
  services: ServiceViewModel[];
  chargingConnectorTypes: ConnectorType[];
  /** Missing when the providers are not known. */
  chargingMsps?: ChargingMsp[];
  chargingHasCardPayment: boolean;
  chipUrls: string[];
  isOpen: boolean;
  distanceFromOrigin: number;
  road: string;
  isMorva: boolean;
}

export interface PrestationViewModel {
  type: string;
  brand: string;
  logoBrand: string;
  hasClickAndCollect: boolean;
}

export interface ServiceViewModel {
  name: string;
  code: string;
  logo: string;
}

/** The event on service areas that the operator puts forward. */
export interface PromotedEvent {
  imageUrl: string;
  title: string;
  timeSchedule: string;
  /** HTML. */
  description: string;
}

export const fillArea = fillLists<AreaGetV2>({
  services: [],
  prestations: [],
  chargingLocations: [fillChargingLocation],
  events: [],
  animations: [],
  operation: fillAreaOperation,
  pelmTeamOffers: [],
  chipUrls: [],
});

export const fillAreaPlacemarks = fillLists<PlacemarkCollection<AreaPlacemark>>({
  viewModel: [
    fillLists<AreaPlacemark>({
      fuel: [],
      animationAndEvent: [],
      prestations: [],
      services: [],
      chargingConnectorTypes: [],
      chipUrls: [],
    }),
  ],
});
