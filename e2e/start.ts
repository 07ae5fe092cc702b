import type { Page } from '@playwright/test';

declare const pelmPhone: {
  bringToForeground(): void;
  openLink(link: string): void;
  restart(link: string): void;
  sendToBackground(): void;
};

const addressOf = (link: string): string => `https://pelm.example/app/pelm?page=${link}`;

/** Simulates this platform from the next load of the page on. */
export async function usePlatform(page: Page, platform: string): Promise<void> {
  await page.addInitScript((name) => localStorage.setItem('pelmPhone.platform', name), platform);
}

export async function leaveAndReturn(page: Page): Promise<void> {
  await page.evaluate(() => {
    pelmPhone.sendToBackground();
    pelmPhone.bringToForeground();
  });
}

export async function returnAfterNight(page: Page): Promise<void> {
  await page.clock.install();
  await page.clock.fastForward('08:00:00');
  await leaveAndReturn(page);
}

/** Starts the app by a link, as the phone does when the app is not running. */
export async function startWith(page: Page, link: string): Promise<void> {
  const restarted = page.waitForEvent('load');
  await page.evaluate((address) => pelmPhone.restart(address), addressOf(link));
  await restarted;
}

/** Opens a link in the running app. */
export async function openLink(page: Page, link: string): Promise<void> {
  await page.evaluate((address) => pelmPhone.openLink(address), addressOf(link));
}
