/*
 * Walks through the tabs, an area and a route map as a guest and as a customer, and fails if the
 * console has printed a warning or an error on the way. Messages gather in one list per test,
 * which is compared once at the end. After each step the walk waits for the requests to settle, so
 * that a message caused by a late answer still falls within the test.
 */
import type { Page } from '@playwright/test';

import { expect, mapStands, pageStands, test } from './fixtures.ts';
import { openTab } from './parks.ts';
import { placeOfArea, tapPlace } from './place.ts';
import { createTravel, openRouteMap } from './travel.ts';

declare const pelmPhone: { account: { settled(): Promise<void> } };

/** Waits until the page has sent all its requests and has their answers. */
async function settled(page: Page): Promise<void> {
  await pageStands(page);
  await page.evaluate(() => pelmPhone.account.settled());
}

// Registers one test per entry; undefined stands for the guest, who skips the invoice.
for (const customer of [undefined, 'Camille Marchand']) {
  test(`a healthy run for ${customer ?? 'a guest'} leaves the console to real faults`, async ({
    openApp,
    page,
    sandbox,
    visit,
  }) => {
    const printed: string[] = [];
    // Attached before openApp, so that messages from the start of the app count too.
    page.on('console', (message) => {
      // A browser without a graphics card logs how it draws.
      if (['warning', 'error'].includes(message.type()) && !message.text().includes('GL Driver Message')) {
        printed.push(message.text());
      }
    });
    await openApp(customer);
    await mapStands(page);
    await settled(page);
    // The home tab comes last because the invoice button is clicked right after the loop.
    for (const tab of ['electric', 'parking', 'home']) {
      await openTab(page, tab);
      await settled(page);
    }
    if (customer) {
      const document = page.waitForEvent('popup');
      await page.getByRole('button', { name: 'Télécharger ma dernière facture' }).click();
      await (await document).close();
    }

    await openTab(page, 'motorway');
    await page.getByRole('button', { name: 'Aires', exact: true }).click();
    const preview = page.locator('app-area-detail-preview');
    await tapPlace(page, await placeOfArea(sandbox, 'Taponas'), preview.locator('img').first());
    await settled(page);

    await openRouteMap(page, visit, `/travel/${await createTravel(page, sandbox)}/areas/map`);
    await settled(page);
    // Comparing with an empty list, rather than a length with zero, makes a failure show the texts
    // that were printed.
    expect(printed).toEqual([]);
  });
}
