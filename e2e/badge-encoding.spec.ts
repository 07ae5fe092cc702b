/*
 * Takes the activation of a badge over Bluetooth from the check of the phone through pairing and
 * encoding to the congratulations, and through the ways it can fail. The phone is a stub in the
 * page, pelmPhone, whose badges, permissions and errors the tests set before the app reaches the
 * step that reads them. Apart from the purchase in a shop, each test first calls `subscribe`, so
 * that the app starts with a stored token and badge number and can be sent straight to a step.
 * Slow and silent badges are played with the page's clock instead of real waiting.
 */
import type { Page } from '@playwright/test';

import { closeError } from './finger.ts';
import { expect, test } from './fixtures.ts';

declare const pelmPhone: {
  badges: { nearby: number; errors: Partial<Record<string, string>>; frameInterval: number };
  barcode?: string;
  calls: { method: string }[];
  opened: string[];
  allow(permission: 'bluetooth'): void;
  bringToForeground(): void;
  emit(plugin: string, event: string, data: object): void;
  refuse(permission: 'bluetooth'): void;
  sendToBackground(): void;
  turnOff(name: 'bluetooth'): void;
  turnOn(name: 'bluetooth'): void;
};

declare const dataLayer: { appEventAction?: string }[];

const [CHECK, PAIRING, ENCODING] = ['scan', 'appairage', 'encodage'].map((page) => `/bluetooth-activation/${page}`);

/** Lets the app start on a phone where the subscription of a badge has been confirmed. */
async function subscribe(page: Page, platform: 'web' | 'android' | 'ios'): Promise<void> {
  // The script runs before the app's own code on every load, so the app finds these values at its
  // start. The platform is passed as an argument because the function runs in the page, where
  // variables of the test do not exist.
  await page.addInitScript((name) => {
    localStorage['pelmPhone.platform'] = name;
    // The customer number here and the badge number below come back in error messages that the
    // failure test looks for.
    localStorage['CapacitorStorage.bluetoothActivationToken'] = '{"Value":"encode","NuM_CLI_TEQ":40271835}';
    localStorage['CapacitorStorage.bluetoothBadgeSn'] = '3014027183560422';
  }, platform);
}

/** Waits until the app calls this method of the phone: the page counts the seconds from then on. */
async function begins(page: Page, method: string): Promise<void> {
  const isCalled = () => page.evaluate((name) => pelmPhone.calls.some((call) => call.method === name), method);
  await expect.poll(isCalled).toBe(true);
  // The log is emptied in place, so the stub goes on writing to the same array.
  await page.evaluate(() => (pelmPhone.calls.length = 0)); // the next time only a new call counts
}

for (const platform of ['web', 'android', 'ios'] as const) {
  // The platform is part of the title because Playwright refuses two tests with the same title in
  // a file.
  test(`a badge bought in a shop is activated, and its owner signs in: ${platform}`, async ({ page, openApp }) => {
    await page.addInitScript((name) => (localStorage['pelmPhone.platform'] = name), platform);
    await openApp();
    await page.evaluate(() => {
      pelmPhone.barcode = '3014027183560422';
      // A short interval between the frames of the encoding lets the test run through it in real
      // time.
      pelmPhone.badges.frameInterval = 0.2;
    });
    await page.locator('#tab-button-home').click();
    await page.getByRole('button', { name: "J'active mon badge" }).click();
    await page.getByRole('button', { name: 'Je scanne mon badge' }).click();
    await page.getByRole('button', { name: "J'ai compris" }).click();
    await page.locator('app-felicitations').getByRole('button', { name: 'je me connecte' }).click();
    await expect(page.locator('app-login').getByRole('button', { name: 'Je me connecte' })).toBeVisible();
  });
}

for (const [platform, permission] of [
  ['android', "J'autorise la localisation"],
  ['ios', "J'autorise l'application à"],
] as const) {
  test(`a phone is made ready for the badge in its settings: ${platform}`, async ({ page, openApp, visit }) => {
    const opened = () => page.evaluate(() => pelmPhone.opened.at(-1));
    await subscribe(page, platform);
    await openApp();
    await page.evaluate(() => {
      // Permission and Bluetooth are both taken away before the check page opens, so that it has
      // to ask for each.
      pelmPhone.refuse('bluetooth');
      pelmPhone.turnOff('bluetooth');
    });
    await visit(CHECK);
    const next = page.getByRole('button', { name: "J'ai compris" });
    if (platform === 'android') {
      // Only on Android does the app know whether Bluetooth is on before it has the permission to use it.
      await page.getByRole('button', { name: "J'active le Bluetooth" }).click();
      await expect.poll(opened).toBe('settings:bluetooth');
      await page.evaluate(() => pelmPhone.turnOn('bluetooth'));
    }
    await page.getByRole('button', { name: permission }).click();
    // The permission has already been refused, so the button has to lead to the app's settings
    // rather than to another question.
    await expect.poll(opened).toBe('settings:app');
    await expect(next).toBeDisabled();
    // Plays a visit to the settings in its real order: the app is in the background while the
    // values change, and can notice them when it comes back.
    await page.evaluate(() => {
      pelmPhone.sendToBackground();
      pelmPhone.allow('bluetooth');
      pelmPhone.turnOn('bluetooth');
      pelmPhone.bringToForeground();
    });
    await expect(next).toBeEnabled();
    await expect(page.locator('app-check-page .card button')).toHaveCount(0);
  });
}

test('of two badges none is taken; one is encoded at the second go, while its owner answers a quiz', async ({
  page,
  openApp,
  visit,
}) => {
  await subscribe(page, 'android');
  await openApp();
  // With two badges in reach the app cannot tell which one is meant, and has to give up instead of
  // pairing with either.
  await page.evaluate(() => (pelmPhone.badges.nearby = 2));
  await visit(CHECK);
  await page.getByRole('button', { name: "J'ai compris" }).click();
  await expect(page.getByText('Veuillez réessayer dans quelques instants.')).toBeVisible();
  // One badge is left, and frames 20 seconds apart keep the encoding going while the quiz is
  // answered.
  await page.evaluate(() => Object.assign(pelmPhone.badges, { nearby: 1, frameInterval: 20 }));
  await page.getByRole('button', { name: 'Réessayer' }).click();
  await expect(page.locator('app-pairing .shown')).toHaveText('Votre badge Pelm est associé à votre téléphone.');
  // Leaving the encoding and confirming it leads back to the check page, from where the second go
  // starts.
  await page.locator('app-encode').getByRole('button', { name: 'Retour' }).click();
  await page.getByRole('button', { name: 'Oui' }).click();
  await page.getByRole('button', { name: "J'ai compris" }).click();

  const quiz = page.locator('app-pelm-quiz');
  await quiz.getByRole('button', { name: "C'est parti" }).click();
  // Question 3 is answered with Non and is the only wrong one; after question 5 the button has
  // another label.
  for (let question = 1; question <= 5; question++) {
    await expect(quiz).toContainText(`${question} / 5`);
    await quiz.getByRole('button', { name: question === 3 ? 'Non' : 'Oui' }).click();
    await expect(quiz.locator(question === 3 ? '.wrong' : '.right')).toBeVisible();
    await quiz.getByRole('button', { name: question === 5 ? "C'est fini" : 'Question suivante' }).click();
  }
  await expect(quiz).toContainText('Merci pour votre participation');
  // From an action that ends in quiz-reponse-3-bad the split keeps 3-bad. Other entries give
  // undefined, which becomes an empty list and drops out of the result.
  const answers = await page.evaluate(() =>
    dataLayer.flatMap(({ appEventAction = '' }) => appEventAction.split('quiz-reponse-')[1] ?? []),
  );
  expect(answers).toEqual(['1-good', '2-good', '3-bad', '4-good', '5-good']);
  // Reports the last frame of the last action, 8 of 8 in 3 of 3, so that the test need not wait
  // for the slow badge.
  await page.evaluate(() => {
    const actionState = {
      type: 'Encoder badge',
      nbAction: 3,
      numAction: 3,
      nbTrames: 8,
      numTrame: 8,
      isFinished: true,
    };
    pelmPhone.emit('EncodageBluetooth', 'encodageActionUpdateState', { args: { actionState } });
  });
  await expect(page.getByRole('progressbar')).toContainText('100%');
  await expect(page).toHaveURL('/bluetooth-activation/felicitations');
});

test('each failure says what it is, and leads to where the activation can go on', async ({ page, openApp, visit }) => {
  await subscribe(page, 'ios');
  await openApp();
  // These labels stand for the pages on which a failure may end: each row names the button that
  // has to be there afterwards.
  const [check, login, loginWithoutBadge] = ["J'ai compris", "J'active mon badge", 'Je me connecte'];
  // A row gives the starting page, the phone's method that fails, its error code, the expected
  // message, the button of the page reached, and the answer to the error. The answer is Fermer
  // unless the row names another, as the second row for 303 does: closing leads to the login page,
  // trying again to the confirmation of the number.
  for (const [from, step, code, message, button, answer = 'Fermer'] of [
    [PAIRING, 'startScan', '1', 'Nous rencontrons des difficultés techniques.', check],
    [PAIRING, 'connectToPeripheral', '6', 'L’appairage du badge au téléphone a échoué.', check],
    [PAIRING, 'connectToPeripheral', '14', 'Veuillez oublier le badge "TRP-4030"', check],
    [ENCODING, 'encodeBadge', '7', 'L’activation du badge s’est interrompue.', check],
    [ENCODING, 'encodeBadge', '203', 'L’activation du badge est momentanément indisponible.', login],
    [ENCODING, 'encodeBadge', '302', 'N°Client 40271835', login],
    [ENCODING, 'encodeBadge', '304', 'Votre badge semble inconnu.', login],
    [ENCODING, 'encodeBadge', '303', '3014027183560422', login],
    [ENCODING, 'encodeBadge', '303', '3014027183560422', 'Je confirme', 'Réessayer'],
    [ENCODING, 'encodeBadge', '301', 'Vous avez déjà activé votre badge', loginWithoutBadge],
  ]) {
    // Replaces the whole set of errors, so that the failure of the previous row does not strike
    // again; it has to be set before the visit starts the step.
    await page.evaluate(([name, error]) => (pelmPhone.badges.errors = { [name]: error }), [step, code]);
    await visit(from);
    const error = page.locator('app-error');
    await expect(error).toContainText(message);
    await error.getByRole('button', { name: answer }).click();
    await expect(error).toHaveCount(0);
    await expect(page.getByRole('button', { name: button })).toBeEnabled();
  }
});

test('a silent badge is given up, a slow one is not', async ({ page, openApp, visit }) => {
  await subscribe(page, 'ios');
  // The clock is installed before the app starts, so that the app's timers are created on it.
  await page.clock.install();
  await openApp();
  const next = page.getByRole('button', { name: "J'ai compris" });
  // No badge answers the scan, and frames 60 seconds apart leave the encoding silent for longer
  // than the 30 seconds that are run off below.
  await page.evaluate(() => Object.assign(pelmPhone.badges, { nearby: 0, frameInterval: 60 }));
  for (const [address, call, message] of [
    [PAIRING, 'startScan', 'Aucun badge n’est détecté.'],
    [ENCODING, 'encodeBadge', 'Nous rencontrons des difficultés techniques.'],
  ]) {
    await visit(address);
    // Time may run off only after the call has been made; otherwise it would pass before the app
    // has begun to wait.
    await begins(page, call);
    await page.clock.runFor('00:30');
    await expect(page.getByText(message)).toBeVisible();
    await closeError(page);
    await expect(next).toBeEnabled();
  }

  // Frames now come every 25 seconds. The encoding takes more than three minutes in all, so the
  // limit has to count from the last sign of the badge and not from the start.
  await page.evaluate(() => (pelmPhone.badges.frameInterval = 25));
  await visit(ENCODING);
  await begins(page, 'encodeBadge');
  await page.clock.runFor('03:00');
  await expect(page.getByRole('progressbar')).toContainText('99%');
  await page.clock.runFor('00:25');
  await expect(page).toHaveURL('/bluetooth-activation/felicitations');
});
