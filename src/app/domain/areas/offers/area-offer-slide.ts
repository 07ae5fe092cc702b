import type { AreaAnimation, AreaEvent, AreaGetV2, PelmTeamOffer } from '../area';
import { ANIMATION_TAGS, AreaOfferTag } from '../area-offer-tag';

interface Shown {
  area: AreaGetV2;
  /** May hold HTML. */
  title: string;
  imageUrl?: string;
  endDate?: string;
}

export interface CouponSlide extends Shown {
  offerType: AreaOfferTag.Reward;
  /** Where the coupon stands in the list of the area's operation. */
  rewardCouponIndex: number;
  /** When the coupon ends, once it was revealed at this area. */
  endDateTime?: string;
}

/** Tells why the area's coupons cannot be had. */
export interface MessageSlide extends Shown {
  offerType: AreaOfferTag.RewardMessage;
  /** The words of a link to more information. */
  link?: string;
}

/** One slide of an area's offers, with what a tap on it opens. */
export type AreaOfferSlide =
  | CouponSlide
  | MessageSlide
  | (Shown & { offerType: AreaOfferTag.Event; offer: AreaEvent })
  | (Shown & { offerType: AreaOfferTag.PelmTeam; offer: PelmTeamOffer })
  | (Shown & { offerType: (typeof ANIMATION_TAGS)[number]['tag']; offer: AreaAnimation });

/** What an area offers besides rewards: events, offers of the club, then its animations by their kind. */
export function createOfferSlides(area: AreaGetV2): AreaOfferSlide[] {
  const { events, pelmTeamOffers, animations } = area;
  const shown = ({ title, imageUrl, endDate }: Omit<Shown, 'area'>): Shown => ({ area, title, imageUrl, endDate });
  return [
    ...events.map((offer) => ({ ...shown(offer), offerType: AreaOfferTag.Event as const, offer })),
    ...pelmTeamOffers.map((offer) => ({ ...shown(offer), offerType: AreaOfferTag.PelmTeam as const, offer })),
    ...ANIMATION_TAGS.flatMap(({ tag, kinds }) =>
      animations
        .filter(({ type }) => kinds.some(({ id }) => id === type))
        .map((offer) => ({ ...shown(offer), offerType: tag, offer })),
    ),
  ];
}

export function createCouponSlides(area: AreaGetV2, endDate?: string): CouponSlide[] {
  const { tile, coupons } = area.operation!;
  return coupons.map(({ brandName }, rewardCouponIndex) => ({
    area,
    offerType: AreaOfferTag.Reward,
    rewardCouponIndex,
    imageUrl: tile?.iconUrl,
    title: [tile?.description, brandName].filter(Boolean).join(' '),
    endDate,
  }));
}
