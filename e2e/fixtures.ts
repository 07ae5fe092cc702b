import { test as base, expect, type Page } from '@playwright/test';

import { serveBuild } from '../tools/processes.ts';
import { signIn } from './account.ts';
import { Sandbox } from './sandbox.ts';

declare const pelmPhone: { goOffline(): void; pressBack(): void };
declare const tellJourney: (message: string) => void;

/** What an earlier run of the app would have left on the phone. */
const RETURNING_USER = {
  'CapacitorStorage.GcuAcceptanceStatus': JSON.stringify({
    acceptedGcuVersion: '22.9.1',
    appVersion: '22.12.1',
    acceptanceDate: new Date(),
  }),
  'CapacitorStorage.HIGHLIGHT_VERSION': '"22.12.1"',
  'CapacitorStorage.HIGHLIGHTS_TABS_SHOWN': 'true',
};

interface Fixtures {
  /** Opens the app as someone who has used it before: terms accepted, highlights seen; a customer is signed in. */
  openApp: (customer?: string) => Promise<void>;
  /** Opens the app like `openApp`, and goes to the home tab. */
  openHome: (customer: string) => Promise<void>;
  /** Goes to a page of the running app. Loading its address would restart the app, which then opens its first tab. */
  visit: (path: string) => Promise<void>;
  /** Messages of the errors that a journey provokes on purpose; any other error fails it. */
  expectedErrors: RegExp[];
  failOnErrors: void;
  /** Sets single clicks a second apart for the app, as a journey makes them faster than fingers: none is a double tap. */
  spaceClicks: void;
}

interface WorkerFixtures {
  sandbox: Sandbox;
}

/** Each worker has a world of its own, so that one journey's orders and changes never meet another's. */
export const test = base.extend<Fixtures, WorkerFixtures>({
  sandbox: [
    async ({}, use, worker) => {
      const port = Number(process.env['PELM_PORT'] ?? 8500) + 10 * worker.parallelIndex;
      const stop = await serveBuild(port);
      await use(new Sandbox(port));
      await stop();
    },
    { scope: 'worker', timeout: 120_000 },
  ],
  baseURL: ({ sandbox }, use) => use(sandbox.appOrigin),
  expectedErrors: [[], { option: true }],
  failOnErrors: [
    async ({ page, expectedErrors }, use) => {
      const errors: string[] = [];
      page.on('pageerror', ({ message }) => errors.push(message));
      // The browser does not report errors that the framework has caught.
      await page.exposeFunction('tellJourney', (message: string) => errors.push(message));
      await page.addInitScript(() =>
        addEventListener('pelmPhoneError', (event) => tellJourney((event as CustomEvent<string>).detail)),
      );
      await use();
      const unexpected = errors.filter((message) => !expectedErrors.some((pattern) => pattern.test(message)));
      expect(unexpected, 'errors that nobody caught').toEqual([]);
    },
    { auto: true },
  ],
  spaceClicks: [
    async ({ page }, use) => {
      await page.addInitScript(() => {
        let added = 0;
        const delay = (event: MouseEvent): void => {
          if (event.type === 'mousedown' && event.detail === 1) {
            added += 1000;
          }
          Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + added });
        };
        // A drag by mouse measures its speed with the first three.
        for (const type of ['mousedown', 'mousemove', 'mouseup', 'click'] as const) {
          addEventListener(type, delay, true);
        }
      });
      await use();
    },
    { auto: true },
  ],
  visit: ({ page }, use) =>
    use((path) =>
      page.evaluate((address) => {
        history.pushState(null, '', address);
        dispatchEvent(new PopStateEvent('popstate'));
      }, path),
    ),
  openApp: async ({ page, sandbox }, use) => {
    await sandbox.reset();
    await use(async (customer) => {
      const kept = { ...RETURNING_USER, ...(customer && (await signIn(page, sandbox, customer))) };
      // This file has the same storage as the app, but does not start the app.
      await page.goto('/assets/i18n/fr.json');
      await page.evaluate((values) => Object.assign(localStorage, values), kept);
      await page.goto('/');
      await expect(page.locator('ion-tab-bar')).toBeVisible();
    });
  },
  openHome: ({ openApp, page }, use) =>
    use(async (customer) => {
      await openApp(customer);
      await page.locator('#tab-button-home').click();
    }),
});

export { expect };

/** Waits until the map stands: by then the app has sent all requests of its start. */
export async function mapStands(page: Page): Promise<void> {
  await expect(page.getByRole('button', { name: 'Me localiser' })).toBeVisible();
  // The code of this component loads after the map, and requests the traffic at once.
  await expect(page.locator('app-traffic-on-map')).toBeAttached();
}

/** Takes the phone offline once the app has loaded the traffic: before that, the app would report the lost network. */
export async function loseNetwork(page: Page): Promise<void> {
  await mapStands(page);
  await page.waitForFunction(() =>
    performance.getEntriesByType('resource').some(({ name }) => name.includes('layers=TrafficEvents')),
  );
  await page.evaluate(() => pelmPhone.goOffline());
}

/** Waits until the page has come in: the page before it has gone, and nothing else is about to open. */
export async function pageStands(page: Page): Promise<void> {
  await page.waitForFunction(
    () =>
      !document.body.ariaBusy &&
      [...document.querySelectorAll('ion-router-outlet')].every(
        ({ children }) => [...children].filter((child) => child.matches('.ion-page:not(.ion-page-hidden)')).length < 2,
      ),
  );
}

/** Presses the phone's back button, once the page that the user leaves has come in. */
export async function pressBack(page: Page): Promise<void> {
  await pageStands(page);
  await page.evaluate(() => pelmPhone.pressBack());
}
