import { type Locator, type Page, expect } from '@playwright/test';

import { goTo } from './place.ts';

declare const pelmPhone: { pressBack(): void };

interface Parks {
  viewModel: { name: string }[];
  featureCollection: { features: { geometry: { coordinates: [number, number] } }[] };
}
type Kind = 'carParks' | 'carPoolingParks' | 'multimodalParks';

export const openTab = (page: Page, name: string) => page.locator(`#tab-button-${name}`).click();
/** Of the drawer with a park, then of the one below it. */
export const handles = (page: Page) =>
  page.locator('app-car-parks-around-me').getByRole('button', { name: 'Agrandir' });
export const pressBack = (page: Page) => page.evaluate(() => pelmPhone.pressBack());

/** The parks that the tab shows, once it has them. */
export async function openParking(page: Page): Promise<Record<Kind, Parks>> {
  const answer = page.waitForResponse((response) => response.url().includes('/geojson') && response.ok());
  await openTab(page, 'parking');
  return (await answer).json();
}

/** Goes there, and taps its picture, which stands on the user's dot. */
export async function tapPark(page: Page, { featureCollection }: Parks, awaited: Locator): Promise<void> {
  await goTo(page, featureCollection.features[0].geometry.coordinates);
  await expect(async () => {
    const { x, y, width } = (await page.locator('.maplibregl-user-location-dot').boundingBox())!;
    await page.mouse.click(x + width / 2, y - 12);
    await expect(awaited).toBeInViewport({ timeout: 500 });
  }).toPass();
}
