import type { ChargingLocation, ChargingMsp } from '@domain/charging/charging-location';
import type { ConnectorType } from '@domain/charging/connector-type';
import type { EvseStatus } from '@domain/charging/evse-status';
import type { AreaLoyaltyOperation } from '@domain/options/loyalty';

import type { AreaAnimationType } from './area-animation-type';
import type { AreaOfferType } from './area-offer-type';
import type { FuelType } from './fuel-type';

/** A service or rest area, whole. */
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
  servicesAvailability?: AreaServicesAvailability | null;
  services: AreaAmenity[];
  prestations: AreaPrestation[];
  fuel?: AreaFuel | null;
  chargingLocations?: AreaChargingLocation[];
  events?: AreaEvent[];
  animations: AreaAnimation[];
  operation?: AreaLoyaltyOperation | null;
  pelmTeamOffers?: PelmTeamOffer[];
  /** Small pictures that stand for the offers of the area. */
  chipUrls?: string[];
}

export type AreaServicesAvailability = Partial<
  Record<'Bathroom' | 'Shower' | 'OnSiteRestaurant' | 'Shop', boolean | null>
>;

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
  clickAndCollect?: ClickAndCollectInfo | null;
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
  sP98?: number | null;
  sP95?: number | null;
  e10?: number | null;
  e85?: number | null;
  gpLc?: number | null;
  gazole?: number | null;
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
  chargingMsps: ChargingMsp[];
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
