/*
 * Covers how the app gets the number of a badge, by camera or by hand, and where it leads from
 * there: to the check of the phone, to the subscription, or to an error with its reason. The
 * helpers feed the stub pelmPhone and the app's storage, and the last digit of a number, or an
 * answer set in the sandbox, decides the outcome. Later tests enter in the middle, by a link, by a
 * restart or with stored values, and check that the app resumes at the right step. Where a page is
 * left by its own action, the address is awaited before the next step.
 */
import type { Locator, Page } from '@playwright/test';

import { expect, pageStands, pressBack, test } from './fixtures.ts';
import { leaveAndReturn, openLink, startWith, usePlatform } from './start.ts';

declare const pelmPhone: {
  badges: { errors: { controleInformations?: string } };
  barcode?: string | null;
  active: boolean;
  opened: string[];
  emit(plugin: string, event: string): void;
  forget(permission: 'camera', answer: 'denied'): void;
  refuse(permission: 'bluetooth'): void;
  restart(): void;
};

/** The number on the badge in the app's pictures. The last digit decides how far the subscription is. */
const SUBSCRIBED = '3014027183560429';
const UNKNOWN = '3014027183560426';
const LOGIN = '/tabs/home/user/login';
const SCAN = '/bluetooth-activation/scan-numero-serie';
const KEYBOARD = '/bluetooth-activation/saisie-numero-serie';
const PHONE_CHECK = '/bluetooth-activation/scan';

/**
 * Limited to the scan page, because the page for typing the number can have a button with the same
 * label.
 */
const scanButton = (page: Page): Locator =>
  page.locator('app-scan').getByRole('button', { name: 'Je scanne mon badge' });
const manualButton = (page: Page): Locator => page.getByRole('button', { name: 'je saisis le numero' });

/**
 * The barcode is set before the click, as the camera reads it at once; null stands for a scan that
 * finds nothing.
 */
async function scan(page: Page, barcode: string | null): Promise<void> {
  await page.evaluate((text) => (pelmPhone.barcode = text), barcode);
  await scanButton(page).click();
}

async function keep(page: Page, kept: Record<string, string>): Promise<void> {
  await page.evaluate((values) => {
    for (const [key, value] of Object.entries(values)) {
      // The prefix is the one under which Capacitor's Preferences keep their values in a browser.
      // Earlier entries are not removed, so repeated calls add up.
      localStorage.setItem(`CapacitorStorage.${key}`, value);
    }
  }, kept);
}

test('the camera reads the number of a badge bought in a shop', async ({ page, openApp, sandbox }) => {
  await openApp();
  await page.locator('#tab-button-home').click();
  await page.getByRole('button', { name: 'Je m’abonne' }).click();
  const start = page.locator('app-remind-steps');
  await start.getByRole('button', { name: 'Je commande' }).click();
  await expect.poll(() => page.evaluate(() => pelmPhone.opened.at(-1))).toContain('/les-offres-telepeage-pelm/');
  await start.getByRole('button', { name: "J'active mon badge" }).click();
  await expect(page).toHaveURL(SCAN);

  // Typing is not offered at first; it appears after a scan without a result.
  await expect(manualButton(page)).toHaveCount(0);
  await scan(page, null);
  await expect(manualButton(page)).toBeVisible();
  // This code does not hold a badge number. The list of requests at the end shows that it has not
  // been sent to the back end.
  await scan(page, 'EAN 4006381333931');
  // The delay keeps the check under way long enough to see the cover and to leave the app and
  // return in the middle of it.
  await sandbox.answer({ path: 'check-bluetooth-subscription', delay: 2500 });
  await scan(page, SUBSCRIBED);
  await expect(page.locator('.work-cover.shown')).toBeVisible();
  // On some phones the camera sends the app to the background.
  await leaveAndReturn(page);
  await expect(page).toHaveURL(PHONE_CHECK);
  const asked = await sandbox.requests('/bluetooth/check-bluetooth-subscription');
  // Exactly one request is expected, so returning to the app must not ask a second time.
  expect(asked.map(({ body }) => body)).toEqual([{ badgeSerialNumber: SUBSCRIBED }]);
});

test('the number of a badge is typed and compared', async ({ page, openApp, visit }) => {
  await openApp();
  await visit(SCAN);
  await scan(page, null);
  await manualButton(page).click();
  const number = page.getByLabel('Numéro du badge');
  // These are the first 12 of 16 digits, so the field has to report an error and keep the button
  // disabled.
  await number.pressSequentially('30 1402718356 '); // as it is printed on the badge
  await expect(page.getByText('Il y a une erreur sur ce champ.')).toBeVisible();
  const confirm = page.getByRole('button', { name: 'Je confirme' });
  await expect(confirm).toBeDisabled();
  // slice(12) gives the last four digits, 0429. The two nines go beyond 16 digits and have to be
  // dropped, as the number shown in the question proves.
  await number.pressSequentially(`${SUBSCRIBED.slice(12)}99`);
  await expect(confirm).toBeEnabled();
  await number.press('Enter');
  const question = page.locator('app-confirm-serial-number');
  await expect(question.getByText('30 1402718356 0429')).toBeVisible();
  await question.getByRole('button', { name: 'Fermer' }).click();
  await expect(question).toHaveCount(0);

  await confirm.click();
  // The double click sends a second tap while the first is being handled, and the app still has to
  // arrive at the phone check.
  await question.getByRole('button', { name: 'Je confirme' }).dblclick();
  await expect(page).toHaveURL(PHONE_CHECK);
});

test('a number that cannot be activated is refused with its reason', async ({ page, openApp, sandbox, visit }) => {
  await usePlatform(page, 'ios');
  await openApp();
  const error = page.locator('app-error');
  // A row gives the number, the refusal code, part of the message, the answer to it, and the page
  // that follows. Code 103 appears twice because its two answers part ways: trying again returns
  // to the scan, closing leads to the login page. With 999 even trying again ends at the login
  // page.
  for (const [serialNumber, code, reason, way, next] of [
    [UNKNOWN, '103', UNKNOWN, 'Réessayer', SCAN],
    [UNKNOWN, '103', 'pas à un modèle de badge éligible', 'Fermer', LOGIN],
    [UNKNOWN, '101', 'Nous rencontrons des difficultés.', 'Fermer', LOGIN],
    [UNKNOWN, '102', 'Votre badge semble inconnu.', 'Fermer', LOGIN],
    [UNKNOWN, '999', 'difficultés techniques', 'Réessayer', LOGIN],
    ['3014027183560421', '', 'Vous avez déjà activé votre badge', 'Fermer', LOGIN],
    ['3014027183560427', '', 'Votre souscription est en cours de validation.', 'Fermer', LOGIN],
  ]) {
    await visit(SCAN);
    await page.evaluate((refusal) => (pelmPhone.badges.errors.controleInformations = refusal), code);
    await scan(page, serialNumber);
    await expect(error).toContainText(reason);
    await error.getByRole('button', { name: way }).click();
    await expect(error).toHaveCount(0);
    await expect(page).toHaveURL(next);
    // The page has to come to rest before the next round visits the scan again.
    await pageStands(page);
  }

  // A positive answer alone is not enough: with this token the scan ends in a technical error
  // instead of the phone check.
  await sandbox.answer({ path: 'check-bluetooth-subscription', body: { isValid: true, bluetoothToken: '%' } });
  await visit(SCAN);
  await scan(page, SUBSCRIBED);
  await expect(error).toContainText('difficultés techniques');
  await error.getByRole('button', { name: 'Fermer' }).click();
  await expect(page).toHaveURL(LOGIN);

  // The version is put into storage and takes effect with the reload; the address of the start
  // page is awaited before the next visit.
  await page.evaluate(() => localStorage.setItem('pelmPhone.osVersion', '11.4'));
  await page.reload();
  await expect(page).toHaveURL('/tabs/motorway');
  await visit('/bluetooth-activation/rappel-activation-badge');
  await page.locator('app-remind-steps').getByRole('button', { name: "J'active mon badge" }).click();
  await scan(page, SUBSCRIBED);
  await expect(error).toContainText('Votre téléphone ne peut pas activer le badge.');
});

test('who refuses the camera types the number, and subscribes first where nobody has', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await usePlatform(page, 'android');
  await openApp();
  // The camera permission is open again, and the question for it will be answered with a refusal.
  await page.evaluate(() => pelmPhone.forget('camera', 'denied'));
  await visit(SCAN);
  await scanButton(page).click();
  await manualButton(page).click();
  const keyboard = page.locator('app-serial-number');
  await expect(keyboard.getByRole('button', { name: 'Je scanne mon badge' })).toHaveCount(0);
  await keyboard.getByLabel('Numéro du badge').fill(UNKNOWN);
  await keyboard.getByRole('button', { name: 'Je confirme' }).click();
  await page.locator('app-confirm-serial-number').getByRole('button', { name: 'Je confirme' }).click();
  // %22 is an encoded quotation mark: the address of the subscription carries the number as a
  // quoted string.
  await expect.poll(() => page.evaluate(() => pelmPhone.opened.at(-1))).toContain(`%22${UNKNOWN}%22`);

  // The form is hidden while the customer is away subscribing. The first return finds the number
  // still unknown and shows the form again; the second gets error 207, a subscription under
  // validation, and leads to the login page.
  await expect(keyboard.locator('form')).toHaveCSS('opacity', '0');
  await leaveAndReturn(page);
  await expect(keyboard.locator('form')).toHaveCSS('opacity', '1');
  const body = { isValid: false, errorCode: 207 };
  await sandbox.answer({ path: 'check-bluetooth-subscription', body });
  await leaveAndReturn(page);
  await expect(page).toHaveURL(LOGIN);
  await expect(page.getByText('Votre souscription est en cours de validation.')).toBeVisible();
});

test('who has subscribed on an iPhone learns how that stands on closing the page', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await usePlatform(page, 'ios');
  await openApp();
  // With a number already stored, the page asks for its confirmation at once and nothing has to be
  // typed.
  await keep(page, { bluetoothBadgeSn: UNKNOWN });
  await visit(KEYBOARD);
  await page.locator('app-confirm-serial-number').getByRole('button', { name: 'Je confirme' }).click();
  await expect.poll(() => page.evaluate(() => pelmPhone.opened.at(-1))).toContain(`%22${UNKNOWN}%22`);
  await sandbox.answer({ path: 'check-bluetooth-subscription', body: { isValid: false, errorCode: 207 } });
  // Here the closing of the browser page is the signal to ask again, as a page shown inside the
  // app on an iPhone does not send the app to the background.
  await page.evaluate(() => pelmPhone.emit('Browser', 'browserFinished'));
  await expect(page).toHaveURL(LOGIN);
  await expect(page.getByText('Votre souscription est en cours de validation.')).toBeVisible();
});

test('a link leads as far into the activation as the phone knows the badge', async ({ page, openApp }) => {
  await openApp();
  // The stored values add up from row to row: in the last one the number is still there beside the
  // token, and the token has to win.
  for (const [kept, next] of [
    [{}, SCAN],
    [{ bluetoothBadgeSn: SUBSCRIBED }, KEYBOARD],
    [{ bluetoothActivationToken: '{"Value":"x"}' }, PHONE_CHECK],
  ] as const) {
    await keep(page, kept);
    await startWith(page, 'bluetooth-activation');
    await expect(page).toHaveURL(next);
    // The question for confirmation belongs to the middle row alone, where a number is known but
    // no token.
    await expect(page.locator('app-confirm-serial-number')).toHaveCount(next === KEYBOARD ? 1 : 0);
  }
});

test('the way back from an activation leads a customer home, and then out of the app', async ({ page, openHome }) => {
  await openHome('Thomas Girard');
  await openLink(page, 'bluetooth-activation');
  // Back is pressed once on each page. The third press, on the home page, puts the app into the
  // background and leaves the address as it is.
  for (const next of [SCAN, '/bluetooth-activation/rappel-activation-badge', '/tabs/home']) {
    await expect(page).toHaveURL(next);
    await pressBack(page);
  }
  await page.waitForFunction(() => !pelmPhone.active);
  await expect(page).toHaveURL('/tabs/home');
});

test('an activation that the settings of an iPhone have ended is resumed with the next start', async ({
  page,
  openApp,
  visit,
}) => {
  await usePlatform(page, 'ios');
  await openApp();
  await page.evaluate(() => pelmPhone.refuse('bluetooth'));
  await visit(SCAN);
  await scan(page, SUBSCRIBED);
  await expect(page).toHaveURL(PHONE_CHECK);
  const marker = () => page.evaluate(() => localStorage.getItem('CapacitorStorage.activation-process-started'));
  // The marker is stored while the phone check is open, so that a restart forced by the settings
  // can be recognised.
  await expect.poll(marker).toBe('true');
  const question = page.locator('app-resume-activation-process');
  // Closing the question must keep the marker, or the second restart would not ask again. Only Oui
  // resumes the activation and removes the marker, which then reads as null.
  for (const answer of ['Fermer', 'Oui']) {
    await page.evaluate(() => pelmPhone.restart());
    await question.getByRole('button', { name: answer }).click();
    await expect(question).toHaveCount(0);
  }
  await expect(page).toHaveURL(PHONE_CHECK);
  await expect.poll(marker).toBeNull();
});

test('the sign-in expects the customer whose badge is active', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  await keep(page, { bluetoothActivationToken: '{"Value":"x","NuM_CLI_TEQ":"720418375"}' });
  await visit('/bluetooth-activation/felicitations');
  await page.locator('app-felicitations').getByRole('button', { name: 'je me connecte' }).click();
  const provider = page.waitForEvent('popup');
  await page.locator('app-login').getByRole('button', { name: 'Je me connecte' }).click();
  // A button in the provider's window shows that its page has loaded, so the request has reached
  // the sandbox before it is counted; the count below is taken once and does not wait.
  await (await provider).getByRole('button').first().waitFor();
  expect(await sandbox.requests('login_hint=720418375')).toHaveLength(1);
});
