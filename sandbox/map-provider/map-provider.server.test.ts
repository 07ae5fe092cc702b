/*
 * Exercises the map provider through requests injected into one fastify app that the tests share,
 * so no port is opened. `get` adds the token that the provider demands, and `search` unwraps the
 * features of a successful geocoding answer. Many checks compare answers with each other: an
 * address with the search for its own name, a route's annotations with its line, the style's
 * layers with the tileset and the sprite.
 */
import polyline from '@mapbox/polyline';
import fastify from 'fastify';
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { mapProvider } from './map-provider.server.ts';

interface Feature {
  place_type: string[];
  place_name: string;
  place_name_fr: string;
  address?: string;
  geometry: { coordinates: [number, number] };
  context: { id: string; text_fr: string; short_code?: string }[];
}

const app = fastify();
await app.register(mapProvider);

/**
 * The provider checks only that a token is present, so any text that isn't empty will do.
 */
const get = (path: string) => app.inject(`${path}${path.includes('?') ? '&' : '?'}access_token=a`);

async function search(path: string): Promise<Feature[]> {
  const response = await get(`/geocoding/v5/mapbox.places/${path}`);
  // The body serves as the message, so a refused search shows its reason when the test fails.
  assert.equal(response.statusCode, 200, response.body);
  return response.json<{ features: Feature[] }>().features;
}

test('refuses a request without a token', async () => {
  // Calls the app directly, because `get` would add the very token that has to be missing here.
  const response = await app.inject('/styles/v1/mapbox/streets-v11');
  assert.equal(response.statusCode, 401);
  assert.match(response.body, /access_token/);
});

const french = 'limit=10&language=fr&country=FR&types=address,place,poi';
/**
 * Each row expects the first feature's full name, or undefined for no result. The rows cover
 * unfinished words, accents, house numbers and typing errors. `3 bis … 69003 lyonn` needs three
 * rules at once: the split-off number, the district's postcode turned into 69001 and the tolerant
 * comparison for `lyonn`. `Genève` limited to France finds a town in `Genevois` only because the
 * strict comparison finds nothing.
 */
const searches: [text: string, parameters: string, first: string | undefined][] = [
  ['saint eti', french, 'Saint-Étienne, Loire, France'],
  ['Évreux', french, 'Évreux, Eure, France'],
  ['aire de dra', french, 'Aire de Dracé, A6, 69220 Belleville-en-Beaujolais, France'],
  ['12 rue de la République, Lyon', french, '12 Rue de la République, 69001 Lyon, France'],
  ['marseile', french, 'Marseille, Bouches-du-Rhône, France'],
  ['Clermont-Ferand', french, 'Clermont-Ferrand, Puy-de-Dôme, France'],
  ['3 bis rue de la republique 69003 lyonn', french, '3 bis Rue de la République, 69001 Lyon, France'],
  ['26000', french, 'Valence, Drôme, France'],
  ['Genève', french, 'Saint-Julien-en-Genevois, Haute-Savoie, France'],
  ['Genève', 'language=fr&country=FR,CH', 'Genève, Suisse'],
  ['Strasb', 'language=de', 'Straßburg, Bas-Rhin, Frankreich'],
  ['qwxz', french, undefined],
];

for (const [text, parameters, first] of searches) {
  test(`answers "${text}" (${parameters}) with ${first ?? 'nothing'}`, async () => {
    const features = await search(`${encodeURIComponent(text)}.json?${parameters}`);
    // The optional access lets an empty list compare equal to the expected undefined.
    assert.equal(features[0]?.place_name, first);
  });
}

test('tells the address of a position and what lies around it, and finds that address again', async () => {
  const features = await search('4.8357,45.764.json?language=fr');
  assert.deepEqual(
    features.map(({ place_type }) => place_type[0]),
    ['address', 'postcode', 'place', 'region', 'country'],
  );
  const [address] = features;
  // A number proves that a house on a named street was found, since the road outside the towns has
  // none.
  assert.ok(address.address);
  // Compares just the kind before the dot of each id, so the test doesn't depend on the hash
  // behind it.
  assert.deepEqual(
    address.context.map(({ id, text_fr }) => [id.split('.')[0], text_fr]),
    [
      ['postcode', '69001'],
      ['place', 'Lyon'],
      ['region', 'Rhône'],
      ['country', 'France'],
    ],
  );
  const [again] = await search(`${encodeURIComponent(address.place_name_fr)}.json?${french}`);
  assert.equal(again.place_name_fr, address.place_name_fr);
  // Compares the longitude alone; 0.001 degree is about 78 m at this latitude, which leaves room
  // for the number standing for a stretch of street.
  assert.ok(Math.abs(again.geometry.coordinates[0] - address.geometry.coordinates[0]) < 0.001);
});

test('tells only the region when only that is asked for, and nothing at sea', async () => {
  // The lower case country code also checks that the provider turns it into the upper case that
  // the geography uses.
  const region = 'country=fr&limit=1&types=region&language=fr';
  assert.deepEqual(
    (await search(`-0.58,44.84.json?${region}`)).map(({ place_name }) => place_name),
    ['Gironde, France'],
  );
  // A position in no country gives an empty list with status 200, not an error.
  assert.deepEqual(await search(`-5,45.json?${region}`), []);
});

test('gives directions whose line, steps and annotations belong together', async () => {
  const parameters =
    'alternatives=true&annotations=congestion,distance,speed&steps=true&overview=full&geometries=polyline6&banner_instructions=true&voice_instructions=true&language=fr';
  const response = await get(`/directions/v5/mapbox/driving-traffic/4.83,45.76;4.89,44.93?${parameters}`);
  const { code, routes } = response.json();
  assert.equal(code, 'Ok');
  assert.ok(routes.length > 1);
  const [route] = routes;
  // The precision must fit the `polyline6` asked for; with the decoder's default of 5 the
  // coordinates would be ten times too large.
  const line = polyline.decode(route.geometry, 6);
  // The decoded points have the latitude first, while the request has the longitude first.
  assert.ok(Math.abs(line[0][0] - 45.76) < 0.02 && Math.abs(line.at(-1)![1] - 4.89) < 0.02);
  const [{ annotation, steps }] = route.legs;
  const metres = annotation.distance.reduce((sum: number, piece: number) => sum + piece, 0);
  assert.ok(Math.abs(metres - route.distance) < 100, `${metres} m of ${route.distance} m`);
  // A line of n points has n - 1 pieces, and each annotation needs one value for every piece.
  assert.deepEqual(
    [annotation.distance.length, annotation.speed.length, annotation.congestion.length],
    Array(3).fill(line.length - 1),
  );
  assert.equal(steps[0].maneuver.type, 'depart');
  assert.equal(steps.at(-1).maneuver.type, 'arrive');
  // A single point makes no route and is refused.
  assert.equal((await get('/directions/v5/mapbox/driving/4.83,45.76')).statusCode, 422);
});

test('draws towns and motorways on the tile that holds them, and water alone on the open sea', async () => {
  const tile = await get('/v4/mapbox.mapbox-streets-v8/7/65/45.vector.pbf');
  assert.equal(tile.statusCode, 200);
  // Vector tiles hold their strings as plain bytes, so names can be looked for without decoding
  // the tile.
  for (const text of ['Lyon', 'A43', 'name_nl']) {
    assert.ok(tile.rawPayload.includes(text), text);
  }
  const sea = await get('/v4/mapbox.mapbox-streets-v8/7/58/45.vector.pbf');
  // Latin-1 maps each byte to one character, so the pattern can run over binary data. The layer's
  // name must be the only run of four or more such letters.
  assert.deepEqual(sea.rawPayload.toString('latin1').match(/[a-z_]{4,}/g), ['water']);
  assert.equal((await get('/v4/pelm.nowhere/7/65/45.vector.pbf')).statusCode, 404);
});

test('has every picture and every layer that the style asks for', async () => {
  const style = (await get('/styles/v1/mapbox/streets-v11')).json();
  const tileset = (await get('/v4/mapbox.mapbox-streets-v8.json')).json();
  const layers = tileset.vector_layers.map(({ id }: { id: string }) => id);
  const sprite = (await get('/styles/v1/mapbox/streets-v11/sprite@2x.json')).json();
  for (const layer of style.layers) {
    // Layers without a source layer, such as a background, draw nothing from the tileset and pass.
    assert.ok(!layer['source-layer'] || layers.includes(layer['source-layer']), layer.id);
    // An icon is either a plain name or a nested expression; flattening brings both to one list,
    // from which the pattern picks possible names. `step` and `zoom` fit it too but belong to the
    // expression, so the loop skips them.
    const image = [layer.layout?.['icon-image'] ?? []].flat(2).filter((part) => /^[a-z-]{4,}$/.test(part));
    for (const name of image.filter((part) => part !== 'step' && part !== 'zoom')) {
      assert.ok(name in sprite, name);
    }
  }
  assert.ok('custom-marker-icon' in sprite);
  assert.equal((await get('/styles/v1/mapbox/streets-v11/sprite@2x.png')).headers['content-type'], 'image/png');
});
