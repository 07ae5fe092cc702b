/*
 * Checks what `placemarksOf` puts into the properties of map points: the marks of their kind, the
 * right picture and the index of the route. It also makes sure that records are left out except
 * for traffic events, and that the travel's own data is not changed.
 */
import type { AlternateRoute } from '@domain/travel/travel';

import { PLACEMARK_KINDS, placemarksOf } from './route-placemarks';

/**
 * Builds a collection with one point per argument, numbered from 0 in `Id`. Given properties come
 * last and can override the defaults. Every record carries the same text, so that a leaked one can
 * be found.
 */
const placemarks = (...features: object[]) =>
  ({
    featureCollection: {
      type: 'FeatureCollection',
      features: features.map((properties, i) => ({
        type: 'Feature',
        geometry: { type: 'Point', coordinates: [i, 45] },
        properties: { Id: `${i}`, imageUrl: 'pin.png', ...properties },
      })),
    },
    viewModel: features.map(() => ({ name: 'long record' })),
  }) as never;

const propertiesOf = (name: string, route: Partial<AlternateRoute>) =>
  placemarksOf(
    route as AlternateRoute,
    1,
    PLACEMARK_KINDS.find((kind) => kind.name === name)!,
  ).map(({ properties }) => properties);

describe('the placemarks of a route', () => {
  // What a point looks like with its normal picture, and with the small one that stands for it at
  // low zooms.
  const pin = { image: 'pin.png', 'icon-anchor': 'bottom', routeIndex: 1 };
  const dot = { image: 'dot.png', imageUrl: 'dot.png', 'icon-anchor': 'center', routeIndex: 1 };

  it.each([
    ['webcams', [{ ...pin, id: '0', placemarkType: 'Webcams' }, { id: '1' }]],
    ['car-pooling-parks', [{ ...pin, id: '0', carParksType: 'CarPoolingParks' }]],
    ['car-parks', [{ ...pin, id: '1', carParksType: 'CarParks' }]],
    ['car-parks-from-afar', [{ ...dot, id: '1', carParksType: 'CarParksZoomedOut' }]],
    ['nearby-charging-from-afar', [pin, dot]],
    ['charging', []],
  ])('tell of %s what they are, without their records', (name, expected) => {
    // Point 0 has no small picture and point 1 has one, so the rows show how kinds divide them:
    // `car-pooling-parks` takes only 0, `car-parks` only 1. `nearby-charging-from-afar` takes
    // both, and 0 keeps its pin for lack of a small picture. `charging` is empty because the route
    // has no `chargingLocations`.
    const both = placemarks({}, { zoomedOutImageUrl: 'dot.png' });
    const properties = propertiesOf(name, { webcams: both, parkings: both, nearbyChargingLocations: both });
    expect(properties).toMatchObject(expected);
    // Needed beside `toMatchObject`, which accepts surplus properties. Searching the serialized
    // text finds a record at any depth.
    expect(JSON.stringify(properties)).not.toContain('long record');
  });

  it('carry the record and the line of an event, and leave the travel as it was published', () => {
    const trafficEvents = {
      featureCollection: {
        type: 'FeatureCollection' as const,
        features: [
          {
            type: 'Feature' as const,
            geometry: {
              type: 'LineString' as const,
              coordinates: [
                [4, 45],
                [5, 46],
              ],
            },
            properties: { Id: '7', imageUrl: 'works.png' },
          },
        ],
      },
      viewModel: [{ id: '7', type: 'Travaux', road: 'A7' }],
    } as unknown as AlternateRoute['trafficEvents'];
    // Copied before the call, so that the last comparison reveals any change made to the input.
    const published = structuredClone(trafficEvents);
    expect(propertiesOf('traffic-events', { trafficEvents })).toMatchObject([
      {
        id: '7',
        road: 'A7',
        placemarkType: 'TrafficEvents',
        lineFeature: { geometry: { type: 'LineString' }, properties: { 'line-color': '#ff9e00' } },
        'line-dasharray': [1, 2],
      },
    ]);
    expect(trafficEvents).toEqual(published);
  });
});
