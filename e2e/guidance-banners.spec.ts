import { expect, test } from './fixtures.ts';
import { drive, planGuidance, startGuidance } from './guidance.ts';

test('a driver is told what happens ahead, and only a passenger what an area has', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  await drive(page, 1);
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  await startGuidance(page);

  const event = page.locator('app-traffic-event-banner');
  await expect(event).toContainText(/Dans \d+ km/);
  await event.getByRole('button', { name: 'FERMER' }).click();
  await expect(event).toHaveCount(0);

  // Events go before areas.
  await page.addLocatorHandler(event, () => event.getByRole('button').click());
  await drive(page, 1000);
  const area = page.locator('app-area-banner');
  await expect(area).toContainText(/Dans \d+ km/);
  await drive(page, 1);
  const name = await area.getByRole('heading').textContent();
  const details = area.getByRole('button', { name: 'En détail' });
  await details.click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await details.click();
  await page.getByRole('button', { name: 'PASSAGER' }).click();
  const sheet = page.locator('app-area');
  await expect(sheet.getByRole('heading', { name: name!.trim() })).toBeVisible();
  await sheet.getByRole('button', { name: 'Fermer' }).click();

  await area.getByRole('button', { name: 'Non merci' }).click();
  await expect(area.getByRole('heading', { name: name!.trim() })).toHaveCount(0);
});
