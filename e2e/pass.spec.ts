/*
 * Activates the charging pass by its number, reaches it by link, and closes its advertisement for
 * good. The number field is driven key by key, because its grouping of digits and its caret are
 * part of what is checked. What counts in the end is the number in the request that the sandbox
 * recorded, not the text in the field.
 */
import { expect, test } from './fixtures.ts';
import { openLink, startWith } from './start.ts';

test('a customer activates the charging pass with its number', async ({ openHome, page, sandbox }) => {
  await openHome('Julien Lefort');
  await page.locator('app-pelm-electric-activation-banner').getByText("J'active mon Pass").click();

  const card = page.locator('app-pelm-electric-activation-card');
  const number = card.getByLabel('Numéro de Pass');
  const activate = card.getByRole('button', { name: "J'active mon Pass" });
  // Thirteen digits are shown in groups of four. This number differs from the accepted one below
  // only in its last digit, 8 instead of 7.
  await number.pressSequentially('4027183652908');
  await expect(number).toHaveValue('4027 1836 5290 8');
  await expect(card.getByText('Ce numéro de Pass est incorrect.')).toBeVisible();
  await expect(activate).toBeDisabled();

  await card.getByRole('button', { name: 'Effacer' }).click();
  // Leaves out the digits 52, so the field shows 4027 1836 907. Four steps to the left pass 7, 0,
  // 9 and the space; typing 5 and 2 there gives 4027 1836 5290 7. This works only if the caret
  // keeps its place while the digits are regrouped.
  await number.pressSequentially('40271836907');
  for (const key of ['ArrowLeft', 'ArrowLeft', 'ArrowLeft', 'ArrowLeft', '5', '2']) {
    await number.press(key);
  }
  await expect(number).toHaveValue('4027 1836 5290 7');
  await number.press('Tab');
  await expect(card.getByText("C'est parfait.")).toBeVisible();
  await activate.click();

  await expect(page.getByText('Votre Pass est activé.')).toBeVisible();
  await expect(card.getByRole('textbox')).toHaveCount(0);
  const [{ url }] = await sandbox.requests('/customer/activate-emsp-pass');
  // The number travels without the spaces of the field, and the dollar sign rules out anything
  // after it.
  expect(url).toMatch(/\?planId=2&card=4027183652907$/);
});

test('a link leads to the pass that waits, in the running app and at its start', async ({ openHome, page }) => {
  const number = page.locator('app-pelm-electric-activation-card').getByLabel('Numéro de Pass');
  await openHome('Julien Lefort');
  const selected = page.locator('app-plan-slider [aria-current]');
  await expect(selected).toContainText('Mon abonnement');
  await page.locator('#tab-button-motorway').click();
  // Makes sure the home tab was really left before the link has to bring it back.
  await expect(selected).toBeHidden();
  await openLink(page, 'pass-pelm-electric-activation');
  await expect(number).toBeVisible();
  await expect(selected).toContainText('Mon pass');
  // A ratio of 1 demands that the slider shows the selected plan in full, not just its edge.
  await expect(selected).toBeInViewport({ ratio: 1 });

  await startWith(page, 'pass-pelm-electric-activation');
  await expect(number).toBeVisible();
});

test('whoever closes the advertisement of the pass sees it no more', async ({ openHome, page }) => {
  const banner = page.locator('app-pelm-electric-ad-banner aside');
  /** This offer needs the same data as the advertisement: once it shows, the advertisement would show as well. */
  const offer = page.locator('app-option-promo').first();
  await openHome('Camille Marchand');
  await expect(banner.getByText('Découvrez le Pass Pelm')).toBeVisible();
  await banner.getByRole('button', { name: 'Fermer' }).click();
  await expect(banner).toHaveCount(0);

  // The reload drops what the page held in memory, so the closing must have been remembered
  // elsewhere.
  await page.reload();
  await page.locator('#tab-button-home').click();
  await expect(offer).toBeVisible();
  await expect(banner).toHaveCount(0);
});
