/*
 * Checks the two ways of asking for an update: a card that can be put off and a screen that
 * cannot. The sandbox's answer to the configuration request chooses between them through
 * `forceUpdate`. Time is simulated for the card, and the forced screen is met after a reload.
 */
import { expect, test } from './fixtures.ts';
import { leaveAndReturn } from './start.ts';

declare const pelmPhone: {
  calls: { plugin: string; method: string }[];
  pressBack(): void;
};

const askFor = (forceUpdate: boolean) => ({ path: '/config/application-update', body: { forceUpdate } });

test('an update that can wait leaves the page in use, goes with it, and stays away once answered', async ({
  openApp,
  page,
  sandbox,
}) => {
  const card = page.locator('app-soft-update');
  // Installed before the app opens, so that its dates and timers follow the simulated clock from
  // the start.
  await page.clock.install();
  await sandbox.answer(askFor(false));
  await openApp();
  await expect(card).toBeVisible();
  await page.locator('#tab-button-parking').click();
  await expect(page).toHaveURL('/tabs/parking');
  await expect(card).toHaveCount(0);
  await page.locator('#tab-button-motorway').click();
  await expect(page).toHaveURL('/tabs/motorway');
  await leaveAndReturn(page);

  // The card had gone with its page without being answered, so the return brings it back to be
  // refused here.
  await card.getByRole('button', { name: 'Pas maintenant' }).click();
  await expect(card).toHaveCount(0);
  await leaveAndReturn(page);
  // 23 hours after the refusal the card stays away. A further 1 h 01 makes 24 h 01, and the next
  // return shows it again.
  await page.clock.fastForward('23:00:00');
  await leaveAndReturn(page);
  await expect(card).toHaveCount(0);
  await page.clock.fastForward('01:01:00');
  await leaveAndReturn(page);
  await expect(card).toBeVisible();
});

test('an update that must be had cannot be passed', async ({ openApp, page, sandbox }) => {
  await openApp();
  await sandbox.answer(askFor(true));
  await page.reload();
  const screen = page.locator('app-force-update');
  await expect(screen.getByRole('button', { name: 'Mettre à jour' })).toBeVisible();

  await page.keyboard.press('Escape');
  await page.mouse.click(10, 10);
  await expect(async () => {
    // The press is repeated until the app asks to exit. Going back must end there, and not close
    // the screen.
    await page.evaluate(() => pelmPhone.pressBack());
    expect(await page.evaluate(() => pelmPhone.calls.some(({ method }) => method === 'exitApp'))).toBe(true);
  }).toPass();
  await expect(screen).toBeVisible();
});

test.describe('when the first page fails', () => {
  // Aborting a chunk makes its `import()` fail, which would otherwise count as an unexpected
  // error.
  test.use({ expectedErrors: [/dynamically imported module/] });

  test('the update that may mend it is still asked for', async ({ openApp, page, sandbox }) => {
    await openApp();
    await sandbox.answer(askFor(true));
    await page.route('**/chunk-*.js', async (route) => {
      const response = await route.fetch();
      // The names of chunks do not tell what they hold, so the first page is found by its text.
      // Other chunks are passed on as fetched.
      const isFirstPage = (await response.text()).includes('app-highway');
      await (isFirstPage ? route.abort() : route.fulfill({ response }));
    });
    await page.reload();
    await expect(page.locator('app-force-update')).toBeVisible();
    // Requests for other code may still be running.
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
});
