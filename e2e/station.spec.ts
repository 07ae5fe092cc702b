/*
 * Opens the sheet of a charging station and checks its contents, its movement, its restraint in
 * asking for the position, its favourites and its way to a partner's offer. The tests prepare the
 * phone or the sandbox first, open a station with openStation and then read the sheet. Since the
 * sheet is reused for one station after another, a test that changes stations has to make sure
 * which one it is looking at.
 */
import type { Page } from '@playwright/test';

import { expect, mapStands, test } from './fixtures.ts';
import { shiftsSoFar, watchShifts } from './layout-shift.ts';
import { usePlatform } from './start.ts';
import { STATIONS, openStation, raise } from './station.ts';

declare const pelmPhone: { opened: string[]; refuse(permission: 'location'): void };

const detail = (page: Page) => page.locator('app-charging-location');
const title = (page: Page) => page.locator('app-charging-location-title');
/**
 * The label is the same whether or not the station is a favourite; the state has to be read from
 * aria-pressed.
 */
const heart = (page: Page) => page.getByRole('button', { name: 'Borne favorite' });

test('a station tells what is free, what it costs and who helps', async ({ openApp, page, sandbox }) => {
  await openApp();
  await openStation(page, sandbox, STATIONS.ressons);
  await expect(title(page)).toContainText('Voltam Aire de Ressons');
  // The number of free points varies and is left open, but the total is fixed: "7/11 150 kW"
  // passes. The eleven points listed under the details must agree with it.
  await expect(page.locator('app-charging-location-preview li').first()).toHaveText(/\d+\/11\s+150 kW/);

  await page.getByRole('button', { name: 'Voir les tarifs pelm' }).click();
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await expect(tab('Tarifs')).toHaveAttribute('aria-selected', 'true');
  await expect(title(page)).toContainText('8 avis');
  await expect(detail(page).locator('app-charging-location-pricing')).toContainText('€/kWh');
  await tab('Détails').click();
  await expect(detail(page).locator('app-charging-point')).toHaveCount(11);
  await expect(detail(page).locator('app-charging-point').first()).toContainText('Disponible');
  await tab('Photos et avis').click();
  await expect(detail(page).getByText('5 Photos')).toBeVisible();
  await tab('Aire').click();
  await expect(detail(page).getByRole('heading', { name: 'Ressons' })).toBeVisible();

  await detail(page).getByRole('button', { name: '01 99 00 44 10' }).click();
  // The number is dialled without the spaces shown on the button. Comparing the whole list also
  // excludes a second call.
  await expect.poll(() => page.evaluate(() => pelmPhone.opened)).toEqual(['tel:0199004410']);
});

test('a station slides up and down, and nothing in it jumps', async ({ openApp, page, sandbox }) => {
  await openApp();
  // Observation begins before the station opens, so that shifts during its opening are counted.
  await watchShifts(page);
  // Delays the station's data by half a second, so it arrives while the sheet is already on its
  // way and has a chance to push things about.
  await sandbox.answer({ path: `/location/${STATIONS.ressons}`, delay: 500 });
  await openStation(page, sandbox, STATIONS.ressons);
  await expect(page.getByRole('button', { name: 'Voir les tarifs pelm' })).toBeInViewport();
  // Read after the button is in view. The same limit applies again after each of the two following
  // moves.
  expect(await shiftsSoFar(page)).toBeLessThan(0.02);
  const address = title(page).getByText('60200 Compiègne');
  await raise(page);
  await expect(address).toBeInViewport();
  expect(await shiftsSoFar(page)).toBeLessThan(0.02);
  await raise(page);
  // The second move removes the address from the page altogether, not just from view.
  await expect(address).toHaveCount(0);
  expect(await shiftsSoFar(page)).toBeLessThan(0.02);
});

test('a driver who keeps his position to himself is not asked for it by each station', async ({
  openApp,
  page,
  sandbox,
}) => {
  await usePlatform(page, 'ios');
  await openApp();
  await mapStands(page); // The first map asks for the position, too.
  await page.evaluate(() => pelmPhone.refuse('location'));
  await openStation(page, sandbox, STATIONS.ressons);
  // A click waits until nothing covers the button, so a dialog asking for the position would block
  // it here.
  await page.getByRole('button', { name: 'Voir les tarifs pelm' }).click();
  await expect(page.getByRole('button', { name: "J'y vais" })).toBeVisible();
});

test('a holder of the pass keeps favourites, and sees when one could not be kept', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp('Hugo Delmas');
  await openStation(page, sandbox, STATIONS.chemille);
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'false');
  await heart(page).click();
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  // Waits until the request has reached the sandbox before the next station is opened.
  await expect.poll(async () => (await sandbox.requests('/favorites/100238')).length).toBe(1);

  await openStation(page, sandbox, STATIONS.ressons);
  // The heart of the previous station was pressed as well, so without this check the old one could
  // satisfy the next line.
  await expect(title(page)).toContainText('Ressons');
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  // The heart changes at once and returns when the request fails. The delay keeps the state in
  // between visible long enough to be checked.
  await sandbox.answer({ path: '/favorites/100002', status: 500, delay: 500, once: true });
  await heart(page).click();
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'false');
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  await heart(page).click();
  // Two requests: the one that failed and the repeated one.
  await expect.poll(async () => (await sandbox.requests('/favorites/100002')).length).toBe(2);

  await openStation(page, sandbox, STATIONS.chemille);
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  await heart(page).click();
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'false');
});

test("a partner's offer without a page of its own leads to the charging pass", async ({ openApp, page, sandbox }) => {
  await openApp();
  await openStation(page, sandbox, STATIONS.chemille);
  await page.getByRole('button', { name: 'Voir les tarifs pelm' }).click();
  await page.getByRole('button', { name: 'Découvrez le Pass Pelm Electric VauclusElec' }).click();
  await page.getByRole('button', { name: "Je découvre l'offre" }).click();
  // The string is read as a regular expression, so the dollar sign ties the path to the end of the
  // link.
  await expect.poll(() => page.evaluate(() => pelmPhone.opened)).toEqual([expect.stringMatching('/electric/pass$')]);
  // The page advertising the offer must have closed, so that the driver does not come back to it.
  await expect(page.locator('app-pelm-electric-offer-ad-page')).toHaveCount(0);
});
