/*
 * Checks how a driver is led to a car park, to a station and along a planned travel, by another
 * app or by Pelm's own navigation, and what stays on screen when that fails. Toggles and the
 * platform are set before openApp, whereas changes to pelmPhone need the loaded page and follow
 * it. Stations are reached through goToStation, which returns once the question shows its figures.
 * The tests then choose an answer and judge by the address, the dialogs left open and the links
 * collected in pelmPhone.opened.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './fixtures.ts';
import { planGuidance } from './guidance.ts';
import { openParking, tapPark } from './parks.ts';
import type { Sandbox } from './sandbox.ts';
import { usePlatform } from './start.ts';
import { STATIONS, askTheWay, openStation } from './station.ts';

/**
 * Lives in the page, not in the test process: outside a page.evaluate callback the name would
 * compile and then throw a ReferenceError.
 */
declare const pelmPhone: {
  opened: string[];
  schemes: Set<string>;
  allow(permission: string): void;
  refuse(permission: string): void;
};

const question = (page: Page) => page.locator('app-confirm-navigation');
const start = (page: Page) => question(page).getByRole('button', { name: 'Je lance la navigation' });
const usePelm = (page: Page) => question(page).getByRole('button', { name: 'Utiliser la navigation Pelm' });
const useOtherApp = (page: Page, name: string) => page.locator('ion-action-sheet').getByRole('button', { name });
const opened = (page: Page) => page.evaluate(() => pelmPhone.opened);

/**
 * Fetches the configuration now served, copies it with one toggle set to false and makes the copy
 * the sandbox's answer. The answer replaces the whole body, so the other settings and toggles have
 * to be spread in or the app would lose them.
 */
async function switchOff(sandbox: Sandbox, toggle: string): Promise<void> {
  const answer = await fetch(`${sandbox.backEnd}/config`, { headers: { 'x-api-version': '2' } });
  const config = (await answer.json()) as { featureToggles: object };
  const featureToggles = { ...config.featureToggles, [toggle]: false };
  await sandbox.answer({ path: '/config$', body: { ...config, featureToggles } });
}

async function goToStation(page: Page, sandbox: Sandbox): Promise<void> {
  await openStation(page, sandbox, STATIONS.chemille);
  await askTheWay(page);
  // Waits for distance and duration as well as the address, so a text such as "12 km" followed by
  // "1h05" must have arrived before a test goes on to answer the question.
  await expect(question(page)).toContainText(/Parc Chemillé.*49300 Cholet.*\d+ km.*\dh\d\d/);
}

test('a driver goes to a car park, with another app or with this one', async ({ page, openApp }) => {
  await openApp();
  const { carParks } = await openParking(page);
  const card = page.locator('app-car-park-preview-card');
  await tapPark(page, carParks, card);
  const goThere = card.getByRole('button', { name: 'Parking à' });
  await goThere.click();
  await expect(question(page)).toContainText(carParks.viewModel[0].name);

  await start(page).click();
  await expect(page.locator('ion-action-sheet button')).toHaveText(['Waze', 'Plans', 'Google Maps', 'Annuler']);
  // Listening starts before the tap, because a popup that opens before waitForEvent is called
  // would be missed and the wait would time out.
  const site = page.waitForEvent('popup');
  await useOtherApp(page, 'Waze').click();
  await (await site).close();
  // GeoJSON puts longitude first, while the link puts latitude first; the comparison below
  // therefore swaps the two.
  const [longitude, latitude] = carParks.featureCollection.features[0].geometry.coordinates;
  // The slice drops the whole match and keeps both groups: "ll=47.06,-0.88" becomes [47.06,
  // -0.88]. Three digits in closeTo allow a difference below 0.0005 degrees. A link of another
  // form gives null and fails the test here.
  const place = /\/waze\/ul\?ll=(.+),(.+)&navigate=yes$/
    .exec((await opened(page)).at(-1)!)!
    .slice(1)
    .map(Number);
  expect(place).toEqual([expect.closeTo(latitude, 3), expect.closeTo(longitude, 3)]);
  await expect(question(page)).toHaveCount(0);

  await goThere.click();
  await usePelm(page).click();
  await expect(page).toHaveURL('/navigation');
  await expect(question(page)).toHaveCount(0);
});

test('a station is left to the apps of the phone, if there are any', async ({ page, openApp, sandbox }) => {
  await switchOff(sandbox, 'pelmNavigationChoiceEnabled');
  await usePlatform(page, 'ios');
  await openApp();
  // Has to happen before the list of apps is opened: with this set empty, the sheet offers nothing
  // but its cancel button.
  await page.evaluate(() => pelmPhone.schemes.clear());
  await goToStation(page, sandbox);
  await expect(usePelm(page)).toHaveCount(0);
  await start(page).click();
  await expect(page.locator('ion-action-sheet button')).toHaveText(['Annuler']);
  await useOtherApp(page, 'Annuler').click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await expect(start(page)).toBeVisible();
  // A single read is enough, since polling for an empty list would succeed at the first look
  // anyway.
  expect(await opened(page)).toEqual([]);
});

test('on Android the phone asks which app guides to a station', async ({ page, openApp, sandbox }) => {
  await usePlatform(page, 'android');
  await openApp();
  await goToStation(page, sandbox);
  await start(page).click();
  // The backreference demands the same coordinates twice: "geo:47.06,-0.88?q=47.06,-0.88" passes,
  // two different places do not. As the whole list is compared, a second link would fail, too.
  await expect.poll(() => opened(page)).toEqual([expect.stringMatching(/^geo:([\d.,-]+)\?q=\1$/)]);
});

test('without a position or a route the question stays', async ({ page, openApp, sandbox }) => {
  await usePlatform(page, 'ios');
  await openApp();
  await goToStation(page, sandbox);
  // Refused after the question is complete, so that the refusal meets the tap on Pelm's navigation
  // and not the preparation of the question.
  await page.evaluate(() => pelmPhone.refuse('location'));
  await usePelm(page).click();
  await page.locator('ion-alert').getByRole('button', { name: 'Annuler' }).click();
  await expect(page.locator('.work-cover')).toHaveCount(0);

  await page.evaluate(() => pelmPhone.allow('location'));
  // Registered just before the tap, so no earlier request can use it up. It serves one request;
  // the next tap gets the usual answer and reaches the navigation.
  await sandbox.answer({ server: 'mapProvider', path: '/directions/', body: { routes: [] }, once: true });
  await usePelm(page).click();
  await expect(page.getByText("L'itinéraire n'a pas pu être calculé.")).toBeVisible();
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await usePelm(page).click();
  await expect(page).toHaveURL('/navigation');
});

test('where no other app is offered, the driver is located at once', async ({ page, openApp, sandbox }) => {
  await switchOff(sandbox, 'travelNavigationConfirmModalEnabled');
  await openApp();
  await goToStation(page, sandbox);
  await expect(usePelm(page)).toHaveCount(0);
  // The same button that elsewhere opens the list of apps leads straight to the navigation here,
  // without a sheet in between.
  await start(page).click();
  await expect(page).toHaveURL('/navigation');
});

test('a travel starts with its own route', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  const journal = await planGuidance(sandbox, 'Lyon', 'Avignon');
  await visit(journal);
  const enRoute = page.getByRole('button', { name: 'En route' });
  // Two quick taps must open one card: after a single "Fermer" no modal may be left, which a
  // second card underneath would violate.
  await enRoute.dblclick();
  const card = page.locator('app-confirm-travel-navigation');
  await expect(card).toContainText(/Lyon, France\s*Avignon, France/);
  await card.getByRole('button', { name: 'Fermer' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  // Guidance to a station is stored in between, and must not replace the travel's route.
  await visit('/tabs/electric');
  await goToStation(page, sandbox);
  await usePelm(page).click();
  await expect(page).toHaveURL('/navigation');
  await page.getByRole('button', { name: 'Arrêter la navigation' }).click();
  // The navigation must have left the page before the next visit, so that the travel starts from a
  // finished guidance.
  await expect(page.locator('app-navigation')).toHaveCount(0);
  await visit(journal);
  await enRoute.click();
  await card.getByRole('button', { name: 'Utiliser la navigation Pelm' }).click();
  await expect(page).toHaveURL('/travel/navigation');
  // The length tells the routes apart: 215 km belongs to the travel from Lyon to Avignon, not to
  // the station visited in between.
  await expect(page.locator('app-navigation-bottom-bar')).toContainText('215 km');
});

test('where a travel asks nothing, it starts as soon as the driver is found', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await switchOff(sandbox, 'travelNavigationConfirmModalEnabled');
  await openApp();
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  // With the toggle off no card appears to absorb the second tap, and the double tap must still
  // end in the travel's navigation.
  await page.getByRole('button', { name: 'En route' }).dblclick();
  await expect(page).toHaveURL('/travel/navigation');
  await expect(page.locator('app-navigation-bottom-bar')).toContainText('215 km');
});
