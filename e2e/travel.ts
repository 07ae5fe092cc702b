import type { Page } from '@playwright/test';

import type { Sandbox } from './sandbox.ts';

const lyon = {
  name: 'Lyon',
  streetName: 'rue Neuve',
  city: 'Lyon',
  country: 'France',
  latitude: 45.7578,
  longitude: 4.8343,
};
const marseille = { ...lyon, name: 'Marseille', city: 'Marseille', latitude: 43.2965, longitude: 5.3698 };

/** Saves a travel for this phone, and tells its identifier. */
export async function createTravel(page: Page, sandbox: Sandbox): Promise<number> {
  const deviceId = await page.evaluate(() => localStorage.getItem('pelmPhone.id'));
  const body = { deviceId, travelPoints: [lyon, marseille] };
  return (await sandbox.send<{ id: number }>(5, 'POST', '/travel/light', body)).id;
}
