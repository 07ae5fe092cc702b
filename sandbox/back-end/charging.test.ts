/*
 * Compares the charging stations on the map with the states, the records and the favourites that
 * the back end gives for the same ids. The counts are compared for all stations, the details for a
 * sample.
 */
import type { ChargingLocation } from '@domain/charging/charging-location';
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { chargingMap } from '../map-provider/charging-map.ts';
import type { Sent } from '../sent.ts';
import { call, tokenOf } from './testing.ts';

test('the map, the records, the states and the favourites know the same charging stations', async () => {
  const features = chargingMap['bornes-mk'].features();
  const { answer: states } = await call('v2 GET /charging/status');
  assert.deepEqual([features.length, Object.keys(states).length], [30_000, 30_000]);

  const token = tokenOf('20417735');
  // Takes the indexes 0, 997, 1994 and so on up to 29,910, which makes 31 stations.
  const some = features.filter((_, i) => i % 997 === 0);
  for (const { id, properties } of some) {
    const record: Sent<ChargingLocation> = (await call(`v2 GET /charging/location/${id}`)).answer;
    const statuses = record.evses!.map(({ evseStatus }) => evseStatus!.status);
    // The position in this list is the number that the back end sends for the state. With Busy and
    // Available among the points, the last match is at index 3.
    const best = ['Unknown', 'OutOfOrder', 'Busy', 'Available'].findLastIndex((status) =>
      statuses.some((one) => one === status),
    );
    const connectors = record.evses!.flatMap(({ connectors }) => connectors!);
    assert.deepEqual(
      [states[id!], properties!['IsFrpel'], Number(properties!['ConnectorMaxPower'])],
      [
        best,
        record.isPelmElectricCompatible ? 'True' : 'False',
        Math.max(...connectors.map(({ power }) => Number(power))),
      ],
    );
    assert.ok(connectors.every(({ connectorType }) => properties!['ConnectorTypes'].includes(`-${connectorType}-`)));
    assert.equal((await call(`v2 POST /charging/location/favorites/${id}`, { token })).answer, true);
  }
  const { answer: favorites } = await call('v2 GET /charging/location/favorites', { token });
  // The favourites may also hold the two that each customer starts with, so the test looks for
  // each code instead of comparing the lists.
  assert.deepEqual(
    some.map(({ id }) => favorites.some(({ code }: ChargingLocation) => code === String(id))),
    some.map(() => true),
  );
});
