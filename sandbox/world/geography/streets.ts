import { isWithin } from './borders.ts';
import { readData } from './data.ts';
import { distanceBetween, randomFrom, type Position } from './geometry.ts';
import { towns, type Town } from './places.ts';

export interface Street {
  name: string;
  town: Town;
  line: Position[];
  /** A wide street that crosses the town. */
  avenue: boolean;
}

/** Every French town uses the common street names. The great cities have names of their own as well. */
const streetNames = readData<{ common: string[]; own: Record<string, string[]> }>('street-names');

/** Metres between two parallel streets. */
const spacing = 210;
/** Metres from one degree of latitude to the next. */
export const degree = 111_200;

const greatestReach = 6000;

/** How far a town's streets lead from its centre, in metres. */
export const reachOf = ({ inhabitants }: Town): number => Math.min(greatestReach, 14 * Math.sqrt(inhabitants) ** 0.88);

function streetsOf(town: Town): Street[] {
  const random = randomFrom(town.name);
  const reach = reachOf(town);
  const around = towns.filter(
    (other) => other !== town && distanceBetween(other.position, town.position) < 2 * greatestReach,
  );
  const turn = (random() - 0.5) * 1.2;
  const phases = Array.from({ length: 4 }, () => random() * 6);
  const shrink = Math.cos((town.position[1] * Math.PI) / 180);

  /** Where two streets cross, counted from the town's centre. Undefined outside the town or in the water. */
  const crossing = (column: number, row: number): Position | undefined => {
    const x = spacing * (column + 0.45 * Math.sin(row * 0.7 + phases[0]) + 0.3 * Math.sin(column * 1.9 + phases[1]));
    const y = spacing * (row + 0.45 * Math.sin(column * 0.6 + phases[2]) + 0.3 * Math.sin(row * 2.1 + phases[3]));
    if (Math.hypot(x, y) > reach * (0.85 + 0.15 * Math.sin(3 * Math.atan2(y, x) + phases[0]))) {
      return undefined;
    }
    const east = x * Math.cos(turn) - y * Math.sin(turn);
    const north = x * Math.sin(turn) + y * Math.cos(turn);
    const position: Position = [
      Math.round((town.position[0] + east / degree / shrink) * 1e6) / 1e6,
      Math.round((town.position[1] + north / degree) * 1e6) / 1e6,
    ];
    const share = Math.hypot(x, y) / reach;
    if (around.some((other) => distanceBetween(other.position, position) / reachOf(other) < share)) {
      return undefined;
    }
    return isWithin(town.country, position) ? position : undefined;
  };

  const count = Math.ceil(reach / spacing);
  const steps = Array.from({ length: 2 * count + 1 }, (_, i) => i - count);
  const lines = steps
    .flatMap((main) =>
      [true, false].flatMap((upright) => {
        const crossings = steps.map((step) => (upright ? crossing(main, step) : crossing(step, main)));
        return runs(crossings).map((line) => ({ line, avenue: main % 4 === 0, rank: Math.abs(main) }));
      }),
    )
    .flatMap(({ line, avenue, rank }) =>
      cut(line, avenue ? 40 : 4 + Math.floor(random() * 5)).map((part) => ({ line: part, avenue, rank })),
    )
    .sort((a, b) => a.rank - b.rank);
  const names = [...(streetNames.own[town.name] ?? []), ...shuffled(streetNames.common, random)];
  return lines.map(({ line, avenue }, i) => ({ name: names[i] ?? '', town, line, avenue }));
}

/** Splits a row of points into lines at its gaps. */
function runs(points: readonly (Position | undefined)[]): Position[][] {
  const lines: Position[][] = [[]];
  for (const point of points) {
    if (point) {
      lines.at(-1)?.push(point);
    } else {
      lines.push([]);
    }
  }
  return lines.filter((line) => line.length > 1);
}

function cut(line: Position[], length: number): Position[][] {
  const parts: Position[][] = [];
  for (let start = 0; start < line.length - 1; start += length) {
    parts.push(line.slice(start, start + length + 1));
  }
  return parts;
}

function shuffled(values: string[], random: () => number): string[] {
  return values
    .map((value) => ({ value, order: random() }))
    .sort((a, b) => a.order - b.order)
    .map(({ value }) => value);
}

let known: Street[] | undefined;

/** The streets of the French towns, laid out when first asked for. The outermost small streets have no name. */
export const allStreets = (): readonly Street[] =>
  (known ??= towns.filter(({ country }) => country.code === 'FR').flatMap(streetsOf));
