/*
 * Builds the MapLibre style of the map, by day or by night, as plain data. mapStyle gets a
 * complete day style from dayStyle and, when the id contains "night", copies it with the day
 * colours swapped for their night partners, so the layers are described once and in day colours
 * only. Small helpers make the repeated pieces: area for fills, road for lines, place for town
 * names and byZoom for sizes that change with the zoom.
 */
import type {
  ExpressionSpecification,
  LayerSpecification,
  StyleSpecification,
  SymbolLayerSpecification,
} from 'maplibre-gl';

/**
 * The night colour is looked up by the value of a day colour, not by its name, so no two entries
 * may hold the same text: if hills became '#f7f6f2' like land, both would get the night colour of
 * the later one. A colour in a layer that is not in this table stays the same at night.
 */
const colours = {
  sea: '#cbe0ec',
  land: '#f7f6f2',
  hills: '#eff1e8',
  wood: '#e0e9d6',
  builtUp: '#e9e7e4',
  border: '#b9b7c4',
  roadEdge: '#d9d7d1',
  road: '#ffffff',
  mainRoad: '#f6dcae',
  motorway: '#f3c98b',
  name: '#4a5b6d',
  quietName: '#74808d',
  waterName: '#7fa6bd',
  shield: '#8a6a39',
};

/** The same map at night, for guidance. */
const nightColours: Readonly<Record<keyof typeof colours, string>> = {
  sea: '#20465c',
  land: '#22303f',
  hills: '#25343f',
  wood: '#213b3d',
  builtUp: '#293a4b',
  border: '#5f7388',
  roadEdge: '#1d2936',
  road: '#42556a',
  mainRoad: '#4d6279',
  motorway: '#5f7388',
  name: '#dfe6ec',
  quietName: '#a9b5c1',
  waterName: '#7fa6bd',
  shield: '#8a6a39',
};

/** Each list of fonts begins with a name that gives the weight. The names after it give the font. */
const face = ['Noto Sans Variable', 'Noto Sans'];
/**
 * The motorway shields and the towns of rank 1 use this weight, ranks 2 to 4 and the countries use
 * semibold, and the other towns and the road and street labels use regular.
 */
const bold = ['Noto Sans Bold', ...face];
const semibold = ['Noto Sans SemiBold', ...face];
const regular = ['Noto Sans Medium', ...face];
const italic = ['Noto Sans Italic', ...face];

/**
 * The sources entry in dayStyle has this same constant as its key, because a layer finds its tiles
 * by that key.
 */
const source = 'composite';
/**
 * A feature without name_fr falls back to its name, since coalesce takes the first value that is
 * not null.
 */
const name: ExpressionSpecification = ['coalesce', ['get', 'name_fr'], ['get', 'name']];
/**
 * The outline has the colour of the land, which keeps towns and countries legible across lines.
 * Road and street labels take the road colour instead, because they lie on the road.
 */
const halo = { 'text-halo-color': colours.land, 'text-halo-width': 1.5 };

/**
 * Stops are pairs of zoom and value, with rising zooms; outside them the nearest end value holds.
 * Base 1 grows evenly, a larger base grows slowly at first. For byZoom(1.5, 12, 1, 14, 6, 18, 28)
 * at zoom 13, the share is (1.5 - 1) / (1.5 * 1.5 - 1) = 0.4, so the value is 1 + 0.4 * 5 = 3.
 */
const byZoom = (base: number, ...stops: number[]): ExpressionSpecification =>
  ['interpolate', ['exponential', base], ['zoom'], ...stops] as ExpressionSpecification;
/**
 * Written with get rather than as the older ['==', 'class', value], because it is nested in all, !
 * and step below, and one filter cannot mix the two forms.
 */
const ofClass = (value: string): ExpressionSpecification => ['==', ['get', 'class'], value];

/**
 * Without a filter the spread adds no key at all, and the layer draws every feature of its source
 * layer.
 */
const area = (id: string, layer: string, colour: string, filter?: ExpressionSpecification): LayerSpecification => ({
  id,
  type: 'fill',
  source,
  'source-layer': layer,
  paint: { 'fill-color': colour },
  ...(filter && { filter }),
});

/**
 * Roads come in pairs: a "-case" layer and, after it in the list, a narrower one of the same kind.
 * What sticks out is the edge: at zoom 14 a street is 4.8 wide on a case of 6, which leaves 0.6 on
 * each side. A change to one width must keep the case the wider of the two.
 */
const road = (
  id: string,
  kind: string,
  colour: string,
  width: ExpressionSpecification,
  minzoom = 0,
): LayerSpecification => ({
  id,
  type: 'line',
  source,
  'source-layer': kind === 'street' || kind === 'avenue' ? 'street' : 'road',
  filter: ofClass(kind),
  minzoom,
  layout: { 'line-cap': 'round', 'line-join': 'round' },
  paint: { 'line-color': colour, 'line-width': width },
});

/** From this zoom level on, the map repeats a motorway's number along its line. */
const shieldsOnRoad = 12.5;

/**
 * Shared by two layers that take turns at shieldsOnRoad: a maxzoom is exclusive and a minzoom
 * inclusive, so at 12.5 exactly only the near one draws. The icon stretches around the text, so
 * longer numbers still fit.
 */
const shield: SymbolLayerSpecification['layout'] = {
  'text-field': ['get', 'ref'],
  'text-font': bold,
  'text-size': 10,
  'icon-image': 'motorway-shield',
  'icon-text-fit': 'both',
};

/** Towns of one or several ranks: the greater the town, the earlier and the larger its name. */
function place(
  ranks: [first: number, last: number],
  minzoom: number,
  size: ExpressionSpecification,
): LayerSpecification {
  // Both ends count: [6, 7] takes ranks 6 and 7. The calls in dayStyle cover 1 to 8 without
  // overlap, so no town is named by two layers.
  const [first, last] = ranks;
  // The id comes from the first rank, so no two calls may start at the same one. Lower sort keys
  // are placed first, hence the minus sign: a town of 500000 gets -500000 and wins the space from
  // one of 20000.
  return {
    id: `place-label-${first}`,
    type: 'symbol',
    source,
    'source-layer': 'place_label',
    filter: ['all', ['>=', ['get', 'rank'], first], ['<=', ['get', 'rank'], last]],
    minzoom,
    layout: {
      'text-field': name,
      'text-font': first === 1 ? bold : first <= 4 ? semibold : regular,
      'text-size': size,
      'text-max-width': 8,
      'text-padding': 3,
      'text-variable-anchor-offset': ['left', [0.6, 0], 'right', [-0.6, 0], 'top', [0, 0.45], 'bottom', [0, -0.45]],
      'text-justify': 'auto',
      'icon-image': ['step', ['zoom'], 'town', 11, ''],
      'symbol-sort-key': ['-', ['get', 'inhabitants']],
    },
    paint: { 'text-color': first <= 4 ? colours.name : colours.quietName, ...halo },
  };
}

export function mapStyle(owner: string, id: string): StyleSpecification {
  const style = dayStyle(owner, id);
  // The test is case-sensitive, and the id still names the sprite, so a night style loads its own
  // icons.
  if (!id.includes('night')) {
    return style;
  }
  const names = Object.keys(colours) as (keyof typeof colours)[];
  const night = new Map(names.map((name) => [colours[name], nightColours[name]]));
  // The reviver meets each value once, so a swapped colour is not swapped again. Numbers, ids and
  // operators are not in the map and come back unchanged. '#ffffff' turns into '#42556a' in the
  // roads and in the halos of their labels alike.
  return JSON.parse(JSON.stringify(style), (_, value) => night.get(value) ?? value) as StyleSpecification;
}

/** A calm map: what a driver looks for is the motorways, their numbers and the towns. */
function dayStyle(owner: string, id: string): StyleSpecification {
  // The order of the layers matters twice. Later layers paint over earlier ones, so motorways
  // cover the lesser roads. Labels are placed from the last layer backwards, so large towns near
  // the end claim their space before the shields, small towns and street names listed earlier,
  // which give way on a collision.
  return {
    version: 8,
    name: 'Streets',
    center: [2.7356, 46.9578],
    zoom: 5,
    sources: { [source]: { type: 'vector', url: 'mapbox://mapbox.mapbox-streets-v8' } },
    sprite: `mapbox://sprites/${owner}/${id}`,
    layers: [
      // Where a tile is missing or late, the map shows land.
      { id: 'background', type: 'background', paint: { 'background-color': colours.land } },
      area('landcover-hills', 'landcover', colours.hills, ofClass('hills')),
      area('landcover-wood', 'landcover', colours.wood, ofClass('wood')),
      area('landuse-built-up', 'landuse', colours.builtUp),
      {
        id: 'waterway',
        type: 'line',
        source,
        'source-layer': 'waterway',
        layout: { 'line-cap': 'round', 'line-join': 'round' },
        paint: { 'line-color': colours.sea, 'line-width': byZoom(1.4, 4, 0.6, 8, 2.8, 12, 8, 16, 40) },
      },
      area('water', 'water', colours.sea),
      {
        id: 'admin-0-boundary',
        type: 'line',
        source,
        'source-layer': 'admin',
        paint: { 'line-color': colours.border, 'line-width': byZoom(1.2, 4, 0.8, 10, 2), 'line-dasharray': [4, 2.5] },
      },
      road('street-case', 'street', colours.roadEdge, byZoom(1.5, 12, 1, 14, 6, 18, 28), 12),
      road('street', 'street', colours.road, byZoom(1.5, 12, 0.6, 14, 4.8, 18, 25), 12),
      road('street-avenue-case', 'avenue', colours.roadEdge, byZoom(1.5, 11, 1.2, 14, 9, 18, 38), 11),
      road('street-avenue', 'avenue', colours.road, byZoom(1.5, 11, 0.8, 14, 7.5, 18, 35), 11),
      road('road-local-case', 'local', colours.roadEdge, byZoom(1.5, 7, 1.8, 10, 3.8, 14, 11, 18, 40), 7),
      road('road-local', 'local', colours.road, byZoom(1.5, 7, 1, 10, 2.6, 14, 9, 18, 36), 7),
      road('road-main-case', 'main', colours.roadEdge, byZoom(1.5, 6, 2, 8, 3.8, 10, 5.6, 14, 14, 18, 46), 6),
      road('road-main', 'main', colours.road, byZoom(1.5, 6, 1.2, 8, 2.6, 10, 4.2, 14, 11.5, 18, 42), 6),
      road('road-motorway-case', 'motorway', colours.road, byZoom(1.5, 4, 1.4, 8, 5.5, 10, 8.5, 14, 20, 18, 64)),
      road('road-motorway', 'motorway', colours.motorway, byZoom(1.5, 4, 0.9, 8, 3, 10, 5, 14, 15, 18, 56)),
      {
        id: 'bridge-oneway-arrow-white',
        type: 'symbol',
        source,
        'source-layer': 'road',
        filter: ofClass('motorway'),
        minzoom: 14,
        layout: { 'symbol-placement': 'line', 'symbol-spacing': 220, 'icon-image': 'oneway-white', 'icon-padding': 2 },
      },
      {
        id: 'road-label',
        type: 'symbol',
        source,
        'source-layer': 'road',
        filter: ['!', ofClass('motorway')],
        minzoom: 10,
        layout: {
          'symbol-placement': 'line',
          'symbol-spacing': 300,
          'text-field': ['get', 'ref'],
          'text-font': regular,
          'text-size': 10.5,
          'text-max-angle': 30,
        },
        paint: { 'text-color': colours.quietName, 'text-halo-color': colours.road, 'text-halo-width': 1.5 },
      },
      {
        id: 'street-label',
        type: 'symbol',
        source,
        'source-layer': 'street',
        minzoom: 13,
        layout: {
          'symbol-placement': 'line',
          'symbol-spacing': 400,
          'text-field': ['get', 'name'],
          'text-font': regular,
          'text-size': byZoom(1, 13, 9.5, 17, 13),
          'text-max-angle': 30,
        },
        paint: { 'text-color': colours.quietName, 'text-halo-color': colours.road, 'text-halo-width': 1.5 },
      },
      {
        id: 'natural-label',
        type: 'symbol',
        source,
        'source-layer': 'natural_label',
        minzoom: 4,
        filter: ['step', ['zoom'], ofClass('sea'), 8, true],
        layout: {
          'text-field': name,
          'text-font': italic,
          'text-size': byZoom(1, 4, 11, 9, 13),
          'text-letter-spacing': 0.06,
          'text-max-width': 6,
        },
        paint: { 'text-color': colours.waterName },
      },
      place([8, 8], 9, byZoom(1, 9, 11, 13, 16)),
      place([6, 7], 7, byZoom(1, 7, 9.5, 13, 14)),
      {
        id: 'waterway-label',
        type: 'symbol',
        source,
        'source-layer': 'waterway',
        minzoom: 7,
        layout: {
          'symbol-placement': 'line',
          'symbol-spacing': 280,
          'text-field': name,
          'text-font': italic,
          'text-size': byZoom(1, 7, 10.5, 12, 14),
          'text-letter-spacing': 0.06,
          'text-max-angle': 60,
        },
        paint: { 'text-color': colours.waterName, 'text-halo-color': colours.land, 'text-halo-width': 1 },
      },
      place([5, 5], 6.6, byZoom(1, 7, 10.5, 13, 16)),
      {
        id: 'road-number-shield',
        type: 'symbol',
        source,
        'source-layer': 'motorway_number',
        minzoom: 5.8,
        maxzoom: shieldsOnRoad,
        filter: ['<=', ['get', 'rank'], ['step', ['zoom'], 1, 6.6, 2, 7.8, 3, 9, 4, 10.5, 5]],
        layout: { ...shield, 'icon-padding': 4, 'symbol-sort-key': ['get', 'rank'] },
        paint: { 'text-color': colours.shield },
      },
      {
        id: 'road-number-shield-near',
        type: 'symbol',
        source,
        'source-layer': 'road',
        filter: ['all', ofClass('motorway'), ['==', ['slice', ['get', 'ref'], 0, 1], 'A']],
        minzoom: shieldsOnRoad,
        layout: {
          ...shield,
          'symbol-placement': 'line',
          'symbol-spacing': 350,
          'icon-padding': 40,
          'text-rotation-alignment': 'viewport',
          'icon-rotation-alignment': 'viewport',
        },
        paint: { 'text-color': colours.shield },
      },
      place([4, 4], 6.3, byZoom(1, 6, 10.5, 8, 12, 13, 17)),
      place([3, 3], 5.7, byZoom(1, 6, 11, 8, 12.5, 13, 18)),
      place([2, 2], 4.9, byZoom(1, 5, 10.5, 8, 13.5, 13, 20)),
      place([1, 1], 3, byZoom(1, 4, 11, 8, 17, 13, 24)),
      {
        id: 'country-label',
        type: 'symbol',
        source,
        'source-layer': 'country_label',
        minzoom: 2,
        maxzoom: 6.5,
        layout: {
          'text-field': name,
          'text-font': semibold,
          'text-size': byZoom(1, 3, 10, 6, 13),
          'text-transform': 'uppercase',
          'text-letter-spacing': 0.15,
        },
        paint: { 'text-color': colours.quietName, ...halo },
      },
    ],
  };
}
