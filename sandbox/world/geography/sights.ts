/*
 * Loads the named sights and links each to its town by exact name; a name missing from the towns
 * would leave `town` undefined without an error here.
 */
import { readData } from './data.ts';
import type { Position } from './geometry.ts';
import { towns, type Town } from './places.ts';

/** A place that drivers look for by its name. */
export interface Sight {
  name: string;
  town: Town;
  position: Position;
}

export const sights: readonly Sight[] = readData<[name: string, town: string, longitude: number, latitude: number][]>(
  'sights',
).map(([name, town, longitude, latitude]) => ({
  name,
  town: towns.find((candidate) => candidate.name === town)!,
  position: [longitude, latitude],
}));
