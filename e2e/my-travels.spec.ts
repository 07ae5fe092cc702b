/*
 * Drives the app's list of kept travels in a browser, against a sandbox that records requests and
 * can be told how to answer them. The setup before each test opens the list once, so that the app
 * sends its identifier; keepTravels then reads that identifier from the recorded request and posts
 * travels under it. Because those posts go past the page, a test must reload and visit the list
 * again before the cards show them. The tests cover deletion, recovery from failed loads, and
 * scrolling through a long list.
 */
import type { Page } from '@playwright/test';

import { expect, loseNetwork, pageStands, test } from './fixtures.ts';
import type { Sandbox } from './sandbox.ts';

/**
 * Exists in the browser page, so it can be used inside evaluate callbacks but not in the Node code
 * of a test.
 */
declare const pelmPhone: { goOnline(): void; pressBack(): void };

const place = (streetName: string, city: string) => ({
  name: city,
  streetNumber: '',
  streetName,
  city,
  country: 'France',
  latitude: 45.7578,
  longitude: 4.8343,
});

const cards = (page: Page) => page.locator('app-travel-card');

/** Keeps travels under the identifier that the app itself sends. */
async function keepTravels(sandbox: Sandbox, ...destinations: string[]): Promise<void> {
  // The request may still be on its way when the page is already visible. Without this wait the
  // destructuring below could meet an empty list and throw.
  await expect.poll(() => sandbox.requests('/preview/all')).not.toEqual([]);
  const [{ url }] = await sandbox.requests('/preview/all');
  for (const destination of destinations) {
    // Both points are alike for each travel except the last city, so the destination is the text
    // by which a test tells the cards apart.
    const travelPoints = [place('rue Neuve', 'Lyon'), place('rue Haute', destination)];
    // A path such as /a/b/c splits into an empty string, a, b and c, so index 2 picks its second
    // segment. Awaiting each post keeps the travels in the order of the arguments.
    await sandbox.send(5, 'POST', '/travel/light', { deviceId: url.split('/')[2], travelPoints });
  }
}

test.beforeEach(async ({ openApp, page, visit }) => {
  await openApp();
  // The app's first request for the list contains the phone's identifier, which `keepTravels` needs.
  await visit('/travel/my-travels');
  await expect(page.locator('app-my-travels')).toBeVisible();
});

test('travels are found again after a restart, and deleted one by one', async ({ page, sandbox, visit }) => {
  await keepTravels(sandbox, 'Avignon', 'Marseille');
  await page.reload();
  await expect(page).toHaveURL('/tabs/motorway');
  await visit('/travel/my-travels');
  await expect(cards(page)).toHaveCount(2);

  const deleteAvignon = cards(page).filter({ hasText: 'Avignon' }).getByRole('button', { name: 'Supprimer' });
  // The first round cancels, and the modal must be gone before the next click; the count of DELETE
  // calls further down would also reveal a deletion made here.
  await deleteAvignon.click();
  await page.getByRole('button', { name: 'Annuler' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // Double clicks on both the delete button and the confirmation must still lead to one modal and
  // one deletion.
  await deleteAvignon.dblclick();
  await page.getByRole('button', { name: 'Je confirme' }).dblclick();
  await expect(page.getByText('Votre trajet a été supprimé avec succès.')).toBeVisible();
  // An array makes toHaveText check number and order too, so this passes with exactly one card
  // left.
  await expect(cards(page)).toHaveText([/Marseille/]);
  await expect(page).toHaveURL('/travel/my-travels');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  const calls = await sandbox.requests('/travel/');
  expect(calls.filter(({ method }) => method === 'DELETE')).toHaveLength(1);

  await page.getByRole('button', { name: 'Supprimer tous mes trajets' }).click();
  await page.getByRole('button', { name: 'Je confirme' }).click();
  await expect(page).toHaveURL('/tabs/motorway');
});

test('a list that cannot be read can be asked for again', async ({ page, sandbox, visit }) => {
  await keepTravels(sandbox, 'Avignon', 'Marseille', 'Nice');
  await page.reload();
  await expect(page).toHaveURL('/tabs/motorway');
  await loseNetwork(page);
  await visit('/travel/my-travels');
  const retry = page.getByRole('button', { name: 'Recharger la page' });
  await expect(retry).toBeVisible();
  // Still offline here, so that load fails as well. Going online earlier could let it succeed and
  // remove the retry button before the click.
  await pageStands(page); // the page loads its list again when it comes in
  await page.evaluate(() => pelmPhone.goOnline());
  await retry.click();
  await expect(cards(page)).toHaveCount(3);
  await expect(retry).toHaveCount(0);

  // A deleted travel disappears even when the new list fails to load.
  await sandbox.answer({ path: '/preview/all', status: 404, once: true });
  await cards(page).filter({ hasText: 'Nice' }).getByRole('button', { name: 'Supprimer' }).click();
  const confirm = page.getByRole('button', { name: 'Je confirme' });
  // A trial click waits until the button is ready but does not press it. The DOM click below has
  // no such waiting of its own.
  await confirm.click({ trial: true });
  // Both actions run in one task of the page, so the back button comes before any answer to the
  // deletion. Two separate Playwright calls would leave time between them.
  await confirm.evaluate((button: HTMLElement) => {
    button.click();
    pelmPhone.pressBack();
  });
  await expect(retry).toBeVisible();
  await expect(cards(page)).toHaveText([/Avignon/, /Marseille/]);
  await expect(page.locator('.work-cover')).toHaveCount(0);
});

test('a long list holds only the travels near the screen, and stays still while it scrolls', async ({
  page,
  sandbox,
  visit,
}) => {
  // Travels have 2, 3 or 4 stops in turn, so the rows differ in content. The last one, with i =
  // 99, has two stops: rue 100.0 and rue 100.1.
  const body = Array.from({ length: 100 }, (_, i) => ({
    id: i + 1,
    travelPoints: Array.from({ length: 2 + (i % 3) }, (_, stop) => place(`rue ${i + 1}.${stop}`, 'Lyon')),
  }));
  await sandbox.answer({ path: '/preview/all', body });
  await page.reload();
  await expect(page).toHaveURL('/tabs/motorway');
  await visit('/travel/my-travels');
  await expect(cards(page).first()).toBeVisible();
  await pageStands(page);

  const { most, jump } = await page.locator('cdk-virtual-scroll-viewport').evaluate(async (list) => {
    // Maps each rendered row to its place within the whole list. Scrolling by 600 lowers the top
    // on screen by 600 and raises scrollTop by as much, so the sum changes only if the row itself
    // moves.
    const rows = () =>
      new Map(
        [...list.querySelectorAll<HTMLElement>('[data-row]')].map((row) => [
          row.dataset['row'],
          row.getBoundingClientRect().top + list.scrollTop,
        ]),
      );
    // Starting from -1 lets the loop run at scrollTop 0. It ends when a scroll no longer raises
    // scrollTop, which means the end of the list.
    let [most, jump, from] = [0, 0, -1];
    while (list.scrollTop > from) {
      from = list.scrollTop;
      const before = rows();
      list.scrollBy(0, 600);
      await new Promise((resolve) => setTimeout(resolve, 50));
      const after = rows();
      most = Math.max(most, after.size);
      // A row that was not rendered before the scroll is compared with itself and counts as a jump
      // of 0.
      after.forEach((top, id) => (jump = Math.max(jump, Math.abs(top - (before.get(id) ?? top)))));
    }
    return { most, jump };
  });
  expect(most).toBeLessThan(40);
  expect(jump).toBeLessThan(3);
  // Shows that the loop really reached the last travel, without which the two limits above would
  // say little.
  await expect(cards(page).filter({ hasText: 'rue 100.0' })).toBeInViewport();
});
