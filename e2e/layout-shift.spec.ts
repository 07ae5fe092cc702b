/*
 * Measures whether pages jump when a user acts. Each case of a table runs through the same steps:
 * reach the page, wait until the control stands still, start watching, act, wait for the result,
 * and compare the shifts with a limit. Two further tests follow one measure over time instead:
 * they collect its distinct values in a set inside the page and expect a single one at the end.
 */
import type { Locator, Page } from '@playwright/test';

import { closeError, drag, pullToRefresh } from './finger.ts';
import { expect, mapStands, pageStands, test } from './fixtures.ts';
import { shiftsSoFar, watchShifts } from './layout-shift.ts';
import { chooseTrip } from './order-terms.ts';
import type { Sandbox } from './sandbox.ts';
import { createTravel } from './travel.ts';

/**
 * What happens in the way stays out of the measurement: watching starts after it and covers the
 * tap, or the pull that stands in for it, until the last control is ready.
 */
interface Case {
  name: string;
  /** Left out for a guest. */
  customer?: string;
  /** Leads from the first tab to the page on which the tap is. */
  way?: (journey: { page: Page; sandbox: Sandbox; visit: (path: string) => Promise<void> }) => Promise<unknown>;
  /** Left out where the page is pulled down, to load anew. */
  tap?: (page: Page) => Locator;
  /** A control that stands still and takes taps once everything is done. */
  done: (page: Page) => Locator;
}

const CASES: Case[] = [
  {
    name: 'another vehicle for the toll',
    way: async ({ page, sandbox, visit }) => {
      await visit(`/travel/${await createTravel(page, sandbox, 'Avignon')}/toll-price`);
      // Opens the list of vehicles beforehand, so that only the choice from it is measured.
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
  {
    name: 'personal information that could not be read at first',
    customer: 'Hugo Delmas',
    way: async ({ page, sandbox, visit }) => {
      await visit('/tabs/home/account/profile');
      await page.getByRole('button', { name: 'Modifier mon adresse' }).click({ trial: true });
      await pageStands(page);
      // Only one request fails: the pull below uses the failure up, and the measured pull then
      // gets the profile.
      await sandbox.answer({ path: '/customer/profile', status: 404, once: true });
      await pullToRefresh(page);
      // Waits for all four messages, so that the failed load has been drawn completely before the
      // measured one begins.
      await expect(page.getByText('Le service est momentanément indisponible')).toHaveCount(4);
    },
    done: (page) => page.getByRole('button', { name: 'Modifier mon adresse' }),
  },
  {
    name: 'plans that could not be read anew at first',
    customer: 'Camille Marchand',
    way: async ({ page, sandbox }) => {
      await page.locator('#tab-button-home').click();
      await page.getByRole('button', { name: 'Gérer mon solde' }).click({ trial: true });
      await pageStands(page);
      // Without "once" the failure lasts until the answer is set anew below. That happens before
      // the measured tap, which therefore succeeds.
      await sandbox.answer({ path: '/customer/plans', status: 404 });
      await pullToRefresh(page);
      await closeError(page);
      await sandbox.answer({ path: '/customer/plans' });
    },
    tap: (page) => page.getByRole('button', { name: 'Je rafraîchis' }),
    // The button for the balance is there before the tap too. The filter drops the whole home page
    // while it still offers to refresh, so this matches only after the plans have come.
    done: (page) =>
      page
        .locator('app-home')
        .filter({ hasNot: page.getByRole('button', { name: 'Je rafraîchis' }) })
        .getByRole('button', { name: 'Gérer mon solde' }),
  },
  {
    name: 'the invoices below a question that is answered',
    customer: 'Camille Marchand',
    way: async ({ page }) => {
      await page.locator('#tab-button-home').click();
      const open = page.getByRole('button', { name: 'Toutes mes factures' });
      await open.click();
      await page.locator('app-invoices-history li > button').first().click({ trial: true });
      await pageStands(page);
      // The question comes with the second visit.
      await page.getByRole('button', { name: 'Retour' }).click();
      await open.click();
    },
    tap: (page) => page.locator('app-rating').getByRole('button', { name: 'Non' }),
    done: (page) => page.locator('app-rating').getByRole('button', { name: 'Plus tard' }),
  },
  {
    name: 'a travel that is deleted from a list that cannot be read anew',
    // Three travels let the test delete the middle one, nth(1) counting from zero, with a
    // neighbour on either side.
    way: async ({ page, sandbox, visit }) => {
      for (const destination of ['Avignon', 'Marseille', 'Dijon'] as const) {
        await createTravel(page, sandbox, destination);
      }
      await visit('/travel/my-travels');
      await pageStands(page);
      await page.locator('app-travel-card').nth(1).getByRole('button', { name: 'Supprimer' }).click();
      // Set only after the list has loaded, or that first load would use up the single failure
      // instead of the one after the deletion.
      await sandbox.answer({ path: '/preview/all', status: 404, once: true });
    },
    tap: (page) => page.getByRole('button', { name: 'Je confirme' }),
    done: (page) => page.getByRole('button', { name: 'Recharger la page' }),
  },
  {
    name: 'an order that lacks the consent to its terms',
    customer: 'Camille Marchand',
    way: async ({ page, visit }) => {
      await visit('/tabs/home/option-dovel/presentation');
      await chooseTrip(page);
    },
    tap: (page) => page.locator('app-option-dovel-confirm').getByRole('button', { name: 'Je confirme' }),
    done: (page) => page.getByText('vous devez accepter'),
  },
];

for (const { name, customer, way, tap, done } of CASES) {
  test(`nothing jumps: ${name}`, async ({ page, openApp, sandbox, visit }) => {
    await openApp(customer);
    await way?.({ page, sandbox, visit });
    // A trial click waits until the control is visible, still and uncovered, but does not press
    // it. Movements from loading the page are thus over before watching starts.
    await tap?.(page).click({ trial: true });
    await watchShifts(page);
    await shiftsSoFar(page);

    // Without a tap the optional chain gives undefined and the page is pulled instead. With one,
    // click() returns a promise, which is never nullish, so the pull does not run.
    await (tap?.(page).click() ?? pullToRefresh(page));
    // The shifts are read only after this wait, as an earlier reading would miss what moves while
    // the result comes in.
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
  // The handle keeps the set in the page, where the observer goes on filling it during the steps
  // below. An observer also reports once at the start, so the first height is included. Heights of
  // 700, 0 and 700 would leave one entry, 700 and 650 two.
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

test('the buttons of a map stand on the lower drawer while a finger drags it', async ({ page, openApp }) => {
  await openApp();
  // The button and the drawer are looked up just once below, so they must be there by now.
  await mapStands(page);
  const handle = page.locator('app-map-tab').getByRole('button', { name: 'Agrandir ou réduire' });
  await handle.click({ trial: true });
  const gaps = await page.evaluateHandle(() => {
    const [button, drawer] = ['.maplibregl-ctrl-geolocate', 'app-map-tab aside'].map((name) =>
      document.querySelector(name)!,
    );
    const seen = new Set<number>();
    // Measures in every frame, so that a gap that is wrong only during the drag is noticed as
    // well. With the drawer's top at 600 and the button's bottom at 584 it adds 16.
    const look = (): void => {
      seen.add(Math.round(drawer.getBoundingClientRect().top - button.getBoundingClientRect().bottom));
      requestAnimationFrame(look);
    };
    look();
    return seen;
  });
  const { x, y, width } = (await handle.boundingBox())!;
  // Moves 200 pixels straight down, from a point 20 pixels below the top of the handle.
  await drag(page, [x + width / 2, y + 20], [x + width / 2, y + 220]);
  await handle.click({ trial: true }); // waits until the drawer stands still
  // A single other gap, after rounding to whole pixels, would add a second entry and fail the
  // test.
  expect(await gaps.evaluate((seen) => [...seen])).toEqual([16]);
});
