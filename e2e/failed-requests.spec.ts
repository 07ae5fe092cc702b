/*
 * Journeys through failing servers and a lost network, which check that the app shows one error
 * message at most and works again afterwards. Faults come from two sides: loseNetwork and
 * pelmPhone switch the simulated phone off and on, while sandbox.answer has the servers reply with
 * an error status. Closing the message is part of the recovery, and the last step shows that a
 * guest can sign in.
 */
import { Account } from './account.ts';
import { closeError } from './finger.ts';
import { expect, loseNetwork, test } from './fixtures.ts';

declare const pelmPhone: { goOnline(): void };

test('a guest without a network is told so, once, and goes on when it is back', async ({ openApp, page }) => {
  const modal = page.locator('app-error');
  await openApp();
  await loseNetwork(page);
  await page.getByRole('button', { name: 'Je me connecte' }).click();
  await expect(modal).toContainText('Problème de connexion');
  await expect(modal).toHaveCount(1);

  await page.evaluate(() => pelmPhone.goOnline());
  await closeError(page);
  // Listening starts before the click, as a popup that opens at once would otherwise be missed.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Je me connecte' }).click();
  await (await opened).close();
});

test('a guest who cannot sign in is told once that the servers fail, and can try again', async ({
  openApp,
  page,
  sandbox,
}) => {
  const modal = page.locator('app-error');
  await openApp();
  await sandbox.answer({ server: 'identity', path: 'openid-configuration', status: 500 });
  await page.getByRole('button', { name: 'Je me connecte' }).click();
  await expect(modal).toContainText('Services indisponibles');
  await expect(modal).toHaveCount(1);

  await closeError(page);
  await sandbox.reset();
  await new Account(page).signIn('Camille Marchand');
});

test('a request that may pass is sent three times', async ({ openApp, page, sandbox }) => {
  await openApp();
  await sandbox.answer({ path: 'layers=CarParks', status: 503 });
  await page.locator('#tab-button-parking').click();
  // Three includes the first attempt, so the app repeats the request twice.
  await expect.poll(async () => (await sandbox.requests('layers=CarParks')).length).toBe(3);
  await expect(page.locator('app-error')).toHaveCount(0);
});

test('the app starts without its servers, and as ever once they are back', async ({ openApp, page, sandbox }) => {
  // The openApp fixture has reset the sandbox before the test body runs, so this answer still
  // holds during the start.
  await sandbox.answer({ path: '.', status: 500 });
  await openApp();
  await expect(page).toHaveURL('/tabs/motorway');

  await sandbox.reset();
  await page.reload();
  await new Account(page).signIn('Camille Marchand');
  await expect(page.locator('ion-tab-bar')).toBeVisible();
});
