import type { Page } from '@playwright/test';

import { Account } from './account.ts';
import { expect, test } from './fixtures.ts';

declare const pelmPhone: { opened: string[] };

const choose = (page: Page, station: string) => page.getByRole('button', { name: station, exact: true }).click();
const drawer = (page: Page) => page.locator('app-charging-location');
const title = (page: Page) => page.locator('app-charging-location-title');
const heart = (page: Page) => page.getByRole('button', { name: 'Borne favorite' });

test.beforeEach(async ({ openApp }) => {
  await openApp();
});

test('a station tells what is free, what it costs and who helps', async ({ page, visit }) => {
  await visit('/kit/station');
  await choose(page, 'Aire de Ressons');
  await expect(title(page)).toContainText('Voltam Aire de Ressons');
  await expect(page.locator('app-charging-location-preview li').first()).toHaveText(/\d+\/11\s+150 kW/);

  await page.getByRole('button', { name: 'Voir les tarifs pelm' }).click();
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  await expect(tab('Tarifs')).toHaveAttribute('aria-selected', 'true');
  await expect(title(page)).toContainText('8 avis');
  await expect(drawer(page).locator('app-charging-location-pricing')).toContainText('€/kWh');
  await tab('Détails').click();
  await expect(drawer(page).locator('app-charging-point')).toHaveCount(11);
  await expect(drawer(page).locator('app-charging-point').first()).toContainText('Disponible');
  await tab('Photos et avis').click();
  await expect(drawer(page).getByText('5 Photos')).toBeVisible();
  await tab('Aire').click();
  await expect(drawer(page).getByRole('heading', { name: 'Ressons' })).toBeVisible();

  await drawer(page).getByRole('button', { name: '01 99 00 44 10' }).click();
  await expect.poll(() => page.evaluate(() => pelmPhone.opened)).toEqual(['tel:0199004410']);
});

test('a holder of the pass keeps favourites, and sees when one could not be kept', async ({ page, sandbox, visit }) => {
  await new Account(page).signIn('Hugo Delmas');
  await visit('/kit/station');
  await choose(page, 'Parc Chemillé');
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'false');
  await heart(page).click();
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  await expect.poll(async () => (await sandbox.requests('/favorites/100238')).length).toBe(1);

  await choose(page, 'Aire de Ressons');
  await expect(title(page)).toContainText('Ressons');
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  await sandbox.answer({ path: '/favorites/100002', status: 500, delay: 500, once: true });
  await heart(page).click();
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'false');
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  await heart(page).click();
  await expect.poll(async () => (await sandbox.requests('/favorites/100002')).length).toBe(2);

  await choose(page, 'Parc Chemillé');
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'true');
  await heart(page).click();
  await expect(heart(page)).toHaveAttribute('aria-pressed', 'false');
});

test("a partner's offer without a page of its own leads to the charging pass", async ({ page, visit }) => {
  await visit('/kit/station');
  await choose(page, 'Parc Chemillé');
  await page.getByRole('button', { name: 'Voir les tarifs pelm' }).click();
  await page.getByRole('button', { name: 'Découvrez le Pass Pelm Electric VauclusElec' }).click();
  await page.getByRole('button', { name: "Je découvre l'offre" }).click();
  await expect.poll(() => page.evaluate(() => pelmPhone.opened)).toEqual([expect.stringMatching('/electric/pass$')]);
  await expect(page.locator('app-pelm-electric-offer-ad-page')).toHaveCount(0);
});

test('only the station that was chosen last shows', async ({ page, sandbox, visit }) => {
  await visit('/kit/station');
  await sandbox.answer({ path: '/location/100002', delay: 3000 });
  const isGivenUp = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/location/100002'));
  await choose(page, 'Aire de Ressons');
  await expect(title(page)).toBeVisible();
  await choose(page, 'Parc Chemillé');
  await expect(title(page)).toContainText('Ravik Parc Chemillé');
  await isGivenUp;
  await expect(title(page)).toContainText('Ravik Parc Chemillé');
  await expect(drawer(page).locator('app-charging-point')).toHaveCount(4);
});

test('the legend shows and names the symbols of the map', async ({ page, visit }) => {
  await visit('/kit/station');
  await choose(page, 'Légende d’un trajet');
  const legend = page.locator('app-charging-locations-legend');
  await expect(legend.getByRole('listitem').filter({ hasText: 'Rapide' })).toContainText('30-350 kW');
  await expect(legend.locator('img[src*=round]')).toHaveCount(23);
  const isDrawn = (image: HTMLImageElement) => image.complete && image.naturalWidth > 0;
  for (const image of await legend.locator('img[src*=round]').all()) {
    await expect.poll(() => image.evaluate(isDrawn)).toBe(true);
  }
  await legend.getByRole('button', { name: 'Fermer' }).click();
  await expect(legend).toHaveCount(0);
});
