/*
 * Checks the travel endpoints, and the routing endpoint beside them, by calling the whole back end
 * as the app would. Each test creates its travels between known towns and then compares what
 * different endpoints tell of the same route: its tolls, events, areas and duration. The world
 * starts afresh before each test, so no test sees the travels of another.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { towns } from '../world/geography/places.ts';
import { startAfresh } from '../world/world.ts';
import { call } from './testing.ts';

/**
 * What isSame compares of an event or an area; one is known by its `id`, the other by its `guid`.
 */
interface Passed {
  id?: string;
  guid?: string;
  distanceFromOrigin: number;
}

/**
 * Makes travel points from the names of towns, which must be spelt as in `towns`: an unknown name
 * fails at once, when its position is read. Stages count from 1, so Lyon, Valence, Avignon get 1,
 * 2, 3.
 */
const pointsOf = (...names: string[]) =>
  names.map((name, i) => {
    const { position, country } = towns.find((town) => town.name === name)!;
    return { name, country: country.names.fr, longitude: position[0], latitude: position[1], stage: i + 1 };
  });
/**
 * Asks for the toll stations at once, as the test of the classes needs a price from before its
 * patch.
 */
const create = (...names: string[]) =>
  call('v5 POST /travel/light?travelOptions=TollStations', {
    body: { deviceId: 'phone', travelPoints: pointsOf(...names) },
  });
const previews = async (device = 'phone') => (await call(`v4 GET /travel/${device}/preview/all`)).answer;

beforeEach(startAfresh);

test('a travel stays with its phone until that phone deletes it', async () => {
  const { id } = (await create('Lyon', 'Valence', 'Avignon')).answer;
  const abroad = (await create('Lyon', 'Barcelone')).answer;
  // The previews come in the order of creation: first the travel within France, then the one to
  // Barcelona.
  const eligibility = (await previews()).map((preview: Record<string, unknown>) => preview['trafficAlertEligibility']);
  assert.deepEqual(eligibility, ['Eligible', 'NotEligibleZone']);
  assert.deepEqual(await previews('other'), []);

  // The refusal must come before the real deletion: the 204 on the next line then shows that the
  // other phone's attempt left the travel in place.
  assert.equal((await call(`v2 DELETE /travel/${id}/other`)).status, 404);
  assert.equal((await call(`v2 DELETE /travel/${id}/phone`)).status, 204);
  // Deletes the second travel through the list, the other way to delete, so that no preview
  // remains.
  assert.equal((await call('v2 POST /travel/phone', { body: [abroad.id] })).status, 204);
  assert.deepEqual(await previews(), []);
  assert.equal((await call(`v5 GET /travel/${id}/alternates-light`)).status, 404);
});

test('a class costs the same for a saved travel and for the line of its route', async () => {
  const { id, alternateRoutes } = (await create('Lyon', 'Avignon')).answer;
  const patch = [{ op: 'replace', path: '/vehiculeCategory', value: 2 }];
  assert.equal((await call(`v4 PATCH /travel/${id}/phone`, { body: patch })).status, 204);
  const read = (await call(`v5 GET /travel/${id}/alternates-light?travelOptions=TollStations`)).answer;
  // The geometry is the encoded line of the route. `call` writes it as a JSON text, which is the
  // form that lineIn reads.
  const toll = await call('v2 POST /navigation/toll-stations?vehicleCategory=2', {
    body: alternateRoutes[0].routing.geometry,
  });

  // The first price was given before the patch, so it is that of the class a new travel starts
  // with, and class 2 must cost more.
  assert.ok(toll.answer.totalPrice > alternateRoutes[0].tollStations.totalPrice);
  assert.deepEqual(toll.answer, read.alternateRoutes[0].tollStations);
});

test('each record lies beside its feature, in the order of the route', async () => {
  const options = ['AreasLight', 'TrafficEvents', 'ChargingPools'].map((option) => `travelOptions=${option}`).join('&');
  const { id } = (await create('Paris', 'Nice')).answer;
  const [route] = (await call(`v5 GET /travel/${id}/alternates-light?${options}`)).answer.alternateRoutes;
  const distances = route.areas.viewModel.map(({ distanceFromOrigin }: Record<string, number>) => distanceFromOrigin);

  // toSorted returns a copy, so the list is compared with its own sorted form and not with itself.
  assert.deepEqual(
    distances,
    distances.toSorted((a: number, b: number) => a - b),
  );
  // The two lists are matched by place, so the identifiers must agree one by one and not just as
  // sets.
  assert.deepEqual(
    route.areas.viewModel.map(({ guid }: Record<string, string>) => guid),
    route.areas.featureCollection.features.map(({ properties }: { properties: { Id: string } }) => properties.Id),
  );
  // Empty lists would pass the checks of order, so these must hold something. Webcams were not
  // among the options, so their part must be left out and not be empty.
  assert.ok(route.trafficEvents.viewModel.length && route.chargingLocations.viewModel.length);
  assert.equal(route.webcams, undefined);
});

test('the ways from Lyon to Marseille have all that the pages of a travel show', async () => {
  const shown = ['AreasLight', 'TrafficColor', 'TrafficEvents', 'Webcams', 'ChargingPools', 'NearbyChargingPools'];
  const options = [...shown, 'CarParks', 'CarPoolingParks'].map((option) => `travelOptions=${option}`).join('&');
  const { id } = (await create('Lyon', 'Valence', 'Marseille')).answer;
  const [first, ...others] = (await call(`v5 GET /travel/${id}/alternates-light?${options}`)).answer.alternateRoutes;
  const typesOf = ({ viewModel }: { viewModel: { type: string }[] }) => viewModel.map(({ type }) => type);

  // The first route has a traffic jam but no closed road; the closure must show on one of the
  // others.
  assert.ok(typesOf(first.trafficEvents).includes('Bouchon') && !typesOf(first.trafficEvents).includes('RouteFermee'));
  assert.ok(others.some(({ trafficEvents }: typeof first) => typesOf(trafficEvents).includes('RouteFermee')));
  // Sets drop the repeated types: both kinds of park must occur, and no third one.
  assert.deepEqual(new Set(typesOf(first.parkings)), new Set(['Covoiturage', 'Telepeage']));
  assert.ok(first.roadMap.parts.some(({ type }: { type: string }) => type === 'Waypoint'));
  for (const part of ['areas', 'webcams', 'chargingLocations', 'nearbyChargingLocations']) {
    assert.ok(first[part].viewModel.length, part);
  }
});

// The duration is told in four places, partly in seconds and partly in minutes, and all must round
// to the same minute.
test('a travel, its road map, its guidance and its directions take equally long', async () => {
  const [from, to] = pointsOf('Lyon', 'Marseille').map(({ longitude, latitude }) => [longitude, latitude] as const);
  const { id } = (await create('Lyon', 'Marseille')).answer;
  const [route] = (await call(`v5 GET /travel/${id}/alternates-light`)).answer.alternateRoutes;
  // The pairs hold longitude first, while the path wants latitude first, hence index 1 before 0.
  const summary = await call(`v2 GET /routing/${from[1]}/${from[0]}/${to[1]}/${to[0]}`);
  const told = [
    route.roadMap.parts.at(-1).travellingTimeInMinute,
    Math.round(route.routing.duration / 60),
    summary.answer.duration,
  ];
  assert.deepEqual(told, Array(3).fill(route.drivingDuration));
});

test('a guided route tells the same of the road as the saved travel, in its order', async () => {
  const { id } = (await create('Paris', 'Nice')).answer;
  const saved = await call(
    `v5 GET /travel/${id}/alternates-light?travelOptions=AreasLight&travelOptions=TrafficEvents`,
  );
  const [{ routing, areas, trafficEvents }] = saved.answer.alternateRoutes;
  // The same identifiers must come in the same order, but the distances may differ by less than
  // 100, as one side is measured along the line sent in the body.
  const isSame = (told: Passed[], kept: Passed[]) => {
    assert.deepEqual(
      told.map(({ id, guid }) => id ?? guid),
      kept.map(({ id, guid }) => id ?? guid),
    );
    assert.ok(told.every((one, i) => Math.abs(one.distanceFromOrigin - kept[i].distanceFromOrigin) < 100));
  };

  isSame(
    (await call('v2 POST /navigation/traffic-events', { body: routing.geometry })).answer,
    trafficEvents.viewModel,
  );
  isSame((await call(`v3 POST /navigation/${id}/areas`, { body: routing.geometry })).answer, areas.viewModel);
  // The line is the one that was accepted just before, so only the unknown travel can cause the
  // 404. In the next call an object in place of a text causes the 400.
  assert.equal((await call('v3 POST /navigation/999999/areas', { body: routing.geometry })).status, 404);
  assert.equal((await call('v2 POST /navigation/traffic-events', { body: {} })).status, 400);
});
