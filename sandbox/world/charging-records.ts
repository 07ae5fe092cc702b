/*
 * Turns a station into the record that the app receives, built anew on each call. The station's
 * own plug, and an older one for fast points, become the connectors of every point, priced by
 * their power, and the brand decides about an offer. The numbers of photos and reviews are drawn
 * from a generator made from the station's name. Reviews from customers wait in a shared map, and
 * the record carries just their rdqId.
 */
import type { ChargeType } from '@domain/charging/charge-type';
import type {
  ChargingConnector,
  ChargingLocation as ChargingRecord,
  ChargingOffer,
  ConnectorPricing,
  LocationPhoto,
  LocationReview,
  NewLocationReview,
} from '@domain/charging/charging-location';
import { originOf } from '../ports.ts';
import type { Sent } from '../sent.ts';
import { areaCode, type ChargingStation, type Plug } from './charging-locations.ts';
import { inDays } from './dates.ts';
import { randomFrom } from './geography/geometry.ts';
import { part } from './world.ts';

/** Two networks at whose stations a charge costs less with the pass. */
export const chargingOffers: readonly ChargingOffer[] = [
  {
    codeOffer: 'SMOYS',
    urlOffer: `${originOf('sites')}/smoys/offre-pass`,
    label: 'Smoys',
    isVisibleOnDrawer: true,
    isVisibleOnMap: true,
    translateExtend: 'Smoys',
    iconName: 'offer-smoys.svg',
    backgroundColor: '#0b6e6e',
    backgroundColorIcon: '#0e8585',
    brandName: 'Smoys',
    region: 'Rhône',
  },
  {
    codeOffer: 'VAUCLUSELEC',
    label: 'VauclusElec',
    isVisibleOnDrawer: true,
    isVisibleOnMap: true,
    translateExtend: 'VauclusElec',
    iconName: 'offer-vaucluselec.svg',
    backgroundColor: '#5b3a8e',
    backgroundColorIcon: '#7350a8',
    brandName: 'VauclusElec',
    region: 'Vaucluse',
  },
];

export const vehicles = ['Dacia Spring', 'Peugeot e-208', 'Renault Megane E-Tech', 'Renault Zoé', 'Autre véhicule'];

/**
 * Reviews take their names by index without wrapping, so no more reviews may be made than there
 * are names.
 */
const drivers = ['Léa M.', 'Karim B.', 'Anne D.', 'Thomas R.', 'Chloé P.', 'Yanis T.', 'Marie L.', 'Paul G.'];
const opinions: [rating: number, review: string][] = [
  [5, 'Charge rapide et place facile à trouver.'],
  [4, 'Très bien, avec un café à deux pas.'],
  [5, 'Toujours une borne libre quand je passe.'],
  [3, 'Une borne était en panne, les autres allaient bien.'],
  [4, 'Un peu d’attente le samedi, sinon parfait.'],
  [2, 'Câble trop court pour ma voiture.'],
  [5, 'Le pass est reconnu tout de suite.'],
  [4, ''],
];
const scenes = ['La place de charge', 'Vue d’ensemble', 'Les prises', 'De nuit'];

/** The reviews that customers have sent, by location: they await moderation. */
const pendingReviews = part(() => new Map<string, NewLocationReview[]>());

/**
 * Files the review under its locationCode, which has to equal the station's id, since
 * chargingRecord looks it up by that. Nothing here checks that such a station exists.
 */
export function addReview(review: NewLocationReview): void {
  const { locationCode } = review;
  pendingReviews().set(locationCode, [...(pendingReviews().get(locationCode) ?? []), review]);
}

export function chargingRecord(station: ChargingStation): Sent<ChargingRecord> {
  const { id, name, address, town, area, operator, msps, paymentModes, isOpen247, statuses } = station;
  // Positions hold the longitude first.
  const [longitude, latitude] = station.positions[0];
  // Made from the name for each call and drawn from twice: first for 0 to 7 photos, then for 0 to
  // 8 reviews. Swapping the two draws would give a station other counts.
  const random = randomFrom(`drivers at ${name}`);
  return {
    code: id,
    name,
    displayableLabel: `${operator} ${name}`,
    address,
    postalCode: town.postcode,
    city: town.name,
    latitude,
    longitude,
    phoneNumber: '0199004410',
    cardIconUrl: `${originOf('files')}/charging/card-icon.svg`,
    tradingLogoUrl: `${originOf('files')}/charging/operator.svg`,
    cpoName: operator,
    msps,
    paymentModes,
    isPelmElectricCompatible: takesPass(station),
    chargingOffer: chargingOffers.find(({ brandName }) => brandName === station.brand),
    evses: statuses.map((status, i) => ({ evseStatus: { status }, connectors: connectorsOf(station, i) })),
    accessibilityType: 'FreeAccess',
    siteType: area ? 'PublicSite' : 'Parking',
    isOpen247,
    accesibilityComment: area ? 'Accessible dans les deux sens de circulation.' : '',
    authenticationModes: ['RFID', 'RemoteAuth_MobileApp_wRoaming', 'Unspecified'],
    dateUpdate: new Date().toISOString(),
    locationAreas: area ? [{ areaCode: areaCode(area) }] : [],
    locationPhotos: photosOf(Math.floor(random() * 8)),
    locationReviews: reviewsOf(Math.floor(random() * (drivers.length + 1))),
    locationReviewPendings: (pendingReviews().get(id) ?? []).map(({ rdqId }) => ({ rdqId })),
  };
}

export const takesPass = ({ msps }: ChargingStation): boolean => msps.some(({ isPelmMsp }) => isPelmMsp);

export const isFree = ({ paymentModes }: ChargingStation): boolean => paymentModes.includes('Free');

/** Fast points also have an older plug for the cars that need it. */
export const plugsOf = ({ connectorType, power }: ChargingStation): Plug[] => [
  { connectorType, power },
  ...(power > 100 ? [{ connectorType: 'CHAdeMO', power: 50 } as const] : []),
];

/**
 * The limits are exclusive: 50 is Fast, 22 Accelerated, 16 and 7 MidAccelerated, 3 Standard.
 */
export const speedOf = (power: number): Sent<ChargeType> =>
  power > 30 ? 'Fast' : power > 16 ? 'Accelerated' : power > 5 ? 'MidAccelerated' : 'Standard';

/**
 * The first point of station 100001 has the connector 100001-1 and, if the station's power is
 * above 100, also 100001-1b, which keeps the codes distinct. Power 50 gives DC, 22 gives AC_3P and
 * 7 gives AC_1P.
 */
const connectorsOf = (station: ChargingStation, point: number): Sent<ChargingConnector>[] =>
  plugsOf(station).map(({ connectorType, power }, i) => ({
    code: `${station.id}-${point + 1}${i ? 'b' : ''}`,
    connectorType,
    power: String(power),
    chargeType: speedOf(power),
    powerType: power > 43 ? 'DC' : power > 7 ? 'AC_3P' : 'AC_1P',
    pricing: isFree(station) ? { defaultPricing: '<ul><li><b>Gratuit</b></li></ul>' } : pricingOf(station, power),
  }));

/**
 * An offer holds the energy price at 0.8 of the normal one: at 300 kW, 0.55 becomes 0.44. Brands
 * without an offer get an empty list.
 */
const pricingOf = ({ brand }: ChargingStation, power: number): ConnectorPricing => ({
  pricingHtml: priceOf(power),
  defaultPricing: priceOf(power),
  defaultMarkupPrice: 0.35,
  pricingOffers: chargingOffers
    .filter(({ brandName }) => brandName === brand)
    .map(({ codeOffer }) => ({ offerCode: codeOffer, pricingHtml: priceOf(power, 0.8), markupPrice: 0 })),
});

/**
 * Two decimals with a French comma: 0.312 becomes 0,31.
 */
const euros = (amount: number): string => amount.toFixed(2).replace('.', ',');

/** Euros for a kilowatt-hour, by the power of the plug. */
export const energyPrice = (power: number): number => (power > 100 ? 0.55 : power > 30 ? 0.49 : 0.39);

/**
 * The part scales the price of energy, not the waiting fee, which appears above 100 kW whatever
 * the part. The parameter hides the imported function of the same name.
 */
function priceOf(power: number, part = 1): string {
  const waiting = power > 100 ? '<li>0,20 €/min au-delà de 60 min</li>' : '';
  return `<ul><li><b>${euros(energyPrice(power) * part)} €/kWh</b></li>${waiting}</ul>`;
}

/**
 * Dates go back 12 days per photo, newest first, and the four scenes repeat: the fifth photo is
 * photo-1 again.
 */
const photosOf = (count: number): LocationPhoto[] =>
  Array.from({ length: count }, (_, i) => ({
    urlPhoto: `${originOf('files')}/charging/photo-${(i % scenes.length) + 1}.svg`,
    comment: scenes[i % scenes.length],
    dateCreation: inDays(-12 * (i + 1), '14:20'),
  }));

const reviewsOf = (count: number): LocationReview[] =>
  Array.from({ length: count }, (_, i) => {
    // Opinions and vehicles start over when used up, names do not. The first review is 5 days old,
    // the second 14, the third 23.
    const [rating, review] = opinions[i % opinions.length];
    const dateCreation = inDays(-5 - 9 * i, '18:05');
    return { rating, review, customerName: drivers[i], vehicle: vehicles[i % vehicles.length], dateCreation };
  });
