/*
 * Follows the app from its start: accepting the terms, the presentation of the tabs, links that
 * open a page, and the language of the phone. What one start stores in the browser decides what
 * the next one shows, so several tests load the page repeatedly and depend on the order of those
 * loads. Checks that something does not appear first wait for a sign that the app has finished
 * deciding, as they would otherwise pass too early.
 */
import type { Page } from '@playwright/test';

import { Account } from './account.ts';
import { expect, pressBack, test } from './fixtures.ts';
import { openLink, startWith } from './start.ts';

/**
 * Declared for this module alone and with the one member used here; other modules describe the
 * same object by the members they need.
 */
declare const pelmPhone: { active: boolean };

const highlights = (page: Page) => page.locator('app-highlights');

/** Waits until the first page is there, and whatever would open over it has been loaded. */
async function settled(page: Page): Promise<void> {
  await expect(page.locator('ion-tab-bar')).toBeVisible();
  // A check for zero elements succeeds at once on a page still loading. Waiting until the network
  // has been quiet gives a late dialog the time to show up and fail the test.
  await page.waitForLoadState('networkidle');
}

// Also runs before the tests generated per locale. The first test needs it in particular, as it
// expects an empty list of reported terms before the sign-in.
test.beforeEach(({ sandbox }) => sandbox.reset());

test('the first start asks for the terms, the second presents the tabs, the third goes straight on', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Je veux profiter des services Pelm' })).toBeVisible();
  await page.getByRole('button', { name: 'J’ACCEPTE ET JE CONTINUE' }).click();
  await expect(page).toHaveURL('/tabs/motorway');
  // The app stores this entry once it has decided whether to present the tabs.
  await page.waitForFunction(() => localStorage['CapacitorStorage.HIGHLIGHT_VERSION'] as string | undefined);
  await expect(highlights(page)).toHaveCount(0);
  // The drawer goes down before the app closes.
  const drawer = page.locator('app-bottom-drawer');
  await expect(drawer.getByRole('button', { name: 'Je me connecte' })).toBeVisible();
  await pressBack(page);
  // The first press may close the drawer but not leave the app; the second one leaves it. The
  // visible drawer awaited above makes sure that there is something for the first press to close.
  expect(await page.evaluate(() => pelmPhone.active)).toBe(true);
  await pressBack(page);
  await expect.poll(() => page.evaluate(() => pelmPhone.active)).toBe(false);
  await expect(page).toHaveURL('/tabs/motorway');

  // Loading again in the same page keeps localStorage, so this counts as a second start with the
  // terms already accepted.
  await page.goto('/');
  await expect(page).toHaveURL('/tabs/motorway');
  for (const title of ['Bienvenue sur les Autoroutes', 'Votre espace dédié', 'À la recherche d’un parking']) {
    await expect(highlights(page).getByRole('heading')).toContainText(title);
    await highlights(page).getByRole('button', { name: 'Suivant' }).click();
  }
  // The key press goes to whatever has the focus, so the focus is awaited first; it also shows
  // that the last step can be finished by keyboard.
  await expect(highlights(page).getByRole('button', { name: "J'ai compris !" })).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(highlights(page)).toHaveCount(0);

  await page.goto('/');
  await settled(page);
  await expect(highlights(page)).toHaveCount(0);

  // Acceptance by a guest is not reported. Signing in sends it once, and the start after that must
  // leave the count at one.
  const reported = () => sandbox.requests('/customer/terms-conditions');
  expect(await reported()).toEqual([]);
  await new Account(page).signIn('Camille');
  await expect.poll(reported).toHaveLength(1);
  await page.goto('/');
  await settled(page);
  expect(await reported()).toHaveLength(1);
});

test('new terms are asked for again, and can be accepted once they have been scrolled', async ({ page }) => {
  await page.addInitScript(() => {
    // This script runs at each load, before the app's own code. Through ??= it fills in the old
    // version just when nothing is stored, so a later load would not overwrite a newer acceptance.
    localStorage['CapacitorStorage.GcuAcceptanceStatus'] ??= JSON.stringify({ acceptedGcuVersion: '21.1.0' });
  });
  await page.goto('/tabs/parking');
  await expect(page.getByRole('heading', { name: 'Votre application a été mise à jour' })).toBeVisible();
  const openTerms = () => page.getByRole('button', { name: 'conditions générales d’utilisation' }).dblclick();
  // Names match by part and without regard to case by default, so without exact this would also
  // find "J’ACCEPTE ET JE CONTINUE".
  const accept = page.getByRole('button', { name: 'J’accepte', exact: true });

  await openTerms();
  await page.locator('app-tos').getByRole('button', { name: 'Fermer' }).click();
  await expect(page.locator('app-tos')).toHaveCount(0);
  await expect(page).toHaveURL('/onboarding');

  await openTerms();
  // The text must be there before the absence of the button means anything.
  await expect(page.getByRole('heading', { name: '1. Les utilisateurs' })).toBeInViewport();
  await expect(accept).toHaveCount(0);
  // Wheel events go to the place under the mouse, which therefore has to be over the terms.
  await page.mouse.move(195, 400);
  // Each round scrolls 50 pixels and gives the button half a second. If 300 pixels are left to
  // scroll, that takes about six rounds; the first sight of the button ends the loop.
  await expect(async () => {
    await page.mouse.wheel(0, 50);
    await expect(accept).toBeVisible({ timeout: 500 });
  }).toPass();
  await accept.click();
  await expect(page).toHaveURL(/\/tabs\/home/);
  await expect(page.locator('app-tos')).toHaveCount(0);
});

test('a link opens its page, at a cold start and in the running app', async ({ page, openApp }) => {
  await openApp();
  await expect(page).toHaveURL('/tabs/motorway');
  await startWith(page, 'accueil');
  await expect(page).toHaveURL(/\/tabs\/home/);
  // The address is checked again once loading is over, to catch a late redirect away from the
  // linked page.
  await settled(page);
  await expect(page).toHaveURL(/\/tabs\/home/);

  await openLink(page, 'en-route-carte-parkings');
  await expect(page).toHaveURL('/tabs/parking');
});

test('a link that meets new terms opens its page once they are accepted', async ({ page }) => {
  await page.goto('/');
  // Restarting calls pelmPhone in the page, which is why a plain load has to come first.
  await startWith(page, 'accueil');
  await page.waitForLoadState('networkidle'); // The code that knows the page of the link has loaded.
  await page.getByRole('button', { name: 'J’ACCEPTE ET JE CONTINUE' }).click();
  await expect(page).toHaveURL('/tabs/home/user/login');
});

// Spanish expects the French texts, and German and Dutch expect French labels for some tabs. The
// German title contains an invisible word joiner, written as an escape so that it can be seen.
for (const [locale, title, tabs] of [
  ['fr-CH', 'Je veux profiter des services Pelm', ['Autoroute', 'Electrique', 'Stationnement', 'Abonnement']],
  ['en-GB', 'I want to enjoy Pelm’s services', ['Motorway', 'Electric', 'Parking', 'Subscription']],
  ['de-AT', 'Ich möchte die Pelm-\u2060Dienste nutzen', ['Autobahn', 'Electrique', 'Stationnement', 'Abo']],
  ['nl-BE', 'Ik wil de diensten van Pelm gebruiken', ['Snelweg', 'Electrique', 'Stationnement', 'Abonnement']],
  ['es-ES', 'Je veux profiter des services Pelm', ['Autoroute', 'Electrique', 'Stationnement', 'Abonnement']],
] as const) {
  test.describe(locale, () => {
    test.use({ locale });

    test('the app speaks the phone’s language, and never in keys', async ({ page }) => {
      const words = async () => {
        const text = await page.locator('body').innerText();
        // Catches an untranslated key such as "common.close". A sentence ending in "pages."
        // followed by a space does not match, since a word character or hyphen must come right
        // after the dot.
        expect(text).not.toMatch(/\b(common|components|features|modals|pages)\.[\w-]/);
        return text;
      };
      await page.goto('/');
      await expect(page.getByRole('heading', { name: title })).toBeVisible();
      await expect(page.locator('html')).toHaveAttribute('lang', locale === 'es-ES' ? 'fr' : locale.slice(0, 2));
      await words();
      // Found by its class, because the label differs from language to language.
      await page.locator('app-onboarding .button').click();
      await expect(page.locator('ion-tab-button')).toHaveText([...tabs]);
      // The text is read before each tap, so every round checks the page opened by the previous
      // one; the call after the loop covers the last tab.
      for (const tab of ['electric', 'parking', 'home']) {
        await words();
        await page.locator(`#tab-button-${tab}`).click();
        await expect(page).toHaveURL(new RegExp(`/tabs/${tab}`));
      }
      await words();
    });
  });
}
