import type { Feature, MultiPolygon, Polygon } from 'geojson';
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { feature } from 'topojson-client';
import type { GeometryCollection, Topology } from 'topojson-specification';
import { isInside, type Position } from './geometry.ts';
import { countries, type Country } from './places.ts';

type Atlas = Topology<{ countries: GeometryCollection; land: GeometryCollection }>;

let readAtlas: Atlas | undefined;

/** The coasts and borders of the world. */
export const atlas = (): Atlas =>
  (readAtlas ??= JSON.parse(
    readFileSync(createRequire(import.meta.url).resolve('world-atlas/countries-10m.json'), 'utf8'),
  ) as Atlas);

type Edge = readonly [from: Position, to: Position];

/** The edges of a country's outline by rows of latitude: a position is compared only with the edges of its row. */
type Outline = ReadonlyMap<number, readonly Edge[]>;

const rowsPerDegree = 50;
const outlines = new Map<Country, Outline>();

function outlineOf(country: Country): Outline {
  const known = outlines.get(country);
  if (known) {
    return known;
  }
  const { geometries } = atlas().objects.countries;
  const shape = geometries.find(({ id }) => id === country.atlasId);
  const { geometry } = feature(atlas(), shape!) as Feature<Polygon | MultiPolygon>;
  const rings = geometry.type === 'Polygon' ? geometry.coordinates : geometry.coordinates.flat();
  const rows = new Map<number, Edge[]>();
  for (const ring of rings as Position[][]) {
    for (let i = 1; i < ring.length; i++) {
      const edge = [ring[i - 1], ring[i]] as const;
      const [low, high] = [edge[0][1], edge[1][1]].sort((a, b) => a - b);
      for (let row = Math.floor(low * rowsPerDegree); row <= Math.floor(high * rowsPerDegree); row++) {
        const others = rows.get(row);
        if (others) {
          others.push(edge);
        } else {
          rows.set(row, [edge]);
        }
      }
    }
  }
  outlines.set(country, rows);
  return rows;
}

/** Whether a place lies on a country's land, as exactly as the maps draw its coast. */
export const isWithin = (country: Country, position: Position): boolean =>
  isInside(outlineOf(country).get(Math.floor(position[1] * rowsPerDegree)) ?? [], position);

export const countryAt = (position: Position): Country | undefined =>
  [...countries.values()].find((country) => isWithin(country, position));
