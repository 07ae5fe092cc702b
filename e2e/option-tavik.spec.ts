/*
 * Follows the option Tavik from its offer to the order, its extension and its services, and
 * compares what the toast promises with what the home tab shows. Each order passes through
 * acceptTerms and a confirmation, whose requests the sandbox counts. Slow or failing answers are
 * set up before the step that triggers them, and dates are read from the screen rather than
 * computed, so the tests hold on any day.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './fixtures.ts';
import { acceptTerms } from './order-terms.ts';
import { startWith } from './start.ts';

declare const pelmPhone: { opened: string[]; emit(plugin: string, event: string): void };

const home = (page: Page) => page.locator('app-home');
/**
 * Limits "Je confirme" and the alert to the order page, as other pages may stay in the DOM behind
 * it.
 */
const order = (page: Page) => page.locator('app-option-tavik-confirm');
const toast = (page: Page) => page.locator('ion-toast .toast-wrapper');
const offer = (page: Page) => home(page).locator('app-option-promo').filter({ hasText: 'points en moins' });

test('a customer who reads the conditions subscribes once, however quick the finger and late the answer', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  await offer(page).getByRole('button', { name: 'Je découvre' }).click();
  await page.getByRole('button', { name: 'Conditions particulières' }).click();
  await page.locator('app-option-tavik-conditions').getByRole('button', { name: 'Je souscris' }).click();
  await order(page).getByRole('button', { name: 'Je confirme' }).click();
  // The first confirmation comes before the terms are accepted, so it must raise the alert and
  // send no order; the count at the end includes it.
  await expect(order(page).getByRole('alert')).toContainText('vous devez accepter');
  await acceptTerms(page);
  await expect(order(page).getByRole('alert')).toHaveCount(0);

  // Keeps the first order pending for 2.5 seconds, so that the second click meets it unfinished.
  await sandbox.answer({ path: '/service/subscribe', delay: 2500 });
  await order(page).getByRole('button', { name: 'Je confirme' }).dblclick();
  await expect(toast(page)).toContainText('Merci d’avoir choisi l’option Tavik');
  // Takes the sentence with its date, ten characters of digits and slashes, so that the summary
  // can be compared word for word. If the text does not match, exec gives null and the
  // destructuring throws, which fails the test.
  const [begins] = /Elle sera active à partir du [\d/]{10}/.exec(await toast(page).innerText())!;
  await expect(home(page).locator('app-option-tavik-summary')).toContainText(begins);
  await expect(offer(page)).toHaveCount(0);
  expect(await sandbox.requests('/service/subscribe')).toHaveLength(1);
});

test('who extends it hears of the day that was promised, also when the plans cannot be read again', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Sarah Benali');
  const extend = home(page).getByRole('button', { name: 'Je prolonge mon engagement' });
  await extend.click();
  // The date must be read before confirming, as the order page closes afterwards.
  const [promised] = /[\d/]{10}/.exec(await order(page).getByText('Votre option prendra fin le').innerText())!;
  await acceptTerms(page);
  // With the plans unreadable after the order, the toast can no longer take the date from them and
  // must still name the promised day.
  await sandbox.answer({ path: '/customer/plans', status: 500 });
  await order(page).getByRole('button', { name: 'Je confirme' }).click();
  await expect(toast(page)).toContainText(`Elle sera active jusqu’au ${promised}`);
  await expect(extend).toHaveCount(0);

  // Lets the plans be read again, so that the refreshed page can confirm the same date from the
  // server's side.
  await sandbox.answer({ path: '/customer/plans', delay: 1 });
  await toast(page).getByRole('button', { name: 'Fermer' }).click();
  await home(page).getByRole('button', { name: 'Je rafraîchis' }).click();
  await expect(home(page)).toContainText(`Jusqu’au ${promised}`);
  expect(await sandbox.requests('/service/subscribe')).toHaveLength(1);
});

test('who has just extended it on the web does not extend it again', async ({ openHome, page, sandbox }) => {
  await openHome('Sarah Benali');
  await home(page).getByRole('button', { name: 'Modifier mes options' }).click();
  await expect.poll(() => page.evaluate(() => pelmPhone.opened)).toHaveLength(1);
  // Put in place after the first plans were loaded: the page still offers the extension, while any
  // later reading says that it is no longer possible.
  await page.route('**/customer/plans?*', async (route) => {
    const response = await route.fetch();
    // Replaces the first match only, and the rest of the real answer stays as it was.
    const body = (await response.text()).replace('"isExtendable":true', '"isExtendable":false');
    await route.fulfill({ response, body });
  });
  // Holds the profile back for 5 seconds after the return from the web, which leaves time to open
  // the order from the old state of the page.
  await sandbox.answer({ path: '/customer/profile', delay: 5000 });
  // Capacitor's Browser plugin sends this event when its window closes; here it stands for the
  // customer coming back from the web.
  await page.evaluate(() => pelmPhone.emit('Browser', 'browserFinished'));
  await home(page).getByRole('button', { name: 'Je prolonge mon engagement' }).click();
  await acceptTerms(page);
  await order(page).getByRole('button', { name: 'Je confirme' }).click();
  await expect(toast(page)).toContainText('Merci d’avoir prolongé votre option Tavik');
  // The customer is thanked for the extension made on the web, and no second one may be sent.
  expect(await sandbox.requests('/service/subscribe')).toEqual([]);
});

test('who may not have it is told so, and stays where he was', async ({ openHome, page }) => {
  await openHome('Thomas Girard');
  await offer(page).getByRole('button', { name: 'Je découvre' }).click();
  await page.getByRole('button', { name: 'Je souscris' }).click();
  await acceptTerms(page);
  await order(page).getByRole('button', { name: 'Je confirme' }).click();
  await expect(toast(page)).toContainText('Vous n’avez pas accès à ce service');
  await expect(order(page)).toHaveCount(0);
  // The order page is gone, and the page from which it was opened shows again.
  await expect(page.getByRole('button', { name: 'Je souscris' })).toBeVisible();
});

test('a link leads a subscriber to the services, others to the offer, and guests to the motorway', async ({
  openApp,
  page,
}) => {
  await openApp();
  await startWith(page, 'option-tavik-services');
  // A redirect may follow a late answer, so the address is checked once the network is quiet.
  await page.waitForLoadState('networkidle');
  await expect(page).toHaveURL(/tabs\/motorway/);

  await openApp('Hugo Delmas');
  await startWith(page, 'option-tavik-services');
  // Waiting starts before the click, since a popup that opens sooner would be missed.
  const opened = page.waitForEvent('popup');
  await page.getByRole('button', { name: 'Je consulte' }).click();
  await expect(await opened).toHaveURL(/automobile-club\/morva\/signin/);

  await openApp('Camille Marchand');
  await startWith(page, 'option-tavik-souscription');
  await expect(page.getByRole('button', { name: 'Je souscris' })).toBeVisible();
});
