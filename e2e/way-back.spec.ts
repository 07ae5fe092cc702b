import type { Page } from '@playwright/test';

import { expect, pageStands, pressBack, test } from './fixtures.ts';
import { openLink } from './start.ts';
import { createTravel } from './travel.ts';

async function tapBack(page: Page): Promise<void> {
  await pageStands(page);
  await page.getByRole('button', { name: 'Retour' }).click();
}

for (const [who, customer, link, ...ways] of [
  ['a guest', undefined, 'en-route-roadmap-map&id=1001', '/travel/1001', '/tabs/motorway'],
  ['a customer', 'Camille Marchand', 'en-route-roadmap-map&id=1001', '/travel/1001', '/tabs/motorway'],
  ['a customer', 'Camille Marchand', 'option-dovel-souscription', '/tabs/home'],
] as const) {
  test(`a link to ${link} leaves ${who} a way back, from each tab`, async ({ openApp, page, sandbox }) => {
    await openApp(customer);
    await createTravel(page, sandbox);
    for (const [goBack, ...tabs] of [
      [tapBack],
      [pressBack, 'electric'],
      [tapBack, 'parking'],
      [pressBack, 'electric', 'home'],
    ] as const) {
      for (const tab of tabs) {
        await page.locator(`#tab-button-${tab}`).click();
        await expect(page).toHaveURL(new RegExp(`/tabs/${tab}`));
      }
      await openLink(page, link);
      await expect(page).toHaveURL(/map|presentation/);
      for (const way of ways) {
        await goBack(page);
        await expect(page).toHaveURL(way);
      }
    }
  });
}
