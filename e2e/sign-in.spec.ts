/*
 * Follows a customer's session through sign-in, change of account, renewal, expiry and sign-out,
 * and checks who is told the tokens. The provider's pages open as popups, so a test starts waiting
 * for the popup before the click that opens it. A session is ended in two steps: the sandbox stops
 * accepting the refresh tokens, and `expireAccessToken` makes the app need a new access token. The
 * app notices when it is returned to or loaded again; with the second step alone it would renew
 * its tokens and stay signed in.
 */
import type { Page } from '@playwright/test';

import { Account } from './account.ts';
import { closeError } from './finger.ts';
import { expect, pageStands, pressBack, test } from './fixtures.ts';
import { drive, planGuidance, startGuidance } from './guidance.ts';
import { leaveAndReturn, openLink } from './start.ts';

declare const pelmPhone: {
  active: boolean;
  calls: { plugin: string; method: string }[];
  tapPush(data: object): void;
};

/** Makes the access token expire, so that the app's next request needs a new one. */
function expireAccessToken(page: Page): Promise<void> {
  // Sets `expiresAt` to 0 and keeps the other stored values. Call it while somebody is signed in
  // and the page is on the app's origin: without an entry it would write one that holds nothing
  // but `expiresAt`.
  return page.evaluate((key) => {
    const tokens = JSON.parse(localStorage.getItem(key)!) as object;
    localStorage.setItem(key, JSON.stringify({ ...tokens, expiresAt: 0 }));
  }, 'pelm.tokens');
}

test('a customer signs in, stays signed in, changes account and signs out', async ({ openApp, page }) => {
  const account = new Account(page);
  await openApp();
  expect(await account.name()).toBe('');

  await account.signIn('Camille Marchand');
  expect(await account.name()).toBe('Camille Marchand');
  // A reload drops all that the app holds in memory, so the name has to come back from the stored
  // session.
  await page.reload();
  expect(await account.name()).toBe('Camille Marchand');

  await account.changeTo('Julien Lefort');
  expect(await account.name()).toBe('Julien Lefort');
  await account.signOut();
  expect(await account.name()).toBe('');
  await page.reload();
  expect(await account.name()).toBe('');
});

test('a customer signs out on the account page, from where nothing leads back', async ({ openHome, page }) => {
  await openHome('Camille Marchand');
  await page.getByRole('button', { name: 'Mon compte' }).click();
  const provider = page.waitForEvent('popup');
  // Two quick clicks have to end in one ordinary sign-out, without leaving the cover over the
  // page.
  await page.getByRole('button', { name: 'Déconnexion' }).dblclick();
  await provider;
  await expect(page.getByRole('heading', { name: 'J’ai déjà un compte' })).toBeVisible();
  await expect(page.locator('.work-cover')).toHaveCount(0);

  await pressBack(page);
  // Back leaves the app instead of returning to the account page, and the address stays that of
  // the sign-in.
  await expect.poll(() => page.evaluate(() => pelmPhone.active)).toBe(false);
  await expect(page).toHaveURL('/tabs/home/user/login');
});

test('a session that ends above the tab bar leaves nothing to the next customer', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  await page.locator('app-home').getByRole('button', { name: 'Voir mes consos' }).first().click();
  await expect(page.locator('app-pending-transactions app-pending-transaction')).toHaveCount(4);
  await pageStands(page);
  await sandbox.tokens({ expireRefreshTokens: true });
  await expireAccessToken(page);
  await leaveAndReturn(page);
  const signIn = page.locator('app-login').getByRole('button', { name: 'Je me connecte' });
  await expect(signIn).toBeVisible();
  await pressBack(page);
  // The consumption page lay above the tabs when the session ended. Were it still in the history,
  // back would show it instead of leaving the app.
  await expect.poll(() => page.evaluate(() => pelmPhone.active)).toBe(false);
  await leaveAndReturn(page);

  await page.context().clearCookies(); // the provider would remember the last customer
  // Only the plans fail: the greeting must still appear, together with a heading that says the
  // offers are missing.
  await sandbox.answer({ path: '/customer/plans', status: 404 });
  const provider = page.waitForEvent('popup');
  await signIn.click();
  await (await provider).getByRole('button', { name: 'Julien Lefort' }).click();
  await closeError(page);
  await expect(page.getByRole('heading', { name: 'Bonjour Julien' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Vos offres ne s’affichent pas' })).toBeVisible();
});

test('what lies over a page makes way for the page of a tapped message, and for the end of the session', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Hugo Delmas');
  await page.getByRole('button', { name: 'Mon compte' }).click();
  await page.getByRole('button', { name: 'Conditions générales' }).click();
  await expect(page.locator('app-tos')).toBeVisible();
  const link = 'https://pelm.example/app/pelm?page=accueil';
  await page.evaluate((l) => pelmPhone.tapPush({ 'com.batch': { l } }), link);
  await expect(page).toHaveURL('/tabs/home');
  // A web page may lie over the app, too.
  await page.waitForFunction(() => pelmPhone.calls.some(({ plugin, method }) => plugin + method === 'Browserclose'));
  // The terms were open when the message was tapped; they must not stay above the page it leads
  // to.
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await page.locator('app-home').getByRole('button', { name: 'Voulez vous changer de compte' }).click();
  await expect(page.locator('app-multi-account-modal')).toBeVisible();
  // The second half repeats the check with another modal, closed this time by the end of the
  // session.
  await sandbox.tokens({ expireRefreshTokens: true });
  await expireAccessToken(page);
  await leaveAndReturn(page);
  await expect(page.getByRole('heading', { name: 'J’ai déjà un compte' })).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a session that ends on the way leaves the driver his guidance', async ({ openApp, page, sandbox, visit }) => {
  await openApp('Camille Marchand');
  await drive(page, 1);
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  await startGuidance(page);
  const other = await planGuidance(sandbox, 'Lyon', 'Valence');
  // The path of a planned guidance ends with its id, which the link needs. The link puts another
  // travel over the guidance that is already running.
  await openLink(page, `en-route&id=${other.split('/').at(-1)}`);
  await expect(page).toHaveURL(other);
  await sandbox.tokens({ expireRefreshTokens: true });
  await expireAccessToken(page);
  await leaveAndReturn(page);
  await expect.poll(() => new Account(page).name()).toBe('');
  await pressBack(page);
  // Back finds the running guidance although nobody is signed in any more. The sign-in page
  // appears after the driver has stopped it.
  await expect(page).toHaveURL('/travel/navigation');
  await page.getByRole('button', { name: 'Arrêter la navigation' }).click();
  await expect(page.getByRole('heading', { name: 'J’ai déjà un compte' })).toBeVisible();
});

test('tokens are renewed as long as they can be, then the customer is signed out', async ({
  openApp,
  page,
  sandbox,
}) => {
  const account = new Account(page);
  /** Closes the app until its access token has expired. */
  const stayAway = async () => {
    // A plain file of the app's origin gives access to the same local storage while no code of the
    // app runs that could renew the token at once.
    await page.goto('/assets/i18n/fr.json');
    await expireAccessToken(page);
  };
  await openApp();
  await account.signIn('Camille Marchand');
  const exchanges = await sandbox.requests('/token');
  await stayAway();
  await page.goto('/');
  expect(await account.name()).toBe('Camille Marchand');
  // More token requests than before the absence prove that the name came with renewed tokens, not
  // with the old ones.
  expect((await sandbox.requests('/token')).length).toBeGreaterThan(exchanges.length);

  await stayAway();
  await sandbox.tokens({ expireRefreshTokens: true });
  await page.goto('/');
  await expect(page).toHaveURL(/\/tabs\/home\/user\/login$/);
  expect(await account.name()).toBe('');
});

test('a customer about whom the tokens disagree has to connect again', async ({ openApp, page }) => {
  const account = new Account(page);
  await openApp();
  await account.signIn('Marc Vidal');
  // Closing the message starts the sign-out in a popup, so the wait is set up first; the name is
  // read after that popup has closed.
  const signOut = page.waitForEvent('popup');
  await page.getByRole('button', { name: "J'ai compris" }).click();
  await (await signOut).waitForEvent('close');
  expect(await account.name()).toBe('');
});

test('an answer of the provider that the app did not ask for signs nobody in', async ({ openApp, page }) => {
  const account = new Account(page);
  const forgeAnswer = async (): Promise<void> => {
    const opened = page.waitForEvent('popup');
    // Opens the callback address with an invented code and state, as a popup like the provider's.
    // `void` keeps `evaluate` from trying to return the window.
    await page.evaluate(() => void open('/tabs/home/user/callback?code=forged&state=forged'));
    await (await opened).waitForEvent('close');
  };
  await openApp();
  await forgeAnswer();
  expect(await account.name()).toBe('');

  // The forged answer is now handed to a real sign-in, which must still end with the right
  // customer.
  await account.signIn('Camille Marchand', forgeAnswer);
  expect(await account.name()).toBe('Camille Marchand');
});

test('the back end alone is told the token', async ({ context, openApp, page, sandbox }) => {
  // Each entry holds a receiver and the text it was sent; `hearersOf` gives the distinct receivers
  // of a text in the order in which they first got it.
  const told: { to: string; text: string }[] = [];
  const hearersOf = (text: string) => new Set(told.filter((one) => one.text.includes(text)).map(({ to }) => to));
  // Listening on the context covers popups too, and starting before the app opens catches its
  // first requests. Only what is sent is recorded, so the answer that brings the tokens does not
  // count.
  context.on('request', (request) => {
    const text = request.url() + JSON.stringify(request.headers()) + request.postData();
    told.push({ to: new URL(request.url()).origin, text });
  });
  page.on('console', async (line) => {
    // The arguments are read as values because the text of a console line may shorten objects and
    // so hide a token.
    const values = await Promise.all(line.args().map((part) => part.jsonValue())).catch(() => 'of an earlier page');
    told.push({ to: 'console', text: line.text() + JSON.stringify(values) });
  });
  await openApp();
  // The failed profile makes the app log an error, which gives the console and the telemetry
  // something to carry.
  await sandbox.answer({ path: '/customer/profile', status: 404 });
  await new Account(page).signIn('Camille Marchand');
  for (const tab of ['electric', 'parking', 'home']) {
    await page.locator(`#tab-button-${tab}`).click();
    await expect(page).toHaveURL(new RegExp(`/tabs/${tab}`));
  }
  const telemetry = expect.stringMatching(/^http/);
  // telemetry leaves every 15 seconds
  const hearers = () => [...hearersOf('Failed to retrieve profile')];
  // The error reaches the console first and one web origin later. The timeout of 20 seconds leaves
  // room for one full interval of 15.
  await expect.poll(hearers, { timeout: 20_000 }).toEqual(['console', telemetry]);
  // The start with a stored session belongs to the check as well, so its requests are recorded
  // before the tokens are looked up.
  await page.reload();
  await expect(page.locator('ion-tab-bar')).toBeVisible();

  const tokens = await page.evaluate(() => JSON.parse(localStorage['pelm.tokens']) as Record<string, string>);
  // Exactly one receiver is allowed, so a token in the console or the telemetry would fail here.
  // The other two tokens must not have been sent to anyone.
  expect([...hearersOf(tokens['accessToken'])]).toEqual([sandbox.backEnd]);
  expect([...hearersOf(tokens['idToken']), ...hearersOf(tokens['refreshToken'])]).toEqual([]);
});
