/*
 * Follows the offers of a motorway area from its slider to the place where each is had. The first
 * test works on the page /kit/area and takes four offers in turn, closing each modal before it
 * clicks the next. The second goes through the map, because a coupon revealed at one area has to
 * change what the slider shows at another, and again after half an hour. Popups and the requests
 * recorded by the sandbox show where a click has led.
 */
import { type Locator, type Page } from '@playwright/test';

import { expect, test } from './fixtures.ts';
import { placeOfArea, tapPlace } from './place.ts';

const slider = (page: Page): Locator => page.locator('app-area-offers-slider');

/**
 * Waits until the modal is gone from the DOM, since app-animation-details opens twice in one test
 * and a lingering one would match the next step.
 */
async function close(modal: Locator): Promise<void> {
  await modal.getByRole('button', { name: 'Fermer' }).click();
  await expect(modal).toHaveCount(0);
}

test('a driver reads what an area offers, and follows it to where it is had', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  await visit('/kit/area');
  await page.getByRole('button', { name: 'Aire de Taponas' }).first().click();
  const opens = async (button: Locator, address: RegExp): Promise<void> => {
    // The wait starts before the click, because a popup that opens during the click would be lost
    // to a later wait.
    const opened = page.waitForEvent('popup');
    await button.click();
    const site = await opened;
    await expect(site).toHaveURL(address);
    await site.close();
  };

  await slider(page).getByRole('button', { name: 'Village d’été' }).click();
  const event = page.locator('app-kalvo-event');
  await expect(event.getByText('Goûter offert')).toBeVisible();
  await opens(event.getByRole('button', { name: 'Je découvre' }), /village-ete/);
  await close(event);

  await slider(page).getByRole('button', { name: 'places de cinéma' }).click();
  const offer = page.locator('app-pelm-team-offer-detail');
  const coupon = page.waitForEvent('popup');
  await offer.getByRole('button', { name: 'Afficher le coupon' }).click();
  await expect.poll(() => sandbox.requests('/area/offers/cinema.pdf')).toHaveLength(1);
  await (await coupon).close();
  // Both entries are compared in order, so the partner has to be reported before the voucher;
  // other fields of the bodies are left open.
  await expect
    .poll(async () => (await sandbox.requests('/pelmteam/track')).map(({ body }) => body))
    .toEqual(['PartnerDisplayed', 'VoucherDisplayed'].map((type) => expect.objectContaining({ type })));
  await close(offer);

  const animation = page.locator('app-animation-details');
  await slider(page).getByRole('button', { name: 'un café offert' }).click();
  await expect(animation.getByText('Le deuxième café est offert')).toBeVisible();
  await animation.getByRole('button', { name: 'Voir le plan d’accès' }).click();
  const plan = page.locator('app-animation-access-plan');
  await expect(plan.getByRole('img', { name: 'Plan d’accès' })).toBeVisible();
  await close(plan);
  await close(animation);

  await slider(page).getByRole('button', { name: 'Le panier surprise' }).click();
  await opens(animation.getByRole('button', { name: 'Je commande' }), /basket/);
  await close(animation);
});

test('a member reveals one coupon, which is good for half an hour', async ({ openApp, page, sandbox }) => {
  const open = async (area: string): Promise<void> => {
    const title = page.getByText(`Aire de ${area}`);
    await tapPlace(page, await placeOfArea(sandbox, area), title);
    await title.click();
  };
  const leave = () => page.getByRole('button', { name: 'Fermer' }).click();
  await openApp();
  await page.getByRole('button', { name: 'Aires' }).click();
  await open('Taponas');
  const coupon = page.locator('app-reward-details');
  const reward = slider(page).getByRole('button', { name: 'Une Solvi offerte' });
  await expect(reward).toHaveCount(2);
  await reward.first().click();
  // Putting the coupon off must not use it up: the same reward opens again in the next step.
  await coupon.getByRole('button', { name: 'Utiliser plus tard' }).click();
  await expect(coupon).toHaveCount(0);

  await reward.first().click();
  await coupon.getByRole('button', { name: "J'utilise mon coupon" }).dblclick();
  const code = coupon.getByRole('img', { name: 'Code-barres' });
  await expect(code).toBeVisible();
  await close(coupon);
  // A single pattern needs a single match, so this also shows that only one of the two rewards is
  // left in the slider.
  await expect(reward).toHaveText(/Le Fournil\s*Jusqu’à \d\dh\d\d/);
  await leave();

  await open('Dracé');
  await expect(slider(page)).toContainText('Vous avez dévoilé un coupon sur une autre aire.');
  await expect(reward).toHaveCount(0);
  await leave();

  await open('Taponas');
  await reward.click();
  await expect(code).toBeVisible();
  await page.clock.install();
  // 31:00 means 31 minutes, one more than the coupon lasts.
  await page.clock.fastForward('31:00');
  await close(coupon);
  await expect(slider(page)).toContainText('Vous avez déjà profité d’une Solvi');
  await expect(reward).toHaveCount(0);
});
