import type { Page } from '@playwright/test';

import { Account } from './account.ts';
import { expect, test } from './fixtures.ts';

declare const pelmPhone: { opened: string[]; goOffline(): void; goOnline(): void };

/** The documents that the phone showed. */
const opened = (page: Page): Promise<string[]> => page.evaluate(() => pelmPhone.opened);

const rows = (page: Page) => page.locator('app-invoices-history li > button');

test.beforeEach(async ({ page, openApp, visit }) => {
  await openApp();
  await new Account(page).signIn('Camille Marchand');
  await visit('/invoices-details');
  await expect(rows(page).first()).toBeVisible();
});

test('an invoice is downloaded once, and opens again without a network', async ({ page, sandbox }) => {
  const invoice = rows(page).filter({ hasText: '61,35 €' });
  const document = page.waitForEvent('popup');
  await invoice.dblclick();
  await document;
  await expect.poll(() => opened(page)).toHaveLength(1);

  await page.evaluate(() => pelmPhone.goOffline());
  await invoice.click();
  await expect.poll(() => opened(page)).toHaveLength(2);
  expect(await sandbox.requests('/pdf')).toHaveLength(1);
});

test('what was spent abroad has documents of its own', async ({ page, sandbox }) => {
  await page.getByRole('button', { name: 'Suite de la synthèse des consos 6,40 €' }).click();
  await expect.poll(() => opened(page)).toHaveLength(1);
  expect(await sandbox.requests('/customer/subInvoices')).toHaveLength(1);
});

test('a bar opens its invoice, by finger and by keyboard', async ({ page }) => {
  const bars = page.locator('app-chart button:enabled');
  await expect(bars).toHaveCount(5);
  await bars.last().tap();
  await expect.poll(() => opened(page)).toHaveLength(1);
  await page.bringToFront();
  await bars.last().focus();
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Enter');
  await expect.poll(() => opened(page)).toHaveLength(2);
  const [last, before] = await opened(page);
  expect(last).not.toBe(before);
});

test('a download that fails is told of, and can be tried again', async ({ page, sandbox }) => {
  await sandbox.answer({ path: '/pdf$', status: 500 });
  const invoice = rows(page).first();
  await invoice.click();
  const message = page.locator('app-error');
  await expect(message).toContainText('Services indisponibles');
  await message.getByRole('button', { name: 'Fermer' }).click();
  await expect(message).toHaveCount(0);
  expect(await opened(page)).toEqual([]);

  await sandbox.answer({ path: '/pdf$' });
  await invoice.click();
  await expect.poll(() => opened(page)).toHaveLength(1);
});
