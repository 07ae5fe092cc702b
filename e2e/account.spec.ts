/*
 * Follows customers through their account page and the pages it leads to. Most entries open an
 * address outside the app; the page keeps these in `pelmPhone.opened`, and the tests click an
 * entry and compare the latest address with a pattern. The rest is checked in the app itself: the
 * terms, the version label, the change to another account, and a profile whose data fails to load
 * once.
 */
import type { Page } from '@playwright/test';

import { pullToRefresh } from './finger.ts';
import { expect, pressBack, test } from './fixtures.ts';

declare const pelmPhone: { opened: string[] };

/**
 * Reads the latest address only, and gives `undefined` while none has been opened. Callers poll
 * it, since an address may arrive a little after the click.
 */
const opened = (page: Page) => page.evaluate(() => pelmPhone.opened.at(-1));

async function openAccount(page: Page): Promise<void> {
  await page.locator('#tab-button-home').click();
  await page.getByRole('button', { name: 'Mon compte' }).click();
}

test('the account page leads customers to everything about their account', async ({ page, openApp }) => {
  await openApp('Hugo Delmas');
  await openAccount(page);
  const account = page.locator('app-account');
  await expect(account.getByRole('heading', { name: 'Bonjour Hugo' })).toBeVisible();
  // The tab bar is still in the document behind the account page, but `inert` keeps it from being
  // clicked or focused.
  await expect(page.locator('ion-tab-bar')).toHaveAttribute('inert');

  // Only the latest address is compared, so neighbours in this list must have patterns that don't
  // fit each other's address. Otherwise an entry that opens nothing would pass on the one before
  // it.
  for (const [name, address] of [
    ['Mes préférences de communication', /\/preferences\/?\?token=public-20417738$/],
    ['Modifier mon mot de passe', /\/account-security\/changer-mdp$/],
    ['Modifier mon IBAN', /\/subscriber\/profile\/infos$/],
    ['Parrainez vos proches', /\/av-parrain\?.*&utm_source=parrainage-plus$/],
    ['Politique données personnelles', /\/politique-de-protection.*\?utm_source=donnees-perso&utm_medium=pelm-app$/],
    ['Questions les plus fréquentes', /\/aide\/\?utm_source=faq&utm_medium=pelm-app$/],
    ['Supports et problèmes techniques', /^mailto:.*Hugo%20Delmas.*&subject=$/],
    ['Une question', /\/customer-relations\/\?utm_medium=pelm-app#connected\?utm_source=nous-contacter$/],
    ['Boutiques autour de moi', /\/trouver-une-boutique\/.*&utm_medium=pelm-app&utm_medium=pelm-app$/],
    ['Contacter le service client VIP', /^tel:0199003901$/],
    ['Assistance Premium', /\/garantie-panne-mecanique-pneumatique-pack-premium\/\?utm_medium=pelm-app$/],
  ] as const) {
    await account.getByRole('button', { name }).click();
    await expect.poll(() => opened(page), name).toMatch(address);
  }

  await account.getByRole('button', { name: 'Conditions générales' }).click();
  await expect(page.locator('app-tos')).toBeVisible();
  await pressBack(page);
  await expect(page.locator('app-tos')).toHaveCount(0);

  const version = account.locator('app-version-label');
  await expect(version).toContainText('Version 22');
  await version.dblclick();
  await expect(version).toContainText('Install ');

  await account.getByRole('button', { name: 'Fermer' }).click();
  await expect(page).toHaveURL('/tabs/home');
  await expect(page.locator('ion-tab-bar')).toBeVisible();
});

test('customers change to their other account', async ({ page, openApp }) => {
  await openApp('Hugo Delmas');
  await openAccount(page);
  await page.locator('app-account app-multi-account-message').click();
  const provider = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Compte n° 471830' }).click();
  // Both waits begin before the click that sets them off: the button opens the provider's window,
  // and the choice made there loads the app again. Started later, they could miss their event.
  const reloaded = page.waitForEvent('load');
  await (await provider).getByRole('button', { name: 'Hugo Delmas' }).first().click();
  await reloaded;

  await openAccount(page);
  // `exact` keeps out the VIP entry, whose name begins with the same words. The ordinary number
  // shows that the other account is now in use.
  await page.getByRole('button', { name: 'Contacter le service client', exact: true }).click();
  await expect.poll(() => opened(page)).toBe('tel:0199001234');
});

test('customers see what is known of them, and where to change it', async ({ page, openApp, sandbox }) => {
  await openApp('Hugo Delmas');
  await openAccount(page);
  await page.getByRole('button', { name: 'Informations personnelles' }).click();
  const profile = page.locator('app-profile');
  await expect(profile.getByText('14/03/1988')).toBeVisible();
  // The two IBAN entries open the same page and differ only in `contract_type`, 0 or 1, so the
  // patterns reach to the end of the address.
  for (const [name, address] of [
    ['Modifier mon adresse', /\/operation\/billing-address\?/],
    ['Modifier mes contacts', /\/operation\/contact\?/],
    ['Modifier l’IBAN Télépéage', /\/operation\/edit-iban\?.*&contract_type=0$/],
    ['Modifier l’IBAN Pass Pelm', /\/operation\/edit-iban\?.*&contract_type=1$/],
    ['Mes préférences de communication', /\/preferences\/?\?token=/],
    ['Modifier mon mot de passe', /\/changer-mdp$/],
  ] as const) {
    await profile.getByRole('button', { name }).click();
    await expect.poll(() => opened(page), name).toMatch(address);
  }

  const unavailable = profile.getByText('Le service est momentanément indisponible');
  // Fails a single request: the first pull gets the 404 and the second the usual answer.
  await sandbox.answer({ path: '/customer/profile', status: 404, once: true });
  // The clicks above may have scrolled the page down, and a pull refreshes only from the top. The
  // type is widened because `scrollToTop` belongs to Ionic's element, not to `HTMLElement`.
  await profile
    .locator('ion-content')
    .evaluate((content: HTMLElement & { scrollToTop(): Promise<void> }) => content.scrollToTop());
  await pullToRefresh(page);
  // One failed answer shows in four places, so the count also proves that no part keeps old data.
  await expect(unavailable).toHaveCount(4);
  await pullToRefresh(page);
  await expect(profile.getByText('12 rue de la République')).toBeVisible();
  await expect(unavailable).toHaveCount(0);

  await profile.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL('/tabs/home/account');
});
