import { type Page, expect } from '@playwright/test';

/** Agrees to all that the order of a paid option asks for, with a finger on the first words of each term. */
export async function acceptTerms(page: Page): Promise<void> {
  const terms = page.locator('app-order-terms app-linked-text');
  await terms.first().waitFor();
  for (const term of await terms.all()) {
    await term.tap({ position: { x: 60, y: 12 } });
  }
}

/** Goes from the sales page of the option Dovel to its order: a trip that begins tomorrow and takes two days. */
export async function chooseTrip(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Je souscris' }).click();
  const period = page.locator('app-option-dovel-period-selection');
  const next = period.getByRole('button', { name: 'Je confirme ces dates' });
  await expect(next).toBeDisabled();
  for (const edge of ['Date de début', 'Date de fin']) {
    await period.getByRole('button', { name: edge }).click();
    const calendar = page.locator('app-option-dovel-date-selection');
    await calendar.locator('app-calendar button:enabled:not([aria-pressed=true])').first().click();
    await expect(calendar).toHaveCount(0);
  }
  await expect(period.getByText('Demain')).toBeVisible();
  await next.click();
}
