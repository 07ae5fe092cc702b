/*
 * These journeys follow a simulated drive from Lyon to Avignon and check how the banners of
 * events, areas and a closed road share the screen with the map. A test sets the speed, saves a
 * travel, visits its page and starts the guidance, in that order. From then on the speed is its
 * main control: a high one brings the next banner near, a low one holds it there while the test
 * works on it.
 */
import { drag } from './finger.ts';
import { expect, test } from './fixtures.ts';
import { drive, planGuidance, startGuidance } from './guidance.ts';

declare const pelmPhone: { leaveRoute(): void };

/**
 * Forty copies of the paragraph make the text longer than its banner, so that there is something
 * to scroll. They also give the tests a first and a second "Tournon" to look for.
 */
const closure = {
  id: 'closure',
  type: 'RouteFermee',
  road: 'A7',
  distanceFromOrigin: 100_000,
  description: '<p>Suivre la déviation par la D 86 jusqu’à Tournon.</p>'.repeat(40),
};

test('a driver is told what happens ahead, and only a passenger what an area has', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  // At one metre a second the driver hardly leaves his start, so what lies ahead stays ahead
  // during the checks.
  await drive(page, 1);
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  await startGuidance(page);

  const event = page.locator('app-traffic-event-banner');
  await expect(event).toContainText(/Dans \d+ km/);
  await event.getByRole('button', { name: 'FERMER' }).click();
  await expect(event).toHaveCount(0);

  // The banner of an event takes the place of an area's, so it is closed whenever it shows.
  await page.addLocatorHandler(event, () => event.getByRole('button').click());
  // A kilometre a second reaches an area quickly. The speed drops again as soon as its banner
  // shows, or the driver would pass the area before the buttons are pressed.
  await drive(page, 1000);
  const area = page.locator('app-area-banner');
  await expect(area).toContainText(/Dans \d+ km/);
  await drive(page, 1);
  const name = await area.getByRole('heading').textContent();
  const details = area.getByRole('button', { name: 'En détail' });
  // The details are asked for twice: the answer "OK" must close the question without opening the
  // sheet, and only "PASSAGER" leads to it.
  await details.click();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await details.click();
  await page.getByRole('button', { name: 'PASSAGER' }).click();
  const sheet = page.locator('app-area');
  await expect(sheet.getByRole('heading', { name: name!.trim() })).toBeVisible();
  await expect(sheet.getByRole('heading', { name: 'Électrique' })).toBeVisible();
  await sheet.getByRole('button', { name: 'Fermer' }).click();

  await area.getByRole('button', { name: 'Non merci' }).click();
  // The check names this area, so the banner of another one may already stand in its place.
  await expect(area.getByRole('heading', { name: name!.trim() })).toHaveCount(0);
});

test('beside what can be seen of a closed road, the map takes the touches, and the way out stays free', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  /** Whether the map or the page takes a touch at this point of the screen. */
  const owner = (x: number, y: number) =>
    page.evaluate((place) => (document.elementFromPoint(...place)?.closest('.maplibregl-map') ? 'map' : 'page'), [
      x,
      y,
    ] as [number, number]);
  // The accident comes long before the closure, at 15_000 against 100_000, so both banners have a
  // reason to show together.
  const accident = { id: 'accident', type: 'Accident', distanceFromOrigin: 15_000 };
  await sandbox.answer({ path: '/navigation/traffic-events', body: [closure] });
  await openApp();
  await drive(page, 1);
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  await startGuidance(page);

  const banner = page.locator('app-closed-road-banner');
  const title = banner.getByRole('heading');
  await expect(banner).toContainText('Tournon');
  // The two points lie on one vertical line: 300 falls on the open banner and 700 below it.
  // Polling allows for the banner's movement.
  await expect.poll(() => owner(195, 300)).toBe('page');
  await expect.poll(() => owner(195, 700)).toBe('map');
  const secondLine = banner.getByText('Tournon').nth(1);
  await expect(secondLine).toBeInViewport();
  // The finger moves 170 pixels up inside the banner, which must scroll the text and not the map.
  await drag(page, [195, 350], [195, 180]);
  await expect(secondLine).not.toBeInViewport();

  await banner.getByRole('button', { name: 'Agrandir ou réduire' }).click();
  // The point that belonged to the open banner goes to the map once the banner is reduced.
  await expect.poll(() => owner(195, 300)).toBe('map');

  await title.click();
  await expect.poll(() => owner(195, 300)).toBe('page');
  await sandbox.answer({ path: '/navigation/traffic-events', body: [accident, closure] });
  // Leaving the route makes the app ask for the traffic again, which brings in the answer with the
  // accident.
  await page.evaluate(() => pelmPhone.leaveRoute());
  for (const control of [title, page.locator('app-traffic-event-banner').getByRole('button')]) {
    await control.click({ trial: true }); // nothing lies over it
  }
  await expect.poll(() => owner(195, 400)).toBe('map');
  await page.getByRole('button', { name: 'Arrêter la navigation' }).click();
  await expect(page).toHaveURL(/travel\/\d+$/);
});

test('the way around a closed road can be read beside an area, whose buttons stay in reach on a small phone', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await sandbox.answer({ path: '/navigation/traffic-events', body: [closure] });
  await openApp();
  await drive(page, 1000);
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  await startGuidance(page);
  const area = page.locator('app-area-banner');
  await expect(area).toContainText(/Dans \d+ km/);
  await drive(page, 1);

  const road = page.locator('app-closed-road-banner');
  const text = road.getByText('Tournon').first();
  await expect(text).not.toBeInViewport();
  await road.getByRole('heading').click();
  // A ratio of 1 asks for the whole paragraph to be visible; without it, a sliver would be enough.
  await expect(text).toBeInViewport({ ratio: 1 });
  for (const button of await area.getByRole('button').all()) {
    await expect(button).toBeInViewport({ ratio: 1 });
  }
});
