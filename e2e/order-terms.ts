import type { Page } from '@playwright/test';

/** Agrees to all that the order of a paid option asks for. */
export async function acceptTerms(page: Page): Promise<void> {
  const terms = page.locator('app-order-terms app-checkbox');
  await terms.first().waitFor();
  for (const term of await terms.all()) {
    await term.click();
  }
}
