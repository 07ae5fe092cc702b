/*
 * Drives the invoice screens and compares two records of the same action: the documents that the
 * phone showed, kept in the page, and the requests that the sandbox received. A document shown
 * without a new request came from what the phone had kept. The journeys switch the network or the
 * sandbox's answers halfway through, so each step depends on the state that the earlier ones left.
 */
import type { Page } from '@playwright/test';

import { closeError, drag, pullToRefresh } from './finger.ts';
import { expect, test } from './fixtures.ts';

/**
 * Only the types are declared here: the object lives in the page, so the tests reach it inside
 * page.evaluate.
 */
declare const pelmPhone: { opened: string[]; goOffline(): void; goOnline(): void };

/** The documents that the phone showed. */
const opened = (page: Page) => page.evaluate(() => pelmPhone.opened);

const latest = (page: Page) => page.locator('app-latest-invoice-summary');
const rows = (page: Page) => page.locator('app-invoices-history li > button');

test('the latest invoice is downloaded once, and opens again without a network', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  const download = latest(page).getByRole('button', { name: 'Télécharger ma dernière facture' });
  // Listens before the click, since a popup that opened before the wait began would be missed.
  const document = page.waitForEvent('popup');
  // Two quick clicks must still give a single document and, as counted further down, a single
  // request.
  await download.dblclick();
  await document;
  await expect(page.locator('.work-cover')).toHaveCount(0);
  expect(await opened(page)).toHaveLength(1);

  await page.evaluate(() => pelmPhone.goOffline());
  await download.click();
  await expect.poll(() => opened(page)).toHaveLength(2);
  // The count covers the whole test: still 1 after two openings means that the second one needed
  // no download.
  expect(await sandbox.requests('/pdf')).toHaveLength(1);

  await page.evaluate(() => pelmPhone.goOnline());
  await latest(page).getByRole('button', { name: 'Synthèse des consos Espagne 14,20 €' }).click();
  await expect.poll(() => opened(page)).toHaveLength(3);
  expect(await sandbox.requests('/customer/subInvoices')).toHaveLength(1);
});

test('a charging pass has invoices of its own, and a bar opens one by finger or keyboard', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Hugo Delmas');
  await expect(latest(page)).toContainText('61,35 €');
  await drag(page, [290, 115], [110, 115]);
  await expect(latest(page)).toContainText('46,20 €');
  await latest(page).getByRole('button', { name: 'Toutes mes factures' }).click();
  await expect(rows(page)).toHaveCount(6);

  const bars = page.locator('app-chart').getByRole('button');
  await bars.last().tap();
  await expect.poll(() => opened(page)).toHaveLength(1);
  await page.bringToFront();
  // The cover of the page holds the focus until it has gone.
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await bars.last().focus();
  // Goes one control back from the last bar. That leads from the invoice ending in -6 to the one
  // ending in -4, as the addresses expected below show.
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect.poll(() => opened(page)).toHaveLength(2);
  const requests = await sandbox.requests('/pdf');
  expect(requests.map(({ url }) => url)).toEqual([
    expect.stringMatching(/^\/customer\/emsp-invoices\/.*-6\/pdf$/),
    expect.stringMatching(/^\/customer\/emsp-invoices\/.*-4\/pdf$/),
  ]);
});

test('a download that fails is told of, and can be tried again', async ({ openHome, page, sandbox, visit }) => {
  await openHome('Camille Marchand');
  await visit('/invoices-details');
  // Stays in force until the answer is set anew below, so the failure does not end by itself.
  await sandbox.answer({ path: '/pdf$', status: 500 });
  await rows(page).first().click();
  const message = page.locator('app-error');
  await expect(message).toContainText('Services indisponibles');
  await closeError(page);
  expect(await opened(page)).toEqual([]);

  await sandbox.answer({ path: '/pdf$' });
  await rows(page).first().click();
  await expect.poll(() => opened(page)).toHaveLength(1);
});

test('invoices that a lost network kept away come with the next visit', async ({ openHome, page, visit }) => {
  await openHome('Camille Marchand');
  await latest(page).getByRole('button', { name: 'Toutes mes factures' }).click();
  await expect(rows(page).first()).toBeVisible();
  await page.evaluate(() => pelmPhone.goOffline());
  const message = page.locator('app-error');
  // Repeats the pull and the check together, as a pull that came too early is lost. The limit of 3
  // seconds ends an attempt so that the next pull can follow.
  await expect(async () => {
    await pullToRefresh(page); // has no effect before the page has come in
    await expect(message).toBeVisible({ timeout: 3000 });
  }).toPass();
  await closeError(page);
  await expect(page.locator('app-invoices-history')).toContainText('Le service est momentanément indisponible');
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL('/tabs/home');
  await expect(latest(page)).toContainText('Le service est momentanément indisponible');

  await page.evaluate(() => pelmPhone.goOnline());
  // The visit alone has to load the invoices, without another pull.
  await visit('/invoices-details');
  await expect(rows(page).first()).toBeVisible();
});
