import type { Page } from '@playwright/test';

import { closeError } from './finger.ts';
import { expect, test } from './fixtures.ts';
import { openTab } from './parks.ts';

/** Tells the simulated phone what happens to it. */
const phone = (page: Page, order: string, ...values: (number | string)[]) =>
  page.evaluate(
    ([name, args]) =>
      (globalThis as unknown as { pelmPhone: Record<string, (...values: unknown[]) => void> }).pelmPhone[name](...args),
    [order, values] as const,
  );

test('the tabs share one map, which follows the fingers, stands without network or through links, and finds the user', async ({
  page,
  openApp,
}) => {
  const canvas = page.locator('canvas.maplibregl-canvas');
  const user = page.locator('.maplibregl-user-location-dot');
  /** The user's dot tells how the camera stands. */
  const userAt = async () => {
    const { x, y, width, height } = (await user.boundingBox())!;
    return [Math.round(x + width / 2), Math.round(y + height / 2)];
  };

  const restsAt = async () => {
    let last = '';
    await expect
      .poll(async () => {
        const before = last;
        last = String(await userAt());
        return last === before;
      })
      .toBe(true);
    return userAt();
  };

  await openApp();
  await expect(user).toBeInViewport();
  await canvas.evaluate((element) => (element.id = 'first'));

  await phone(page, 'openLink', 'https://pelm.example/app/pelm?page=en-route-aires');
  await expect(page.getByRole('button', { name: 'Aires', pressed: true })).toBeVisible();
  await expect(canvas).toBeVisible();

  const [x, y] = await userAt();
  await page.mouse.move(200, 350); // above the drawer, which rises as soon as the areas are there
  await page.mouse.down();
  await page.mouse.move(200, 250, { steps: 10 });
  await page.waitForTimeout(300); // a finger that rests before it leaves gives no swing
  await page.mouse.up();
  await expect.poll(userAt).toEqual([x, y - 100]);
  await page.mouse.move(x, y);
  await page.mouse.wheel(0, -600);
  await expect.poll(async () => (await userAt())[1]).toBeLessThan(y - 120);
  const moved = await restsAt();

  await phone(page, 'goOffline');
  await openTab(page, 'electric');
  await closeError(page);
  expect(await userAt()).toEqual(moved);
  await phone(page, 'goOnline');
  await openTab(page, 'home');
  await expect(canvas).toHaveCount(0);

  const parks = page.waitForResponse(/\/geojson/);
  await openTab(page, 'parking');
  const { carParks } = await (await parks).json();
  const [longitude, latitude] = carParks.featureCollection.features[7].geometry.coordinates;
  await phone(page, 'moveTo', latitude, longitude);
  await page.locator('.maplibregl-ctrl-geolocate').click();
  await expect.poll(userAt).toEqual([x, y]);
  await expect(async () => {
    await page.mouse.click(x, y - 20);
    await expect(page.getByRole('heading', { name: carParks.viewModel[7].name })).toBeVisible({ timeout: 500 });
  }).toPass();
  await expect(page.locator('#first')).toBeVisible();
});

test('the map finds a user who allows it only in the settings of the phone', async ({ page, openApp }) => {
  const locate = page.locator('.maplibregl-ctrl-geolocate');
  await openApp();
  await expect(page.locator('.maplibregl-user-location-dot')).toBeInViewport();
  await phone(page, 'refuse', 'location');
  await phone(page, 'moveTo', 45.76, 4.84);
  await expect(locate).toBeDisabled();

  await phone(page, 'sendToBackground');
  await phone(page, 'allow', 'location');
  await phone(page, 'bringToForeground');
  await locate.click();
  await expect(page.locator('.maplibregl-ctrl-geolocate-active:not(.maplibregl-ctrl-geolocate-waiting)')).toBeVisible();
});
