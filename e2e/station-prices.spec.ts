/*
 * Compares what a charge costs at one station for a visitor, for a customer with the partner's
 * pass and for a holder of another pass. Both tests go through openPrices, then match the tariff
 * against one of two price patterns and follow the offer into its popup.
 */
import type { Locator, Page } from '@playwright/test';

import { Account } from './account.ts';
import { expect, test } from './fixtures.ts';
import type { Sandbox } from './sandbox.ts';
import { STATIONS, openStation } from './station.ts';

/**
 * The s flag lets the dot cross line breaks between price and fee. The fee is matched with a
 * point, the price with a comma.
 */
const DEFAULT_PRICE = /0,55 €\/kWh.*\+ 0\.35\s€ par recharge/s;
/**
 * After the 0 a space and the euro sign must follow directly, so a fee of "+ 0.35 €" cannot pass
 * as free.
 */
const PARTNER_PRICE = /0,44 €\/kWh.*\+ 0\s€ par recharge/s;

/** Opens the prices of a station where a partner's offer makes a charge cheaper. */
async function openPrices(page: Page, sandbox: Sandbox): Promise<Locator> {
  await openStation(page, sandbox, STATIONS.assevillers);
  await page.getByRole('button', { name: 'Voir les tarifs pelm' }).click();
  return page.locator('app-charging-location-pricing');
}

test('a visitor reads what everybody pays, finds the way to the offer, and pays by his own pass once signed in', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp();
  const prices = await openPrices(page, sandbox);
  const tariff = prices.getByRole('article').filter({ hasText: 'Combo Type 2' });
  await expect(tariff).toContainText(DEFAULT_PRICE);
  const offer = page.waitForEvent('popup');
  await tariff.getByRole('button', { name: "Découvrir l'offre" }).click();
  await expect((await offer).getByRole('heading', { name: 'smoys' })).toBeVisible();

  // Signing in happens with the prices open. The locators are resolved anew at each use, so tariff
  // now reads the changed price.
  await new Account(page).signIn('Hugo Delmas');
  await expect(prices.getByRole('heading', { name: 'Tarifs Pelm Electric Smoys' })).toBeVisible();
  await expect(tariff).toContainText(PARTNER_PRICE);
  // The shortened word covers both "Découvrir" and "Découvrez": neither form of the offer may
  // remain for someone who has it.
  await expect(prices.getByRole('button', { name: /Découvr/ })).toHaveCount(0);
});

test('a holder of the pass reads what he pays, and is told of an offer that makes it less', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp('Julien Lefort');
  const prices = await openPrices(page, sandbox);
  await expect(prices.getByRole('article').first()).toContainText(DEFAULT_PRICE);
  await prices.getByRole('button', { name: 'Découvrez le Pass Pelm Electric SMOYS' }).click();
  const offer = page.waitForEvent('popup');
  // For this customer the offer takes two steps, and the popup belongs to the second one.
  await page.getByRole('button', { name: "Je découvre l'offre" }).click();
  await expect((await offer).getByRole('heading', { name: 'smoys' })).toBeVisible();
});
