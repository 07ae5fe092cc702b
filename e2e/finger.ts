import { type Locator, type Page, expect } from '@playwright/test';

type Point = readonly [x: number, y: number];

const STEPS = 15;
const STEP_SECONDS = 0.016;
const REST_SECONDS = 0.2;

/**
 * Moves a finger over the screen, lets it rest and takes it off. Each touch is sent with a time of its own, so that its
 * effect never depends on the speed of the machine.
 */
export async function drag(page: Page, [x, y]: Point, [toX, toY]: Point): Promise<void> {
  const finger = await page.context().newCDPSession(page);
  let timestamp = Date.now() / 1000;
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', touchPoints: { x: number; y: number }[]) => {
    timestamp += type === 'touchEnd' ? REST_SECONDS : STEP_SECONDS;
    return finger.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp });
  };
  await touch('touchStart', [{ x, y }]);
  for (let step = 1; step <= STEPS; step++) {
    const part = step / STEPS;
    await touch('touchMove', [{ x: x + part * (toX - x), y: y + part * (toY - y) }]);
  }
  await touch('touchEnd', []);
  await finger.detach();
}

/** Taps a control, and the same place once more as soon as something else lies there, in time for a double tap. */
export async function tapTwice(page: Page, control: Locator): Promise<void> {
  await control.click({ trial: true }); // waits until the control stands still
  const box = (await control.boundingBox())!;
  const x = box.x + box.width / 2;
  const y = box.y + box.height / 2;
  const met = (await control.elementHandle())!;
  const finger = await page.context().newCDPSession(page);
  const tap = async (timestamp: number): Promise<void> => {
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }], timestamp });
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp });
  };
  const start = Date.now() / 1000;
  await tap(start);
  await page.waitForFunction(([button, x, y]) => !button.contains(document.elementFromPoint(x, y)), [
    met,
    x,
    y,
  ] as const);
  await tap(start + 0.2);
  await finger.detach();
}

/** Pulls the page down, once the mark of the last pull is gone: before that, a pull has no effect. */
export async function pullToRefresh(page: Page): Promise<void> {
  await expect(page.locator('ion-refresher.refresher-active')).toHaveCount(0);
  await drag(page, [200, 180], [200, 560]);
}

/** Closes the message of a failure. */
export async function closeError(page: Page): Promise<void> {
  const message = page.locator('app-error');
  await message.getByRole('button', { name: 'Fermer' }).click();
  await expect(message).toHaveCount(0);
}
