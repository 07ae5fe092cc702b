/*
 * Checks where the way back leads after a link has opened a page over whatever was there. One part
 * runs through links, customers and tabs in a table; the other puts a travel over a half-filled
 * form and over running guidance. Both the button on the page and the phone's own back are used,
 * as they must agree.
 */
import type { Page } from '@playwright/test';

import { expect, pageStands, pressBack, test } from './fixtures.ts';
import { drive, startGuidance } from './guidance.ts';
import { openLink } from './start.ts';
import { createTravel } from './travel.ts';

/**
 * The page has to have settled first, or the tap could meet the button of a page that is still
 * moving.
 */
async function tapBack(page: Page): Promise<void> {
  await pageStands(page);
  await page.getByRole('button', { name: 'Retour' }).click();
}

// After the link come the addresses expected at each step back. The road map needs two,
// /travel/1001 and then /tabs/motorway; the subscription needs only /tabs/home.
for (const [who, customer, link, ...ways] of [
  ['a guest', undefined, 'en-route-roadmap-map&id=1001', '/travel/1001', '/tabs/motorway'],
  ['a customer', 'Camille Marchand', 'en-route-roadmap-map&id=1001', '/travel/1001', '/tabs/motorway'],
  ['a customer', 'Camille Marchand', 'option-dovel-souscription', '/tabs/home'],
] as const) {
  test(`a link to ${link} leaves ${who} a way back, from each tab`, async ({ openApp, page, sandbox }) => {
    await openApp(customer);
    await createTravel(page, sandbox);
    // Each round names a way to go back and the tabs to open first. The rounds share one running
    // app, so each starts where the one before has ended.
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
      // The expected addresses do not depend on the tabs opened before: even from 'parking', the
      // travel's link ends at /tabs/motorway.
      for (const way of ways) {
        await goBack(page);
        await expect(page).toHaveURL(way);
      }
    }
  });
}

test('a link to a travel that was open before leads back to the guidance, or to the form that it covers', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp('Camille Marchand');
  await drive(page, 1);
  await createTravel(page, sandbox, 'Avignon');
  const other = await createTravel(page, sandbox);
  const card = (destination: string) => page.locator('app-travel-card').filter({ hasText: destination });
  const openOther = async () => {
    await pageStands(page);
    await openLink(page, `en-route&id=${other}`);
    await expect(page).toHaveURL(`/travel/${other}`);
  };
  await visit('/travel/my-travels');
  // Opens the travel once and leaves it, so that the later links point to a page that has been
  // open before.
  await card('Marseille').locator('b').first().click();
  await expect(page).toHaveURL(`/travel/${other}`);
  await tapBack(page);
  await expect(page).toHaveURL('/travel/my-travels');

  await card('Avignon').getByRole('button', { name: 'Créer une alerte' }).click();
  const isRecurring = page.getByRole('switch');
  // A change that is not saved. Finding the switch still on after the way back shows that the form
  // was kept and not built anew.
  await isRecurring.click();
  await openOther();
  await pressBack(page);
  await expect(page).toHaveURL(/alert-create/);
  await expect(isRecurring).toBeChecked();
  await tapBack(page);

  await card('Avignon').locator('b').first().click();
  await startGuidance(page);
  // The same link is opened over the guidance twice, so the first return must leave the guidance
  // able to be covered again.
  for (const goBack of [tapBack, pressBack]) {
    await openOther();
    await goBack(page);
    await expect(page).toHaveURL('/travel/navigation');
  }
  await expect(page.locator('app-navigation-bottom-bar')).toContainText('km');
});
