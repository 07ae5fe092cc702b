import {
  chargingLocations,
  msps,
  nearestTown,
  statusesOf,
  townsOfFrance,
  type ChargingLocation,
  type ChargingStation,
  type Plug,
} from './charging-locations.ts';
import { isWithin } from './geography/borders.ts';
import { distanceBetween, randomFrom, type Position } from './geography/geometry.ts';
import { allStreets, degree } from './geography/streets.ts';

const count = 30_000;
/** Metres between two stations of a town, so that none covers another on a map that shows the town. */
const apart = 700;

const networks = [
  { operator: 'EasyCharge', brand: 'EasyCharge' },
  { operator: 'Freshmile', brand: 'FreshMile' },
  { operator: 'Ionity', brand: 'Ionity' },
  { operator: 'Shell Recharge', brand: 'ShellRecharge' },
  { operator: 'TotalEnergies', brand: 'Total' },
  { operator: 'Tesla', brand: 'Tesla' },
  { operator: 'VauclusElec', brand: 'VauclusElec' },
  { operator: 'Smoys', brand: 'Smoys' },
  { operator: 'Régie électrique', brand: 'Régie électrique' },
];

/** How many of two hundred stations have each plug. Most plugs are slow, and show only on a map of their town. */
const plugs = Object.entries({
  'Type2 22': 12,
  'Type2 11': 24,
  'Type2 7': 40,
  'Type2 3': 52,
  'Type2cable 22': 12,
  'DomesticEF 3': 14,
  'ComboType2 50': 10,
  'ComboType2 150': 8,
  'ComboType2 300': 5,
  'CHAdeMO 50': 4,
  'Type3c 22': 6,
  'Type1 7': 5,
  'Type3a 3': 2,
  'P17B 7': 2,
  'P17R 22': 2,
  'TeslaRoadster 16': 1,
  'AVCON 6': 1,
}).flatMap(([plug, share]): Plug[] => {
  const [connectorType, power] = plug.split(' ');
  return Array(share).fill({ connectorType, power: Number(power) });
});

type Place = Pick<ChargingStation, 'name' | 'address' | 'town'> & { position: Position };
type Random = () => number;

let known: readonly ChargingStation[] | undefined;

/** All stations of France: those that drivers of a motorway pass, and many more, made up when first asked for. */
export const chargingStations = (): readonly ChargingStation[] => (known ??= withFurther(chargingLocations()));

function withFurther(first: readonly ChargingLocation[]): ChargingStation[] {
  const random = randomFrom('charging stations');
  const places = placesInTowns(random);
  const villages = placesInVillages(random, count - first.length - places.length);
  const nextId = Number(first.at(-1)!.id) + 1;
  return [...first, ...[...places, ...villages].map((place, i) => furnished(place, String(nextId + i), random))];
}

/** Finds places along the streets of each town, for as many stations as have room there. */
function placesInTowns(random: Random): Place[] {
  return [...Map.groupBy(allStreets(), ({ town }) => town)].flatMap(([town, streets]) => {
    const places: Place[] = [];
    for (const { name, line } of streets) {
      for (const [i, to] of line.slice(1).entries()) {
        const position = somewhereOn([line[i], to], random);
        if (places.every((other) => isApart(other.position, position))) {
          const address = `${1 + Math.floor(random() * 90)} ${name}`;
          const place = name ? { name, address } : { name: `Parc ${town.name}`, address: 'Zone d’activité' };
          places.push({ ...place, town, position });
        }
      }
    }
    return places;
  });
}

/** Compares the latitudes first, which settles most cases in a tenth of the time. */
const isApart = (a: Position, b: Position): boolean =>
  Math.abs(a[1] - b[1]) * degree > apart || distanceBetween(a, b) > apart;

/** Spreads places evenly all over the country. */
function placesInVillages(random: Random, length: number): Place[] {
  const places: Place[] = [];
  while (places.length < length) {
    const position: Position = [rounded(-5 + 15 * random()), rounded(41 + 10.5 * random())];
    if (isWithin(townsOfFrance[0].country, position)) {
      places.push({ name: 'Mairie', address: 'Place de la Mairie', town: nearestTown(position), position });
    }
  }
  return places;
}

const oneOf = <T>(all: readonly T[], random: Random): T => all[Math.floor(random() * all.length)];
const rounded = (degrees: number): number => Math.round(degrees * 1e6) / 1e6;

function somewhereOn(line: readonly Position[], random: Random): Position {
  const segment = Math.floor(random() * (line.length - 1));
  const [from, to] = [line[segment], line[segment + 1]];
  const share = random();
  const between = (axis: 0 | 1): number => rounded(from[axis] + (to[axis] - from[axis]) * share);
  return [between(0), between(1)];
}

function furnished({ position, ...place }: Place, id: string, random: Random): ChargingStation {
  const plug = oneOf(plugs, random);
  const points = 1 + Math.floor(random() * (plug.power > 100 ? 8 : 4));
  const isKnown = random() < 0.85;
  return {
    ...place,
    ...plug,
    ...oneOf(networks, random),
    id,
    positions: [position],
    msps: msps.filter(() => random() < 0.6),
    paymentModes: random() < 0.08 ? ['Free'] : ['CreditCard', 'OperatorContract'],
    isOpen247: random() < 0.8,
    statuses: isKnown ? statusesOf(points, random) : Array(points).fill('Unknown'),
  };
}
