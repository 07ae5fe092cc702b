import type { AreaGetV2, AreaPlacemark } from './area';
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

const PLACEMARK_TAGS: readonly [AreaOfferType, AreaOfferTag][] = [
  [AreaOfferType.Reward, AreaOfferTag.Reward],
  [AreaOfferType.Event, AreaOfferTag.Event],
  [AreaOfferType.PelmTeamOffer, AreaOfferTag.PelmTeam],
  [AreaOfferType.FrimoMenu, AreaOfferTag.MenuFrimo],
  [AreaOfferType.AntiGaspi, AreaOfferTag.AntiGaspi],
  [AreaOfferType.VardoMenu, AreaOfferTag.MenuDuVardo],
  [AreaOfferType.Animation, AreaOfferTag.SpecialOffer],
];

export const isAreaPlacemarkViewModel = (area?: AreaGetV2 | AreaPlacemark | null): area is AreaPlacemark =>
  !!area && 'animationAndEvent' in area;

export const getAreaPlacemarkOfferTags = ({ animationAndEvent }: AreaPlacemark): AreaOfferTag[] =>
  PLACEMARK_TAGS.filter(([type]) => animationAndEvent.includes(type)).map(([, tag]) => tag);

/** What an area offers besides rewards. Whether a reward shows depends on its coupon. */
export function getOfferTagsWithoutReward({ events, pelmTeamOffers, ...area }: AreaGetV2): AreaOfferTag[] {
  return [
    ...(events.length ? [AreaOfferTag.Event] : []),
    ...(pelmTeamOffers.length ? [AreaOfferTag.PelmTeam] : []),
    ...animationTagsOf(area).map(({ tag }) => tag),
  ];
}

/** The analytics name of a tap on an area: what it is, and what it offers. */
export function getAreaClickCTA(prefix: string, area: AreaGetV2): string {
  const { isService, events, operation, pelmTeamOffers } = area;
  return [
    prefix,
    isService ? 'aire-service' : 'aire-repos',
    events.length && 'evenement',
    operation && 'solvi',
    pelmTeamOffers.length && 'club-pelm-team',
    ...animationTagsOf(area).map(({ cta }) => cta),
  ]
    .filter(Boolean)
    .join('-');
}

const animationTagsOf = ({ animations }: Pick<AreaGetV2, 'animations'>) =>
  ANIMATION_TAGS.filter(({ kinds }) => animations.some(({ type }) => kinds.some(({ id }) => id === type)));
