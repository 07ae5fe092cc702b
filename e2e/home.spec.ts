/*
 * Journeys on the home tab: the plans of different customers, the web pages that its buttons open,
 * and what stays on the screen when requests fail, the network is lost or a night has passed. The
 * name given to openHome chooses the customer and with it the plans, badges and debts that a test
 * expects. Tests replace single answers of the sandbox, then make the app ask again by a pull, a
 * change of tab, a return to the app or a closed browser. Where old content has to stay, they wait
 * for the failed answer first, as the check would otherwise pass before anything had happened.
 */
import type { Page, Route } from '@playwright/test';

import { closeError, drag, pullToRefresh } from './finger.ts';
import { expect, test } from './fixtures.ts';
import { shiftsSoFar, watchShifts } from './layout-shift.ts';
import { leaveAndReturn, returnAfterNight, startWith } from './start.ts';

declare const pelmPhone: {
  opened: string[];
  emit(plugin: string, event: string): void;
  goOffline(): void;
  goOnline(): void;
};
/**
 * Gives the address that the app opened last, or undefined before the first. The list is not
 * emptied between steps, so a step that expects the same address as the one before would pass
 * without a click.
 */
const opened = (page: Page) => page.evaluate(() => pelmPhone.opened.at(-1));
/**
 * The plan in the middle of the slider carries aria-current, whatever its kind.
 */
const selected = (page: Page) => page.locator('app-plan-slider [aria-current]');

test('a subscriber sees the plan and its badge, and orders on the web site', async ({ openHome, page }) => {
  await openHome('Camille Marchand');
  const home = page.locator('app-home');
  await expect(home.getByRole('heading', { name: 'Bonjour Camille' })).toBeVisible();
  await expect(selected(page)).toContainText('Mon abonnement Familial');
  await expect(home.getByText('250 10 0471826 39551')).toBeVisible();

  // The three addresses differ, so each poll has to wait for its own button's page and cannot be
  // satisfied by the previous one.
  for (const [name, address] of [
    ['Je fais opposition', /\/operation\/opposition\/39551\/diagnostic\?.*utm_source=badge-perdu-vole/],
    ['Modifier mes options', /\/options\?.*utm_source=gerer-options$/],
    ['Parrainez vos proches', /\/av-parrain\?.*utm_source=parrainage-abonnement$/],
  ] as const) {
    await home.getByRole('button', { name }).click();
    await expect.poll(() => opened(page), name).toMatch(address);
  }

  await home.getByRole('button', { name: 'Ajouter une offre' }).click();
  const choice = page.locator('app-add-plan-modal');
  await choice.getByRole('button', { name: 'Pass recharge électrique' }).click();
  await expect.poll(() => opened(page)).toMatch(/\/operation\/electric\?/);
  await choice.getByRole('button', { name: 'Fermer' }).click();
  await expect(choice).toHaveCount(0);
  // Closing the choice of offers leaves no plan selected, yet the badge shown before must stay.
  await expect(selected(page)).toHaveCount(0);
  await expect(home.getByText('250 10 0471826 39551')).toBeVisible();
});

test('the plan that is swiped to the middle is shown, and so is the one whose pass waits', async ({
  openHome,
  page,
}) => {
  await openHome('Julien Lefort');
  const home = page.locator('app-home');
  const activation = home.getByRole('heading', { name: 'Activation du Pass' });
  // All three badges have to be there before the swipe, as plans that come in later could move the
  // slider.
  await expect(home.locator('app-badge-with-options')).toHaveCount(3);
  await expect(selected(page)).toContainText('Mon abonnement');

  // The finger moves 180 pixels to the left, which brings the next plan to the middle; the same
  // way back returns to the first.
  await drag(page, [290, 115], [110, 115]);
  await expect(selected(page)).toContainText('Mon pass');
  await expect(activation).toBeVisible();
  await drag(page, [110, 115], [290, 115]);
  await expect(selected(page)).toContainText('Mon abonnement');
  await expect(activation).toHaveCount(0);

  await home.getByRole('button', { name: "J'active mon Pass" }).click();
  await expect(activation).toBeVisible();
  await expect(selected(page)).toContainText('Mon pass');
  // The button selects the plan without a swipe, so the slider has to scroll by itself until the
  // plan is wholly visible.
  await expect(selected(page)).toBeInViewport({ ratio: 1 });
});

test('a customer whose contract has ended is told so each time, and can pay what is due', async ({
  openHome,
  page,
}) => {
  await openHome('Nadia Perrin');
  const message = page.locator('app-unsubscribed');
  await expect(message).toContainText(/résilié le \d\d\/\d\d\/20\d\d\./);
  await message.getByRole('button', { name: 'Fermer' }).last().click();
  await expect(message).toHaveCount(0);

  const home = page.locator('app-home');
  await expect(selected(page)).toContainText('Abonnement résilié');
  await expect(home.getByRole('button', { name: 'Ajouter une offre' })).toBeDisabled();
  await expect(home.locator('app-plans, app-single-badge, app-promotion-button')).toHaveCount(0);
  await home.getByRole('button', { name: 'Voir et régulariser ma facture' }).click();
  await expect.poll(() => opened(page)).toMatch(/\/factures\?.*utm_source=regulariser-facture-impayee$/);
  // The wait begins before the browser closes and ends before the next check. Without it, the
  // missing message would be confirmed before the renewed plans could bring it back.
  const renewed = page.waitForResponse('**/customer/plans?*');
  await page.evaluate(() => pelmPhone.emit('Browser', 'browserFinished'));
  await renewed;
  await expect(message).toHaveCount(0);

  // Leaving the tab and returning counts as a new visit, and unlike the closed browser it shows
  // the message again.
  await page.locator('#tab-button-parking').click();
  await page.locator('#tab-button-home').click();
  await expect(message).toBeVisible();
});

test('a customer who owes money reads what each plan is suspended for, also by keyboard', async ({
  openHome,
  page,
}) => {
  await openHome('Élise Fabre');
  // The child selectors pick the banner at the top of the page and leave out the one inside
  // app-telepeage-plan, which gives a reason of its own.
  const banner = page.locator('app-home > ion-content .blocks > app-unpaid-banner');
  await expect(banner).toContainText('Prélèvement Télépéage refusé');
  await expect(page.locator('app-telepeage-plan app-unpaid-banner')).toContainText('facture de recharge');
  await expect(page.locator('app-plans')).toBeVisible();
  await expect(page.locator('app-single-badge, app-promotion-button')).toHaveCount(0);
  for (const [name, reason] of [
    ['Pass Pelm Pro', 'facture de recharge'],
    ['Mon pass Pass Pelm', 'facture télépéage'],
  ]) {
    // Names match by a part of the text, so more than one button may fit; the first is taken.
    await page.locator('app-plan-slider').getByRole('button', { name }).first().click();
    await expect(selected(page)).toContainText(name);
    await expect(banner).toContainText('Votre Pass Pelm est suspendu');
    await expect(banner).toContainText(reason);
  }

  const last = page.locator('app-plan-slider').getByRole('button', { name: 'Pass Pelm Pro' });
  await page.locator('app-plan-slider').getByRole('button', { name: 'Familial' }).click();
  await expect(selected(page)).toBeInViewport({ ratio: 1 });
  // Two steps of the Tab key lead from the "Familial" plan to the last one. Focus alone scrolls
  // that plan into view but must not select it; Enter does.
  await page.keyboard.press('Tab');
  await page.keyboard.press('Tab');
  await expect(last).toBeFocused();
  await expect(last).toBeInViewport();
  await expect(selected(page)).toContainText('Familial');
  await page.keyboard.press('Enter');
  await expect(selected(page)).toContainText('Pass Pelm Pro');
});

test('who gives up a change of account starts anew as a guest', async ({ openHome, page }) => {
  await openHome('Two toll accounts');
  await page.getByRole('button', { name: 'Voulez vous changer de compte' }).click();
  const accounts = page.locator('app-multi-account-modal');
  await expect(accounts.getByRole('button', { name: 'Compte n° 471829' })).toBeDisabled();
  const provider = page.waitForEvent('popup');
  await accounts.getByRole('button', { name: 'Compte n° 471830' }).click();
  // The provider's page is closed only once it offers its customers, so the change of account has
  // really begun when it is given up.
  await (await provider).getByRole('button', { name: 'Camille Marchand' }).waitFor();
  await (await provider).close();
  await expect(page.locator('.work-cover')).toHaveCount(0);

  // Closing the list of accounts loads the app anew. The wait is set up before the click, and the
  // checks for a guest must not run on the old page.
  const reloaded = page.waitForEvent('load');
  await accounts.getByRole('button', { name: 'Fermer' }).click();
  await reloaded;
  await expect(page.locator('ion-tab-bar')).toBeVisible();
  await page.locator('#tab-button-home').click();
  await expect(page.getByRole('heading', { name: 'J’ai déjà un compte' })).toBeVisible();
});

test('a company is greeted by its name, and finds the badges that are not listed', async ({ openHome, page }) => {
  await openHome('Transports Garonne');
  await expect(page.getByRole('heading', { name: 'Bonjour Transports Garonne' })).toBeVisible();
  await page.getByRole('button', { name: 'tous mes badges' }).click();
  await expect.poll(() => opened(page)).toMatch(/\/badges\?/);
});

test('plans that do not load can be asked for again, by pulling or by a button', async ({
  openHome,
  page,
  sandbox,
}) => {
  await sandbox.answer({ path: '/customer/plans', status: 404 });
  await openHome('Camille Marchand');
  const home = page.locator('app-home');
  const failure = home.getByRole('heading', { name: 'Vos offres ne s’affichent pas' });
  // The message is closed before the page is pulled, as it would lie in the way of the finger.
  await closeError(page);
  await expect(failure).toBeVisible();
  await pullToRefresh(page);
  await closeError(page);
  await expect(failure).toBeVisible();

  await sandbox.answer({ path: '/customer/plans', body: [] });
  await home.getByRole('button', { name: 'Je rafraîchis' }).click();
  await expect(home.getByRole('heading', { name: 'Vous n’avez pas encore d’offre' })).toBeVisible();

  // An answer with nothing but a delay replaces the empty list above, and the customer's usual
  // plans come back.
  await sandbox.answer({ path: '/customer/plans', delay: 1 });
  await pullToRefresh(page);
  await expect(selected(page)).toContainText('Familial');
  await expect(home.getByText('250 10 0471826 39551')).toBeVisible();

  // The plans that the page already shows stay there when a refresh fails.
  await sandbox.answer({ path: '/customer/plans', status: 404 });
  await pullToRefresh(page);
  await closeError(page);
  // The heading depends on what the page holds: without plans it says that they do not show, with
  // plans from an earlier answer that they are not up to date.
  await expect(home.getByRole('heading', { name: 'Vos offres n’ont pas été actualisées' })).toBeVisible();
  await expect(failure).toHaveCount(0);
  await expect(selected(page)).toContainText('Familial');
  await expect(home.getByText('250 10 0471826 39551')).toBeVisible();
});

test('a customer whom the app could not read at its start is known when he comes back', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp('Camille Marchand');
  // The customer signs in while the profile can still be read; it fails from the reload on. The
  // app thus starts with a session but without knowing whose it is.
  await sandbox.answer({ path: '/customer/profile', status: 404 });
  await page.reload();
  await page.locator('#tab-button-home').click();
  await expect(page.getByRole('heading', { name: 'Vos offres ne s’affichent pas' })).toBeVisible();
  await sandbox.answer({ path: '/customer/profile', delay: 1 });
  await leaveAndReturn(page);
  await expect(page.getByRole('heading', { name: 'Bonjour Camille' })).toBeVisible();
  await expect(selected(page)).toContainText('Familial');
});

test('what a lost network has kept from the home tab comes with the network', async ({ openHome, page }) => {
  await openHome('Camille Marchand');
  const home = page.locator('app-home');
  await expect(home.locator('app-toll-transaction')).toBeVisible();
  await page.evaluate(() => pelmPhone.goOffline());
  await pullToRefresh(page);
  await closeError(page);
  await expect(home.getByRole('heading', { name: 'Vos offres n’ont pas été actualisées' })).toBeVisible();
  // A failed refresh treats the two parts differently: the plans stay under a warning, while the
  // journeys go until the network is back.
  await expect(home.locator('app-toll-transaction')).toHaveCount(0);
  await page.evaluate(() => pelmPhone.goOnline());
  await expect(home.locator('app-toll-transaction')).toBeVisible();
  await expect(home.getByRole('heading', { name: 'Vos offres n’ont pas été actualisées' })).toHaveCount(0);
});

test('invoices that another plan lacks come quietly with the network, though its charges are known', async ({
  openHome,
  page,
}) => {
  await openHome('Hugo Delmas');
  const plans = page.locator('app-plan-slider');
  const invoice = page.locator('app-latest-invoice-summary');
  await plans.getByRole('button', { name: 'Pass Pelm' }).click();
  await expect(invoice).toContainText('46,20 €');
  await plans.getByRole('button', { name: 'Familial' }).click();
  await expect(invoice).toContainText('61,35 €');
  // The network goes while the other plan is shown. Returning to "Pass Pelm" asks for its invoices
  // again, although they were on the screen before, and this time the request fails.
  await page.evaluate(() => pelmPhone.goOffline());
  await plans.getByRole('button', { name: 'Pass Pelm' }).click();
  await closeError(page);
  await expect(page.locator('app-home app-charging-transaction')).toBeVisible();
  await expect(invoice).toContainText('indisponible');

  // The network is lost again while the request is under way. The phone goes offline before the
  // request is aborted, so the app meets the failure with no network.
  const loseAgain = async (route: Route): Promise<void> => {
    await page.evaluate(() => pelmPhone.goOffline());
    await route.abort();
  };
  // The route applies once: the first return of the network fails on it, and the second lets the
  // request through.
  await page.route('**/customer/emsp-invoices', loseAgain, { times: 1 });
  const failed = page.waitForEvent('requestfailed');
  await page.evaluate(() => pelmPhone.goOnline());
  await failed;
  await page.evaluate(() => pelmPhone.goOnline());
  await expect(invoice).toContainText('46,20 €');
  // The app asked for these invoices by itself, so their failure must not raise a message.
  await expect(page.locator('app-error')).toHaveCount(0);
});

// The first run reads the payment when the browser closes. In the other two that reading fails,
// for the plans or for the profile, and the next visit to the tab has to make up for it.
for (const failing of [null, 'plans', 'profile']) {
  const moment = failing ? `at his next visit, when the ${failing} cannot be read as he closes` : 'once he closes';
  test(`a customer who has paid on the web is no longer asked to ${moment} the page`, async ({
    openHome,
    page,
    sandbox,
  }) => {
    await openHome('Élise Fabre');
    const banners = page.locator('app-unpaid-banner');
    await banners.getByRole('button', { name: 'Voir et régulariser ma facture' }).first().click();
    await expect.poll(() => opened(page)).toMatch(/\/factures\?/);
    // The sandbox still holds the plans as unpaid, so the payment is played by overwriting
    // isUnpaid on the way to the app. A failed answer keeps its status and gets an empty list, as
    // its body is no list of plans.
    await page.route('**/customer/plans?*', async (route) => {
      const response = await route.fetch();
      const plans = response.ok() ? ((await response.json()) as object[]) : [];
      await route.fulfill({ response, json: plans.map((plan) => ({ ...plan, isUnpaid: false })) });
    });
    if (failing) {
      // The failure applies once, so that the request of the next visit succeeds.
      await sandbox.answer({ path: `/customer/${failing}`, status: 404, once: true });
    }
    const answered = page.waitForResponse(`**/customer/${failing ?? 'plans'}*`);
    await page.evaluate(() => pelmPhone.emit('Browser', 'browserFinished'));
    await answered;
    if (failing) {
      // The banner must still be there after the failed reading; otherwise the change of tab below
      // would prove nothing.
      await expect(banners.first()).toBeVisible();
      await page.locator('#tab-button-parking').click();
      await page.locator('#tab-button-home').click();
    }
    await expect(banners).toHaveCount(0);
    await expect(page.locator('app-error')).toHaveCount(0);
  });
}

test('a customer who comes back after a night keeps what he saw until there is something newer', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  const invoice = page.locator('app-latest-invoice-summary');
  await expect(invoice).toContainText('€');
  const journey = page.locator('app-home app-toll-transaction');
  await expect(journey).toBeVisible();
  // The path covers all requests of the customer, so nothing newer can arrive after the night.
  await sandbox.answer({ path: '/customer/', status: 404 });
  const failed = page.waitForResponse('**/customer/invoices');
  await returnAfterNight(page);
  // The old invoice and journey are on the screen anyway, so the checks mean something only after
  // the failed answer has come.
  await failed;
  await expect(invoice).toContainText('€');
  await expect(journey).toBeVisible();
  await expect(page.locator('app-error')).toHaveCount(0);

  await sandbox.reset();
  // Empty answers are news, too: unlike the failures above, they must replace what the customer
  // saw.
  await sandbox.answer({ path: '/customer/invoices$', body: [] });
  await sandbox.answer({ path: '/customer/pending-transactions', body: { month: new Date(), transactions: [] } });
  await leaveAndReturn(page);
  await expect(invoice).toContainText('Vous n’avez aucune facture.');
  await expect(page.locator('app-home app-toll-transaction')).toHaveCount(0);
});

test('a customer who comes back after a night finds the last journey on the map tabs, too', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp('Camille Marchand');
  const last = page.locator('app-last-transaction');
  await expect(last).toContainText('Valence Sud');
  await sandbox.answer({ path: '/customer/last-pending-transaction', status: 404 });
  const failed = page.waitForResponse('**/last-pending-transaction');
  await returnAfterNight(page);
  await failed;
  // The last journey stays while its request fails, and gives way below to an empty answer that
  // arrives.
  await expect(last).toContainText('Valence Sud');

  await sandbox.answer({ path: '/customer/last-pending-transaction', body: {} });
  await leaveAndReturn(page);
  await expect(last).toContainText("Vous n'avez pas encore effectué de trajet ce mois-ci.");
});

test('nothing jumps while the home tab loads, however late the answers', async ({ openHome, page, sandbox }) => {
  await watchShifts(page);
  await openHome('Camille Marchand');
  // The delays are set once the tab has been opened, so they apply to the start that follows. They
  // spread the answers from 600 to 2000, and each part of the page comes in while others are still
  // missing.
  for (const [path, delay] of [
    ['/config$', 900],
    ['/customer/profile', 600],
    ['/customer/plans', 900],
    ['/customer/invoices', 1500],
    ['/customer/pending-transactions', 2000],
  ] as const) {
    await sandbox.answer({ path, delay });
  }
  await startWith(page, 'accueil');
  await expect(page.locator('app-home').getByText('250 10 0471826 39551')).toBeVisible();
  // The badge can show before the invoices and transactions have arrived. The shifts are read when
  // the network has gone quiet, or those of the late answers would be left out.
  await page.waitForLoadState('networkidle');
  expect(await shiftsSoFar(page)).toBeLessThanOrEqual(0.02);
});
