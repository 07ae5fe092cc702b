import { type Page, expect } from '@playwright/test';

/** Five photos and eight reviews tell of it. */
export const STATION = { name: 'Aire de Ressons', code: '100002' };

/** Photos and reviews, in the drawer of a charging station. */
export async function openVoices(page: Page, visit: (path: string) => Promise<void>): Promise<void> {
  await visit('/kit/station');
  await page.getByRole('button', { name: STATION.name, exact: true }).click();
  await expect(page.getByRole('heading', { name: STATION.name })).toBeVisible();
  await page.getByRole('button', { name: 'Agrandir ou réduire' }).click();
  await page.getByRole('tab', { name: 'Photos et avis' }).click();
}

/** Answers the camera, which the button opens, with a photo. */
export async function takePhoto(page: Page, button: string): Promise<void> {
  const camera = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: button, exact: true }).click();
  await (await camera).setFiles('src/assets/images/highlights/Electrique-background.jpg');
}
