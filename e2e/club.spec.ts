/*
 * Follows a gift of the club from its announcement on the home tab to an area, through its coupon
 * and bar code, and past the end of its time. The first test is one chain in which each step
 * relies on the state left by the one before: the coupon must be used before the home tab can show
 * it, and the clock moves only after that. The second test opens the club by a link, for a member
 * and for a customer who is sent to the home tab instead.
 */
import type { Page } from '@playwright/test';

import { expect, test } from './fixtures.ts';
import { placeOfArea, tapPlace } from './place.ts';
import { startWith } from './start.ts';

/**
 * A locator is looked up anew at each use, so the same call serves for the club opened from the
 * tile, from a link or from an area.
 */
const club = (page: Page) => page.locator('app-pelm-team-presentation');

test('a member follows the club to an area, and shows the gift that is revealed there until its time is over', async ({
  openHome,
  page,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  const tile = page.locator('app-home app-promotion-button');
  await tile.click();
  await club(page).getByRole('button', { name: 'Je trouve la bonne aire' }).click();

  // The title serves twice: tapPlace gets it along with the place to tap, and a click on it then
  // opens the area.
  const openArea = async (area: string): Promise<void> => {
    const title = page.getByText(`Aire de ${area}`);
    await tapPlace(page, await placeOfArea(sandbox, area), title);
    await title.click();
  };
  await openArea('Taponas');
  const gift = page.getByRole('button', { name: 'Une Solvi offerte' }).first();
  await gift.click();
  const coupon = page.locator('app-reward-details');
  const code = coupon.getByRole('img', { name: 'Code-barres' });
  const use = coupon.getByRole('button', { name: "J'utilise mon coupon" });
  // A customer who closes the coupon before its bar code is there has not used it.
  await sandbox.answer({ path: 'bar-code', delay: 1500, once: true });
  // Listens before the click, as a response that came earlier would be missed. It is awaited only
  // after the coupon is closed.
  const late = page.waitForResponse(/bar-code/);
  await use.click();
  await expect(use.locator('ion-spinner')).toBeVisible();
  await coupon.getByRole('button', { name: 'Fermer' }).click();
  await expect(coupon).toHaveCount(0);
  // The bar code has to arrive while the coupon is closed. Reopening sooner would not show that a
  // late answer leaves the coupon unused, which the second click on the use button proves.
  await late;
  await gift.click();
  await use.click();
  await expect(code).toBeVisible();
  await coupon.getByRole('button', { name: 'Fermer' }).click();
  await expect(coupon).toHaveCount(0);
  await page.getByRole('button', { name: 'Fermer' }).click();

  await page.locator('#tab-button-home').click();
  await tile.click();
  // Matches a time of day such as "jusqu'à 14h05".
  await expect(club(page)).toContainText(/jusqu'à \d\dh\d\d/);
  await club(page).getByRole('button', { name: "J'affiche mon coupon" }).click();
  await expect(code).toBeVisible();
  await coupon.getByRole('button', { name: 'Fermer' }).click();
  await expect(coupon).toHaveCount(0);
  await club(page).getByRole('button', { name: 'Retour' }).click();

  // The clock is taken over only here, so everything above runs in real time. '31:00' means 31
  // minutes, after which the gift is over.
  await page.clock.install();
  await page.clock.fastForward('31:00');
  await tile.click();
  await expect(club(page)).toContainText('À bientôt pour de nouvelles Solvis.');
  // A name given as a string matches any part of the label and ignores case, so this covers the
  // button that shows the coupon as well as the one that uses it.
  await expect(club(page).getByRole('button', { name: 'coupon' })).toHaveCount(0);
  await club(page).getByRole('button', { name: 'Retour' }).click();

  await page.locator('#tab-button-motorway').click();
  await openArea('Dracé');
  await page.getByRole('button', { name: 'Vous avez déjà profité d’une Solvi' }).click();
  await expect(club(page)).toContainText('À bientôt pour de nouvelles Solvis.');
  await club(page).getByRole('button', { name: 'Fermer' }).click();
  await expect(club(page)).toHaveCount(0);
});

test('a link opens the club for its members, and the home tab for others', async ({ openApp, page }) => {
  await openApp('Camille Marchand');
  await startWith(page, 'pelm-team-presentation');
  const offers = club(page).getByRole('button', { name: 'Je profite de mes avantages' });
  // The wait starts before the click because the popup may open before click returns.
  const opened = page.waitForEvent('popup');
  await offers.click();
  await expect(await opened).toHaveURL(/partner-offers/);
  await club(page).getByRole('button', { name: 'Retour' }).click();
  await expect(page.getByRole('heading', { name: 'Bonjour Camille' })).toBeVisible();

  await openApp('Transports Garonne');
  await startWith(page, 'pelm-team-presentation');
  await expect(page.getByRole('heading', { name: 'Bonjour Transports Garonne' })).toBeVisible();
  // Checked after the heading, when the home tab is drawn; earlier, the club could be absent
  // merely because nothing was there yet.
  await expect(club(page)).toHaveCount(0);
});
