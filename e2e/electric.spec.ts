/*
 * Exercises the tab with the charging stations: the map and its drawer, the filters, favourites, a
 * running charge and the legend. Steps go through the page as a user would take them, while the
 * sandbox delays or fails single answers and counts requests. Several tests reload the page or
 * switch tabs to see what the app keeps and what it loads again. Stations on the map have no
 * element to query, so their presence is tested by tapping and looking at the drawer.
 */
import type { Page } from '@playwright/test';

import { Account } from './account.ts';
import { expect, loseNetwork, pressBack, test } from './fixtures.ts';
import { shiftsSoFar, watchShifts } from './layout-shift.ts';
import { openTab } from './parks.ts';
import { goTo, tapPlace, userRestsAt } from './place.ts';
import { STATIONS, drawer, openStation, raise, stationOf, wayButton } from './station.ts';

declare const pelmPhone: { goOnline(): void };

const tab = (page: Page) => page.locator('app-charging-locations-around-me');
/**
 * The name matches any part of a label, so 'Filtrer' also finds 'Filtrer 1'.
 */
const button = (page: Page, name: string) => tab(page).getByRole('button', { name });

/** Whether a tap at the user's position opens a station: it does so at once when the map shows one there. */
async function opensHere(page: Page): Promise<boolean> {
  const [x, y] = await userRestsAt(page);
  await page.mouse.click(x, y - 14);
  // The callback of the second frame runs after the first one has been drawn, so the drawer has
  // had time to react to the tap before it is read.
  await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))));
  // The drawer stays in the DOM when closed and is inert then, so its presence alone says nothing.
  return drawer(page)
    .locator('aside')
    .evaluate((sheet) => !(sheet as HTMLElement).inert);
}

test('a guest finds a station, and comes back to the map step by step', async ({ page, openApp, sandbox }) => {
  await openApp();
  // Must start before the tab opens, as the shifts of interest happen while it loads.
  await watchShifts(page);
  await openTab(page, 'electric');
  await expect(button(page, 'Commander un pass Pelm')).toBeInViewport();
  expect(await shiftsSoFar(page)).toBeLessThan(0.02);
  await openStation(page, sandbox, STATIONS.chemille);
  const name = drawer(page).getByRole('heading', { name: 'Parc Chemillé' });
  const rates = button(page, 'Voir les tarifs pelm');
  await expect(rates).toBeInViewport();
  // The first step back lowers the drawer: the rates leave the screen and the name stays. The
  // second takes the name away too. Viewport checks are used because the contents still exist when
  // they are off the screen.
  await pressBack(page);
  await expect(rates).not.toBeInViewport();
  await expect(name).toBeInViewport();
  await pressBack(page);
  await expect(name).not.toBeInViewport();
});

test('the filter for the pass leaves with its holder, who has asked the app to remember none', async ({
  page,
  openApp,
}) => {
  await openApp('Hugo Delmas');
  await openTab(page, 'electric');
  await button(page, 'Filtrer 1').click();
  const filters = page.locator('app-charging-location-filters');
  // This filter is on from the start for the holder of a pass, which is the 1 on the button, so
  // the click turns it off and an empty selection is remembered. The pass filter is nevertheless
  // back after a change of tab and after a reload.
  await filters.getByText('Pass Pelm accepté').click();
  await filters.getByText('Mémoriser ma sélection').click();
  await filters.getByRole('button', { name: "J'applique les filtres" }).click();
  await openTab(page, 'parking');
  await openTab(page, 'electric');
  await expect(button(page, 'Filtrer 1')).toBeVisible();
  await page.reload();
  await openTab(page, 'electric');
  await expect(button(page, 'Filtrer 1')).toBeVisible();
  await new Account(page).signOut();
  // Has to be checked besides the next line, which would also accept a button that still reads
  // 'Filtrer 1'.
  await expect(button(page, 'Filtrer 1')).toHaveCount(0);
  await expect(button(page, 'Filtrer')).toBeVisible();
});

test('of two stations the one that was tapped last shows, also when it fails at first', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp();
  await openStation(page, sandbox, STATIONS.chemille);
  const [first, second] = await Promise.all(
    [STATIONS.ressons, STATIONS.assevillers].map((code) => stationOf(sandbox, code)),
  );
  // The first station would answer after five seconds, long after the second has failed. If its
  // request were kept, its data could replace the station that was tapped last.
  await sandbox.answer({ path: `/location/${STATIONS.ressons}`, delay: 5000 });
  await sandbox.answer({ path: `/location/${STATIONS.assevillers}`, status: 500 });
  // An aborted request raises this event, so it shows that the second tap gave up the first
  // station. The listener is set before the taps so as not to miss it.
  const isGivenUp = page.waitForEvent('requestfailed', (request) => request.url().endsWith(STATIONS.ressons));
  await tapPlace(page, first.place, drawer(page).locator('app-skeleton-block').first());
  await tapPlace(page, second.place, drawer(page).getByRole('alert').first());
  await isGivenUp;
  await raise(page);
  // A station that failed to load offers no way to it; the button returns once the retry succeeds.
  await expect(wayButton(page)).toHaveCount(0);
  // Takes the place of the failure set for the same path, so that the retry gets a proper answer.
  await sandbox.answer({ path: `/location/${STATIONS.assevillers}`, delay: 1 });
  await drawer(page).getByRole('button', { name: 'Recharger la page' }).last().click();
  await expect(drawer(page).getByRole('heading', { name: second.name })).toBeVisible();
  await expect(wayButton(page)).toBeVisible();
});

/**
 * The order matters: the first filter is already on for the holder of a pass, and the test skips
 * it by position. The length is also used, as the button reads 'Filtrer 9' when all are on.
 */
const FILTERS = [
  'Pass Pelm accepté',
  'Uniquement les bornes gratuites',
  'Uniquement mes bornes favorites',
  '100 kW',
  'CHAdeMO',
  'Ionity',
  'Uniquement les bornes dont on connaît la disponibilité',
  'Masquer les bornes hors service',
  'Uniquement les bornes 24h/24',
];

test('filters are remembered after a restart, and follow what becomes known', async ({ page, openApp, sandbox }) => {
  const modal = page.locator('app-charging-location-filters');
  const filter = (name: string) => modal.locator('label').filter({ hasText: name });
  const apply = () => modal.getByRole('button', { name: "J'applique les filtres" }).click();
  // A reload drops what the page holds in memory but keeps the browser's storage, which is as
  // close to a restart as the test needs.
  const restart = async () => {
    await page.reload();
    await openTab(page, 'electric');
  };
  await openApp('Hugo Delmas');
  await openTab(page, 'electric');
  await button(page, 'Filtrer 1').click();
  // A click toggles, so including the first filter would turn it off.
  for (const name of [...FILTERS.slice(1), 'Mémoriser ma sélection']) {
    await filter(name).click();
  }
  await apply();
  await restart();
  await button(page, `Filtrer ${FILTERS.length}`).click();
  for (const name of FILTERS) {
    await expect(filter(name).getByRole('checkbox')).toBeChecked();
  }
  await modal.getByRole('button', { name: 'Réinitialiser les filtres' }).click();
  await expect(filter('Pass Pelm accepté').getByRole('checkbox')).not.toBeChecked();
  // After the reset this is the only filter chosen, so whether the station shows depends on its
  // state alone.
  await filter('Masquer les bornes hors service').click();
  await apply();

  // Without states the app cannot know that the station is out of service, so the filter leaves it
  // on the map and a tap opens it. Once the states load after a change of tab, the same tap opens
  // nothing.
  await sandbox.answer({ path: '/charging/status', status: 500 });
  await restart();
  await goTo(page, (await stationOf(sandbox, STATIONS.saverne)).place);
  // Polled because the map may still be moving or drawing when the first tap lands.
  await expect.poll(() => opensHere(page)).toBe(true);
  await sandbox.answer({ path: '/charging/status', delay: 1 });
  await openTab(page, 'parking');
  await openTab(page, 'electric');
  await expect.poll(() => opensHere(page)).toBe(false);
});

test('stations that were opened without a network get their states with it', async ({ page, openApp, sandbox }) => {
  await openApp();
  await loseNetwork(page);
  await openTab(page, 'electric');
  // Waits until the tab is drawn, so that the empty list of requests below is read after the tab
  // had its chance to send one.
  await expect(tab(page).getByText('Légende')).toBeVisible();
  expect(await sandbox.requests('/charging/status')).toEqual([]);
  await page.evaluate(() => pelmPhone.goOnline());
  // Exactly one request may follow the return of the network; a second one before the check would
  // fail it.
  await expect.poll(async () => (await sandbox.requests('/charging/status')).length).toBe(1);
});

test('a favourite leads to its prices and to itself, until it is removed', async ({ page, openApp }) => {
  await openApp('Hugo Delmas');
  await openTab(page, 'electric');
  // Found by its text each time the list opens, so the same locator later shows that the favourite
  // is gone.
  const favorite = page.locator('app-charging-location-favorite').filter({ hasText: 'Aire de Ressons' });
  const openFavorites = () => button(page, 'Mes bornes favorites').click();
  await openFavorites();
  await favorite.getByRole('button', { name: 'Voir les tarifs pelm' }).click();
  await expect(drawer(page).getByRole('tab', { name: 'Tarifs' })).toBeInViewport();
  await expect(drawer(page).getByRole('tab', { name: 'Tarifs' })).toHaveAttribute('aria-selected', 'true');
  await drawer(page).getByRole('button', { name: 'Fermer' }).click();

  await openFavorites();
  await favorite.getByRole('button', { name: 'Borne à' }).click();
  const question = page.locator('app-confirm-navigation');
  await expect(question).toContainText('Aire de Ressons');
  await question.getByRole('button', { name: 'Fermer' }).click();
  // The station is a favourite already, so this click removes it.
  await drawer(page).getByRole('button', { name: 'Borne favorite' }).click();
  await drawer(page).getByRole('button', { name: 'Fermer' }).click();
  await openFavorites();
  // Waiting for the one that remains proves that the list has been drawn. An empty list that is
  // still loading would otherwise satisfy the next check.
  await expect(page.locator('app-charging-location-favorite')).toHaveCount(1);
  await expect(favorite).toHaveCount(0);
});

test('a running charge is found again after a restart, over the last one', async ({ page, openApp, sandbox }) => {
  await openApp('Hugo Delmas');
  // No push is tapped after the start, so the app has to find the running charge by itself when it
  // loads again.
  await sandbox.charge('start', 42);
  await page.reload();
  await openTab(page, 'electric');
  const running = button(page, 'Votre recharge est en cours');
  await expect(running).toContainText(/00:4\d:\d\d/);
  await running.click();
  await page.locator('app-pelm-electric-charge-state').getByRole('button', { name: 'Fermer' }).click();
  const last = tab(page).locator('app-charging-transaction');
  await last.getByRole('button').first().click();
  await expect(last.getByText('kWh')).toBeInViewport();
  await button(page, 'Voir mes recharges').click();
  await expect(page.locator('app-pending-transactions')).toBeInViewport();
});

test('the legend shows and names the symbols of the map', async ({ page, openApp }) => {
  await openApp();
  await openTab(page, 'electric');
  await button(page, 'Légende').click();
  const legend = page.locator('app-charging-locations-legend');
  await expect(legend.getByRole('listitem').filter({ hasText: 'Rapide' })).toContainText('30-350 kW');
  // An image that failed to load is complete as well, but its natural width is 0.
  const isDrawn = (image: HTMLImageElement) => image.complete && image.naturalWidth > 0;
  const symbols = legend.locator('img');
  // all() does not wait and may return an empty list, with which the loop would check nothing and
  // pass.
  await expect(symbols).not.toHaveCount(0);
  for (const image of await symbols.all()) {
    await expect.poll(() => image.evaluate(isDrawn)).toBe(true);
  }
  await legend.getByRole('button', { name: 'Fermer' }).click();
  await expect(legend).toHaveCount(0);
});
