import type { Page } from '@playwright/test';

import { expect, mapStands, pageStands, test } from './fixtures.ts';
import { createTravel } from './travel.ts';

declare const pelmPhone: { account?: { settled(): Promise<void> } };

/** Buttons that are not tapped, as they end the visit or remove what the next button needs. */
const LAST = /Supprimer|Me déconnecter|Trigger app crash/;
/** All that can be tapped on the page in front. */
const TARGETS =
  '.ion-page:not(.ion-page-hidden, :has(.ion-page:not(.ion-page-hidden))) :is(a[href], button:enabled, [role=button])';

// Without animations, the app never has to wait for the end of one.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** Waits until no page loads, no request runs and nothing else is about to open, so that the next tap counts. */
async function settle(page: Page): Promise<void> {
  await page.evaluate(async () => {
    do {
      await pelmPhone.account!.settled();
    } while (document.body.ariaBusy);
  });
}

async function closeAll(page: Page): Promise<void> {
  const overlays = page.locator('ion-modal, ion-popover, ion-alert, ion-action-sheet, ion-picker');
  await overlays.evaluateAll((open) =>
    Promise.all((open as unknown as { dismiss(): Promise<boolean> }[]).map((one) => one.dismiss())),
  );
}

/** Taps each control of a page in turn, and opens the page anew before each tap. */
async function followAll(page: Page, visit: (path: string) => Promise<void>, path: string): Promise<void> {
  const open = async (): Promise<void> => {
    await visit(path);
    await settle(page);
    await pageStands(page);
  };
  await open();
  const names = await page
    .locator(TARGETS)
    .evaluateAll((targets) => targets.map((target) => target.ariaLabel ?? (target as HTMLElement).innerText.trim()));
  expect(names.length, `things to tap on ${path}`).toBeGreaterThan(0);
  for (const [index, name] of names.entries()) {
    if (LAST.test(name)) continue;
    const target = page.locator(TARGETS).nth(index);
    if (!(await target.count())) continue; // an earlier tap has closed its card for good
    await target.evaluate((element: HTMLElement) => element.click());
    await settle(page);
    expect.soft(await page.locator('app-page-not-found').count(), `"${name}" on ${path}`).toBe(0);
    await closeAll(page);
    await open();
  }
}

const TOURS: [string, string | undefined, string[]][] = [
  [
    'a guest',
    undefined,
    [
      '/tabs/motorway',
      '/tabs/electric',
      '/tabs/parking',
      '/tabs/home/user/login',
      '/tabs/home/user/help-informations',
      '/bluetooth-activation/rappel-activation-badge',
      '/bluetooth-activation/scan-numero-serie',
    ],
  ],
  [
    'a customer on the tabs',
    'Camille Marchand',
    ['/tabs/home', '/tabs/motorway', '/tabs/home/account', '/tabs/home/account/profile'],
  ],
  [
    'a customer who looks after his account',
    'Sarah Benali',
    [
      '/tabs/home',
      '/invoices-details',
      '/pending-transactions',
      '/tabs/home/option-dovel/detail',
      '/tabs/home/option-dovel/claim',
      '/tabs/home/option-tavik/detail',
      '/pelm-team/presentation',
    ],
  ],
  ['a holder of the pass', 'Hugo Delmas', ['/tabs/home', '/tabs/electric', '/charging-pools-around-me']],
  [
    'a driver around here',
    undefined,
    ['/areas-around-me', '/traffic-around-me', '/travel/create', '/travel/my-travels'],
  ],
  [
    'a driver with a travel',
    undefined,
    ['', '/travel-steps', '/toll-price', '/alert-create', '/twitter-feed', '/areas/map', '/traffic/list'],
  ],
  ['a tester', 'Camille Marchand', ['/debug/debug-home', '/debug/modals-test', '/debug/plan']],
];

for (const [who, customer, paths] of TOURS) {
  test(`all that ${who} taps leads somewhere`, async ({ openApp, page, sandbox, visit }) => {
    test.slow();
    await openApp(customer);
    await mapStands(page);
    page.on('popup', (popup) => void popup.close());
    const root = who === 'a driver with a travel' ? `/travel/${await createTravel(page, sandbox)}` : '';
    for (const path of paths) {
      await followAll(page, visit, root + path);
    }
  });
}
