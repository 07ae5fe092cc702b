/*
 * Checks the toll estimate of a travel: the prices on the page, how they follow the choice of
 * vehicle and passengers, and what is shown when no price can be had. Before each test the hook
 * makes a new travel, opens its estimate and waits for two prices, so the tests start from a
 * finished page. They read the prices as numbers, change a select, and steer the answer to the
 * toll request through the sandbox. The travel's address is shared through a variable that the
 * hook sets anew each time.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './fixtures.ts';
import { openLink } from './start.ts';
import { createTravel } from './travel.ts';

/** The amounts in euros: in all, then for each traveller. */
async function amounts(page: Page): Promise<number[]> {
  // Reading the texts does not wait: a page without prices gives an empty list at once. So wait
  // for the prices first, or poll this function.
  const texts = await page.locator('app-toll-price app-price').allTextContents();
  // `parseFloat` stops at a comma, so "12,50 €" would become 12 without the replacement; with it,
  // the result is 12.5.
  return texts.map((text) => parseFloat(text.replace(',', '.')));
}

async function choose(page: Page, select: string, option: string): Promise<void> {
  await page.getByRole('button', { name: select }).click();
  await page.getByRole('option', { name: option }).click();
}

let travelUrl: string;

test.beforeEach(async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  travelUrl = `/travel/${await createTravel(page, sandbox, 'Avignon')}`;
  await visit(travelUrl);
  await page.getByRole('link', { name: 'Estimation péage' }).click();
  await expect(page.locator('app-toll-price app-price')).toHaveCount(2);
});

test('shows the toll for class 2 and three travellers, here and on the travel', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  const [lightVehicle] = await amounts(page);
  // The delay of 1.5 seconds keeps the cover on screen long enough to be seen. Its appearance is
  // awaited before its absence, because a count of zero would also hold before it is drawn.
  await sandbox.answer({ path: 'toll-stations', delay: 1500 });
  await choose(page, 'Mon véhicule', 'Classe 2');
  await expect(page.locator('.work-cover.shown')).toBeVisible();
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await choose(page, 'Nombre de passagers', '3 passagers');
  // Rounding absorbs the cents: 10.00 and 3.33 give 3.003, hence 3. While no prices are drawn the
  // result is NaN, and the poll goes on.
  const shares = async (): Promise<number> => amounts(page).then(([total, each]) => Math.round(total / each));
  await expect.poll(shares).toBe(3);

  const [total, each] = await amounts(page);
  expect(total).toBeGreaterThan(lightVehicle);
  // Two digits allow a difference below 0.005, which is what rounding a share to whole cents may
  // cost.
  expect(each).toBeCloseTo(total / 3, 2);

  await page.getByRole('button', { name: 'Retour' }).click();
  const price = page.getByRole('link', { name: 'Estimation péage' }).locator('app-price');
  // A total of 12.5 is looked for as "12,50", and `\s` also accepts a non-breaking space before
  // the euro sign.
  await expect(price).toHaveText(new RegExp(`^${total.toFixed(2).replace('.', ',')}\\s€$`));

  await openApp();
  await visit(travelUrl);
  await price.click();
  await expect(page.getByRole('button', { name: 'Mon véhicule' })).toContainText('Classe 2');
  await expect(page.getByRole('button', { name: 'Nombre de passagers' })).toContainText('3 passagers');
  await expect.poll(() => amounts(page)).toEqual([total, each]);
});

test('shows no price when the one of the new class cannot be had, and asks again', async ({ page, sandbox }) => {
  await sandbox.answer({ path: 'toll-stations', status: 500 });
  await choose(page, 'Mon véhicule', 'Classe 2');
  const retry = page.getByRole('button', { name: 'Recharger la page' });
  await expect(retry).toBeVisible();
  // This check does not retry, so it comes after the retry button has appeared.
  expect(await amounts(page)).toEqual([]);
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(travelUrl);
  await expect(page.locator('app-travel-toll-amount')).toContainText('momentanément indisponible');

  await sandbox.answer({ path: 'toll-stations' });
  await page.getByRole('link', { name: 'Feuille de route' }).click();
  await page.locator('app-travel-steps').getByRole('button', { name: 'Retour' }).click();
  await page.getByRole('link', { name: 'Estimation péage' }).click();
  await expect(page.locator('app-toll-price app-price')).toHaveCount(2);
  await expect(retry).toHaveCount(0);
});

test('shows the toll whatever else is said of it, but none below zero', async ({ page, sandbox }) => {
  await sandbox.answer({ path: 'toll-stations', body: { totalPrice: 12.5, messageCode: 'PRICE_UNKNOWN' } });
  await choose(page, 'Mon véhicule', 'Classe 2');
  // The number of passengers is untouched here, so the total is shared by two: 12.5 / 2 = 6.25.
  await expect.poll(() => amounts(page)).toEqual([12.5, 6.25]);
  await sandbox.answer({ path: 'toll-stations', body: { totalPrice: -1 } });
  await choose(page, 'Mon véhicule', 'Classe 3');
  await expect(page.locator('app-toll-price app-price')).toHaveCount(0);
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page.locator('app-travel-toll-amount')).not.toContainText('€');
});

test('still shows the price after a link to another travel', async ({ page, sandbox }) => {
  const id = await createTravel(page, sandbox, 'Avignon');
  await openLink(page, `en-route&id=${id}`);
  await expect(page).toHaveURL(`/travel/${id}`);
  // The page of the first travel may still be in the document, so the last one is meant: the
  // travel that the link opened on top.
  await page.locator('app-travel-display').last().getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(`${travelUrl}/toll-price`);

  const [before] = await amounts(page);
  await choose(page, 'Mon véhicule', 'Classe 2');
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await expect.poll(async () => (await amounts(page))[0]).toBeGreaterThan(before);
});
