/*
 * Takes a charge through its push messages: started, stopped and priced. The sandbox changes the
 * state of the charge at the back end, pelmPhone acts as the phone that brings a message or moves
 * the app to the background, and the checks read the sheet, the URL and the links that were
 * opened. Changing the sandbox sends the page no message, so each test changes the charge first
 * and then taps a push or brings the app back.
 */
import { expect, test } from './fixtures.ts';
import { drive, planGuidance, startGuidance } from './guidance.ts';
import { openLink } from './start.ts';
import { openVoices } from './station.ts';

/**
 * Only informs the type checker. The object lives in the page, so it can be used inside callbacks
 * of page.evaluate but not in the test process itself.
 */
declare const pelmPhone: {
  opened: string[];
  bringToForeground(): void;
  sendToBackground(): void;
  tapPush(data: { notificationType: string }): void;
};

test('a charge opens from its push message, once, and ends while the app is in the background', async ({
  openApp,
  page,
  sandbox,
}) => {
  // An init script runs before the scripts of the page on each load, so it has to be added before
  // openApp for the first start to find the platform.
  await page.addInitScript(() => localStorage.setItem('pelmPhone.platform', 'android'));
  await openApp('Hugo Delmas');
  await sandbox.charge('start', 42);
  await page.evaluate(() => pelmPhone.tapPush({ notificationType: 'chargeStart' }));

  const sheet = page.locator('app-pelm-electric-charge-state');
  // The charge starts at 42 minutes and its clock runs on. The pattern takes 00:40:00 to 00:49:59,
  // which leaves a slow run almost eight minutes.
  await expect(sheet.getByText(/^00:4\d:\d\d$/)).toBeVisible();
  await expect(page).toHaveURL('/tabs/electric');
  // Reads the latest link only. It is polled below because a click returns before the app has
  // opened anything.
  const opened = () => page.evaluate(() => pelmPhone.opened.at(-1));
  await sheet.getByRole('button', { name: 'Partagez-nous des photos' }).click();
  await expect.poll(opened).toMatch(/\/photo-survey#idborne=\d+&nomborne=.*&isbornepelmelectric=true$/);

  // The charge stops while the app is in the background and no push is tapped, so the sheet has to
  // learn of the end when the app comes back.
  await page.evaluate(() => pelmPhone.sendToBackground());
  await sandbox.charge('stop');
  await page.evaluate(() => pelmPhone.bringToForeground());
  await expect(sheet.getByText('Votre recharge est terminée')).toBeVisible();
  await sheet.getByRole('button', { name: 'Dites-nous' }).click();
  await expect.poll(opened).toContain('/charging-survey#');
  await sheet.getByRole('button', { name: 'Contactez le support technique' }).click();
  await expect.poll(opened).toBe('tel:0199004410');
  await sheet.getByRole('button', { name: 'Fermer' }).click();
  await expect(sheet).toHaveCount(0);

  await sandbox.charge('rate');
  await page.evaluate(() => pelmPhone.tapPush({ notificationType: 'chargeRate' }));
  await expect(page).toHaveURL('/tabs/home');
  await expect(page.locator('app-plan-slider [aria-current]')).toContainText('Mon pass');
});

test('messages about a charge end no guidance, but lead whoever has arrived to their tabs', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp('Hugo Delmas');
  await drive(page, 1);
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  await startGuidance(page);
  await sandbox.charge('start', 42);
  await page.evaluate(() => pelmPhone.tapPush({ notificationType: 'chargeStart' }));
  const sheet = page.locator('app-pelm-electric-charge-state');
  await expect(sheet.getByText(/^00:4\d:\d\d$/)).toBeVisible();
  await sandbox.charge('stop');
  await sandbox.charge('rate');
  // Tapped twice with different outcomes: during guidance the travel page stays, after the arrival
  // the app goes to the home tab.
  const tapPrice = () => page.evaluate(() => pelmPhone.tapPush({ notificationType: 'chargeRate' }));
  await tapPrice();
  await expect(sheet).toHaveCount(0);
  // The URL is already the expected one before the tap, so checking it alone would pass at once.
  // Waiting for the second request first shows that the message has had its effect.
  await expect.poll(async () => (await sandbox.requests('/emsp-pending-transactions')).length).toBe(2);
  await expect(page).toHaveURL('/travel/navigation');
  await expect(page.locator('app-navigation-bottom-bar')).toContainText('km');

  await drive(page, 50_000);
  await expect(page.getByRole('button', { name: 'TERMINER MON TRAJET' })).toBeVisible();
  await tapPrice();
  await expect(page).toHaveURL('/tabs/home');
  await expect(page.locator('app-plan-slider [aria-current]')).toContainText('Mon pass');
});

test('a tapped charge opens before its answer, and a half-written review outlives it and a link', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp('Hugo Delmas');
  await openVoices(page, sandbox);
  await page.getByRole('button', { name: 'Donner mon avis' }).click();
  const review = page.getByPlaceholder('Écrivez un avis');
  await review.fill('Bornes bien');

  await sandbox.charge('start', 42);
  // Without the three seconds of delay the sheet could fill before the skeleton is looked for.
  await sandbox.answer({ path: '/charge$', delay: 3000 });
  await page.evaluate(() => pelmPhone.tapPush({ notificationType: 'chargeStart' }));
  const sheet = page.locator('app-pelm-electric-charge-state');
  await expect(sheet.locator('app-skeleton-block')).toBeVisible();
  await expect(sheet.getByText(/^00:4\d:\d\d$/)).toBeVisible();
  await sheet.getByRole('button', { name: 'Fermer' }).click();
  await expect(sheet).toHaveCount(0);

  await openLink(page, 'en-route-carte-parkings');
  await expect(page).toHaveURL('/tabs/parking');
  // The field is read while the parking tab is in front, as toHaveValue does not need it to be
  // visible. It fails if the page with the review was torn down or its text cleared.
  await expect(review).toHaveValue('Bornes bien');
});
