/*
 * Turns the motorway areas of the geography into full records of the sandbox's world, then into
 * the shapes that the app receives. The list areas fills each record with random brands, prices,
 * services and offers from a generator made for that area's name. areaPlacemark shortens a record
 * for maps and lists, areaRecord gives it whole, and guidedAreaRecord adds the facts of a route to
 * the latter. Positions hold the longitude first, so guidedAreaRecord swaps each pair before it
 * encodes it.
 */
import type { AreaGetV2, AreaPlacemark } from '@domain/areas/area';
import type { AreaServiceCode } from '@domain/areas/area-service-code';
import polyline from '@mapbox/polyline';
import { originOf } from '../ports.ts';
import type { Sent } from '../sent.ts';
import { type AreaOffers, kindsOf, offersAt } from './area-offers.ts';
import { chargingRecord } from './charging-records.ts';
import { areaCode, chargingLocations, stateOf, type ChargingLocation } from './charging-locations.ts';
import { inDays } from './dates.ts';
import { motorwayAreas } from './geography/areas.ts';
import { randomFrom } from './geography/geometry.ts';
import { nearestNetworkPoint } from './geography/network.ts';
import { brandLogo, mapPicture } from './pictures.ts';
import type { Placemark } from './placemarks.ts';
import type { Passed, Roadside } from './roadside.ts';
import { part } from './world.ts';

/**
 * Narrows the app's type: the logo becomes a required text, and type is limited to the four kinds
 * that the brands below use.
 */
type Prestation = Sent<AreaGetV2>['prestations'][number] & {
  type: 'CARBURANT' | 'RESTAURATION' | 'BUFFET' | 'BOUTIQUE';
  logoBrand: string;
};

interface Service {
  code: Sent<AreaServiceCode>;
  name: string;
  logo: string;
}

export interface Area extends Placemark, Roadside {
  /** Without the "Aire de" before it. */
  name: string;
  isService: boolean;
  /**
   * A closed area keeps its fuel, brands and services. Being closed changes its picture and, in
   * areaRecord, the on-site restaurant.
   */
  isOpen: boolean;
  /** Euros a litre, 0 where it is not sold. */
  fuel?: Record<'sP98' | 'e10' | 'e85' | 'gpLc' | 'gazole', number>;
  prestations: Prestation[];
  services: Service[];
  /**
   * Matched by identity with the area object of the geography, so a copy of that object would find
   * no charging locations.
   */
  charging: ChargingLocation[];
  offers: AreaOffers;
}

/**
 * The second argument serves twice, as the name of the picture file and as the last step of the
 * web address: 'coffee' gives coffee.svg and /click-and-collect/coffee.
 */
const clickAndCollect = (brandName: string, picture: string) => ({
  brandName,
  imageUrl: `${originOf('files')}/area/offers/${picture}.svg`,
  step1: `Ouvrez le site ou l’application ${brandName}`,
  webSiteUrl: `${originOf('sites')}/click-and-collect/${picture}`,
});

/**
 * Positions matter: areas picks the fuel brand from the first two entries and draws the others
 * from the third on. Another fuel brand must join the front, and both numbers in areas must then
 * grow by one.
 */
const brands: readonly Prestation[] = [
  { type: 'CARBURANT', brand: 'Orvane', logoBrand: brandLogo('orvane') },
  { type: 'CARBURANT', brand: 'Solène', logoBrand: brandLogo('solene') },
  {
    type: 'RESTAURATION',
    brand: 'BRASA',
    logoBrand: brandLogo('brasa'),
    clickAndCollect: {
      ...clickAndCollect('Brasa', 'menu'),
      appStoreUrl: `${originOf('sites')}/brasa/app-store`,
      googlePlayStoreUrl: `${originOf('sites')}/brasa/google-play`,
    },
  },
  {
    type: 'RESTAURATION',
    brand: 'LE FOURNIL',
    logoBrand: brandLogo('fournil'),
    clickAndCollect: clickAndCollect('Le Fournil', 'coffee'),
  },
  { type: 'BUFFET', brand: 'KAFÉ 7', logoBrand: brandLogo('kafe') },
  { type: 'BOUTIQUE', brand: 'PRESSE', logoBrand: brandLogo('presse') },
];

/** A restaurant on the other side of the motorway, which a footbridge leads to. */
const across: Prestation = {
  type: 'RESTAURATION',
  brand: 'LE COMPTOIR',
  logoBrand: brandLogo('kafe'),
  isOpposite: true,
};

/**
 * The icon is named after the code in lower case: AIREDEJEUX leads to airedejeux.svg.
 */
const service = (code: Service['code'], name: string): Service => ({
  code,
  name,
  logo: `${originOf('files')}/area/services/${code.toLowerCase()}.svg`,
});
/**
 * Candidates for both kinds of area rather than a promise: each still has to pass the draw of 0.7
 * in areas.
 */
const everywhere = [service('AIREDEJEUX', 'Aire de jeux'), service('PARKINGPL', 'Parking poids lourds')];
/**
 * STATIONSERVICE skips that draw, so a service area always has it.
 */
const atServiceAreas = [
  service('STATIONSERVICE', 'Station-service'),
  service('GONFLAGE', 'Gonflage des pneus'),
  service('WIFI', 'Wifi'),
  service('DOUCHES', 'Douches'),
  service('NURSERIE', 'Espace bébé'),
  service('VIDANGE', 'Vidange camping-car'),
];

export const areas = part((): Area[] =>
  motorwayAreas.map((area) => {
    // Everything below draws from this one generator in the order in which it is written. Moving a
    // property that draws, or adding a draw, changes the values that come after it for the same
    // area.
    const random = randomFrom(`area ${area.name}`);
    const isService = area.kind === 'service';
    // The draw picks index 0 below 0.5 and index 1 from there on. It also happens at areas without
    // fuel, which do not use the result.
    const fuelBrand = brands[Math.floor(random() * 2)];
    const isOpen = random() > 0.04;
    // Adds up to 15 cents to the base and rounds to a tenth of a cent: a base of 1.98 with a draw
    // of 0.5 gives 1.98 + 0.075 = 2.055.
    const price = (base: number): number => Math.round((base + random() * 0.15) * 1000) / 1000;
    // "Aire de Taponas" becomes "Taponas", the form that offersAt compares with. Only the
    // typographic apostrophe matches after the d, and a name without such a beginning stays whole.
    const name = area.name.replace(/^Aire (de |du |des |d’)/, '');
    // The search for the section accepts only points on the area's own motorway, so that a nearer
    // road cannot claim it. That motorway must be in the network: without a match, reading the
    // section throws.
    return {
      id: areaCode(area),
      section: nearestNetworkPoint(area.position, ({ road }) => road === area.motorway)!.section,
      passedAt: area.position,
      positions: [area.position],
      imageUrl: mapPicture(isOpen ? `area-${area.kind}` : 'area-closed'),
      name,
      isService,
      isOpen,
      fuel: isService
        ? {
            sP98: price(1.98),
            e10: price(1.86),
            e85: random() < 0.4 ? price(0.95) : 0,
            gpLc: price(1.05),
            gazole: price(1.8),
          }
        : undefined,
      prestations: isService
        ? [fuelBrand, ...brands.slice(2).filter(() => random() < 0.6), ...(random() < 0.3 ? [across] : [])]
        : [],
      services: [...everywhere, ...(isService ? atServiceAreas : [])].filter(
        ({ code }) => code === 'STATIONSERVICE' || random() < 0.7,
      ),
      charging: chargingLocations().filter((location) => location.area === area),
      offers: offersAt(name, isService),
    };
  }),
);

/** The short record of an area, for maps and lists. */
export function areaPlacemark(area: Area & { distanceFromOrigin?: number }): Sent<AreaPlacemark> {
  const { id, name, isService, isOpen, section, fuel, charging, offers, distanceFromOrigin = 0 } = area;
  // The keys must equal those of fuel in Area, since the labels are looked up by them.
  const names = { sP98: 'SP98', e10: 'E10', e85: 'E85', gpLc: 'GPLc', gazole: 'Gazole' } as const;
  // Several locations can list the same msp. The Map below keeps one for each code: the last
  // record found, at the place of the first.
  const msps = charging.flatMap((location) => location.msps);
  // A price of 0 leaves its fuel out of the list: with e85 at 0 the labels are SP98, E10, GPLc and
  // Gazole. An area without fuel gets an empty list.
  return {
    guid: id,
    name,
    isService,
    fuel: Object.entries(fuel ?? {}).flatMap(([key, price]) => (price ? names[key as keyof typeof names] : [])),
    animationAndEvent: kindsOf(offers),
    prestations: area.prestations.map(({ type, brand, logoBrand, clickAndCollect }) => ({
      type,
      brand,
      logoBrand,
      hasClickAndCollect: !!clickAndCollect,
    })),
    services: area.services,
    chargingConnectorTypes: [...new Set(charging.map(({ connectorType }) => connectorType))],
    chargingMsps: [...new Map(msps.map((msp) => [msp.code, msp])).values()],
    chargingHasCardPayment: charging.some(({ paymentModes }) => paymentModes.includes('CreditCard')),
    chipUrls: offers.chipUrls,
    isOpen,
    distanceFromOrigin,
    road: section.road,
    isMorva: section.tolled,
  };
}

/** The whole record of an area. Its charging locations are included only when they are asked for. */
export function areaRecord(area: Area, withCharging = false): Sent<AreaGetV2> {
  const { id, name, isService, isOpen, section, fuel, prestations, services, charging, offers } = area;
  // Availability is given only on tolled sections. There, an area without services has null for
  // the shower and the shop, not false, while the restaurant is false both there and at a closed
  // service area. Charging locations that were not asked for give an empty list, not a missing
  // field.
  return {
    guid: id,
    name,
    isService,
    isOpen,
    isMorva: section.tolled,
    road: section.road,
    servicesAvailability: section.tolled
      ? {
          Bathroom: true,
          Shower: isService || null,
          OnSiteRestaurant: isService && isOpen,
          Shop: isService || null,
        }
      : undefined,
    services,
    prestations,
    fuel: fuel && { ...fuel, lastUpdate: inDays(-1, '06:00') },
    chargingLocations: withCharging
      ? charging.map((location) => ({
          ...chargingRecord(location),
          tradingLogoUrl: `${originOf('files')}/area/services/bornerecharge.svg`,
          locationStatus: stateOf(location.statuses),
        }))
      : [],
    ...offers,
  };
}

/** The record of an area along a guided route. Every third area counts as chosen for the travel. */
export const guidedAreaRecord = (area: Passed<Area>, index: number): Sent<AreaGetV2> => ({
  ...areaRecord(area),
  distanceFromOrigin: area.distanceFromOrigin,
  isSelected: index % 3 === 0,
  geometry: { points: area.positions.map(([longitude, latitude]) => polyline.encode([[latitude, longitude]])) },
});
