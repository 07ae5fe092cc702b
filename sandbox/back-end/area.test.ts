/*
 * Checks by calls to the endpoints that the light map layer, the full layer and the single record
 * agree about the areas, and that the assistance number depends on where the caller stands.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { AreaGetV2, AreaPlacemark } from '@domain/areas/area';
import { call } from './testing.ts';

/**
 * The box must take in every area, because the ids found inside it are compared with those of the
 * layer that is asked for without a box.
 */
const box = '/placemark/35.4/-11.4/56.9/15.8/geojson';

test('areas are the same on the map, in lists and on their own', async () => {
  const { areasLight } = (await call('v3 GET /placemark/geojson?layers=AreasLight')).answer;
  const { areas } = (await call(`v3 GET ${box}?layers=Areas`)).answer;
  const ids = areasLight.featureCollection.features.map(
    ({ properties }: { properties: { Id: string } }) => properties.Id,
  );
  assert.equal(ids.length, 188);
  // The comparison includes the order: the next test takes an index from `viewModel` and uses it
  // in `features`.
  assert.deepEqual(
    areasLight.viewModel.map(({ guid }: AreaPlacemark) => guid),
    ids,
  );
  assert.deepEqual(
    areas.viewModel.map(({ guid }: AreaGetV2) => guid),
    ids,
  );

  const taponas = areas.viewModel.find(({ name }: AreaGetV2) => name === 'Taponas');
  const { answer } = await call(`v2 GET /area/area/${taponas.guid}?includeCharging=true`);
  assert.deepEqual(answer.animations.map(({ type }: { type: string }) => type).sort(), ['_0', '_1', '_2', '_3', '_4']);
  assert.ok(
    answer.operation && answer.events.length && answer.pelmTeamOffers.length && answer.chargingLocations.length,
  );
});

test('the security post is called on the motorway, 112 beside it', async () => {
  const numberAt = async (place: string) =>
    (await call(`v2 GET /assistance/assistance-phone-number/${place}/06%2039%2098%2041%2027`)).answer
      .assistancePhoneNumber;
  const { answer } = await call('v3 GET /placemark/geojson?layers=AreasLight');
  const { features } = answer.areasLight.featureCollection;
  // GeoJSON puts the longitude first, while the path of the assistance call wants the latitude
  // first.
  const [longitude, latitude] =
    features[answer.areasLight.viewModel.findIndex(({ isMorva }: AreaPlacemark) => isMorva)].geometry.coordinates;
  assert.equal(await numberAt(`${latitude}/${longitude}`), '0199001515');
  assert.equal(await numberAt('46/0'), '112');
});
