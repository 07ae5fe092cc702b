import type { TollStationsSummary } from '@domain/travel/travel';
import { distanceBetween, type Position } from '../geography/geometry.ts';
import { motorwayPiece } from '../geography/pieces.ts';

/** Euros a kilometre, by vehicle class. */
const rates: Readonly<Record<number, number>> = { 1: 0.103, 2: 0.158, 3: 0.226, 4: 0.305, 5: 0.062 };

export const isVehicleClass = (value: unknown): value is number => Number(value) in rates;

/** What a vehicle of the class pays on this line, in euros. */
export function tollOf(line: readonly Position[], vehicleClass: number): TollStationsSummary {
  const metres = line
    .slice(1)
    .map((position, i) => (motorwayPiece(line[i], position)?.section.tolled ? distanceBetween(line[i], position) : 0))
    .reduce((sum, length) => sum + length, 0);
  return { totalPrice: Math.round((metres / 1000) * rates[vehicleClass] * 10) / 10, messageCode: undefined };
}
