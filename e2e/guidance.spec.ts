/*
 * Journeys with guidance from its start to its end: arriving, changing to another travel or a
 * station, covering the guidance with other pages, failing to start, and driving for long. Before
 * each test a travel from Lyon to Avignon is saved and its page opened, so that startGuidance
 * finds its button there. The tests then steer the simulated phone through pelmPhone and read the
 * results from the page, from the requests that the sandbox has noted, and from the phone's
 * remaining listeners. Links stand for a user who comes back to the app from elsewhere.
 */
import type { CDPSession, Page } from '@playwright/test';
import type { Point } from 'geojson';

import type { Travel } from '../src/app/domain/travel/travel.ts';
import { expect, pageStands, pressBack, test } from './fixtures.ts';
import { drive, planGuidance, startGuidance } from './guidance.ts';
import { tapPlace } from './place.ts';
import { openLink } from './start.ts';
import { askTheWay, drawer } from './station.ts';

declare const pelmPhone: {
  calls: unknown[];
  failing: Set<string>;
  listeners: Map<string, Set<unknown>>;
  leaveRoute(): void;
};
/**
 * These two exist only where the init script of the last group has run; in the page of another
 * test, reading them throws a ReferenceError.
 */
declare const intervals: Set<unknown>;
declare let isInHaste: boolean;

const TRAFFIC = '/navigation/traffic-events';

/**
 * A locator looks for its element anew at each use, so these can be called before the element is
 * there.
 */
const bar = (page: Page) => page.locator('app-navigation-bottom-bar');
const banner = (page: Page) => page.locator('app-traffic-event-banner');
const close = (page: Page) => page.getByRole('button', { name: 'Arrêter la navigation' });
/** Opens a link to the travel whose page has this path. */
const openTravel = (page: Page, path: string) => openLink(page, `en-route&id=${path.split('/').at(-1)}`);

test.beforeEach(async ({ openApp, page, sandbox, visit }) => {
  await openApp();
  await drive(page, 1);
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
});

test('a driver sees what lies ahead, is led back to the way and arrives', async ({ page, sandbox }) => {
  await startGuidance(page);
  // The length of the whole way. The journey by a station relies on the same number to tell the
  // two ways apart.
  await expect(bar(page)).toContainText('215 km');

  // The driver closes the banner that showed by itself, then opens another by a tap on the map.
  await banner(page).getByRole('button', { name: 'FERMER' }).click();
  await expect(banner(page)).toHaveCount(0);
  // Where the mark of an event lies on the map is not known, so each attempt clicks down the
  // middle of the screen, at 22 points from 120 to 540. If no banner opens within a second, toPass
  // starts over, as the map may not have been ready.
  await expect(async () => {
    for (let y = 120; y < 560; y += 20) {
      await page.mouse.click(195, y);
    }
    // The exact name matters: by default names match in any case, and "Fermer" would also find the
    // "FERMER" of the banner that shows by itself.
    await expect(banner(page).getByRole('button', { name: 'Fermer', exact: true })).toBeVisible({ timeout: 1000 });
  }).toPass();
  await banner(page).getByRole('button', { name: 'Fermer', exact: true }).click();

  await drive(page, 1000);
  await page.getByRole('button', { name: 'En détail' }).click();
  await drive(page, 1);
  await page.getByRole('button', { name: 'PASSAGER' }).click();
  await page.locator('app-area').getByRole('button', { name: 'Fermer' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.getByRole('button', { name: 'Non merci' }).click();

  // The app has already asked for the traffic, so the test counts from here: leaving the route
  // must add exactly one request.
  const asked = (await sandbox.requests(TRAFFIC)).length;
  await page.evaluate(() => pelmPhone.leaveRoute());
  await expect.poll(async () => (await sandbox.requests(TRAFFIC)).length).toBe(asked + 1);

  // At 50 km a second even the whole 215 km would take less than five seconds.
  await drive(page, 50_000);
  const finish = page.getByRole('button', { name: 'TERMINER MON TRAJET' });
  await expect(finish).toBeVisible();
  // The back button must not dismiss the message of the arrival, since its button is pressed next.
  await pressBack(page);
  // The second click of the pair must not lead one page further back than the travel.
  await finish.dblclick();
  await expect(page).toHaveURL(/travel\/\d+$/);
  await expect(page.locator('app-navigation, ion-modal')).toHaveCount(0);
});

test('another travel that a link opens takes the place of the one that is driven only once it is started', async ({
  page,
  sandbox,
}) => {
  await startGuidance(page);
  const other = await planGuidance(sandbox, 'Lyon', 'Valence');
  await openTravel(page, other);
  // The page of the first travel stays in the document beneath this one, so the newest is the
  // last.
  const journal = page.locator('app-travel-display').last();
  await expect(journal).toContainText('Valence');
  await journal.getByRole('button', { name: 'En route' }).click();
  await page.locator('app-confirm-travel-navigation').getByRole('button', { name: 'Fermer' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await page.evaluate(() => pelmPhone.leaveRoute());
  // The new way must still lead to Avignon, as the other travel was opened but not started. The
  // address writes the longitude first: 4.8055,43.9493. The list has a single entry, so no other
  // way was asked for until now.
  await expect
    .poll(async () => (await sandbox.requests('/directions/')).map(({ url }) => url))
    .toEqual([expect.stringContaining(';4.8055,43.9493?')]);

  await journal.getByRole('button', { name: 'En route' }).click();
  await page.getByRole('button', { name: 'Utiliser la navigation Pelm' }).click();
  await expect(page).toHaveURL('/travel/navigation');
  await expect(bar(page)).toContainText('97 km');
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await close(page).click();
  await expect(page.locator('app-navigation')).toHaveCount(0);
});

test('whoever follows the news of the travel that he drives is still guided, also along a new way', async ({
  page,
  sandbox,
}) => {
  const driven = new URL(page.url()).pathname;
  const map = `${driven}/traffic/map`;
  const id = driven.split('/').at(-1);
  await page.getByRole('button', { name: 'Carte' }).click();
  await expect(page).toHaveURL(map);
  // While one page replaces another, both are in the document. Waiting until the first is hidden
  // keeps startGuidance from meeting the buttons of two pages.
  await pageStands(page);
  await startGuidance(page);
  await page.evaluate(() => pelmPhone.leaveRoute());
  await expect.poll(async () => (await sandbox.requests('/directions/')).length).toBe(1);

  const openStations = async () => {
    await openLink(page, `en-route-trajet-bornes&id=${id}`);
    await expect(page).toHaveURL(`${driven}/charging-stations/map`);
  };
  await openStations();
  await pressBack(page);
  await expect(page).toHaveURL('/travel/navigation');
  // The pages beneath the guidance would end it.
  for (const link of ['en-route', 'en-route-roadmap-map']) {
    // The stations are opened again for each link, so that every time the link arrives while a
    // page lies over the guidance.
    await openStations();
    await openLink(page, `${link}&id=${id}`);
    await expect(page).toHaveURL('/travel/navigation');
  }
  await expect(close(page)).toBeInViewport();
  await expect(bar(page)).toContainText('km');
});

test('a driver who is guided along his travel goes to one of its stations, then on along the travel', async ({
  page,
  sandbox,
}) => {
  const travel = new URL(page.url()).pathname;
  const id = travel.split('/').at(-1);
  await startGuidance(page);
  // The test repeats the app's own request for the travel to learn where a station lies, because
  // the tap on the map needs its coordinates.
  const [{ url }] = await sandbox.requests('/alternates-light');
  const answer = await fetch(sandbox.backEnd + url, { headers: { 'x-api-version': '5' } });
  const [{ chargingLocations }] = ((await answer.json()) as Travel).alternateRoutes;
  const station = chargingLocations!.featureCollection.features[0].geometry as Point;
  const openStations = async () => {
    await openLink(page, `en-route-trajet-bornes&id=${id}`);
    await expect(page).toHaveURL(`${travel}/charging-stations/map`);
  };
  await openStations();
  await tapPlace(page, station.coordinates, drawer(page).locator('h2').first());
  await askTheWay(page);
  await page.getByRole('button', { name: 'Utiliser la navigation Pelm' }).click();
  await expect(page).toHaveURL('/travel/navigation');
  // The pattern accepts a text in which no "215" comes before "km": "12 km" matches and "215 km"
  // does not. The guidance must therefore lead to the station and no longer to Avignon.
  await expect(bar(page)).toContainText(/^((?!215).)*km/);
  await openStations();
  await startGuidance(page);
  await expect(bar(page)).toContainText('215 km');
});

test('whoever arrives while another page lies over the guidance ends it there', async ({ page, sandbox }) => {
  await startGuidance(page);
  const travel = await planGuidance(sandbox, 'Lyon', 'Valence');
  await openTravel(page, travel);
  await expect(page.locator('app-travel-display').last()).toContainText('Valence');
  await drive(page, 50_000);
  await page.getByRole('button', { name: 'TERMINER MON TRAJET' }).click();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page).toHaveURL(travel);
  // A set of size 0 shows that the guidance has stopped listening to the progress of the drive,
  // although the user was on another page when it ended.
  await expect.poll(() => page.evaluate(() => pelmPhone.listeners.get('MapboxNav.onProgressChange')?.size)).toBe(0);

  // Going back must skip the ended guidance and show the travel that was driven.
  await pressBack(page);
  await expect(page.locator('app-navigation')).toHaveCount(0);
  await expect(page.locator('app-travel-display')).toContainText('Avignon');
});

test('guidance ends with its page, and a start that fails leads back', async ({ page }) => {
  await startGuidance(page);
  // If the second click went back once more, the travel page would be gone and the next
  // startGuidance would find no button.
  await close(page).dblclick();
  await expect(page.locator('app-navigation')).toHaveCount(0);
  await startGuidance(page);
  await pressBack(page);
  await expect(page.locator('app-navigation')).toHaveCount(0);

  await page.evaluate(() => pelmPhone.failing.add('MapboxNav.startNavigation'));
  await page.getByRole('button', { name: 'En route' }).click();
  // The address of the guidance stands only until the failed start leads back, so the wait has to
  // begin before the click.
  const started = page.waitForURL(/navigation$/);
  await page.getByRole('button', { name: 'Utiliser la navigation Pelm' }).click();
  await started;
  await expect(page).toHaveURL(/travel\/\d+$/);
  await expect(page.getByText("La navigation n'a pas pu démarrer")).toBeVisible();
  await expect(page.locator('app-navigation, .work-cover')).toHaveCount(0);
});

test.describe('an hour on the road', () => {
  // A small map is drawn faster.
  test.use({ viewport: { width: 320, height: 320 }, deviceScaleFactor: 1 });

  /** Speeds up the timers of a drive: those of a second, of a banner, and between two requests for the traffic. */
  test.beforeEach(async ({ page, sandbox, openApp, visit }) => {
    // An init script takes effect when a page loads. The outer beforeEach has already opened the
    // app, so it is opened a second time below.
    await page.addInitScript(() => {
      // The originals are kept first, as the replacements would otherwise call themselves.
      const [startInterval, stopInterval, startTimeout] = [setInterval, clearInterval, setTimeout];
      // Only the three listed delays are divided by 100, and only in haste: 1000 becomes 10 ms and
      // 300_000 becomes 3 seconds, while 500 stays 500. The delay is worked out when a timer is
      // set, so one that already runs keeps its pace.
      const haste = (time = 0) => (isInHaste && [1000, 20_000, 300_000].includes(time) ? time / 100 : time);
      Object.assign(globalThis, {
        isInHaste: false,
        intervals: new Set(),
        setInterval: (run: () => void, time?: number) => {
          const id = startInterval(run, haste(time));
          intervals.add(id);
          return id;
        },
        clearInterval: (id: number) => {
          stopInterval(id);
          // Removing the id keeps the size of the set equal to the number of intervals that still
          // run, which the test compares before and after the drive.
          intervals.delete(id);
        },
        setTimeout: (run: () => void, time?: number, ...values: []) => startTimeout(run, haste(time), ...values),
      });
    });
    await openApp();
    await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  });

  test('takes no more memory than its first minutes, and leaves nothing behind', async ({ page }) => {
    // Triples the time limit, as the two waits below may take 60 and 200 seconds.
    test.slow();
    const browser = await page.context().newCDPSession(page);
    // The second line of the paragraph holds the distance; parseInt stops at the first character
    // that is no digit, so "184 km" gives 184.
    const kilometresLeft = async () => parseInt((await bar(page).locator('p').innerText()).split('\n')[1], 10);
    await expect(page.locator('app-travel-display app-pelm-loader')).toBeHidden();
    // The count is taken once the loader has gone, so that intervals of a page still loading are
    // not part of it.
    const runs = await page.evaluate(() => intervals.size);
    await page.evaluate(() => (isInHaste = true));
    await drive(page, 216);
    await startGuidance(page);
    await expect.poll(kilometresLeft, { timeout: 60_000 }).toBeLessThan(185);
    // The first measure comes after some 30 of the 215 km, when the guidance has settled, and the
    // second after some 160. Growth of up to a tenth is accepted: 50 MB may become just under 55.
    const early = await memory(page, browser);
    await expect.poll(kilometresLeft, { timeout: 200_000 }).toBeLessThan(55);
    const late = await memory(page, browser);
    expect(late).toBeLessThan(early * 1.1);

    await close(page).click();
    await expect(page.locator('app-navigation')).toHaveCount(0);
    expect(await page.evaluate(() => intervals.size)).toBe(runs);
    // A name may stay in the map with an empty set; only sets that still hold a listener count as
    // left behind.
    expect(
      await page.evaluate(() =>
        [...pelmPhone.listeners].filter(([name, { size }]) => size && /^MapboxNav|^Guidance/.test(name)),
      ),
    ).toEqual([]);
  });
});

/** The memory in bytes that the page uses. */
async function memory(page: Page, browser: CDPSession): Promise<number> {
  // The phone's record of calls grows with the drive and belongs to the test, not to the app, so
  // it is emptied before the measure. The collection that follows leaves only what is still in
  // use.
  await page.evaluate(() => (pelmPhone.calls.length = 0));
  await browser.send('HeapProfiler.collectGarbage');
  return (await browser.send('Runtime.getHeapUsage')).usedSize;
}
