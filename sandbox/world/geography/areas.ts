/*
 * Places the known service and rest areas on the road network once, at load. Each listed position
 * is moved to the nearest point of its motorway, and the nearest French town is then sought from
 * that point.
 */
import { readData } from './data.ts';
import { distanceBetween, nearestPointOn, type Position } from './geometry.ts';
import { network } from './network.ts';
import { towns, type Town } from './places.ts';

/** A service area has a station and a shop, a rest area tables and toilets. */
export interface MotorwayArea {
  id: number;
  name: string;
  motorway: string;
  kind: 'service' | 'rest';
  position: Position;
  /** The nearest town. */
  town: Town;
}

type Known = [name: string, kind: MotorwayArea['kind'], longitude: number, latitude: number];

const townsOfFrance = towns.filter(({ country }) => country.code === 'FR');

export const motorwayAreas: readonly MotorwayArea[] = Object.entries(readData<Record<string, Known[]>>('areas'))
  .flatMap(([motorway, known]) => known.map((area) => ({ motorway, area })))
  .map(({ motorway, area: [name, kind, ...wanted] }, i) => {
    const candidates = network.sections
      .filter(({ road }) => road === motorway)
      .map(({ line }) => nearestPointOn(line, wanted))
      .sort((a, b) => a.distance - b.distance);
    // A motorway can have several sections, so the nearest one wins. With no section of that name,
    // this line throws.
    const position = candidates[0].position;
    const town = townsOfFrance.reduce((best, other) =>
      distanceBetween(other.position, position) < distanceBetween(best.position, position) ? other : best,
    );
    // Ids follow the order of the data: an entry inserted early shifts those after it.
    return { id: i + 1, name, motorway, kind, position, town };
  });
