/*
 * Plays through sign-in, the shop badge, help for guests, stray pages, screen counting and the
 * drawer as a user would. The tests drive the page with Playwright and the simulated phone through
 * `pelmPhone`, a global that exists in the page and is therefore reached by `page.evaluate`. What
 * the app hands to the phone is read back from the end of `pelmPhone.opened`, and what it asks of
 * the server is steered and counted with `sandbox`. A test opens the app before it touches the
 * phone, and `sandbox.answer` comes before the step whose request it is to change.
 */
import type { Page } from '@playwright/test';

import { expect, pressBack, test } from './fixtures.ts';

declare const pelmPhone: {
  opened: string[];
  sendToBackground(): void;
  bringToForeground(): void;
  goOffline(): void;
  openLink(url: string): void;
  restart(link: string): void;
};

declare const dataLayer: { screenPath?: string }[];

const LOGIN = '/tabs/home/user/login';
/**
 * Yields undefined as long as nothing has been opened. Callers poll it, as the app may open the
 * address some time after the click has returned.
 */
const opened = (page: Page) => page.evaluate(() => pelmPhone.opened.at(-1));

/** Returns to the app as if the badge's number had been typed in before. */
async function resumeWithBadge(page: Page, serialNumber: string): Promise<void> {
  // The function runs in the page and cannot see the test's variables, so the number travels as an
  // argument.
  await page.evaluate((value) => {
    // The number has to be stored before the app comes to the foreground, or the return would find
    // the old one. The prefix is the one under which Capacitor's Preferences keep their keys on
    // the web.
    localStorage.setItem('CapacitorStorage.bluetoothBadgeSn', value);
    pelmPhone.sendToBackground();
    pelmPhone.bringToForeground();
  }, serialNumber);
}

test('a guest signs in from a map tab, where nothing asks for it afterwards', async ({ page, openApp, visit }) => {
  await openApp();
  // A locator is looked up anew at each use, so this one still serves after the changes of tab
  // below.
  const invitation = page.locator('app-highway app-login-drawer');
  await invitation.getByRole('button', { name: 'Devenir client' }).click();
  await expect.poll(() => opened(page)).toContain('/les-offres-telepeage-pelm/');

  await page.locator('#tab-button-electric').click();
  await page.getByRole('button', { name: 'Commander un pass Pelm' }).click();
  await expect.poll(() => opened(page)).toContain('/pass');
  await page.locator('#tab-button-motorway').click();

  // The wait starts before the click, as a popup that opens during the click would otherwise be
  // missed.
  const popup = page.waitForEvent('popup');
  await invitation.getByRole('button', { name: 'Je me connecte' }).click();
  await (await popup).getByRole('button', { name: 'Camille' }).click();
  await expect(page).toHaveURL('/tabs/home');
  await page.locator('#tab-button-motorway').click();
  await expect(page.locator('app-highway canvas')).toBeVisible();
  // The map is awaited first: on a tab not yet drawn, the absence of the invitation would prove
  // nothing.
  await expect(invitation).toHaveCount(0);
  // Somebody signed in who asks for the login page ends up on the home tab.
  await visit(LOGIN);
  await expect(page).toHaveURL('/tabs/home');
});

test('the login page follows the subscription of a badge bought in a shop', async ({ page, openApp, sandbox }) => {
  await openApp();
  await page.locator('#tab-button-home').click();
  await expect(page).toHaveURL(LOGIN);
  const signIn = page.locator('app-login').getByRole('button', { name: 'Je me connecte' });
  await expect(signIn).toBeVisible();

  await resumeWithBadge(page, '3014 0271 8356 0427');
  await expect(page.getByText('Votre souscription est en cours de validation.')).toBeVisible();
  await expect(signIn).toHaveCount(0);

  // Fails a single check of the subscription. The page then falls back to the sign-in button, and
  // the same number, sent again below, gets the regular answer and the offer to activate the
  // badge.
  await sandbox.answer({ path: 'check-bluetooth-subscription', status: 500, once: true });
  await resumeWithBadge(page, '3014 0271 8356 0422');
  await expect(signIn).toBeVisible();

  await resumeWithBadge(page, '3014 0271 8356 0422');
  await expect(page.getByText('Pour utiliser mon badge Pelm, je dois l’activer.')).toBeVisible();
  // The network goes after the button has appeared, so that the activation itself is what fails.
  // The user must then still be on the login page.
  await page.evaluate(() => pelmPhone.goOffline());
  await page.getByRole('button', { name: "J'active mon badge" }).click();
  await expect(page.getByText('Problème de connexion')).toBeVisible();
  expect(page.url()).toContain(LOGIN);
});

test('guests get help without an account', async ({ page, openApp, sandbox }) => {
  await openApp();
  await page.locator('#tab-button-home').click();
  await expect(page).toHaveURL(LOGIN);
  await page.getByRole('button', { name: 'Aide et informations' }).click();
  const help = page.locator('app-help-informations-login');

  // A double click stands for an impatient user: the two clicks may cause one request for the
  // number, as the count below checks.
  await help.getByRole('button', { name: 'Contacter' }).dblclick();
  await expect.poll(() => opened(page)).toBe('tel:0199001234');
  expect(await sandbox.requests('/customer-service')).toHaveLength(1);
  // Without `once` the failure lasts. The app must then dial another number than the one the
  // server gave, and take away the cover that blocks the page.
  await sandbox.answer({ path: 'customer-service', status: 500 });
  await help.getByRole('button', { name: 'Contacter' }).click();
  await expect.poll(() => opened(page)).toBe('tel:0199003900');
  await expect(page.locator('.work-cover')).toHaveCount(0);

  const links = [
    ['Boutiques', '/product/trouver-une-boutique/'],
    ['Questions les plus fréquentes', '/product/aide/'],
    ['Supports et problèmes techniques', 'mailto:'],
    ['Une question ? Nous écrire', '/customer-relations/?utm_medium=pelm-app#connected'],
    ['Politique données personnelles', '/product/politique-de-protection'],
  ];
  // No address here is contained in the one opened before it, so a poll cannot pass on what the
  // previous button left behind.
  for (const [name, address] of links) {
    await help.getByRole('button', { name }).click();
    await expect.poll(() => opened(page)).toContain(address);
  }

  await help.getByRole('button', { name: 'Conditions générales' }).click();
  const terms = page.locator('app-tos');
  await expect(terms).toBeVisible();
  // A guest who merely reads the terms is not asked to accept them.
  await expect(terms.getByRole('button', { name: 'J’accepte' })).toHaveCount(0);
  // The back button may close the terms alone; the help below them has to stay.
  await pressBack(page);
  await expect(terms).toHaveCount(0);
  await expect(help).toBeVisible();

  await help.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(LOGIN);
});

test('pages that nothing in the app leads to lead on', async ({ page, openApp, visit }) => {
  await openApp();
  await visit('/nowhere');
  await expect(page.getByRole('heading', { name: 'Page not found' })).toBeVisible();
  await page.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL(/\/tabs\//);

  await visit('/tabs/home/user/information');
  await page.getByRole('button', { name: 'J’ai un compte' }).click();
  await expect(page).toHaveURL(LOGIN);
  await visit('/pelm-free/redirection');
  for (const store of ['App Store', 'Google Play']) {
    await page.getByRole('button', { name: store }).click();
    // Turns the button's name into a part of the address: "App Store" becomes "app-store".
    // `replace` with a string changes the first space only, which is enough for these two names.
    await expect.poll(() => opened(page)).toContain(store.toLowerCase().replace(' ', '-'));
  }
  await visit('/tabs/home/user/information');
  await page.getByRole('button', { name: 'Je découvre' }).click();
  await expect(page).toHaveURL('/tabs/motorway');
});

test('a page counts as shown once, also when the user comes back to it from above the tab bar', async ({
  page,
  openApp,
}) => {
  await openApp();
  await page.evaluate(() => pelmPhone.restart('pelm://app/pelm?page=accueil'));
  await expect(page.getByRole('heading', { name: 'J’ai déjà un compte' })).toBeVisible();
  await page.evaluate(() => pelmPhone.openLink('pelm://app/pelm?page=tous-mes-trajets'));
  await page.getByRole('button', { name: 'Retour' }).click();
  await page.getByRole('button', { name: 'Aide et informations' }).click();
  // Entries without a `screenPath` become an empty list, which `flatMap` drops.
  const screens = () => page.evaluate(() => dataLayer.flatMap(({ screenPath }) => screenPath ?? []));
  const help = '/bluetooth/rappel-activation-badge';
  // Help is the last page visited, so once it is recorded the earlier screens can be compared.
  await expect.poll(screens).toContain(help);
  const expected = ['/abonnement/', '/abonnement/', help];
  // The filter drops other screens but keeps order and repeats. A third "/abonnement/" or a second
  // help entry would therefore fail the test.
  expect((await screens()).filter((screen) => expected.includes(screen))).toEqual(expected);
});

test('the drawer follows finger, mouse and keys', async ({ page, openApp }) => {
  await openApp();
  const handle = page.locator('app-highway .drawer-handle');
  // Measures the upper edge of the handle from the top of the window, so a smaller number means a
  // higher drawer. Polling waits for the slide to end, and rounding takes away fractions of a
  // pixel.
  const heightIs = (y: number) => expect.poll(async () => Math.round((await handle.boundingBox())!.y)).toBe(y);
  const [top, middle, bottom] = [4, 528, 742];
  await heightIs(middle);

  // The drag is long enough to lower the drawer even on a slow machine, where it is too slow to count as a flick.
  await page.mouse.move(200, middle + 20);
  await page.mouse.down();
  // Pulls the handle 160 pixels down, from 548 to 708. On release the drawer goes on by itself to
  // its lowest stop at 742.
  await page.mouse.move(200, middle + 180, { steps: 4 });
  await page.mouse.up();
  await heightIs(bottom);

  // Playwright's mouse sends no touches, so the finger speaks to Chromium directly through the
  // DevTools protocol.
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...points: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: points });
  // The finger lands 20 pixels below the handle's edge, at 762, and goes up to 612. The edge must
  // keep that distance, which gives 592, or `bottom - 150`.
  await touch('touchStart', { x: 200, y: bottom + 20 });
  await touch('touchMove', { x: 200, y: bottom - 20 });
  await touch('touchMove', { x: 200, y: bottom - 130 });
  await heightIs(bottom - 150);
  // The drawer stays under the finger when its content changes its height.
  await page.locator('app-highway .drawer-content > .title').evaluate(async (title) => {
    title.style.height = '1px';
    // Gives the drawer time to react to the new height; checked at once, the old position would
    // pass.
    await new Promise((resolve) => setTimeout(resolve, 100));
  });
  await heightIs(bottom - 150);
  // Lifting the finger sends an empty list of points. From 592 the drawer then settles at the
  // middle stop, 528.
  await touch('touchEnd');
  await heightIs(middle);

  await handle.press('ArrowUp');
  await heightIs(top);
  await handle.press('Enter');
  await heightIs(middle);

  // On a low screen the drawer leaves a strip of the map free below the page's header.
  await page.setViewportSize({ width: 700, height: 300 });
  // In a window 300 pixels high, the handle's edge stands 98 pixels above the lower border.
  await heightIs(202);
});
