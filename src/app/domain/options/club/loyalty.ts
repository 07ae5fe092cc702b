import { fillLists } from '@core/api/fill-lists';

import type { ObizTrackingEventType } from './obiz-tracking-event-type';

/** An operation of the loyalty club. */
export interface LoyaltyOperation {
  id: string;
  endDate?: string;
  content?: {
    /** The text of the home tile. */
    pelmTeamBlockHome?: string;
    /** Its texts are HTML. */
    pelmTeamPage?: { description?: string; reward?: string; rewardConsumed?: string; iconUrl?: string };
  };
}

/** The operation as it runs on one service area. */
export interface AreaLoyaltyOperation {
  id: string;
  titleVoucher?: string;
  pagePelmTeamIconUrl?: string;
  tile?: { iconUrl?: string; description?: string };
  /** One for each shop that takes part. */
  coupons: LoyaltyCoupon[];
}

export interface LoyaltyCoupon {
  brandName: string;
  brandIconUrl?: string;
  /** Missing when the shop needs no code. */
  barCodeUrl?: string;
}

export interface PartnerOfferTracking {
  partnerId: string;
  offerId: string;
  type: ObizTrackingEventType;
}

export const fillAreaOperation = fillLists<AreaLoyaltyOperation>({ coupons: [] });
