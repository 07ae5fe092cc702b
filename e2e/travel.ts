/*
 * Prepares travels for the browser tests. Travels and alerts are posted straight to the sandbox,
 * which is quicker than filling in forms, and the numbers that come back are used in addresses.
 * The map helper then opens such a travel and waits until it can be touched.
 */
import { type Page, expect } from '@playwright/test';

import type { Travel } from '../src/app/domain/travel/travel.ts';
import type { Sandbox } from './sandbox.ts';

const lyon = {
  name: 'Lyon',
  streetName: 'rue Neuve',
  city: 'Lyon',
  country: 'France',
  latitude: 45.7578,
  longitude: 4.8343,
};
/**
 * Each destination starts as a copy of Lyon, so the street and the country stay the same and only
 * name, city and position differ.
 */
const DESTINATIONS = {
  Marseille: { ...lyon, name: 'Marseille', city: 'Marseille', latitude: 43.2965, longitude: 5.3698 },
  Avignon: { ...lyon, name: 'Avignon', city: 'Avignon', latitude: 43.9493, longitude: 4.8055 },
  Dijon: { ...lyon, name: 'Dijon', city: 'Dijon', latitude: 47.322, longitude: 5.0415 },
  Ajaccio: { ...lyon, name: 'Ajaccio', city: 'Ajaccio', latitude: 41.9192, longitude: 8.7386 },
};

/** Saves a travel from Lyon for this phone, and returns its identifier. */
export async function createTravel(
  page: Page,
  sandbox: Sandbox,
  destination: keyof typeof DESTINATIONS = 'Marseille',
): Promise<number> {
  // The travel is saved under the identifier held by the page's storage, so the app must have been
  // opened before this is called.
  const deviceId = await page.evaluate(() => localStorage.getItem('pelmPhone.id'));
  const body = { deviceId, travelPoints: [lyon, DESTINATIONS[destination]] };
  return (await sandbox.send<{ id: number }>(5, 'POST', '/travel/light', body)).id;
}

/** Creates a traffic alert for a saved travel on Mondays. */
export const createAlert = (sandbox: Sandbox, travelId: number): Promise<{ alertId: number }> =>
  sandbox.send(2, 'POST', '/trafficalert', {
    ...{ travelId, isEnabled: true, isRecurring: true, alertDate: null, mondayEnabled: true },
    ...{ startTimeAsSecondsFromMidnight: 21_600, endTimeAsSecondsFromMidnight: 28_800 },
  });

/** Opens the map of a travel, and returns the travel that the map loads. */
export async function openRouteMap(page: Page, visit: (path: string) => Promise<void>, path: string): Promise<Travel> {
  // Listening starts before the visit so that a quick answer is not missed. `ok()` passes over
  // failed answers.
  const answer = page.waitForResponse((response) => response.url().includes('/alternates-light') && response.ok());
  await visit(path);
  const travel = (await (await answer).json()) as Travel;
  // The canvas is awaited first because `toBeHidden` also passes when there is no loader yet.
  await expect(page.locator('app-travel-map canvas')).toBeAttached();
  await expect(page.locator('app-travel-map app-pelm-loader')).toBeHidden();
  return travel;
}
