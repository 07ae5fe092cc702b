/*
 * Converts one route that has a missing step, a step with a driving side and a step with a banner,
 * then the two sparse cases: a route with nothing but a geometry, and no route.
 */
import type { RouteViewModel } from './route-view-model';
import { routeViewModelToMapboxRoute } from './route-view-model-converter';

it('writes a route of the back end as guidance reads it', () => {
  // The bearings differ from zero so that the expected zeros prove they are overwritten.
  const maneuver = {
    type: 'turn',
    instruction: 'Tournez',
    location: [4.8, 45.7],
    bearing_before: 90,
    bearing_after: 180,
  };
  const step = { distance: 5, duration: 1, geometry: '', name: 'A7', weight: 1, maneuver };
  const route: RouteViewModel = {
    geometry: '',
    weightName: 'auto',
    legs: [
      {
        distance: 10,
        duration: 2,
        summary: 'A7',
        annotation: { distance: [4, 6] },
        steps: [
          null,
          { ...step, drivingSide: 'left' },
          {
            ...step,
            bannerInstructions: [
              {
                distanceAlongGeometry: 5,
                primary: { text: 'A7', type: 'turn', components: [{ text: 'A7', type: 'text' }] },
              },
            ],
          },
        ],
      },
    ],
    routeOptions: { profile: 'driving', geometries: 'polyline', voiceUnits: 'metric' },
  };
  // The null step keeps its place, and the step without a driving side gets 'right'. Two distances
  // still go with a single 'unknown' congestion entry. The line format changes from 'polyline' to
  // 'polyline6', and voiceUnits stays beside its second name.
  expect(routeViewModelToMapboxRoute(route, 5)).toMatchObject({
    weight_name: 'auto',
    legs: [
      {
        annotation: { distance: [4, 6], congestion: ['unknown'] },
        steps: [
          null,
          { driving_side: 'left', mode: 'driving' },
          {
            driving_side: 'right',
            maneuver: { type: 'turn', bearing_before: 0, bearing_after: 0 },
            bannerInstructions: [{ primary: { text: 'A7', components: [{ text: 'A7' }] } }],
          },
        ],
      },
    ],
    routeOptions: { profile: 'driving', geometries: 'polyline6', voiceUnits: 'metric', voice_units: 'metric' },
  });
  // Legs that are absent stay undefined instead of becoming an empty list.
  expect(routeViewModelToMapboxRoute({ geometry: '' })).toMatchObject({ legs: undefined });
  expect(routeViewModelToMapboxRoute(undefined)).toBeUndefined();
});
