/*
 * Drives the map of a planned travel: its services, its list of areas, its alternative routes,
 * their closures and the start of guidance. Most tests take an id from `createTravel`, open the
 * map with `openRouteMap`, and read from the travel it returns both the positions to tap and the
 * texts to expect. The small functions below find their elements within the map page in front, and
 * `tapPlace` waits until a pin is drawn before it taps. Unusual answers are ordered from the
 * sandbox before the step that needs them.
 */
import type { Page } from '@playwright/test';

import type { AlternateRoute } from '../src/app/domain/travel/travel.ts';
import { expect, test } from './fixtures.ts';
import { tapPlace } from './place.ts';
import { returnAfterNight } from './start.ts';
import { createTravel, openRouteMap } from './travel.ts';

/**
 * The members of a route that hold placemarks. Tests pair the position at an index of `placesOf`
 * with the `viewModel` record at the same index, so the two lists have to keep one order.
 */
type Kind = 'areas' | 'chargingLocations' | 'parkings' | 'trafficEvents' | 'webcams';

/**
 * Ionic keeps earlier pages in the document and marks them with `ion-page-hidden`. Without this
 * exclusion and `last()`, a locator could match two maps, and Playwright refuses to act on more
 * than one element.
 */
const map = (page: Page) => page.locator('app-travel-multimap:not(.ion-page-hidden)').last();
const chip = (page: Page, name: string) =>
  map(page).locator('app-travel-map-service-selector').getByRole('button', { name });
const routes = (page: Page) => map(page).locator('app-alternate-routes-menu button');
/**
 * Unlike its neighbours, which return locators, this one clicks. It has to be awaited, or the next
 * step could meet a preview that is still open.
 */
const close = (page: Page) =>
  map(page).locator('app-selected-placemark').getByRole('button', { name: 'Fermer' }).click();
const areaTitle = (page: Page) => map(page).locator('app-area-drawer h2').first();

/** The positions of a route's placemarks of one kind. */
const placesOf = (route: AlternateRoute, kind: Kind): number[][] =>
  route[kind]!.featureCollection.features.map(({ geometry }) =>
    geometry.type === 'Point' ? geometry.coordinates : (geometry as { coordinates: number[][] }).coordinates[0],
  );

test('each service of the route shows what stands along it, and a tap tells more', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await openApp();
  const id = await createTravel(page, sandbox);
  const travel = await openRouteMap(page, visit, `/travel/${id}/areas/map`);
  const [route] = travel.alternateRoutes;
  await tapPlace(page, placesOf(route, 'areas')[5], areaTitle(page));
  await expect(areaTitle(page)).toHaveText(`Aire de ${route.areas!.viewModel[5].name}`);
  await close(page);

  await chip(page, 'Bornes').click();
  const station = map(page).locator('app-charging-location-title h2').first();
  await tapPlace(page, placesOf(route, 'chargingLocations')[0], station);
  await expect(station).toContainText(route.chargingLocations!.viewModel[0].displayableLabel!);
  // This station also stands on the second route.
  await expect(routes(page).first()).toHaveAttribute('aria-pressed', 'true');
  await close(page);
  await map(page).getByRole('button', { name: 'Légende' }).click();
  await page.locator('app-charging-locations-legend').getByRole('button', { name: 'Fermer' }).click();

  await chip(page, 'Parkings').click();
  const parks = route.parkings!.viewModel;
  // The index found among the records also picks the position. If the route had no park of a type,
  // `findIndex` would give -1, the position would be undefined, and the tap would fail instead of
  // being skipped.
  const [shared, paid] = (['Covoiturage', 'Telepeage'] as const).map((wanted) =>
    parks.findIndex(({ type }) => type === wanted),
  );
  await tapPlace(page, placesOf(route, 'parkings')[shared], map(page).locator('app-carpooling-park-preview-card'));
  await close(page);
  await tapPlace(page, placesOf(route, 'parkings')[paid], map(page).locator('app-car-park-preview-card'));
  await expect(map(page).locator('app-car-park-preview-card')).toContainText(parks[paid].name);

  await chip(page, 'Info trafic').click();
  // The card was left open on purpose of this check: choosing another service has to take it away.
  await expect(map(page).locator('app-car-park-preview-card')).toHaveCount(0);
  const event = map(page).locator('app-traffic-event-preview');
  await tapPlace(page, placesOf(route, 'trafficEvents')[2], event);
  await expect(event).toContainText('149 km - A7');
  const webcam = map(page).locator('app-webcam-preview-card');
  // The webcam is tapped while the event's preview is still open. It must replace that preview,
  // which is why the event is expected to be gone before anything is closed.
  await tapPlace(page, placesOf(route, 'webcams')[0], webcam);
  await expect(webcam.getByRole('heading')).toHaveText(route.webcams!.viewModel[0].nom);
  await expect(event).toHaveCount(0);
  await close(page);
  await expect(webcam).toHaveCount(0);
});

test('the areas as a list, and those that a driver asks for', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  const id = await createTravel(page, sandbox);
  const { alternateRoutes } = await openRouteMap(page, visit, `/travel/${id}/areas/list`);
  const cards = map(page).locator('app-area-step');
  // The first route is the one selected when the map opens, so its areas give the full count.
  const count = alternateRoutes[0].areas!.viewModel.length;
  await expect(cards).toHaveCount(count);
  await expect(map(page)).toContainText(`${count} aires disponibles sur votre trajet`);

  const filter = map(page).locator('app-filter-button button');
  await filter.click();
  const filters = page.locator('app-area-filters');
  await filters.getByRole('button', { name: 'Boutiques' }).click();
  await filters.getByText('Presse').click();
  // The pattern accepts "le" and "les", since the label depends on how many areas are left.
  await filters.getByRole('button', { name: /^Voir les? / }).click();
  await expect(filter).toHaveText('Filtrer 1');
  // `count()` reads at once and does not wait. Without this check before it, `left` could take the
  // number of cards from before the filter.
  await expect(cards).not.toHaveCount(count);
  const left = await cards.count();

  await map(page).getByRole('button', { name: 'Voir la carte' }).click();
  await expect(cards).toHaveCount(0);
  await map(page).getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(`/travel/${id}`);
  await visit(`/travel/${id}/areas/list`);
  // The page was left and opened anew, yet the filter has to hold: the same reduced number of
  // cards appears without being chosen again.
  await expect(cards).toHaveCount(left);
  await cards.first().getByRole('button').click();
  await page.locator('app-area').getByRole('button', { name: 'Fermer' }).click();

  await routes(page).nth(1).click();
  // Another route has other areas, so the number of cards has to change with the selection.
  await expect(cards).not.toHaveCount(left);
  await expect(map(page)).toContainText(/aires? disponible/);
  await chip(page, 'Bornes').click();
  // Choosing another service while the list is open has to remove the list of areas.
  await expect(map(page).locator('app-travel-areas-list')).toHaveCount(0);
});

test('another route has a price and events of its own, and says at once that it is closed', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await openApp();
  // The array is evaluated from left to right, so the two travels are created one after the other.
  // The page of `below` is opened before the map; the back button at the end must nevertheless
  // lead to the travel of `id`.
  const [below, id] = [await createTravel(page, sandbox), await createTravel(page, sandbox)];
  await visit(`/travel/${below}`);
  // The app knows neither "weather" nor "globe", and shows the traffic instead.
  const travel = await openRouteMap(page, visit, `/travel/${id}/weather/globe`);
  await expect(chip(page, 'Info trafic')).toHaveAttribute('aria-pressed', 'true');
  await expect(routes(page).first()).toContainText(/\dh\d\d - 299 km\s*22,90\s€/);
  const closure = map(page).locator('app-road-closed-preview');
  await expect(closure).toHaveCount(0);

  await routes(page).nth(1).click();
  await expect(routes(page).nth(1)).toHaveAttribute('aria-pressed', 'true');
  // Nothing is tapped on the map here: selecting the route is enough to open the preview of its
  // closure.
  await expect(closure).toContainText('Autoroute A51 coupée');
  await expect(closure).toContainText('290 km - A51');
  await closure.locator('app-podcast-player').getByRole('button').first().click();
  await expect(closure.locator('app-podcast-player').getByRole('button', { name: 'Pause' })).toBeVisible();
  // The same closure comes later on the third route.
  await routes(page).nth(2).click();
  // The closure is the same, so its distance tells which route the preview belongs to: 290 km on
  // the second, 331 km on the third.
  await expect(closure).toContainText('331 km - A51');
  await close(page);
  await expect(closure).toHaveCount(0);
  await chip(page, 'Aires').click();
  // The second route is now chosen under 'Aires', not under 'Info trafic' as before.
  await routes(page).nth(1).click();
  await expect(routes(page).nth(1)).toHaveAttribute('aria-pressed', 'true');
  await chip(page, 'Info trafic').click();
  // A count of 0 would already be true before the app reacts, so the chip's state is awaited
  // first. Coming back to the traffic must not open the closure by itself; only choosing a route
  // there did so above.
  await expect(chip(page, 'Info trafic')).toHaveAttribute('aria-pressed', 'true');
  await expect(closure).toHaveCount(0);

  // The road opens again during the night.
  await routes(page).nth(2).click();
  await expect(closure).toContainText('331 km - A51');
  // Copies the travel with its routes unchanged except for their events, so that the closure is
  // the one thing that disappears. The order has to stand before the app returns and reads the
  // travel again.
  const alternateRoutes = travel.alternateRoutes.map((route) => ({ ...route, trafficEvents: null }));
  await sandbox.answer({ path: '/alternates-light', body: { ...travel, alternateRoutes } });
  await returnAfterNight(page);
  // The preview was open when the app was left, so it has to close without a tap once the new
  // answer has no closure.
  await expect(closure).toHaveCount(0);

  await map(page).getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(`/travel/${id}`);
});

test('the last of two quick taps counts, and what failed can be asked for again', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await openApp();
  const id = await createTravel(page, sandbox);
  const travel = await openRouteMap(page, visit, `/travel/${id}/areas/map`);
  const [route] = travel.alternateRoutes;
  // Three different areas, each joined with its position, so that no answer kept for one can serve
  // another.
  const [slow, quick, failing] = [3, 6, 9].map((i) => ({
    ...route.areas!.viewModel[i],
    at: placesOf(route, 'areas')[i],
  }));
  // The delay of 3 seconds lets the answer for the first area arrive after the second one has been
  // opened.
  await sandbox.answer({ path: `/area/area/${slow.guid}`, delay: 3000 });
  const late = page.waitForResponse((response) => response.url().includes(slow.guid));
  await tapPlace(page, slow.at, areaTitle(page));
  await tapPlace(page, quick.at, map(page).getByRole('heading', { name: `Aire de ${quick.name}` }));
  const icons = map(page).locator('app-area-drawer app-area-detail-preview');
  // No placeholder is left, so the details of the second area are there before the late answer
  // comes.
  await expect(icons.locator('app-skeleton-block')).toHaveCount(0);
  // `finished()` waits for the body too. Checked any earlier, the title would prove nothing,
  // because the late answer could still overwrite it.
  await (await late).finished();
  await expect(areaTitle(page)).toHaveText(`Aire de ${quick.name}`);

  // With `once` the first request fails and the one made by 'Recharger' gets the usual answer.
  await sandbox.answer({ path: `/area/area/${failing.guid}`, status: 404, once: true });
  await tapPlace(page, failing.at, map(page).getByRole('heading', { name: `Aire de ${failing.name}` }));
  await map(page).locator('app-area-drawer').getByRole('button', { name: 'Recharger' }).first().click();
  await expect(icons.locator('img').first()).toBeVisible();
});

test('a travel that cannot be read can be asked for again, and one without a route says so', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await openApp();
  const id = await createTravel(page, sandbox);
  // The failure holds for one call, so the button that refreshes finds the travel again.
  await sandbox.answer({ path: '/alternates-light', status: 404, once: true });
  await visit(`/travel/${id}/areas/list`);
  await map(page).getByRole('button', { name: 'Je rafraîchis' }).click();
  await expect(map(page).locator('app-area-step').first()).toBeVisible();

  await visit(`/travel/${await createTravel(page, sandbox, 'Ajaccio')}/areas/list`);
  await expect(map(page)).toContainText('Aucun itinéraire n’a été trouvé');
  // An empty result has to end the loading just as a full one does.
  await expect(map(page).locator('app-pelm-loader')).toBeHidden();
  // Names given as strings match regardless of case, so this also covers the 'EN ROUTE' button
  // that starts guidance in the next test.
  await expect(map(page).getByRole('button', { name: 'En route' })).toHaveCount(0);
});

test('guidance starts to a station of the map, and along the route that is selected', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await openApp();
  const id = await createTravel(page, sandbox);
  const travel = await openRouteMap(page, visit, `/travel/${id}/charging-stations/map`);
  const preview = map(page).locator('app-charging-location-preview');
  await tapPlace(page, placesOf(travel.alternateRoutes[0], 'chargingLocations')[3], preview);
  await preview.getByRole('button', { name: 'Borne à' }).click();
  // One locator serves both starts below, because Playwright looks the element up anew at each
  // use.
  const usePelm = page.getByRole('button', { name: 'Utiliser la navigation Pelm' });
  await usePelm.click();
  // Guidance to a single station runs under '/navigation', guidance along a travel under
  // '/travel/navigation'.
  await expect(page).toHaveURL('/navigation');

  await visit(`/travel/${id}/traffic/map`);
  await routes(page).nth(2).click();
  // Choosing the third route opens its closure, which is put away before guidance is started.
  await close(page);
  await map(page).getByRole('button', { name: 'EN ROUTE' }).click();
  await usePelm.click();
  await expect(page).toHaveURL('/travel/navigation');
  // 352 km belongs to the third route; the first would give 299 km. The distance therefore shows
  // that guidance follows the selection.
  await expect(page.locator('app-navigation-bottom-bar')).toContainText('352 km');
});
