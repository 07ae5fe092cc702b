import type { Page } from '@playwright/test';

declare const pelmPhone: { restart(link: string): void };

/** The phone opens the link with an app that did not run. */
export async function startWith(page: Page, link: string): Promise<void> {
  const restarted = page.waitForEvent('load');
  await page.evaluate((address) => pelmPhone.restart(address), `https://pelm.example/app/pelm?page=${link}`);
  await restarted;
}
