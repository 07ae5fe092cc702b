import type { Page } from '@playwright/test';

import { tapPlace } from './place.ts';
import type { Sandbox } from './sandbox.ts';

interface Station {
  displayableLabel: string;
  latitude: number;
  longitude: number;
}

/** The codes of some stations, by the names that drivers use. */
export const STATIONS = {
  /** This station has five photos and eight reviews. */
  ressons: '100002',
  assevillers: '100003',
  chemille: '100238',
  /** This station is out of order. */
  saverne: '100146',
};

export const drawer = (page: Page) => page.locator('app-station-drawer');
export const raise = (page: Page) => drawer(page).getByRole('button', { name: 'Agrandir ou réduire' }).click();

export async function stationOf({ backEnd }: Sandbox, code: string): Promise<{ name: string; place: number[] }> {
  const answer = await fetch(`${backEnd}/charging/location/${code}`, { headers: { 'x-api-version': '2' } });
  const { displayableLabel: name, latitude, longitude } = (await answer.json()) as Station;
  return { name, place: [longitude, latitude] };
}

/** Goes to a station on the map of the electric tab, and taps it. */
export async function openStation(page: Page, sandbox: Sandbox, code: string): Promise<void> {
  const { name, place } = await stationOf(sandbox, code);
  // The button of the tab that is already open takes no tap.
  if (!page.url().endsWith('/tabs/electric')) {
    await page.locator('#tab-button-electric').click();
  }
  await tapPlace(page, place, drawer(page).getByRole('heading', { name }));
}

/** The button that leads to a station tells how far it is. */
export const wayButton = (page: Page) => drawer(page).getByRole('button', { name: /^\d+ km$/i });

/** Asks for the way to the station whose drawer is open. */
export async function askTheWay(page: Page): Promise<void> {
  await raise(page);
  await wayButton(page).click();
}

/** Opens the photos and reviews in the drawer of a charging station. */
export async function openVoices(page: Page, sandbox: Sandbox): Promise<void> {
  await openStation(page, sandbox, STATIONS.ressons);
  await raise(page);
  await page.getByRole('tab', { name: 'Photos et avis' }).click();
}

/** Answers the camera, which the button opens, with a photo. */
export async function takePhoto(page: Page, button: string): Promise<void> {
  const camera = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await camera).setFiles('src/assets/images/highlights/Electrique-background.jpg');
}
