import type { Feature, Geometry, Position as AnyPosition } from 'geojson';
import { feature, mesh } from 'topojson-client';
import { atlas } from '../world/geography/borders.ts';
import { distanceBetween, type Position } from '../world/geography/geometry.ts';
import { hills, lakes, patch, rivers, seas, woods } from '../world/geography/landscape.ts';
import { network, type RoadClass, type Section } from '../world/geography/network.ts';
import { countries, languages, nameIn, towns, type Language, type Town } from '../world/geography/places.ts';
import { allStreets, reachOf } from '../world/geography/streets.ts';
import { trafficSegments } from '../world/geography/traffic.ts';
import type { TileLayer } from './tileset.ts';

type Properties = Record<string, string | number | boolean>;

const located = (geometry: Geometry, properties: Properties = {}): Feature => ({
  type: 'Feature',
  geometry,
  properties,
});
const point = (coordinates: Position, properties: Properties): Feature =>
  located({ type: 'Point', coordinates }, properties);
const polygon = (ring: AnyPosition[], properties: Properties = {}): Feature =>
  located({ type: 'Polygon', coordinates: [ring] }, properties);
const line = (coordinates: Position[], properties: Properties = {}): Feature =>
  located({ type: 'LineString', coordinates }, properties);

const namesOf = (name: string): Properties => ({
  name,
  ...Object.fromEntries(languages.map((language) => [`name_${language}`, nameIn(name, language)])),
});

/** Ranks a town from 1 (a great city) to 7 (a small town). Towns appear in this order when the user zooms in. */
function rankOf(inhabitants: number): number {
  const steps = [225_000, 130_000, 75_000, 40_000, 18_000, 9000];
  const rank = steps.findIndex((step) => inhabitants >= step);
  return rank < 0 ? 7 : rank + 1;
}

const world: Position[] = [
  [-180, 85.1],
  [-180, -85.1],
  [180, -85.1],
  [180, 85.1],
  [-180, 85.1],
];

/** The oceans and the inland seas. The map draws them over whatever reaches into them. */
function seaAreas(): Feature[] {
  const { features } = feature(atlas(), atlas().objects.land);
  const land = features.flatMap(({ geometry }) => (geometry.type === 'MultiPolygon' ? geometry.coordinates : []));
  return [
    located({ type: 'Polygon', coordinates: [world, ...land.map(([coast]) => coast)] }),
    ...land.flatMap(([, ...inlandSeas]) => inlandSeas.map((shore) => polygon(shore))),
  ];
}

const builtUpAreas = (): Feature[] =>
  towns
    .filter(({ inhabitants }) => inhabitants >= 4000)
    .map((town) => {
      const size = (reachOf(town) / 1000) * 1.25;
      return polygon(patch(town.position, size, size, town.name), { class: 'built_up' });
    });

const woodsAndHills = (): Feature[] => [
  ...hills.map((ring) => polygon(ring, { class: 'hills' })),
  ...woods.map((ring) => polygon(ring, { class: 'wood', minzoom: 6 })),
];

/** Whether a town lies close to a greater one: the map names it only when there is room beside the city. */
const isSuburb = (town: Town): boolean =>
  towns.some(
    ({ position, inhabitants }) =>
      inhabitants > town.inhabitants * 1.4 && distanceBetween(position, town.position) < 4000 + inhabitants / 60,
  );

/** Metres between two labels with a motorway's number, and the zoom level from which the labels stand so close. */
const numberSpacings = [
  { spacing: 150_000, minzoom: 5 },
  { spacing: 70_000, minzoom: 6 },
  { spacing: 32_000, minzoom: 7 },
  { spacing: 13_000, minzoom: 9 },
  { spacing: 5000, minzoom: 10 },
] as const;

/** The points along each motorway where its number may stand, well away from junctions. Low ranks show first. */
function motorwayNumbers(): Feature[] {
  const roads = Map.groupBy(
    network.sections.filter((section) => section.class === 'motorway' && /^A\d/.test(section.road)),
    ({ road }) => road,
  );
  return [...roads].flatMap(([ref, sections]) => {
    const length = sections.reduce((sum, section) => sum + section.length, 0);
    const candidates = sections.flatMap(candidatesAlong);
    const numbers: { position: Position; rank: number; minzoom: number }[] = [];
    for (const [i, { spacing, minzoom }] of numberSpacings.entries()) {
      if (length < spacing / 2) {
        continue;
      }
      const roomy = candidates.toSorted((a, b) => Math.min(b.room, spacing / 8) - Math.min(a.room, spacing / 8));
      for (const { position } of roomy) {
        if (numbers.every((number) => distanceBetween(number.position, position) >= spacing)) {
          numbers.push({ position, rank: i + 1, minzoom });
        }
      }
    }
    return numbers.map(({ position, ...properties }) => point(position, { ref, ...properties }));
  });
}

/** The points of a section where a label may stand, with the metres from each to the section's nearer end. */
function candidatesAlong({ line: course, length }: Section): { position: Position; room: number }[] {
  let driven = 0;
  return course.slice(1, -1).map((position, i) => {
    driven += distanceBetween(course[i], position);
    return { position, room: Math.min(driven, length - driven) };
  });
}

const textsOf = (names: Record<Language, string>): Properties => ({
  name: names.fr,
  ...Object.fromEntries(languages.map((language) => [`name_${language}`, names[language]])),
});

const countryNames = (): Feature[] =>
  [...countries.values()].flatMap(({ names, label }) => (label ? point(label, textsOf(names)) : []));

const waterNames = (): Feature[] => [
  ...seas.map(({ names, position }) => point(position, { class: 'sea', ...textsOf(names) })),
  ...lakes.map(({ name, outline }) => point(centreOf(outline), { class: 'lake', ...namesOf(name) })),
];

/** The name of the tunnel under the Channel, which the map does not draw. */
const undersea = 'Tunnel sous la Manche';

/** The zoom levels from which tiles contain roads and towns: a level before the map draws them, or 0. */
const roadsFrom: Readonly<Record<RoadClass, number>> = { motorway: 0, main: 5, local: 7 };
const townsFrom = [0, 0, 4, 5, 6, 6, 6, 7, 8];

/** The layers of the base map. */
export const baseMap: Readonly<Record<string, TileLayer>> = {
  landcover: { features: woodsAndHills },
  landuse: { features: builtUpAreas },
  water: { features: () => [...seaAreas(), ...lakes.map(({ outline }) => polygon(outline))] },
  waterway: { features: () => rivers.map(({ name, line: course }) => line(course, namesOf(name))) },
  admin: { features: () => [located(mesh(atlas(), atlas().objects.countries, (a, b) => a !== b))] },
  road: {
    features: () =>
      network.sections
        .filter(({ road }) => road !== undersea)
        .map(({ class: roadClass, road, tolled, line: course }) =>
          line(course, { class: roadClass, ref: road, toll: tolled, minzoom: roadsFrom[roadClass] }),
        ),
  },
  street: {
    minzoom: 11,
    features: () =>
      allStreets().map(({ name, avenue, line: course }) => line(course, { class: avenue ? 'avenue' : 'street', name })),
  },
  motorway_number: { features: motorwayNumbers },
  natural_label: { features: waterNames },
  country_label: { features: countryNames },
  place_label: {
    features: () =>
      towns.map((town) => {
        const { name, position, inhabitants, country } = town;
        const known = country.code === 'FR' ? inhabitants : inhabitants / 4;
        const rank = isSuburb(town) ? 8 : rankOf(known);
        return point(position, {
          ...namesOf(name),
          rank,
          inhabitants,
          country: country.code,
          minzoom: townsFrom[rank],
        });
      }),
  },
};

/** The motorways that the map colours by their traffic, with a line for each direction. */
export const trafficMap: Readonly<Record<string, TileLayer>> = {
  pit_traffic: { features: () => trafficSegments.map(({ id, line: course }) => ({ ...line(course), id })) },
};

function centreOf(ring: readonly Position[]): Position {
  const middle = (axis: 0 | 1): number => {
    const values = ring.map((corner) => corner[axis]);
    return (Math.min(...values) + Math.max(...values)) / 2;
  };
  return [middle(0), middle(1)];
}
