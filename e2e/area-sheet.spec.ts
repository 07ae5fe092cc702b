/*
 * Reads the content of an area from two entrances: the page /kit/area, and the area tab of a
 * charging station opened on the map. The first test starts as a named customer, because the
 * charging rate it expects depends on his pass, and ends on the ordering site in a popup.
 */
import { expect, test } from './fixtures.ts';
import { STATIONS, openStation, raise } from './station.ts';

test('a holder of the charging pass reads what an area has, what a charge costs there, and orders ahead', async ({
  openApp,
  page,
  visit,
}) => {
  await openApp('Hugo Delmas');
  await visit('/kit/area');
  await page.getByRole('button', { name: 'Aire de Taponas' }).first().click();
  const area = page.locator('app-area');
  // Finds a section by its heading, so that the same text elsewhere in the sheet cannot satisfy a
  // check. The heading is looked for inside each section, although its locator is built from the
  // page.
  const section = (title: string) =>
    area.locator('section').filter({ has: page.getByRole('heading', { name: title }) });
  await expect(section('En ce moment sur nos aires')).toContainText('Village d’été');
  // The price may change within a pattern: 1,79 and 1,799 both pass, and \s also accepts a
  // no-break space before the euro sign.
  await expect(section('Carburants')).toContainText(/Gazole\s*1,\d{2,3}\s€\/L/);
  await expect(section('Restaurants et boutiques')).toContainText('Le fournil');

  await section('Électrique').getByRole('button', { name: 'Voir les tarifs' }).click();
  const rates = page.locator('app-charging-evse-rates-area');
  // This is what the offer of his pass makes it, as in the sheet of the charging station.
  await expect(rates.getByRole('article').first()).toContainText('0,44 €/kWh');
  await rates.getByRole('button', { name: 'Fermer' }).click();
  await expect(rates).toHaveCount(0);

  await area.getByRole('button', { name: 'Le Fournil Commandez' }).click();
  const order = page.locator('app-click-and-collect-detail');
  await expect(order.getByRole('listitem')).toHaveCount(3);
  const site = page.waitForEvent('popup');
  await order.getByRole('button', { name: 'Je commande' }).click();
  await expect((await site).getByRole('heading')).toContainText('click-and-collect');
});

test('a charging station shows what else is at its area', async ({ openApp, page, sandbox }) => {
  await openApp();
  await openStation(page, sandbox, STATIONS.ressons);
  await raise(page);
  await page.getByRole('tab', { name: 'Aire', exact: true }).click();
  const area = page.locator('app-area-detail-content');
  await expect(area.getByRole('heading', { name: 'Restaurants et boutiques' })).toBeVisible();
  // A count of zero would also hold while nothing is loaded, so the visible heading is awaited
  // first.
  await expect(area.getByRole('heading', { name: 'Électrique' })).toHaveCount(0);
});
