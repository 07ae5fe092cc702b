/*
 * Covers the debug menu for testers: how taps on the motorway map reveal it, where its rows lead,
 * and how its settings change what the app shows. The first test goes through unlocking, every
 * listed row, hiding and a restart. The others choose a setting on a debug page, return to the
 * home tab and pull to refresh, since the effect shows in newly loaded data.
 */
import type { Locator, Page } from '@playwright/test';

import { pullToRefresh } from './finger.ts';
import { expect, mapStands, test } from './fixtures.ts';

declare const pelmPhone: { opened: string[]; calls: { plugin: string }[] };

const menu = (page: Page): Locator => page.getByRole('link', { name: 'Menu debug' });

/** Sends all taps at once, as only quick taps open the debug menu and the machine may be slow. */
async function tapMotorway(page: Page, times: number, moved = 0): Promise<void> {
  await mapStands(page);
  await expect(page.locator('app-debug-btn')).toBeAttached();
  // The loop runs inside the page, so no round trip to the test process slows the taps. Only
  // pointerup carries clientX while pointerdown keeps its default of 0, so a value of 40 turns
  // each tap into a drag of 40 pixels.
  await page.locator('app-highway canvas').evaluate(
    (map, [count, clientX]) => {
      for (let tap = 0; tap < count; tap++) {
        map.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }));
        map.dispatchEvent(new PointerEvent('pointerup', { bubbles: true, clientX }));
      }
    },
    [times, moved] as const,
  );
}

/**
 * Selects the Testing tab each time, so it works whichever tab of the debug page is in front.
 * Without exact, a name would also match longer labels that contain it.
 */
async function openRow(page: Page, name: string): Promise<void> {
  await page.getByRole('tab', { name: 'Testing' }).click();
  await page.locator('app-debug-home').getByRole('button', { name, exact: true }).click();
}

test('testers find their menu behind seven taps, with all its pages, and hide it again', async ({ page, openApp }) => {
  await openApp('Camille Marchand');
  // Seven drags followed by six taps must not reveal the menu: the drags do not count, and six is
  // one too few.
  await tapMotorway(page, 7, 40);
  await tapMotorway(page, 6);
  await expect(menu(page)).toHaveCount(0);
  // Seven are enough, as the end of this test shows; the eighth checks that a further tap does not
  // take the menu away again.
  await tapMotorway(page, 8);
  await menu(page).click();
  await expect(page.getByText('Mode Simulation')).toBeVisible();

  // Each pair holds the label of the row and the title of the page it opens, which can differ, as
  // in 'Consos' and 'Mes consos'.
  for (const [row, heading] of [
    ['Abonnement et badges', 'Abonnements et badges'],
    ['Aires', 'Aires'],
    ['Consos', 'Mes consos'],
    ['Factures', 'Mes factures'],
    ['Profile', 'Profile'],
    ['Péage', 'Péage'],
    ['TrafficAlert', 'TrafficAlert'],
    ['Traffic event', 'Traffic event'],
    ['Déconnexion', 'Authentification'],
    ['Reset Rating Config', 'Rating'],
    ['Polices de caractères', 'Fonts'],
    ['Composants UI', 'Composants UI'],
    ['Modales', 'Modales'],
    ['Podcast player', 'Podcast player'],
    ['APP Store / Google Play links', 'Store links'],
    ['Auth Token Viewer', 'Auth Token Viewer'],
  ]) {
    await openRow(page, row);
    // Looks for the page that holds the title rather than the title alone, so that its own back
    // button can be clicked. Several pages can be in the DOM at once, hence last().
    const opened = page.locator('.ion-page').filter({ has: page.getByRole('heading', { name: heading, level: 1 }) });
    await expect(opened.last()).toBeVisible();
    await opened.last().getByRole('button', { name: 'Retour' }).click();
    // Waits until the page is gone, so that the next row is not clicked during the way back.
    await expect(opened).toHaveCount(0);
  }
  // These two rows are checked by what reaches the phone, an opened link and a plugin call,
  // instead of by a page title.
  await openRow(page, 'Test PDF download');
  await expect.poll(() => page.evaluate(() => pelmPhone.opened.at(-1))).toContain('.pdf');
  await openRow(page, 'Test Rating plugin');
  await expect.poll(() => page.evaluate(() => pelmPhone.calls.some(({ plugin }) => plugin === 'Rating'))).toBe(true);
  await page.getByLabel('url lien entrant').fill('pelm://app/pelm?page=en-route-bornes');
  await page.getByLabel('url lien entrant').press('Enter');
  await expect(page).toHaveURL('/tabs/electric');

  await page.locator('#tab-button-motorway').click();
  await menu(page).click();
  await page.getByRole('button', { name: 'Close and hide button' }).click();
  await expect(page).toHaveURL('/tabs/motorway');
  await expect(menu(page)).toHaveCount(0);
  await tapMotorway(page, 7);
  await expect(menu(page)).toBeVisible();
  await page.reload();
  await mapStands(page);
  // The button element must be attached before the link is looked for, or its absence would prove
  // nothing while the app is still starting. A restart hides the menu even though it was unlocked
  // before.
  await expect(page.locator('app-debug-btn')).toBeAttached();
  await expect(menu(page)).toHaveCount(0);
});

test('a tester lets the invoices fail, come late or be others, and leaves all else alone', async ({
  page,
  openHome,
  sandbox,
  visit,
}) => {
  await openHome('Camille Marchand');
  const latest = page.locator('app-latest-invoice-summary');
  const switches = page.locator('app-mock-api');
  const state = switches.getByRole('switch', { name: 'État de l’API' });
  const response = switches.getByRole('combobox');
  /** Changes a setting in the debug menu, and refreshes the home tab until the change shows. */
  const change = async (choose: () => Promise<unknown>, check: (timeout: number) => Promise<void>): Promise<void> => {
    await visit('/debug/invoices');
    await choose();
    await visit('/tabs/home');
    await expect(switches).toBeHidden();
    // Pulls again whenever the check fails. The check gets five seconds per attempt, so one
    // refresh that came too early does not use up the time of the whole test.
    await expect(async () => {
      await pullToRefresh(page);
      await check(5000);
    }).toPass();
  };
  // Shared by both ways back to normal, after the failure and after the empty list.
  const isBackEnds = (timeout: number) => expect(latest).toContainText('61,35 €', { timeout });

  await change(
    () => state.click(),
    (timeout) => expect(latest).toContainText('Le service est momentanément indisponible', { timeout }),
  );
  // The consumptions load beside the invoices and must not be hit by their failure.
  await expect(page.locator('app-pending-transactions-summary').first()).not.toContainText('indisponible');

  await change(() => state.click(), isBackEnds);
  await change(
    () => response.selectOption('empty'),
    (timeout) => expect(latest).toContainText('Vous n’avez aucune facture.', { timeout }),
  );
  await change(() => response.selectOption('nominal'), isBackEnds);

  await change(
    () => switches.getByRole('switch', { name: 'réponse retardée' }).click(),
    async (timeout) => {
      const begin = Date.now();
      // Counts the requests so far and waits for exactly one more, for example from 4 to 5. If the
      // request is held back, it arrives over a second after begin. If it was already counted or
      // came quickly, this attempt fails and the next one pulls again.
      const { length } = await sandbox.requests('/customer/invoices');
      await expect
        .poll(async () => (await sandbox.requests('/customer/invoices')).length, { timeout })
        .toBe(length + 1);
      expect(Date.now() - begin).toBeGreaterThan(1000);
    },
  );
});

test('the consumptions stay with a plan that a tester has chosen', async ({ openHome, page, visit }) => {
  await openHome('Camille Marchand');
  await visit('/debug/plan');
  await page.getByRole('combobox').selectOption('multipleBadges');
  await visit('/tabs/home');
  // The refresh loads the home tab again, which must not bring back the customer's own plan.
  await pullToRefresh(page);
  await expect(page.locator('app-plan-slider')).toContainText('Abonnement de test');
  await expect(page.locator('app-pending-transactions-summary').first()).toContainText('Valence Sud');
});
