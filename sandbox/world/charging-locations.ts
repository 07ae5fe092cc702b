import type { ChargingMsp } from '@domain/charging/charging-location';
import type { ConnectorType } from '@domain/charging/connector-type';
import type { EvseStatus } from '@domain/charging/evse-status';
import type { Sent } from '../sent.ts';
import { motorwayAreas, type MotorwayArea } from './geography/areas.ts';
import { randomFrom, type Position } from './geography/geometry.ts';
import { nearestNetworkPoint, network, type Junction, type Section } from './geography/network.ts';
import { towns, type Town } from './geography/places.ts';
import { mapPicture } from './pictures.ts';
import type { Placemark } from './placemarks.ts';
import type { Roadside } from './roadside.ts';
import { part } from './world.ts';

export interface ChargingLocation extends Placemark, Roadside {
  name: string;
  town: Town;
  /** The service area that it belongs to; all others lie near an exit. */
  area?: MotorwayArea;
  operator: string;
  msps: ChargingMsp[];
  takesCards: boolean;
  connectorType: Sent<ConnectorType>;
  power: number;
  /** By charging point. */
  statuses: Sent<EvseStatus>[];
}

const msps: readonly ChargingMsp[] = [
  { code: 'PELM', label: 'Pelm Electric', isPelmMsp: true },
  { code: 'VOLTAM', label: 'Voltam', isPelmMsp: false },
  { code: 'ONDEO', label: 'Ondéa', isPelmMsp: false },
];
const operators = ['Voltam', 'Ondéa', 'Ravik'];
const plugs = [
  { connectorType: 'ComboType2', power: 300 },
  { connectorType: 'ComboType2', power: 150 },
  { connectorType: 'CHAdeMO', power: 50 },
  { connectorType: 'Type2', power: 22 },
] as const;

const townsOfFrance = towns.filter(({ country }) => country.code === 'FR');

/** At every service area and near every fourth exit. */
export const chargingLocations = part((): ChargingLocation[] => {
  const atAreas = motorwayAreas
    .filter(({ kind }) => kind === 'service')
    .map((area) => {
      const { section } = nearestNetworkPoint(area.position, ({ road }) => road === area.motorway)!;
      return { section, passedAt: area.position, position: area.position, name: area.name, town: area.town, area };
    });
  const nearExits = network.sections.filter(isBeforeExit).map((section) => {
    const { name, position } = section.to;
    const aside: Position = [position[0] + 0.009, position[1] - 0.006];
    return { section, passedAt: position, position: aside, name: `Parc ${name}`, town: nearestTown(section.to) };
  });
  return [...atAreas, ...nearExits].map((place, i) => furnished(place, i, 'area' in place));
});

const isBeforeExit = ({ class: roadClass, to, id }: Section): boolean =>
  roadClass === 'motorway' && to.kind === 'exit' && id % 4 === 0;

function nearestTown({ position: [longitude, latitude] }: Junction): Town {
  const away = ({ position }: Town): number => Math.hypot(position[0] - longitude, position[1] - latitude);
  return townsOfFrance.reduce((best, town) => (away(town) < away(best) ? town : best));
}

type Place = Roadside & Pick<ChargingLocation, 'name' | 'town' | 'area'> & { position: Position };

function furnished({ position, ...place }: Place, i: number, fast: boolean): ChargingLocation {
  const random = randomFrom(`charging ${place.name}`);
  const points = fast ? 4 + Math.floor(random() * 9) : 1 + Math.floor(random() * 4);
  const statuses = Array.from({ length: points }, () => {
    const state = random();
    return state < 0.6 ? 'Available' : state < 0.93 ? 'Busy' : 'OutOfOrder';
  });
  const state = statuses.includes('Available') ? 'available' : statuses.includes('Busy') ? 'busy' : 'out-of-order';
  return {
    ...place,
    ...plugs[fast ? Math.floor(random() * 2) : 2 + Math.floor(random() * 2)],
    id: String(100_001 + i),
    positions: [position],
    imageUrl: mapPicture(`charging-${state}`),
    zoomedOutImageUrl: mapPicture(`charging-${state}-small`),
    operator: operators[Math.floor(random() * operators.length)],
    msps: msps.filter(({ isPelmMsp }) => isPelmMsp || random() < 0.6),
    takesCards: random() < 0.7,
    statuses,
  };
}

export const areaCode = ({ id }: MotorwayArea): string => `area-${id}`;
