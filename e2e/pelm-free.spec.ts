/*
 * Checks that a customer of the free app gets a single redirect modal, and that leaving it signs
 * him out through a popup which closes itself, ending on the login page with no account name left.
 */
import { Account } from './account.ts';
import { expect, test } from './fixtures.ts';

test('a customer of the free app is led there and signed out', async ({ openApp, page }) => {
  const redirect = page.locator('ion-modal app-pelm-free-redirect');
  await openApp('Inès Caron');
  await expect(redirect).toBeVisible();
  await expect(redirect).toHaveCount(1);

  const signOut = page.waitForEvent('popup');
  await redirect.getByRole('button', { name: 'Retour' }).click();
  await (await signOut).waitForEvent('close');
  await expect(page).toHaveURL(/\/tabs\/home\/user\/login$/);
  await expect(page.locator('.work-cover')).toHaveCount(0);
  expect(await new Account(page).name()).toBe('');
});
