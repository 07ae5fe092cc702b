/*
 * Makes up the charging stations along the motorways: places come from service areas and exits,
 * and then receive plugs, an operator, statuses and a map picture. A place's random draws share
 * one generator made from its name, so a draw added or moved changes those after it. The stations
 * for the rest of the country are appended to this list in charging-stations.ts, with the same
 * helpers for towns and statuses.
 */
import type { ChargingMsp } from '@domain/charging/charging-location';
import type { ConnectorType } from '@domain/charging/connector-type';
import type { EvseStatus } from '@domain/charging/evse-status';
import type { PaymentMode } from '@domain/charging/payment-mode';
import type { Sent } from '../sent.ts';
import { motorwayAreas, type MotorwayArea } from './geography/areas.ts';
import { randomFrom, type Position } from './geography/geometry.ts';
import { nearestNetworkPoint, network, type Section } from './geography/network.ts';
import { towns, type Town } from './geography/places.ts';
import { mapPicture } from './pictures.ts';
import type { Placemark } from './placemarks.ts';
import type { Roadside } from './roadside.ts';
import { part } from './world.ts';

export interface Plug {
  connectorType: Sent<ConnectorType>;
  /**
   * In kilowatts: prices and speed classes follow from it.
   */
  power: number;
}

/** A place with charging points of one kind. */
export interface ChargingStation extends Plug, Pick<Placemark, 'id' | 'positions'> {
  name: string;
  address: string;
  town: Town;
  /** The service area that it belongs to. */
  area?: MotorwayArea;
  operator: string;
  /** The network by which drivers look for it. */
  brand: string;
  msps: ChargingMsp[];
  paymentModes: Sent<PaymentMode>[];
  isOpen247: boolean;
  /** The status of each charging point. */
  statuses: Sent<EvseStatus>[];
}

/** A charging station that drivers of a motorway pass: at a service area or near an exit. */
export interface ChargingLocation extends ChargingStation, Placemark, Roadside {}

export const msps: readonly ChargingMsp[] = [
  { code: 'PELM', label: 'Pelm Electric', isPelmMsp: true },
  { code: 'VOLTAM', label: 'Voltam', isPelmMsp: false },
  { code: 'ONDEO', label: 'Ondéa', isPelmMsp: false },
];
/**
 * A brand must be spelled like an offer's brandName in charging-records.ts to get that offer, as
 * Smoys and VauclusElec are.
 */
const operators = [
  { operator: 'Voltam', brand: 'Ionity' },
  { operator: 'Ondéa', brand: 'Smoys' },
  { operator: 'Ravik', brand: 'VauclusElec' },
];
/**
 * The order counts: service areas draw from the first two, exits from the last two.
 */
const plugs = [
  { connectorType: 'ComboType2', power: 300 },
  { connectorType: 'ComboType2', power: 150 },
  { connectorType: 'CHAdeMO', power: 50 },
  { connectorType: 'Type2', power: 22 },
] as const;

const pins = { Available: 'available', Busy: 'busy', OutOfOrder: 'out-of-order', Unknown: 'out-of-order' };

export const townsOfFrance = towns.filter(({ country }) => country.code === 'FR');

/** There is a charging location at every service area and near every fourth exit. */
export const chargingLocations = part((): ChargingLocation[] => {
  const atAreas = motorwayAreas
    .filter(({ kind }) => kind === 'service')
    .map((area) => {
      // The assertion holds as long as the network has a section of the area's motorway.
      const { section } = nearestNetworkPoint(area.position, ({ road }) => road === area.motorway)!;
      const { position, name, town, motorway } = area;
      return { section, passedAt: position, position, name, address: `${motorway}, ${name}`, town, area };
    });
  // The helper isBeforeExit is a constant set further down, so this function may run only after
  // that line has been reached.
  const nearExits = network.sections.filter(isBeforeExit).map((section) => {
    const { name, position } = section.to;
    // The station stands roughly 700 metres east and 700 metres south of the exit, while passedAt
    // stays at the exit itself.
    const aside: Position = [position[0] + 0.009, position[1] - 0.006];
    const town = nearestTown(position);
    return {
      section,
      passedAt: position,
      position: aside,
      name: `Parc ${name}`,
      address: 'Route de l’autoroute',
      town,
    };
  });
  // Numbers run on through both lists, since i becomes part of the id: the first station is
  // 100001. Having an area makes a station fast.
  return [...atAreas, ...nearExits].map((place, i) => furnished(place, i, 'area' in place));
});

/**
 * Goes by the section's id, not by a count of exits: 8 passes, 10 does not.
 */
const isBeforeExit = ({ class: roadClass, to, id }: Section): boolean =>
  roadClass === 'motorway' && to.kind === 'exit' && id % 4 === 0;

export function nearestTown([longitude, latitude]: Position): Town {
  // Squares suffice for comparing, without a root; on a tie the earlier town stays.
  const away = ({ position }: Town): number => (position[0] - longitude) ** 2 + (position[1] - latitude) ** 2;
  return townsOfFrance.reduce((best, town) => (away(town) < away(best) ? town : best));
}

type Place = Roadside & Pick<ChargingLocation, 'name' | 'address' | 'town' | 'area'> & { position: Position };

function furnished({ position, ...place }: Place, i: number, fast: boolean): ChargingLocation {
  const random = randomFrom(`charging ${place.name}`);
  // Gives 4 to 12 points at a service area and 1 to 4 near an exit. At least one is needed, as
  // consumptions.ts reads the first.
  const statuses = statusesOf(fast ? 4 + Math.floor(random() * 9) : 1 + Math.floor(random() * 4), random);
  const state = pins[stateOf(statuses)];
  return {
    ...place,
    ...plugs[fast ? Math.floor(random() * 2) : 2 + Math.floor(random() * 2)],
    id: String(100_001 + i),
    positions: [position],
    imageUrl: mapPicture(`charging-${state}`),
    zoomedOutImageUrl: mapPicture(`charging-${state}-small`),
    ...operators[Math.floor(random() * operators.length)],
    msps: msps.filter(({ isPelmMsp }) => isPelmMsp || random() < 0.6),
    paymentModes: random() < 0.7 ? ['CreditCard', 'OperatorContract'] : ['OperatorContract'],
    isOpen247: true,
    statuses,
  };
}

export const statusesOf = (points: number, random: () => number): Sent<EvseStatus>[] =>
  Array.from({ length: points }, () => {
    // Six in ten are available, a third busy, the rest out of order: 0.95 gives OutOfOrder.
    const state = random();
    return state < 0.6 ? 'Available' : state < 0.93 ? 'Busy' : 'OutOfOrder';
  });

/** A station has the status of its best charging point. */
export const stateOf = (statuses: readonly Sent<EvseStatus>[]): Sent<EvseStatus> =>
  (['Available', 'Busy', 'OutOfOrder'] as const).find((status) => statuses.includes(status)) ?? 'Unknown';

export const areaCode = ({ id }: MotorwayArea): string => `area-${id}`;
