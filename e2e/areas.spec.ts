/*
 * Checks the page /areas-around-me: its filters, the promoted event, the drawer of a tapped area,
 * and what stays when the back end or the network fails. The filter tests put three areas with
 * known brands and a single holder of events in place of the sandbox's own, so that each count on
 * the results button can be worked out by hand; this has to happen before the page is visited. The
 * failure tests change the sandbox's answers and the phone's network step by step, and watch the
 * refresh button.
 */
import type { Page } from '@playwright/test';

import type { PlacemarksGeoJson } from '../src/app/domain/traffic/placemark.ts';
import { closeError } from './finger.ts';
import { expect, mapStands, pageStands, test } from './fixtures.ts';
import { placeOfArea, tapPlace } from './place.ts';
import type { Sandbox } from './sandbox.ts';
import { returnAfterNight } from './start.ts';

declare const pelmPhone: { goOffline(): void; goOnline(): void; moveTo(latitude: number, longitude: number): void };

/**
 * Matches requests that ask for the areas alone; the closing $ leaves out those that name further
 * layers after them.
 */
const AREAS = '/placemark/.*layers=Areas$';

const openFilters = (page: Page) => page.locator('app-areas-around-me app-filter-button button');
const modal = (page: Page) => page.locator('app-area-filters');
/**
 * The label holds the live count, so a click on this locator also waits until the filters leave
 * exactly that many areas.
 */
const results = (page: Page, count: number) =>
  modal(page).getByRole('button', { name: `Voir les ${count} résultats`, exact: true });

/**
 * Asks the back end from the test process, not from the page. The path matches AREAS too, so it
 * has to be read before an answer is set for that pattern.
 */
async function getAreas(sandbox: Sandbox): Promise<NonNullable<PlacemarksGeoJson['areas']>> {
  const path = '/placemark/35/-11/56/15/geojson?layers=Areas';
  const response = await fetch(sandbox.backEnd + path, { headers: { 'x-api-version': '3' } });
  return ((await response.json()) as Required<PlacemarksGeoJson>).areas;
}

/**
 * Leaves only three areas in the sandbox: the first has everything, the second only a restaurant, the third nothing.
 */
async function leaveThreeAreas(sandbox: Sandbox): Promise<void> {
  const { featureCollection, viewModel } = await getAreas(sandbox);
  const sells = (type: string, brand: string) => ({ type, brand });
  // The position decides which area gets what: features, view models and this list are all matched
  // by index.
  const prestations = [[sells('RESTAURATION', 'BRASA'), sells('BOUTIQUE', 'PRESSE')], [sells('BUFFET', 'KAFÉ 7')], []];
  // Takes the events of the first area that has some, which need not be among the three kept; they
  // are then given to index 0 alone.
  const [events] = viewModel.flatMap((area) => (area.events?.length ? [area.events] : []));
  const areas = {
    featureCollection: { ...featureCollection, features: featureCollection.features.slice(0, 3) },
    viewModel: prestations.map((each, i) => ({
      ...viewModel[i],
      prestations: each,
      events: i ? [] : events,
    })),
  };
  await sandbox.answer({ path: AREAS, body: { areas } });
}

test('a guest narrows the areas by what they offer, until none is left', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  await leaveThreeAreas(sandbox);
  await visit('/areas-around-me');
  await openFilters(page).click();
  const press = async (...names: string[]): Promise<void> => {
    for (const name of names) {
      await modal(page).getByRole('button', { name }).click();
    }
  };
  await expect(results(page, 3)).toBeVisible();
  await press('Restaurants', 'Tout séléctionner');
  // Two areas have a restaurant, Brasa in the first and Kafé 7 in the second. Adding the shop
  // Presse leaves the first area alone, hence 1 below.
  await expect(results(page, 2)).toBeVisible();
  await press('Retour', 'Boutiques');
  await modal(page).getByText('Presse').click();
  await expect(results(page, 1)).toBeVisible();
  await press('Retour', 'Restaurants');
  // With Presse chosen no remaining area has Kafé 7, so its box is disabled, yet it stays
  // selected.
  await expect(modal(page).getByLabel('Kafé 7')).toBeDisabled();
  // All restaurants were selected, so this click takes Brasa away. Kafé 7 and Presse remain, which
  // no area has together: 0 results and 2 filters.
  await modal(page).getByText('Brasa').click();
  await results(page, 0).click();
  await expect(modal(page)).toHaveCount(0);
  await expect(openFilters(page)).toHaveText('Filtrer 2');

  await openFilters(page).click();
  await expect(modal(page).getByRole('button', { name: 'Restaurants Kafé 7' })).toBeVisible();
  await press('Réinitialiser les filtres');
  await results(page, 3).click();
  await expect(openFilters(page)).toHaveText('Filtrer');
});

test('the promoted event leads to the areas that take part, and back to all', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  const drawer = page.locator('app-now-on-areas-drawer');
  await openApp();
  await leaveThreeAreas(sandbox);
  await visit('/areas-around-me');
  await drawer.getByRole('button', { name: 'Filtrer les aires participantes' }).click();
  await expect(openFilters(page)).toHaveText('Filtrer 1');
  await openFilters(page).click();
  await modal(page).getByRole('button', { name: 'Promos et évènements Evènement' }).click();
  await expect(modal(page).getByLabel('Evènement')).toBeChecked();
  // The event filter leaves one area, because leaveThreeAreas empties the events of the other two.
  await results(page, 1).click();
  await expect(modal(page)).toHaveCount(0);

  await drawer.getByRole('button', { name: 'Agrandir' }).click();
  await drawer.getByRole('button', { name: 'Supprimer ce filtre sur la carte' }).click();
  await expect(openFilters(page)).toHaveText('Filtrer');
  await expect(drawer.getByText('Filtrer les aires participantes')).toBeAttached();
});

test('an area on the map shows what it has, and makes way for the map again', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await openApp();
  const place = await placeOfArea(sandbox, 'Taponas');
  // A place is longitude first, while moveTo takes latitude first, hence the swap. Standing at the
  // area makes the distance read in metres, as the title check below demands.
  await page.evaluate(([lng, lat]) => pelmPhone.moveTo(lat, lng), place);
  await visit('/areas-around-me');

  const title = page.locator('app-areas-around-me app-area-detail-title');
  await tapPlace(page, place, title);
  await expect(title).toContainText(/Aire de Taponas\s+\d+ m\s-\s+A6/);
  const drawer = page.locator('app-areas-around-me > app-bottom-drawer');
  await expect(drawer.locator('app-area-tag', { hasText: 'Événement' })).toBeInViewport();
  await drawer.getByRole('button', { name: 'Agrandir' }).click();
  await expect(drawer.getByRole('heading', { name: 'Carburants' })).toBeInViewport();
  await drawer.getByRole('button', { name: 'Fermer' }).click();
  // Being out of view is enough here: the title may stay in the DOM while the drawer is closed.
  await expect(title).not.toBeInViewport();
});

test('areas that cannot be had can be asked for again', async ({ page, openApp, sandbox, visit }) => {
  const again = page.locator('app-areas-around-me').getByRole('button', { name: 'Je rafraîchis' });
  await openApp();
  await mapStands(page);
  await sandbox.answer({ path: AREAS, status: 500 });
  await visit('/areas-around-me');
  await pageStands(page); // the page asks again when it comes in
  await expect(again).toBeVisible();
  await page.evaluate(() => pelmPhone.goOffline());
  await again.click();
  await closeError(page);
  // This answer sets neither a status nor a body, so the areas come again in place of the error
  // 500.
  await sandbox.answer({ path: AREAS, delay: 1 });
  await page.evaluate(() => pelmPhone.goOnline());
  await again.click();
  await expect(openFilters(page)).toBeVisible();
});

test('known areas stay when they cannot be had anew, and an event that is over goes', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  const event = page.locator('app-areas-around-me').getByRole('heading', { name: 'En ce moment sur nos aires' });
  const again = page.locator('app-areas-around-me').getByRole('button', { name: 'Je rafraîchis' });
  await openApp();
  await mapStands(page);
  await visit('/areas-around-me');
  await expect(event).toBeVisible();

  await page.evaluate(() => pelmPhone.goOffline());
  await again.click();
  await closeError(page);
  await page.evaluate(() => pelmPhone.goOnline());
  await expect(event).toBeVisible();
  await expect(again).toHaveCount(0);

  // The two answers differ in meaning: 500 says nothing about the areas, so the known ones stay,
  // while 204 says that there is no promoted event, so the heading has to go.
  await sandbox.answer({ path: AREAS, status: 500 });
  await sandbox.answer({ path: '/event/promoted-event', status: 204 });
  await returnAfterNight(page);
  await expect(event).toHaveCount(0);
  await expect(openFilters(page)).toBeVisible();
  await expect(again).toHaveCount(0);
});
