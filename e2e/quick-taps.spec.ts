import { tapTwice } from './finger.ts';
import { expect, test } from './fixtures.ts';
import { createTravel, openRouteMap } from './travel.ts';

test('two quick taps open a group of filters, and tick none', async ({ page, openApp, visit }) => {
  await openApp();
  await visit('/areas-around-me');
  await page.getByRole('button', { name: 'Filtrer', exact: true }).click();
  const filters = page.locator('app-area-filters');
  await tapTwice(page, filters.getByRole('button', { name: 'Services' }));
  await filters.getByRole('button', { name: 'Retour' }).click();
  await expect(filters.getByRole('button', { name: 'Services', exact: true })).toBeVisible();
});

test('two quick taps choose the chip of a route map that they met', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  const id = await createTravel(page, sandbox);
  await openRouteMap(page, visit, `/travel/${id}/areas/map`);
  const chips = page.locator('app-travel-map-service-selector');
  // A tap on the next chip hides the name of this one, which moves the row to the left.
  await chips.getByRole('button', { name: 'Info trafic' }).click();
  await tapTwice(page, chips.getByRole('button', { name: 'Bornes' }));
  // Once the legend's button has taken a tap, the second tap on the chip has had its effect, too.
  await page.getByRole('button', { name: 'Légende' }).click();
  await expect(chips.getByRole('button', { pressed: true })).toHaveAccessibleName('Bornes');
});

test('two quick taps on a bin delete one recent search', async ({ page, openApp, visit }) => {
  await openApp();
  await page.evaluate(() => {
    const place = (line1: string) => ({ placeSuggestion: { line1, line2: 'France' }, coordinates: {}, info: {} });
    localStorage.setItem('CapacitorStorage.RECENT_SEARCHES', JSON.stringify(['Lyon', 'Paris', 'Nice'].map(place)));
  });
  await visit('/travel/destination-search');
  const searches = page.locator('app-recent-searches li');
  await tapTwice(page, searches.getByRole('button', { name: 'Supprimer Lyon' }));
  await expect(searches).toHaveText([/Paris/, /Nice/]);
});
