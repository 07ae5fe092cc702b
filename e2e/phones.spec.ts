/*
 * Checks what depends on the phone: which calls the status bar gets on each platform, and where
 * the tabs stand above a lower inset.
 */
import { expect, test } from './fixtures.ts';

declare const pelmPhone: { calls: { plugin: string; method: string; options?: unknown }[] };

for (const [platform, calls] of [
  ['android', [{ style: 'LIGHT' }, { color: '#ffffff' }]],
  ['ios', [{ style: 'LIGHT' }]],
  ['web', []],
] as const) {
  test(`the status bar is dark on white: ${platform}`, async ({ openApp, page }) => {
    // An init script runs before the page's own scripts, so the app finds the platform already
    // stored when it starts.
    await page.addInitScript((name) => localStorage.setItem('pelmPhone.platform', name), platform);
    await openApp();
    // The web expects no calls, which the poll below would accept at once; waiting for the first
    // page gives an unwanted call time to show.
    await expect(page).toHaveURL('/tabs/motorway');
    const asked = () =>
      page.evaluate(() => pelmPhone.calls.filter(({ plugin }) => plugin === 'StatusBar').map(({ options }) => options));
    await expect.poll(asked).toEqual(calls);
  });
}

test('the tabs stand on the lower inset of a phone without a home button', async ({ openApp, page }) => {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { bottom: 34 } });
  await openApp();
  // The button begins at 844 - 34 - 56 = 754 and ends at 810, where the inset of 34 begins.
  expect(await page.locator('#tab-button-home').boundingBox()).toMatchObject({ y: 844 - 34 - 56, height: 56 });
});
