/*
 * Starts the app while its servers refuse connections, then again with them, and expects a usual
 * start and sign-in.
 */
import { Account } from './account.ts';
import { expect, test } from './fixtures.ts';

test('the app starts without any server, and the next start with them is a normal one', async ({
  openApp,
  page,
  sandbox,
}) => {
  // The app's own files still have to load, so its origin is spared; the back end has another port
  // and is cut off.
  const isServer = ({ origin }: URL): boolean => origin !== sandbox.appOrigin;
  await page.route(isServer, (route) => route.abort('connectionrefused'));
  await openApp();
  await expect(page.getByRole('button', { name: 'Je me connecte' })).toBeVisible();
  await page.getByRole('tab', { name: 'Abonnement' }).click();
  await expect(page).toHaveURL('/tabs/home/user/login');

  // `unroute` needs the same function that `route` was given.
  await page.unroute(isServer);
  await page.reload();
  await expect(page.locator('canvas')).toBeVisible();
  await expect(page.locator('app-pelm-loader')).toHaveCount(0);
  await new Account(page).signIn('Camille Marchand');
});
