import type { Feature, Geometry, Position as AnyPosition } from 'geojson';
import { feature, mesh } from 'topojson-client';
import { atlas } from '../world/geography/borders.ts';
import type { Position } from '../world/geography/geometry.ts';
import { hills, lakes, patch, rivers, seas, woods } from '../world/geography/landscape.ts';
import { network } from '../world/geography/network.ts';
import { countries, languages, nameIn, towns } from '../world/geography/places.ts';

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

/** From 1, the great cities, to 7, the small towns: the order in which they appear when zooming in. */
function rankOf(inhabitants: number): number {
  const steps = [400_000, 140_000, 75_000, 40_000, 18_000, 9000];
  const rank = steps.findIndex((step) => inhabitants >= step);
  return rank < 0 ? 7 : rank + 1;
}

const countryLabels: Readonly<Record<string, Position>> = {
  FR: [2.6, 46.75],
  ES: [-3.6, 40.4],
  IT: [9.8, 44.9],
  CH: [8.1, 46.85],
  DE: [9.6, 50.3],
  BE: [4.75, 50.65],
  NL: [5.6, 52.2],
  GB: [-1.4, 52.2],
  PT: [-8.1, 39.8],
};

/** The features of the base map, by layer. */
export function baseMapLayers(): Record<string, Feature[]> {
  return {
    land: [feature(atlas(), atlas().objects.land)].flatMap((land) => ('features' in land ? land.features : [land])),
    landcover: [
      ...hills.map((ring) => polygon(ring, { class: 'hills' })),
      ...woods.map((ring) => polygon(ring, { class: 'wood' })),
    ],
    landuse: towns
      .filter(({ inhabitants }) => inhabitants >= 4000)
      .map(({ name, position, inhabitants }) => {
        const size = 0.075 * Math.sqrt(inhabitants / 10) ** 0.9;
        return polygon(patch(position, size, size, name), { class: 'built_up' });
      }),
    water: lakes.map(({ outline }) => polygon(outline)),
    waterway: rivers.map(({ name, line: course }) => line(course, namesOf(name))),
    admin: [located(mesh(atlas(), atlas().objects.countries, (a, b) => a !== b))],
    road: network.sections.map((section) =>
      line(section.line, {
        class: section.class,
        ref: section.road,
        ref_length: section.road.length,
        toll: section.tolled,
      }),
    ),
    natural_label: [
      ...seas.map(([fr, en, de, nl, position]) =>
        point(position, { class: 'sea', name: fr, name_fr: fr, name_en: en, name_de: de, name_nl: nl }),
      ),
      ...lakes.map(({ name, outline }) => point(centreOf(outline), { class: 'lake', ...namesOf(name) })),
    ],
    country_label: Object.entries(countryLabels).map(([code, position]) => {
      const names = countries.get(code)!.names;
      return point(position, {
        name: names.fr,
        ...Object.fromEntries(languages.map((language) => [`name_${language}`, names[language]])),
      });
    }),
    place_label: towns.map(({ name, position, inhabitants, country }) =>
      point(position, { ...namesOf(name), rank: rankOf(inhabitants), inhabitants, country: country.code }),
    ),
  };
}

/** Each direction of the motorways is a feature of its own, so that each can take its own colour. */
export function trafficLayers(): Record<string, Feature[]> {
  const sections = network.sections.filter((section) => section.class === 'motorway');
  return {
    pit_traffic: sections.flatMap((section) => [
      { ...line(section.line), id: section.id * 2 },
      { ...line([...section.line].reverse()), id: section.id * 2 + 1 },
    ]),
  };
}

const centreOf = (ring: readonly Position[]): Position => {
  const middle = (axis: 0 | 1): number => {
    const values = ring.map((corner) => corner[axis]);
    return (Math.min(...values) + Math.max(...values)) / 2;
  };
  return [middle(0), middle(1)];
};
