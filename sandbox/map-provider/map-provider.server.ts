/*
 * Serves styles, sprites, vector tiles, geocoding and directions as a fastify plugin. A hook first
 * demands an access token; each route then checks its path, turns the query's texts into typed
 * values and hands them to the module that does the work. Bad input ends in `refuse` with a status
 * and a reason, and the code after such a call relies on not being reached.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { readFile } from 'node:fs/promises';
import { originOf } from '../ports.ts';
import { refuse } from '../server.ts';
import type { Position } from '../world/geography/geometry.ts';
import { languages, type Language } from '../world/geography/places.ts';
import { baseMap, trafficMap } from './base-map.ts';
import { chargingMap } from './charging-map.ts';
import { directions, type DirectionsQuery } from './directions.ts';
import { findPlaces, placesAt, type GeocodingQuery, type PlaceType } from './geocoding.ts';
import { spriteIndex } from './sprite.ts';
import { mapStyle } from './style.ts';
import { Tileset } from './tileset.ts';

const vectorTile = 'application/x-protobuf';

/** The tilesets by name, without the provider's account that stands before it. */
const tilesets: Readonly<Record<string, Tileset>> = {
  'mapbox-streets-v8': new Tileset(baseMap),
  'pitv2-traffic': new Tileset(trafficMap),
  'referentiel-digital-mk': new Tileset(chargingMap),
};

/**
 * Looks up what follows the first dot: `mapbox.mapbox-streets-v8` finds `mapbox-streets-v8`. An id
 * without a dot is looked up whole, as `indexOf` then gives -1 and the cut starts at 0.
 */
const tilesetOf = (id: string): Tileset =>
  tilesets[id.slice(id.indexOf('.') + 1)] ?? refuse(404, `there is no tileset "${id}"`);

/** Styles, vector tiles, geocoding and directions over the sandbox's world, at the provider's own addresses. */
export async function mapProvider(app: FastifyInstance): Promise<void> {
  app.addHook('onRequest', async (request) => {
    // OPTIONS requests pass without a token; all others need one before their route runs.
    if (request.method !== 'OPTIONS' && !tokenOf(request)) {
      refuse(401, 'the query parameter access_token is missing');
    }
  });

  app.get<{ Params: { owner: string; id: string } }>('/styles/v1/:owner/:id', ({ params }) =>
    mapStyle(params.owner, params.id),
  );

  app.get<{ Params: { file: string } }>('/styles/v1/:owner/:id/:file', async ({ params }, reply) => {
    const [, double, type] = /^sprite(@2x)?\.(json|png)$/.exec(params.file) ?? [];
    if (!type) {
      refuse(404, `the style has no file "${params.file}"`);
    }
    if (type === 'json') {
      // The index is computed from the picture list at each request, while the sheets are files
      // drawn beforehand. After a change of the pictures they must be drawn again, or the
      // positions won't fit.
      return spriteIndex(double ? 2 : 1);
    }
    return reply.type('image/png').send(await readFile(new URL(`sprite/sprite${double ?? ''}.png`, import.meta.url)));
  });

  app.get<{ Params: { tileset: string } }>('/v4/:tileset.json', (request) => {
    const id = request.params.tileset;
    const { layerNames } = tilesetOf(id);
    // The token goes into the tile addresses, because a map requests them as given and the hook
    // would refuse them without it.
    const token = encodeURIComponent(tokenOf(request) ?? '');
    return {
      tilejson: '2.2.0',
      id,
      name: id,
      scheme: 'xyz',
      minzoom: 0,
      maxzoom: 14,
      tiles: [`${originOf('mapProvider')}/v4/${id}/{z}/{x}/{y}.vector.pbf?access_token=${token}`],
      vector_layers: layerNames.map((layer) => ({ id: layer, fields: {} })),
    };
  });

  app.get<{ Params: { tileset: string; z: string; x: string; y: string } }>(
    '/v4/:tileset/:z/:x/:y.vector.pbf',
    ({ params }, reply) => {
      const tile = tilesetOf(params.tileset).tile(Number(params.z), Number(params.x), Number(params.y));
      void reply.header('cache-control', 'max-age=60');
      // Where the tileset has no tile, the answer is 204 without a body. Both answers may be
      // cached for a minute.
      return tile ? reply.type(vectorTile).send(Buffer.from(tile)) : reply.code(204).send();
    },
  );

  app.get<{ Params: { '*': string }; Querystring: GeocodingParameters }>(
    '/geocoding/v5/mapbox.places/*',
    ({ params, query }) => {
      // The wildcard takes the rest of the path, so a search text may itself hold a slash.
      const text = params['*'].replace(/\.json$/, '');
      if (text.length > 256 || (text.match(/[\w'’]+/g) ?? []).length > 20) {
        refuse(422, 'a search has at most 256 characters and 20 words');
      }
      // Two numbers with a comma between them are a position, longitude first; anything else is a
      // text to search.
      const [, longitude, latitude] = /^(-?[\d.]+),(-?[\d.]+)$/.exec(text) ?? [];
      const wanted = geocodingQuery(query);
      // `latitude` is still text at this point, so a latitude of `0` counts as given and the
      // equator can be looked up.
      const features = latitude ? placesAt([Number(longitude), Number(latitude)], wanted) : findPlaces(text, wanted);
      return { type: 'FeatureCollection', query: text.split(/[\s,]+/), features, attribution: 'Pelm sandbox' };
    },
  );

  app.get<{ Params: { profile: string; '*': string }; Querystring: DirectionsParameters }>(
    '/directions/v5/mapbox/:profile/*',
    ({ params, query }) => {
      // `4.83,45.76;4.89,44.93` becomes two pairs of numbers, longitude first; text that isn't a
      // number becomes NaN and fails the check below.
      const points = params['*']
        .replace(/\.json$/, '')
        .split(';')
        .map((point) => point.split(',').map(Number));
      const valid = points.every((point) => point.length === 2 && point.every(Number.isFinite));
      if (!valid || points.length < 2 || points.length > 25) {
        refuse(422, 'directions take 2 to 25 pairs "longitude,latitude", separated by ";"');
      }
      // The profile must start with `driving`, but it isn't passed on, so `driving` and
      // `driving-traffic` get the same directions.
      if (!params.profile.startsWith('driving')) {
        refuse(404, `there is no profile "${params.profile}"`);
      }
      // The cast holds because each point was checked above to be a pair of finite numbers.
      return directions(points as Position[], directionsQuery(query));
    },
  );
}

type DirectionsParameters = Partial<
  Record<
    'alternatives' | 'steps' | 'annotations' | 'geometries' | 'overview' | 'voice_instructions' | 'banner_instructions',
    string
  >
>;

/**
 * Translates the query's texts and fills in defaults. A switch is on only for the exact text
 * `true`, so a missing one is off.
 */
function directionsQuery(parameters: DirectionsParameters): DirectionsQuery {
  return {
    alternatives: parameters.alternatives === 'true',
    steps: parameters.steps === 'true',
    annotations: parameters.annotations?.split(',') ?? [],
    geometries: (parameters.geometries as DirectionsQuery['geometries'] | undefined) ?? 'polyline',
    overview: (parameters.overview as DirectionsQuery['overview'] | undefined) ?? 'simplified',
    voiceInstructions: parameters.voice_instructions === 'true',
    bannerInstructions: parameters.banner_instructions === 'true',
  };
}

interface GeocodingParameters {
  language?: string;
  country?: string;
  types?: string;
  limit?: string;
  proximity?: string;
  bbox?: string;
  autocomplete?: string;
}

function geocodingQuery(parameters: GeocodingParameters): GeocodingQuery {
  // A missing or empty parameter gives an empty list, which the geocoding reads as no restriction.
  const list = (text = ''): string[] => text.split(',').filter(Boolean);
  const [longitude, latitude] = list(parameters.proximity).map(Number);
  // The last number shows whether the list is complete: with three of four values `north` is
  // undefined and no box applies. `proximity` is judged by its latitude in the same way.
  const [west, south, east, north] = list(parameters.bbox).map(Number);
  // Languages that the geography doesn't know are dropped without an error. At most 10 features
  // are given, 5 when no limit is asked for, and autocomplete is on unless it is exactly `false`.
  return {
    languages: list(parameters.language).filter((code): code is Language => languages.some((known) => known === code)),
    countries: list(parameters.country).map((code) => code.toUpperCase()),
    types: list(parameters.types) as PlaceType[],
    limit: Math.min(10, Number(parameters.limit ?? 5)),
    proximity: Number.isFinite(latitude) ? [longitude, latitude] : undefined,
    box: Number.isFinite(north) ? [west, south, east, north] : undefined,
    autocomplete: parameters.autocomplete !== 'false',
  };
}

/**
 * An empty token counts as missing, so `access_token=` is refused as well.
 */
const tokenOf = (request: FastifyRequest): string | undefined =>
  (request.query as { access_token?: string }).access_token || undefined;
