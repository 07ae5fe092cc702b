/*
 * Four journeys through the page of a month's consumption: its totals and receipts, the charges of
 * another plan, a failed read and a very long list. Where a test needs an unusual answer, it
 * orders it from the sandbox before the step that makes the app ask, then reads the result from
 * the page. `pelmPhone`, a global of the page, lists what the app has opened, which is how
 * receipts and the export are checked.
 */
import { expect, pressBack, test } from './fixtures.ts';

declare const pelmPhone: { opened: string[] };

test('the month in figures and journey by journey, with a receipt that is kept', async ({
  page,
  openHome,
  sandbox,
}) => {
  await openHome('Camille Marchand');
  await page.locator('app-home').getByRole('button', { name: 'Voir mes consos' }).first().click();

  const consumptions = page.locator('app-pending-transactions');
  // The total is the sum of the two parts in the chart's label: 42,10 + 8,50 = 50,60. `\s` also
  // matches the non-breaking space that French formatting puts before the euro sign.
  await expect(consumptions.locator('app-month-with-amount')).toContainText(/50,60\s€/);
  await expect(consumptions.getByRole('img', { name: /Péage 42,10\s€, Parking 8,50\s€/ })).toBeVisible();
  const rows = consumptions.locator('app-pending-transaction');
  await expect(rows).toHaveText([/Valence Sud/, /Avignon Nord/, /Mâcon Sud/, /Parking Part-Dieu/]);

  const receipt = rows.first().getByRole('button', { name: 'Télécharger le reçu' });
  // The receipt is asked for twice, and the opened names must grow to one, then to two. With the
  // single `/receipt` request expected below, this proves that the second tap used what the app
  // had kept.
  for (const times of [1, 2]) {
    await receipt.click();
    await expect
      .poll(() => page.evaluate(() => pelmPhone.opened.filter((name) => name.includes('Reçu_'))))
      .toHaveLength(times);
  }
  expect(await sandbox.requests('/receipt')).toHaveLength(1);

  await consumptions.getByRole('button', { name: 'Exporter mes consos' }).click();
  await expect.poll(() => page.evaluate(() => pelmPhone.opened.at(-1))).toMatch(/\/invoices-consos\/conso\?/);
});

test('the charges of another plan, chosen while the first one still loads', async ({ page, openHome, sandbox }) => {
  await sandbox.answer({ path: '/customer/pending-transactions', delay: 5000 });
  // The wait starts before the app opens, since a response that came earlier would be missed.
  const late = page.waitForResponse(/\/customer\/pending-transactions/);
  await openHome('Two toll accounts');
  await page.getByRole('button', { name: 'Pass Pelm' }).click();
  const card = page.locator('app-pending-transactions-summary');
  await expect(card.locator('app-charging-transaction')).toBeVisible();
  // The first plan's answer has to arrive before the charges are opened; otherwise the checks
  // below could not show that it replaced them.
  await late;
  await card.getByRole('button', { name: 'Voir mes recharges' }).click();

  const charges = page.locator('app-pending-transactions app-charging-transaction');
  await expect(charges).toHaveCount(3);
  // Two prices for three charges: at least one charge stands without a price.
  await expect(charges.locator('app-price')).toHaveCount(2);
  const cost = charges.first().getByRole('button', { name: "Coût de l'énergie" });
  await expect(cost).toBeHidden();
  await charges.first().getByRole('button').first().click();
  await cost.click();
  const tariff = page.locator('app-detail-tarif-modal');
  await expect(tariff).toContainText('€/kWh');
  await tariff.getByRole('button', { name: "J'ai compris" }).click();
  await expect(tariff).toHaveCount(0);
  // The same button that unfolded the charge folds it again, so the cost button must be hidden as
  // it was at first.
  await charges.first().getByRole('button').first().click();
  await expect(cost).toBeHidden();
});

test('consumptions that could not be read are read at the next visit, also from a map tab', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp('Camille Marchand');
  // Without `once` the failure holds for repeated calls, until `reset` takes the order back.
  await sandbox.answer({ path: '/customer/pending-transactions', status: 404 });
  await page.locator('app-highway').getByRole('button', { name: 'Agrandir ou réduire' }).click();
  const more = page.locator('app-last-transaction').getByRole('button', { name: 'Voir mes consos' });
  await more.click();
  const consumptions = page.locator('app-pending-transactions');
  await expect(consumptions).toContainText('Le service est momentanément indisponible');
  await sandbox.reset();
  await pressBack(page);
  // This second visit has to ask the back end again; a failure kept by the app would still show
  // its message here.
  await more.click();
  await expect(consumptions).toContainText('Valence Sud');
});

test('a month of hundreds of journeys is there to its end', async ({ page, openHome, sandbox }) => {
  // Journeys one minute apart, the newest first: index 0 is 'Gare 1', index 299 is 'Gare 300', 299
  // minutes earlier.
  const transactions = Array.from({ length: 300 }, (_, index) => ({
    type: 'Toll',
    badgeNumber: null,
    tollTransaction: {
      transactionId: `${index}`,
      date: new Date(Date.now() - index * 60_000).toISOString(),
      amount: 4.2,
      vehicleClass: 1,
      isRealTime: false,
      tolls: { inTollStation: 'Beaune', outTollStation: `Gare ${index + 1}` },
    },
  }));
  await sandbox.answer({
    path: '/customer/pending-transactions',
    body: { month: new Date().toISOString(), badgeCount: 1, summary: null, transactions },
  });
  await openHome('Camille Marchand');
  await page.locator('app-home').getByRole('button', { name: 'Voir mes consos' }).first().click();

  const consumptions = page.locator('app-pending-transactions');
  // `exact` is needed because 'Gare 10' and 'Gare 100' also contain 'Gare 1'.
  await expect(consumptions.getByText('Gare 1', { exact: true })).toBeVisible();
  await expect(consumptions.getByText('Gare 300')).toHaveCount(0);
  // Rows that are added while scrolling push the export button further down, so the scroll and the
  // check are repeated together. The short timeout ends a vain attempt early and lets the next
  // scroll begin.
  await expect(async () => {
    await consumptions.getByRole('button', { name: 'Exporter mes consos' }).scrollIntoViewIfNeeded();
    await expect(consumptions.getByText('Gare 300')).toBeInViewport({ timeout: 1000 });
  }).toPass();
});
