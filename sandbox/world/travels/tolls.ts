import type { TollStationsSummary } from '@domain/travel/travel';
import { distanceBetween, type Position } from '../geography/geometry.ts';
import { network } from '../geography/network.ts';
import { part } from '../world.ts';

/** Euros a kilometre, by vehicle class. */
const rates: Readonly<Record<number, number>> = { 1: 0.103, 2: 0.158, 3: 0.226, 4: 0.305, 5: 0.062 };

export const isVehicleClass = (value: unknown): value is number => Number(value) in rates;

const keyOf = (from: Position, to: Position): string =>
  [from, to]
    .map((position) => position.map((degrees) => Math.round(degrees * 1e5)).join())
    .sort()
    .join(' ');

/** The pieces of all tolled motorways: a line is told by its points alone. */
const tolledPieces = part(
  () =>
    new Set(
      network.sections
        .filter(({ tolled }) => tolled)
        .flatMap(({ line }) => line.slice(1).map((position, i) => keyOf(line[i], position))),
    ),
);

/** What a vehicle of the class pays on this line, in euros. */
export function tollOf(line: readonly Position[], vehicleClass: number): TollStationsSummary {
  const metres = line
    .slice(1)
    .map((position, i) => (tolledPieces().has(keyOf(line[i], position)) ? distanceBetween(line[i], position) : 0))
    .reduce((sum, length) => sum + length, 0);
  return { totalPrice: Math.round((metres / 1000) * rates[vehicleClass] * 10) / 10, messageCode: null };
}
