/*
 * Decides which offers a motorway area has and builds their records, with pictures and links on
 * the local servers. offersAt makes one random draw after another to choose among the factories
 * above it, then asks kindsOf which kinds came out and turns these into chip pictures. Two tables
 * link the steps: offerOfAnimation leads from the type of an animation to a kind of offer, and
 * chipOf from the kind to a picture. The order of the draws is part of the result, so moving or
 * adding one changes the offers of the areas.
 */
import type { AreaAnimation, AreaEvent, AreaGetV2, PelmTeamOffer, PromotedEvent } from '@domain/areas/area';
import type { AreaOfferType } from '@domain/areas/area-offer-type';
import type { AreaLoyaltyOperation } from '../../src/app/domain/options/club/loyalty';
import { originOf } from '../ports.ts';
import type { Sent } from '../sent.ts';
import { inDays } from './dates.ts';
import { randomFrom } from './geography/geometry.ts';
import { brandLogo } from './pictures.ts';

/** The offers of an area, with a picture in `chipUrls` for each kind of offer. */
export type AreaOffers = Pick<Sent<AreaGetV2>, 'events' | 'animations' | 'operation' | 'pelmTeamOffers' | 'chipUrls'>;

const picture = (name: string): string => `${originOf('files')}/area/offers/${name}.svg`;
/**
 * The query belongs to the address, so a browser that has cached a chip fetches it again once the
 * number changes.
 */
const chip = (name: string): string => `${originOf('files')}/area/chips/${name}.svg?v=3`;

/**
 * A function and not a constant, like the other offers here, so the dates are worked out when an
 * offer is made.
 */
const summerVillage = (): Sent<AreaEvent> => ({
  title: 'Village d’été : jeux et ateliers pour les enfants',
  imageUrl: picture('summer'),
  startDate: inDays(-10),
  endDate: inDays(45),
  descriptionHtml:
    '<p>Faites une vraie pause : grands jeux en bois, ateliers de cirque et coin lecture à l’ombre attendent petits et grands.</p>',
  timeSchedule: 'Du vendredi au dimanche, de 10h à 18h',
  activityContent: {
    title: 'Au programme',
    activities: [
      { name: 'Initiation au cirque', imageUrl: picture('summer') },
      { name: 'Goûter offert', imageUrl: picture('local') },
    ],
  },
  additionalContent: { title: 'Bon à savoir', descriptionHtml: '<p>Gratuit, sans réservation.</p>' },
  enrichedAdditionalContent: {
    title: 'Toute la tournée',
    imageUrl: picture('summer'),
    descriptionHtml: '<p>Retrouvez les dates de chaque aire.</p>',
    labelButton: 'Je découvre',
    url: `${originOf('sites')}/product/village-ete`,
  },
});

/**
 * Stands apart from offersAt: it is no part of the random choice and carries no dates.
 */
export const promotedEvent = (): PromotedEvent => ({
  imageUrl: picture('summer'),
  title: 'Village d’été : jeux et ateliers',
  timeSchedule: 'Du vendredi au dimanche, de 10h à 18h',
  description:
    '<p>Faites une vraie pause : grands jeux en bois, ateliers de cirque et coin lecture à l’ombre attendent petits et grands. ' +
    'Des animateurs accueillent les enfants dès 4 ans, et les parents profitent d’un café offert au stand de l’aire.</p>',
});

/**
 * The order of the entries counts, because offersAt makes one draw for each in turn. A new entry
 * shifts the draws after it, including those for the operation and the cinema offer. Its type also
 * needs a line in offerOfAnimation.
 */
const animations: Record<'deal' | 'menu' | 'local' | 'basket' | 'show', () => Sent<AreaAnimation>> = {
  deal: () => ({
    type: '_1',
    title: 'Un café acheté, un café offert',
    imageUrl: picture('coffee'),
    endDate: inDays(20),
    specialOffer: 'Le deuxième café est offert',
    productDetails: 'Expresso ou allongé, à emporter',
    description: 'Pour repartir du bon pied, partagez votre pause avec votre passager.',
    brandName: 'Kafé 7',
    accessMapUrl: picture('access-plan'),
    schedule: 'Tous les jours de 6h à 22h',
    legalNotice: 'Offre non cumulable, dans la limite des stocks disponibles.',
  }),
  menu: () => ({
    type: '_2',
    title: 'Le menu à 9,90 €',
    imageUrl: picture('menu'),
    endDate: inDays(90),
    specialOffer: 'Un plat, une boisson, un dessert',
    productDetails: '9,90 € tout compris',
    description: 'Un repas complet à petit prix, servi toute la journée.',
    brandName: 'Brasa',
  }),
  local: () => ({
    type: '_3',
    title: 'Le menu des producteurs',
    imageUrl: picture('local'),
    endDate: inDays(60),
    specialOffer: 'Produits de la région',
    productDetails: '14,50 €',
    description: 'Charcuterie, fromage et fruits de producteurs installés à moins de 50 km.',
    schedule: 'De 11h30 à 15h',
  }),
  basket: () => ({
    type: '_4',
    title: 'Le panier surprise du soir',
    imageUrl: picture('basket'),
    endDate: inDays(200),
    description: 'Les invendus du jour, au tiers de leur prix.',
    brandName: 'Le Fournil',
    url: `${originOf('sites')}/anti-waste/basket`,
  }),
  // Shares the kind Animation with deal, so an area that has both gets one chip for the two.
  show: () => ({
    type: '_0',
    title: 'Exposition : la route en photos',
    imageUrl: picture('summer'),
    endDate: inDays(30),
    description: 'Trente photos grand format, en libre accès près de la boutique.',
  }),
};

/**
 * The second coupon has no barCodeUrl, so both forms of a coupon occur.
 */
const summerOperation = (): AreaLoyaltyOperation => ({
  id: 'summer',
  titleVoucher: 'Une Solvi offerte',
  pagePelmTeamIconUrl: picture('solvi'),
  tile: { iconUrl: picture('solvi'), description: 'Une Solvi offerte pour un menu acheté' },
  coupons: [
    { brandName: 'Le Fournil', brandIconUrl: brandLogo('fournil'), barCodeUrl: picture('bar-code') },
    { brandName: 'Kafé 7', brandIconUrl: brandLogo('kafe') },
  ],
});

const cinemaOffer = (): PelmTeamOffer => ({
  title: '20 % sur vos places de cinéma',
  description: 'Valable dans toutes les salles du réseau partenaire, tous les jours de la semaine.',
  imageUrl: picture('voucher'),
  endDate: inDays(70),
  brandName: 'Ciné Grand Large',
  legalNotice: 'Offre réservée aux membres du Club Pelm Team.',
  offerUrl: `${originOf('files')}/area/offers/cinema.pdf`,
  partnerId: 'cine-grand-large',
  offerId: 'places-20',
});

/**
 * The names cross over: an Event gets the chip "animation", while an Animation gets "deal". The
 * Record type makes the compiler ask for a line here when a kind is added.
 */
const chipOf: Record<Sent<AreaOfferType>, string> = {
  Reward: 'pelmteam',
  PelmTeamOffer: 'pelmteam',
  Event: 'animation',
  Animation: 'deal',
  FrimoMenu: 'frimomenu',
  VardoMenu: 'vardomenu',
  AntiGaspi: 'antigaspi',
};

/**
 * The keys are plain strings, so the compiler does not notice a missing type. Without an entry the
 * kind would be undefined, and so would the name of its chip.
 */
const offerOfAnimation: Record<string, Sent<AreaOfferType>> = {
  _0: 'Animation',
  _1: 'Animation',
  _2: 'FrimoMenu',
  _3: 'VardoMenu',
  _4: 'AntiGaspi',
};

/** The offers of an area. The area of Taponas has all kinds, so that everything can be seen in one place. */
export function offersAt(areaName: string, isService: boolean): AreaOffers {
  // This text differs from the one that areas.ts uses for the same area, which gives the offers a
  // generator of their own: another draw here leaves fuel prices and services alone.
  const random = randomFrom(`offers ${areaName}`);
  // Where isService is false nothing is drawn and the answer is no, even for Taponas. At a service
  // area the draw comes before the test of the name, so Taponas uses up as many numbers as the
  // others.
  const has = (share: number): boolean => isService && (random() < share || areaName === 'Taponas');
  // Draws run from top to bottom: one for the events, five for the animations, one for the
  // operation, one for the team offers. A draw of 0.22 is too high for the village at 0.2 but
  // enough for an animation at 0.25. Animations are created only after the filter has kept them.
  const offers = {
    events: has(0.2) ? [summerVillage()] : [],
    animations: Object.values(animations)
      .filter(() => has(0.25))
      .map((create) => create()),
    operation: has(0.3) ? summerOperation() : undefined,
    pelmTeamOffers: has(0.2) ? [cinemaOffer()] : [],
  };
  // The second Set is needed although kindsOf has no duplicates, because two kinds can share a
  // chip: PelmTeamOffer, Reward and FrimoMenu give only pelmteam and frimomenu.
  return { ...offers, chipUrls: [...new Set(kindsOf(offers).map((kind) => chip(chipOf[kind])))] };
}

/**
 * The result keeps a fixed order, with team offers first and animations last, and the chips follow
 * it. It takes offers without chipUrls because offersAt calls it before these exist; areaPlacemark
 * calls it again on the finished offers.
 */
export const kindsOf = (offers: Omit<AreaOffers, 'chipUrls'>): Sent<AreaOfferType>[] => [
  ...new Set([
    ...(offers.pelmTeamOffers.length ? (['PelmTeamOffer'] as const) : []),
    ...(offers.operation ? (['Reward'] as const) : []),
    ...(offers.events.length ? (['Event'] as const) : []),
    ...offers.animations.map(({ type }) => offerOfAnimation[type]),
  ]),
];
