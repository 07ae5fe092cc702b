import type { LineString } from 'geojson';

import { expect, test } from './fixtures.ts';
import { createTravel } from './travel.ts';
import { TravelCamera, openRouteMap } from './travel-camera.ts';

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
  const { coordinates } = third.trafficColor.featureCollection.features[6].geometry as LineString;
  await new TravelCamera(page, travel).tap(coordinates[0], page.locator('app-road-closed-preview'));
  await expect(routes.nth(2)).toHaveAttribute('aria-pressed', 'true');
});
