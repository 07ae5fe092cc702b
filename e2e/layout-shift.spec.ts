import type { Locator, Page } from '@playwright/test';

import { expect, pageStands, test } from './fixtures.ts';
import { shiftsSoFar, watchShifts } from './layout-shift.ts';
import type { Sandbox } from './sandbox.ts';
import { createTravel } from './travel.ts';

interface Case {
  name: string;
  /** Left out for a guest. */
  customer?: string;
  /** Leads from the first tab to the page on which the tap is. */
  way?: (journey: { page: Page; sandbox: Sandbox; visit: (path: string) => Promise<void> }) => Promise<unknown>;
  tap: (page: Page) => Locator;
  /** A control that stands still and takes taps once everything is done. */
  done: (page: Page) => Locator;
}

const CASES: Case[] = [
  {
    name: 'another vehicle for the toll',
    way: async ({ page, sandbox, visit }) => {
      await visit(`/travel/${await createTravel(page, sandbox, 'Avignon')}/toll-price`);
      await page.getByRole('button', { name: 'Mon véhicule' }).click();
    },
    tap: (page) => page.getByRole('option', { name: 'Classe 5' }),
    done: (page) => page.getByRole('button', { name: 'Mentions légales' }),
  },
  {
    name: 'the next step of an emergency call',
    way: async ({ page }) => {
      await page.getByRole('button', { name: 'Appel d’urgence' }).click();
      await page.locator('app-sos-modal input').fill('06 39 98 41 27');
    },
    tap: (page) => page.locator('app-sos-modal [type=submit]'),
    done: (page) => page.getByRole('button', { name: 'Appeler le' }),
  },
  {
    name: 'another plan of the home tab',
    customer: 'Hugo Delmas',
    way: ({ page }) => page.locator('#tab-button-home').click(),
    tap: (page) => page.locator('app-plan-slider').getByRole('button', { name: 'Pass Pelm' }),
    done: (page) => page.getByRole('button', { name: 'Voir mes recharges' }),
  },
  {
    name: 'the details of a charge',
    customer: 'Hugo Delmas',
    way: async ({ page }) => {
      await page.locator('#tab-button-home').click();
      await page.locator('app-plan-slider').getByRole('button', { name: 'Pass Pelm' }).click();
    },
    tap: (page) => page.locator('app-home app-charging-transaction').getByRole('button', { expanded: false }),
    done: (page) => page.getByRole('button', { name: 'Voir mes recharges' }),
  },
];

for (const { name, customer, way, tap, done } of CASES) {
  test(`nothing jumps: ${name}`, async ({ page, openApp, sandbox, visit }) => {
    await openApp(customer);
    await way?.({ page, sandbox, visit });
    await tap(page).click({ trial: true });
    await watchShifts(page);
    await shiftsSoFar(page);

    await tap(page).click();
    await done(page).click({ trial: true });
    expect(await shiftsSoFar(page)).toBeLessThanOrEqual(0.02);
  });
}

test('the page of a tab keeps its height while another one covers it, with or without the tab bar', async ({
  page,
  openHome,
}) => {
  await openHome('Hugo Delmas');
  const home = page.locator('app-home');
  const account = home.getByRole('button', { name: 'Mon compte' });
  await account.click({ trial: true });
  const heights = await home.evaluateHandle((element) => {
    const seen = new Set<number>();
    // The page has no height while it is hidden.
    new ResizeObserver(() => element.clientHeight && seen.add(element.clientHeight)).observe(element);
    return seen;
  });
  await account.click();
  await pageStands(page);
  await page.locator('app-account').getByRole('button', { name: 'Fermer' }).click();
  await home.getByRole('button', { name: 'Voir mes consos' }).first().click();
  await expect(page).toHaveURL('/pending-transactions');
  await pageStands(page);
  expect(await heights.evaluate((seen) => seen.size)).toBe(1);
});
