import { type Page, expect } from '@playwright/test';

type Point = readonly [x: number, y: number];

const STEPS = 15;

/** Moves a finger over the screen, and takes it off where it ends. */
export async function drag(page: Page, [x, y]: Point, [toX, toY]: Point): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', [{ x, y }]);
  for (let step = 1; step <= STEPS; step++) {
    const part = step / STEPS;
    await touch('touchMove', [{ x: x + part * (toX - x), y: y + part * (toY - y) }]);
  }
  await touch('touchEnd', []);
  await finger.detach();
}

/** The next pull takes effect once the mark of the last one is gone. */
export async function pullToRefresh(page: Page): Promise<void> {
  await expect(page.locator('ion-refresher.refresher-active')).toHaveCount(0);
  await drag(page, [200, 180], [200, 560]);
}

/** Closes the message of a failure, which takes no tap that may be the second of a double tap. */
export async function closeError(page: Page): Promise<void> {
  const message = page.locator('app-error');
  await expect(message).toBeVisible();
  await expect(async () => {
    if (await message.isVisible()) {
      await message.getByRole('button', { name: 'Fermer' }).click({ timeout: 1000 });
    }
    await expect(message).toHaveCount(0, { timeout: 2000 });
  }).toPass();
}
