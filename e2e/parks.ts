import type { Locator, Page } from '@playwright/test';

import { tapPlace } from './place.ts';

interface Parks {
  viewModel: { name: string }[];
  featureCollection: { features: { geometry: { coordinates: [number, number] } }[] };
}
type Kind = 'carParks' | 'carPoolingParks' | 'multimodalParks';

export const openTab = (page: Page, name: string) => page.locator(`#tab-button-${name}`).click();
/** The handles of the drawer with a park and of the drawer below it, in this order. */
export const handles = (page: Page) =>
  page.locator('app-car-parks-around-me').getByRole('button', { name: 'Agrandir' });

/** Opens the parking tab, and returns the parks that it loads. */
export async function openParking(page: Page): Promise<Record<Kind, Parks>> {
  const answer = page.waitForResponse((response) => response.url().includes('layers=CarParks') && response.ok());
  await openTab(page, 'parking');
  return (await answer).json();
}

/** Taps the first of these parks on the map. */
export const tapPark = (page: Page, { featureCollection }: Parks, awaited: Locator): Promise<void> =>
  tapPlace(page, featureCollection.features[0].geometry.coordinates, awaited);
