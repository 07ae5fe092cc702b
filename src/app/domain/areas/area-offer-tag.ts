import type { AreaGetV2 } from './area';
import { AreaAnimationKind } from './area-animation-kind';
import { AreaOfferType } from './area-offer-type';

/** A kind of offer as screens name it. */
export enum AreaOfferTag {
  Reward = 'REWARD',
  PelmTeam = 'PELM_TEAM',
  SpecialOffer = 'SPECIAL_OFFER',
  /** A message in place of a coupon that cannot be had. */
  RewardMessage = 'REWARD_MESSAGE',
  Event = 'EVENT',
  MenuFrimo = 'MENU_FRIMO',
  MenuDuVardo = 'MENU_DU_VARDO',
  AntiGaspi = 'ANTI_GASPI',
}

/** The order in which tags and slides of animations stand. */
export const ANIMATION_TAGS = [
  { tag: AreaOfferTag.MenuFrimo, kinds: [AreaAnimationKind.menuFrimo], cta: 'menu-frimo' },
  { tag: AreaOfferTag.AntiGaspi, kinds: [AreaAnimationKind.antiGaspi], cta: 'panier-anti-gaspi' },
  { tag: AreaOfferTag.MenuDuVardo, kinds: [AreaAnimationKind.menuDuVardo], cta: 'menu-vardo' },
  {
    tag: AreaOfferTag.SpecialOffer,
    kinds: [AreaAnimationKind.commercial, AreaAnimationKind.nonCommercial],
    cta: 'bon-plan',
  },
] as const;

export const PLACEMARK_TAGS: readonly [AreaOfferType, AreaOfferTag][] = [
  [AreaOfferType.Reward, AreaOfferTag.Reward],
  [AreaOfferType.Event, AreaOfferTag.Event],
  [AreaOfferType.PelmTeamOffer, AreaOfferTag.PelmTeam],
  [AreaOfferType.FrimoMenu, AreaOfferTag.MenuFrimo],
  [AreaOfferType.AntiGaspi, AreaOfferTag.AntiGaspi],
  [AreaOfferType.VardoMenu, AreaOfferTag.MenuDuVardo],
  [AreaOfferType.Animation, AreaOfferTag.SpecialOffer],
];

/** The kinds of animations at an area, each once. */
export const animationTagsOf = ({ animations }: Pick<AreaGetV2, 'animations'>) =>
  ANIMATION_TAGS.filter(({ kinds }) => animations.some(({ type }) => kinds.some(({ id }) => id === type)));
