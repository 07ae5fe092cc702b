import { type Page, expect } from '@playwright/test';

import type { Sandbox } from './sandbox.ts';

declare const pelmPhone: { drivingSpeed: number };

const PLACES = { Lyon: [45.7578, 4.8343], Valence: [44.9333, 4.8924], Avignon: [43.9493, 4.8055] } as const;

type Place = keyof typeof PLACES;

/** Saves a new travel, and returns the address of its page, where guidance can be started. */
export async function planGuidance(sandbox: Sandbox, ...places: [Place, Place]): Promise<string> {
  const travelPoints = places.map((name) => {
    const [latitude, longitude] = PLACES[name];
    return { name, city: name, latitude, longitude, country: 'France' };
  });
  const { id } = await sandbox.send<{ id: number }>(5, 'POST', '/travel/light', { deviceId: 'phone', travelPoints });
  return `/travel/${id}`;
}

export async function startGuidance(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'En route' }).click();
  await page.getByRole('button', { name: 'Utiliser la navigation Pelm' }).click();
  await expect(page.locator('app-navigation-bottom-bar')).toContainText('km');
  await expect(page.locator('.work-cover')).toHaveCount(0);
}

/** Lets the driver go on at this speed, in metres a second. */
export const drive = (page: Page, speed: number) =>
  page.evaluate((metres) => void (pelmPhone.drivingSpeed = metres), speed);
