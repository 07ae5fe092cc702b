/*
 * Orders the option Dovel from a travel, the home tab, the account and a link, and checks where
 * the customer ends up and what is offered afterwards. The small locator functions at the top are
 * evaluated anew at each use, so they follow the page as it changes. Most orders go through
 * fillOrder, which stops just before the confirmation; a test can then set up a slow, failing or
 * lost answer before it confirms. Such an answer must be in place before the click on the
 * confirmation.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './fixtures.ts';
import { acceptTerms, chooseTrip } from './order-terms.ts';
import { openLink, startWith } from './start.ts';
import { createTravel } from './travel.ts';

declare const pelmPhone: { opened: string[] };

/**
 * Gives undefined as long as nothing was opened, so callers poll it instead of reading it once.
 */
const opened = (page: Page) => page.evaluate(() => pelmPhone.opened.at(-1));
/**
 * The same component also advertises other options, and the price singles out this one.
 */
const offer = (page: Page) => page.locator('app-option-promo').filter({ hasText: '4,99' });
const summary = (page: Page) => page.locator('app-home app-option-dovel-summary');
const thanks = (page: Page) => page.getByText('Merci d’avoir choisi l’option Dovel. Elle sera active à partir du');
/**
 * Role names match by substring, so without the component around it this would also find the
 * button "Je confirme ces dates" of the period selection.
 */
const confirm = (page: Page) => page.locator('app-option-dovel-confirm').getByRole('button', { name: 'Je confirme' });

/** Fills in the order that the home tab offers, up to its confirmation. */
async function fillOrder(page: Page): Promise<void> {
  await offer(page).getByRole('button').click();
  await chooseTrip(page);
  await acceptTerms(page);
}

test('a driver covers a trip from its travel, and comes back there', async ({ openHome, page, sandbox, visit }) => {
  await openHome('Camille Marchand');
  const travel = `/travel/${await createTravel(page, sandbox)}`;
  await visit(travel);
  const tile = page.getByRole('button', { name: 'Avec l’option Dovel' });
  await tile.click();
  await chooseTrip(page);
  // Confirming before the terms are accepted must show the alert and send the customer nowhere;
  // accepting them must clear it before the second attempt.
  await confirm(page).click();
  await expect(page.getByRole('alert').filter({ hasText: 'vous devez accepter' })).toBeVisible();
  await acceptTerms(page);
  await expect(page.getByText('vous devez accepter')).toHaveCount(0);
  await confirm(page).click();
  await expect(thanks(page)).toBeVisible();
  await expect(page).toHaveURL(travel);
  // Back on the travel, the tile that sold the option must be gone, since the trip is now covered.
  await expect(tile).toHaveCount(0);
});

test('two taps and a late answer make one order, whose covers and claims the home tab leads to', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  await fillOrder(page);
  // Holding the answer for 1.5 seconds makes the second click of the double click fall while the
  // first order is still pending.
  await sandbox.answer({ path: '/service/subscribe', delay: 1500 });
  await confirm(page).dblclick();
  await expect(thanks(page)).toBeVisible();
  await expect(offer(page)).toHaveCount(0);
  expect(await sandbox.requests('/service/subscribe')).toHaveLength(1);

  await summary(page).getByRole('button', { name: 'Voir toutes les garanties' }).click();
  const detail = page.locator('app-option-dovel-detail');
  await expect(detail.getByRole('heading', { name: 'Ma garantie panne' })).toBeVisible();
  // The trip chosen by chooseTrip begins tomorrow, so the cover can be read but no claim can be
  // made yet. The claim test below uses a customer who does get this button.
  await expect(detail.getByRole('button', { name: 'Je fais une demande' })).toHaveCount(0);
});

test('an order thanks the customer also where a link has led him meanwhile, and leaves him there', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  await fillOrder(page);
  await sandbox.answer({ path: '/service/subscribe', delay: 1500 });
  await confirm(page).click();
  // The link must open while the answer is still held back, so that the thanks arrive on a page
  // other than the one that ordered.
  await openLink(page, 'en-route-carte-parkings');
  await expect(thanks(page)).toBeVisible();
  await expect(page).toHaveURL('/tabs/parking');
});

test('a covered driver declares a claim, and is not sold the option again', async ({ openHome, page, visit }) => {
  await openHome('Julien Lefort');
  await expect(summary(page)).toBeVisible();
  const dates = await summary(page).locator('dd').allTextContents();
  // Turns day/month/year into year-month-day, which Date.parse reads as midnight UTC. A change to
  // summer time therefore cannot alter the difference, and seven days give exactly 604,800,000 ms.
  const [begin, end] = dates.map((date) => Date.parse(date.split('/').reverse().join('-')));
  expect(end - begin).toBe(7 * 24 * 3_600_000);
  await summary(page).getByRole('button', { name: 'Voir toutes les garanties' }).click();
  await page.getByRole('button', { name: 'Je fais une demande' }).first().click();
  const claim = page.locator('app-option-dovel-claim');
  await claim.getByRole('button', { name: 'J’appelle' }).click();
  await expect.poll(() => opened(page)).toBe('tel:+33199004726');
  await claim.getByRole('button', { name: 'Je déclare un sinistre' }).click();
  await expect.poll(() => opened(page)).toBe("mailto:dovel@cirano.example?subject=D%C3%A9claration%20d'un%20sinistre");

  // Under either origin, the sales page must send a covered customer back to the page above it.
  for (const origin of ['/tabs/home/account', '/tabs/home']) {
    await visit(`${origin}/option-dovel/presentation`);
    await expect(page).toHaveURL(origin);
  }
});

test('from the account, an order stands whose plans cannot be read again, and is not offered twice', async ({
  openHome,
  page,
  sandbox,
  visit,
}) => {
  await openHome('Camille Marchand');
  // The offer must have shown once, so that its absence at the end is due to the order and not to
  // plans that were never loaded.
  await expect(offer(page)).toBeVisible();
  await visit('/tabs/home/account/option-dovel/presentation');
  await chooseTrip(page);
  await acceptTerms(page);
  // Set after the order is filled in, so that the failure hits the reading of the plans that
  // follows the confirmation.
  await sandbox.answer({ path: '/customer/plans', status: 404 });
  await confirm(page).click();
  await expect(thanks(page)).toBeVisible();
  await expect(page).toHaveURL('/tabs/home');
  await expect(page.locator('app-error')).toHaveCount(0);
  await expect(offer(page)).toHaveCount(0);

  // Takes the place of the 404 for the same path, so that the refresh can read the plans and show
  // the summary.
  await sandbox.answer({ path: '/customer/plans', delay: 1 });
  await page.getByRole('button', { name: 'Je rafraîchis' }).click();
  await expect(summary(page)).toBeVisible();
});

test('a refused order keeps its dates', async ({ openHome, page }) => {
  await openHome('Is offered the paid options');
  await fillOrder(page);
  await confirm(page).click();
  await expect(page.getByText('Vous n’avez pas accès à ce service')).toBeVisible();
  await expect(page.locator('app-option-dovel-confirm')).toHaveCount(0);
  // The refusal closes the confirmation and returns to the period selection, where the chosen
  // start must still stand.
  await expect(page.locator('app-option-dovel-period-selection').getByText('Demain')).toBeVisible();
});

test('an order whose answer is lost on the way is found all the same', async ({ openHome, page }) => {
  await openHome('Camille Marchand');
  await fillOrder(page);
  // The fetch carries the order to the server and receives its answer; the abort then lets the app
  // see a network failure. The order thus exists although the app was not told.
  await page.route('**/service/subscribe', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await confirm(page).click();
  await expect(thanks(page)).toBeVisible();
  await expect(summary(page)).toBeVisible();
});

// The constant assertion keeps the exact strings and undefined as types, so that openApp receives
// a customer it knows or, for a guest, none.
for (const [customer, landing] of [
  ['Julien Lefort', 'app-option-dovel-detail'],
  ['Camille Marchand', 'app-option-dovel-presentation'],
  [undefined, 'app-highway'],
] as const) {
  test(`a link that starts the app leads ${customer ?? 'a guest'} to ${landing}`, async ({ openApp, page }) => {
    await openApp(customer);
    await startWith(page, 'option-dovel-souscription');
    // Ionic keeps pages that were left in the DOM and marks them with this class, so mere presence
    // would not prove that the page is shown.
    await expect(page.locator(`${landing}:not(.ion-page-hidden)`)).toBeVisible();
    await page.waitForLoadState('networkidle');
    // Checked again once the network is quiet, because a late answer could still lead the app
    // elsewhere.
    await expect(page.locator(`${landing}:not(.ion-page-hidden)`)).toBeVisible();
    await expect(page.locator('app-error')).toHaveCount(0);
  });
}

test('a customer who cannot be read anew for a link is led to the first tab, and stays known', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  const greeting = page.getByText('Bonjour Camille');
  await expect(greeting).toBeVisible();
  // The dollar sign ties the pattern to the end of the address, so longer paths that merely
  // contain this one are left alone.
  await sandbox.answer({ path: '/customer/profile$', status: 404 });
  await openLink(page, 'option-dovel-souscription');
  await expect(page).toHaveURL('/tabs/motorway');
  // The greeting on the home tab shows that the failed reading did not sign the customer out.
  await page.locator('#tab-button-home').click();
  await expect(greeting).toBeVisible();
});
