import { fillLists } from '@core/api/fill-lists';

import type { AccessibilityType } from './accessibility-type';
import type { ChargeState } from './charge-state';
import type { ChargeType } from './charge-type';
import type { ConnectorType } from './connector-type';
import type { EvseStatus } from './evse-status';
import type { PaymentMode } from './payment-mode';
import type { SiteType } from './site-type';

/** One place with one or more charging points. Operators fill in what they know: any field may be missing. */
export interface ChargingLocation {
  /** Digits: as a number, the identifier of the place in the charging tiles. */
  code?: string;
  name?: string;
  displayableLabel?: string;
  address?: string;
  postalCode?: string;
  city?: string;
  latitude?: number;
  longitude?: number;
  phoneNumber?: string;
  /** The operator. */
  cpoName?: string;
  tradingLogoUrl?: string;
  cardIconUrl?: string;
  msps: ChargingMsp[];
  paymentModes: PaymentMode[];
  /** Whether the subscription's own charging pass works there. */
  isPelmElectricCompatible?: boolean;
  chargingOffer?: ChargingOffer;
  evses: ChargingEvse[];
  accessibilityType?: AccessibilityType;
  siteType?: SiteType;
  isOpen247?: boolean;
  accesibilityComment?: string;
  authenticationModes: string[];
  dateUpdate?: string;
  /** The service areas to which the place belongs. */
  locationAreas: { areaCode: string }[];
  locationPhotos: LocationPhoto[];
  locationReviews: LocationReview[];
  locationReviewPendings: LocationReviewPending[];
}

/** One charging point. */
export interface ChargingEvse {
  evseStatus?: { status: EvseStatus };
  connectors: ChargingConnector[];
}

export interface ChargingConnector {
  code?: string;
  connectorType?: ConnectorType;
  /** In kW. */
  power?: string;
  chargeType?: ChargeType;
  /** The kind of current, such as "AC_3P" or "DC". */
  powerType?: string;
  pricing?: ConnectorPricing;
}

/** Prices are HTML texts, markups euros for each charge. */
export interface ConnectorPricing {
  pricingHtml?: string;
  /** Missing when no price is known; it may be empty. */
  pricingOffers?: ConnectorPricingOffer[];
  /** The price when none of the offers applies. */
  defaultPricing?: string;
  defaultMarkupPrice?: number;
}

export interface ConnectorPricingOffer {
  offerCode: string;
  pricingHtml?: string;
  markupPrice?: number;
}

/** A provider whose card or pass is accepted. */
export interface ChargingMsp {
  code: string;
  label: string;
  /** The subscription's own charging pass. */
  isPelmMsp: boolean;
}

export interface ChargingOffer {
  codeOffer: string;
  urlOffer?: string;
  label?: string;
  isVisibleOnDrawer?: boolean;
  isVisibleOnMap?: boolean;
  /** Ends the names of the offer's texts and banner picture. */
  translateExtend?: string;
  iconName?: string;
  backgroundColor?: string;
  backgroundColorIcon?: string;
  brandName?: string;
  region?: string;
}

export interface LocationPhoto {
  urlPhoto: string;
  comment?: string;
  dateCreation?: string;
}

export interface LocationReview {
  rating: number;
  review?: string;
  customerName?: string;
  vehicle?: string;
  dateCreation?: string;
}

/** A review that awaits moderation, known by its author. */
export interface LocationReviewPending {
  rdqId: string;
}

export interface NewLocationReview {
  rdqId: string;
  customerName: string;
  locationCode: string;
  dateCreation: string;
  rating: number;
  review: string;
  vehicle: string;
}

export interface NewLocationPhotos {
  base64Photos: string[];
  comment: string;
  rdqId: string;
  locationCode: string;
}

export interface ReferenceVehicle {
  vehicle: string;
}

/** By identifier of the charging place: 0 unknown, 1 out of order, 2 busy, anything else available. */
export type ChargingPoolStatusBitmap = Record<string, number>;

/** The charge in progress or the last one. */
export interface ChargeInfo {
  chargeState: ChargeState;
  chargeBeginDate?: string;
  chargeEndDate?: string;
  chargingLocation?: Pick<
    ChargingLocation,
    'code' | 'displayableLabel' | 'address' | 'phoneNumber' | 'cpoName' | 'tradingLogoUrl' | 'msps'
  >;
}

export const fillChargingLocation = fillLists<ChargingLocation>({
  msps: [],
  paymentModes: [],
  evses: [fillLists<ChargingEvse>({ connectors: [] })],
  authenticationModes: [],
  locationAreas: [],
  locationPhotos: [],
  locationReviews: [],
  locationReviewPendings: [],
});

export const fillChargeInfo = fillLists<ChargeInfo>({
  chargingLocation: fillLists<NonNullable<ChargeInfo['chargingLocation']>>({ msps: [] }),
});
