/*
 * Saves a travel, opens its map and taps a point on the third route's own line. The menu of routes
 * shows the outcome: its first button is pressed at the start, and its third once the tap has
 * landed.
 */
import type { LineString } from 'geojson';

import { expect, test } from './fixtures.ts';
import { tapPlace } from './place.ts';
import { createTravel, openRouteMap } from './travel.ts';

test('a finger on the line of another route selects it, and the driver hears at once that it is closed', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await openApp();
  const travel = await openRouteMap(page, visit, `/travel/${await createTravel(page, sandbox)}/traffic/map`);
  const routes = page.locator('app-alternate-routes-menu').getByRole('button');
  await expect(routes.first()).toHaveAttribute('aria-pressed', 'true');

  const [, , third] = travel.alternateRoutes;
  // The tap aims at the first point of one stretch of that line. Index 2 of the loaded routes is
  // also index 2 among the menu's buttons.
  const { coordinates } = third.trafficColor.featureCollection.features[6].geometry as LineString;
  await tapPlace(page, coordinates[0], page.locator('app-road-closed-preview'), 'line');
  await expect(routes.nth(2)).toHaveAttribute('aria-pressed', 'true');
});
