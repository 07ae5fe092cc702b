import type { AreaGetV2, AreaPlacemark } from '@domain/areas/area';
import type { AreaServiceCode } from '@domain/areas/area-service-code';
import type { Sent } from '../sent.ts';
import { areaCode, chargingLocations, type ChargingLocation } from './charging-locations.ts';
import { motorwayAreas } from './geography/areas.ts';
import { randomFrom } from './geography/geometry.ts';
import { nearestNetworkPoint } from './geography/network.ts';
import { brandLogo, mapPicture } from './pictures.ts';
import type { Placemark } from './placemarks.ts';
import type { Roadside } from './roadside.ts';
import { part } from './world.ts';

interface Prestation {
  type: 'CARBURANT' | 'RESTAURATION' | 'BUFFET' | 'BOUTIQUE';
  brand: string;
  logoBrand: string;
}

interface Service {
  code: Sent<AreaServiceCode>;
  name: string;
}

export interface Area extends Placemark, Roadside {
  name: string;
  isService: boolean;
  isOpen: boolean;
  /** Euros a litre, 0 where it is not sold. */
  fuel: Record<'sP98' | 'e10' | 'e85' | 'gpLc' | 'gazole', number> | null;
  prestations: Prestation[];
  services: Service[];
  charging: ChargingLocation[];
}

const brands: readonly Prestation[] = [
  { type: 'CARBURANT', brand: 'Orvane', logoBrand: brandLogo('orvane') },
  { type: 'CARBURANT', brand: 'Solène', logoBrand: brandLogo('solene') },
  { type: 'RESTAURATION', brand: 'Brasa', logoBrand: brandLogo('brasa') },
  { type: 'RESTAURATION', brand: 'Le Fournil', logoBrand: brandLogo('fournil') },
  { type: 'BUFFET', brand: 'Kafé 7', logoBrand: brandLogo('kafe') },
  { type: 'BOUTIQUE', brand: 'Presse', logoBrand: brandLogo('presse') },
];
const everywhere: readonly Service[] = [
  { code: 'AIREDEJEUX', name: 'Aire de jeux' },
  { code: 'PARKINGPL', name: 'Parking poids lourds' },
];
const atServiceAreas: readonly Service[] = [
  { code: 'STATIONSERVICE', name: 'Station-service' },
  { code: 'GONFLAGE', name: 'Gonflage des pneus' },
  { code: 'WIFI', name: 'Wifi' },
  { code: 'DOUCHES', name: 'Douches' },
  { code: 'NURSERIE', name: 'Espace bébé' },
  { code: 'VIDANGE', name: 'Vidange camping-car' },
];

export const areas = part((): Area[] =>
  motorwayAreas.map((area) => {
    const random = randomFrom(`area ${area.name}`);
    const isService = area.kind === 'service';
    const fuelBrand = brands[Math.floor(random() * 2)];
    const isOpen = random() > 0.04;
    const price = (base: number): number => Math.round((base + random() * 0.15) * 1000) / 1000;
    return {
      id: areaCode(area),
      section: nearestNetworkPoint(area.position, ({ road }) => road === area.motorway)!.section,
      passedAt: area.position,
      positions: [area.position],
      imageUrl: mapPicture(isOpen ? `area-${area.kind}` : 'area-closed'),
      name: area.name,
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
        : null,
      prestations: isService ? [fuelBrand, ...brands.slice(2).filter(() => random() < 0.6)] : [],
      services: [...everywhere, ...(isService ? atServiceAreas : [])].filter(
        ({ code }) => code === 'STATIONSERVICE' || random() < 0.7,
      ),
      charging: chargingLocations().filter((location) => location.area === area),
    };
  }),
);

/** The short record of maps and lists. */
export function areaPlacemark(area: Area & { distanceFromOrigin?: number }): Sent<AreaPlacemark> {
  const { id, name, isService, isOpen, section, fuel, charging, distanceFromOrigin = 0 } = area;
  const names = { sP98: 'SP98', e10: 'E10', e85: 'E85', gpLc: 'GPLc', gazole: 'Gazole' } as const;
  const msps = charging.flatMap((location) => location.msps);
  return {
    guid: id,
    name,
    isService,
    fuel: Object.entries(fuel ?? {}).flatMap(([key, price]) => (price ? names[key as keyof typeof names] : [])),
    animationAndEvent: [],
    prestations: area.prestations.map((prestation) => ({ ...prestation, hasClickAndCollect: false })),
    services: area.services.map((service) => ({ ...service, logo: '' })),
    chargingConnectorTypes: [...new Set(charging.map(({ connectorType }) => connectorType))],
    chargingMsps: [...new Map(msps.map((msp) => [msp.code, msp])).values()],
    chargingHasCardPayment: charging.some(({ takesCards }) => takesCards),
    chipUrls: [],
    isOpen,
    distanceFromOrigin,
    road: section.road,
    isMorva: section.tolled,
  };
}

/** The record of one area, whole. */
export function areaRecord({
  id,
  name,
  isService,
  isOpen,
  section,
  fuel,
  prestations,
  services,
}: Area): Sent<AreaGetV2> {
  return {
    guid: id,
    name,
    isService,
    isOpen,
    isMorva: section.tolled,
    road: section.road,
    services,
    prestations,
    fuel,
    animations: [],
  };
}
