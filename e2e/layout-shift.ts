import type { Page } from '@playwright/test';

declare let layoutShift: number;

/** From now on, and in each document that follows, the page adds up how far things jump. */
export async function watchShifts(page: Page): Promise<void> {
  const watch = (): void => {
    Object.assign(globalThis, { layoutShift: 0 });
    new PerformanceObserver((list) => {
      for (const shift of list.getEntries() as (PerformanceEntry & { value: number })[]) {
        layoutShift += shift.value;
      }
    }).observe({ type: 'layout-shift', buffered: true });
  };
  await page.addInitScript(watch);
  await page.evaluate(watch);
}

/**
 * How far things have jumped since the page was opened, or since the last call. Elements that slide by `transform` do
 * not count, but those that a tap has moved do.
 */
export const shiftsSoFar = (page: Page): Promise<number> =>
  page.evaluate(async () => {
    // The browser reports the shifts of a frame once the next one is drawn.
    await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
    const sum = layoutShift;
    layoutShift = 0;
    return sum;
  });
