import { type Locator, type Page, expect } from '@playwright/test';

declare const pelmPhone: { moveTo(latitude: number, longitude: number): void };

const user = (page: Page): Locator => page.locator('.maplibregl-user-location-dot');

/** Brings a place to the middle of the map, and taps the pin that stands on it until something opens. */
export async function tapPlace(page: Page, [longitude, latitude]: number[], opened: Locator): Promise<void> {
  await page.evaluate(([lat, lng]) => pelmPhone.moveTo(lat, lng), [latitude, longitude]);
  // The map follows the driver until it is moved.
  const recentre = page.locator('.maplibregl-ctrl-geolocate-background');
  if (await recentre.isVisible()) {
    await recentre.click();
  }
  await expect(async () => {
    const { x, y, width, height } = (await user(page).boundingBox())!;
    await page.mouse.click(x + width / 2, y + height / 2 - 14);
    await expect(opened).toBeVisible({ timeout: 500 });
  }).toPass();
}
