/*
 * Makes travels the way a driver does, by search, current position, recent search, map or link,
 * and checks what the app does when answers come late, fail or are no longer wanted. The helpers
 * find the parts of the pages and carry out the usual steps, from the destination to the origin
 * and then the creation. Tests that depend on timing hold an answer back until the page has
 * reached a certain state. The requests that the sandbox has recorded then show how often the app
 * really asked.
 */
import type { Locator, Page } from '@playwright/test';

import { closeError } from './finger.ts';
import { expect, pageStands, pressBack, test } from './fixtures.ts';
import type { Sandbox } from './sandbox.ts';
import { openLink } from './start.ts';

/**
 * This object lives in the page, not in the test process, so it can be used only inside functions
 * passed to `page.evaluate`.
 */
declare const pelmPhone: {
  emit(plugin: string, event: string, data: object): void;
  goOffline(): void;
  goOnline(): void;
};

interface Point {
  name: string;
}

/**
 * Ionic keeps earlier pages in the document and marks them with this class, so a plain selector
 * could find a page that is out of sight.
 */
const shown = (page: Page, name: string) => page.locator(`${name}:not(.ion-page-hidden)`);
const suggestion = (place: Locator | Page, name: string) =>
  place.locator('app-location-suggestion-item button').filter({ hasText: name }).first();
const points = (page: Page) => page.locator('app-travel-create-waypoints b');
const create = (page: Page) => page.getByRole('button', { name: 'Je crée mon trajet' }).click();

/**
 * Gives the texts that were searched for, in the order of the requests. For "places/Lyon.json" it
 * yields "Lyon"; a pair of coordinates such as "4.83,45.76" is a lookup of a position and is
 * dropped.
 */
const searched = async (sandbox: Sandbox) =>
  (await sandbox.requests('/mapbox.places/'))
    .map(({ url }) => decodeURIComponent(url).match(/places\/(.*)\.json/)![1])
    .filter((text) => !/^[\d.-]+,[\d.-]+$/.test(text));
const creations = async (sandbox: Sandbox) =>
  (await sandbox.requests('/travel/light')).filter(({ method }) => method === 'POST');

async function planFromTab(page: Page, destination: string): Promise<void> {
  await page.getByRole('button', { name: 'Créer un trajet' }).click();
  await chooseDestination(page, destination);
}

async function chooseDestination(page: Page, destination: string): Promise<void> {
  const search = shown(page, 'app-travel-point-search');
  await search.getByPlaceholder('Où allez-vous ?').fill(destination);
  await suggestion(search, destination).click();
}

async function useCurrentPosition(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Utiliser ma position actuelle' }).click();
  await expect(points(page).first()).toBeVisible();
}

test('a travel with a stop: by suggestion, by current position, by recent search, and in another order', async ({
  page,
  openApp,
  visit,
  sandbox,
}) => {
  await openApp();
  await planFromTab(page, 'Mâcon');
  await useCurrentPosition(page);
  await expect(points(page)).toHaveText([/Rue/, 'Mâcon']);

  const modal = page.locator('ion-modal');
  // Tapping the last point replaces it: Mâcon gives way to Valence. Mâcon then comes back as a
  // stop from the recent searches, where the first choice had put it, and stands before the
  // destination.
  await points(page).last().click();
  await modal.getByPlaceholder('Où allez-vous ?').fill('Valence');
  await suggestion(modal, 'Valence').click();
  await expect(modal).toHaveCount(0);
  await page.getByRole('button', { name: 'Ajouter une étape' }).click();
  await modal.locator('app-recent-searches').getByText('Mâcon', { exact: true }).click();
  await expect(points(page)).toHaveText([/Rue/, 'Mâcon', 'Valence']);
  await expect(modal).toHaveCount(0);

  const handle = async (index: number) => {
    const { x, y, width, height } = (await page.locator('ion-reorder').nth(index).boundingBox())!;
    return [x + width / 2, y + height / 2] as const;
  };
  // Both handles are measured before the drag, because the rows move once it begins. Handle 2
  // belongs to Valence, and dropping it on handle 0 puts it before the other two.
  const [from, to] = [await handle(2), await handle(0)];
  await page.mouse.move(...from);
  await page.mouse.down();
  // The steps in between make the page see a movement rather than a single jump.
  await page.mouse.move(...to, { steps: 10 });
  await page.mouse.up();
  await expect(points(page)).toHaveText(['Valence', /Rue/, 'Mâcon']);

  await create(page);
  await expect(page).toHaveURL(/\/travel\/\d+$/);
  await expect(page.locator('app-travel-loader')).toHaveCount(0);
  // The page shows no loader of its own, which would say the same again.
  await expect(page.locator('app-travel-display app-pelm-loader')).toHaveCount(0);
  // Taking a second creation out of the list, and expecting none, proves that one tap made one
  // travel.
  const [{ body }, second] = await creations(sandbox);
  expect((body as { travelPoints: Point[] }).travelPoints.map(({ name }) => name)).toEqual([
    expect.stringContaining('Valence'),
    expect.stringContaining('Rue'),
    expect.stringContaining('Mâcon'),
  ]);
  expect(second).toBeUndefined();

  // A message about the new travel leads to its page, beneath the map. That page is open, so its way back stays.
  const journal = page.url();
  await page.getByRole('button', { name: 'Carte' }).click();
  await expect(page).toHaveURL(/traffic/);
  await pageStands(page);
  await openLink(page, `en-route&id=${journal.split('/').at(-1)}`);
  await expect(page).toHaveURL(journal);
  // The message must not have put a second copy of the travel on top: one step back leaves it for
  // the motorway tab.
  await pressBack(page);
  await expect(page).toHaveURL('/tabs/motorway');
  await expect(page.locator('app-travel-display')).toHaveCount(0);
  await visit('/travel/my-travels');
  await page.locator('app-travel-card').click();
  await page.locator('app-travel-display').getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL('/travel/my-travels');
});

test('a search asks once for each pause and shows its answer with the next frame', async ({
  page,
  openApp,
  visit,
  sandbox,
}) => {
  // The script is added before the app opens, so the app finds the replaced `fetch` from its first
  // request on. Only answers to place searches are rebuilt; the others pass through as they are.
  await page.addInitScript(() => {
    const send = globalThis.fetch;
    // The count is left on the root element, where the test can read it as the attribute
    // `data-rows-of-next-frame`.
    const countRows = () => {
      const rows = document.querySelectorAll('app-location-suggestion-item').length;
      document.documentElement.dataset['rowsOfNextFrame'] = String(rows);
    };
    globalThis.fetch = async (...request) => {
      const response = await send(...request);
      if (!response.url.includes('/mapbox.places/')) {
        return response;
      }
      const parts = [new Uint8Array(await response.arrayBuffer())];
      // The rows are counted in the first frame after the app has read the last part.
      const pull = (body: ReadableStreamDefaultController) => {
        // The first pull hands over the whole answer, and the second finds the list empty and
        // closes the stream. A high water mark of 0 means nothing is pulled ahead, so that second
        // pull comes when the app reads on.
        const part = parts.pop();
        if (part) {
          body.enqueue(part);
        } else {
          // Frame callbacks run before the frame is painted. The timeout puts the count behind the
          // others of that frame, so rows drawn in it are included.
          requestAnimationFrame(() => setTimeout(countRows));
          body.close();
        }
      };
      return new Response(new ReadableStream({ pull }, { highWaterMark: 0 }), response);
    };
  });
  await openApp();
  await page.locator('#tab-button-home').click();
  await expect(page.locator('canvas')).toHaveCount(0);
  await visit('/travel/destination-search');
  // A script in the page types the text, without a map, so that even a busy machine makes no pauses.
  await page.getByPlaceholder('Où allez-vous ?').evaluate(async (field: HTMLInputElement) => {
    for (const text of ['L', 'Ly', 'Lyo', 'Lyon']) {
      field.value = text;
      // Setting the value from a script fires no event, so the app would not notice the text
      // without this one.
      field.dispatchEvent(new Event('input'));
      await new Promise((resolve) => setTimeout(resolve, 100));
    }
  });
  await expect(suggestion(page, 'Lyon')).toBeVisible();
  // The four texts come 100 milliseconds apart, so the app must wait longer than that before it
  // asks; otherwise "L" or "Ly" would be in the list too.
  expect(await searched(sandbox)).toEqual(['Lyon']);
  // A missing attribute becomes 0 and fails as well, so the test cannot pass without a count.
  expect(Number(await page.locator('html').getAttribute('data-rows-of-next-frame'))).toBeGreaterThan(0);
});

test('late and failed answers leave neither a wrong place nor a second travel', async ({ page, openApp, sandbox }) => {
  await openApp();
  await page.getByRole('button', { name: 'Créer un trajet' }).click();
  const search = shown(page, 'app-travel-point-search');
  const field = search.getByPlaceholder('Où allez-vous ?');
  await sandbox.answer({ path: 'places/Paris', delay: 1500 });
  const paris = page.waitForRequest(/places\/Paris/);
  await field.fill('Paris');
  // The promise is kept without waiting, so that Valence can be typed while the answer for Paris
  // is still on its way.
  const late = (await paris).response();
  await field.fill('Valence');
  await expect(suggestion(search, 'Valence')).toBeVisible();
  // Valence is chosen only after the late answer is in, when Paris would have replaced the
  // suggestions if the app had accepted it.
  await late;
  await suggestion(search, 'Valence').click();

  // The path is a pattern that fits coordinates, such as "places/4.83,45.76", so the lookup of the
  // position fails once while searches by name still work.
  await sandbox.answer({ path: 'places/[\\d.]+,', status: 500, once: true });
  await page.getByRole('button', { name: 'Utiliser ma position actuelle' }).click();
  await expect(page.getByText('Recherche de position')).toBeHidden();
  await useCurrentPosition(page);

  await sandbox.answer({ path: 'travel/light', status: 500, once: true });
  await create(page);
  await page.getByRole('button', { name: 'Je réessaie' }).waitFor();
  const wishedAgain = Promise.withResolvers<void>();
  // The server makes the travel at once, but its answer waits until the promise is resolved. That
  // leaves time to go back and ask for the same travel again.
  await page.route(/travel\/light/, async (route) => {
    const response = await route.fetch();
    await wishedAgain.promise;
    await route.fulfill({ response });
  });
  await page.getByRole('button', { name: 'Je réessaie' }).click();
  await expect(page.getByText('Calcul de votre itinéraire')).toBeVisible();
  await pressBack(page);
  await expect(page.locator('app-travel-loader')).toHaveCount(0);
  await create(page);
  await expect(page.getByText('Calcul de votre itinéraire')).toBeVisible();
  wishedAgain.resolve();
  await expect(page).toHaveURL(/\/travel\/\d+$/);
  await expect(page.locator('app-travel-loader')).toHaveCount(0);
  // The two are the refused request and its retry. The last tap on the button must have joined the
  // retry that was still pending, since a third request would mean a second travel.
  expect(await creations(sandbox)).toHaveLength(2);
});

test('each search without a network says so, and a tap on the field takes up the one that failed', async ({
  page,
  openApp,
  visit,
}) => {
  await openApp();
  await visit('/travel/origin-search');
  const field = page.getByPlaceholder('D’où partez-vous ?');
  await expect(field).toBeFocused();
  await page.evaluate(() => pelmPhone.goOffline());
  await field.fill('Lyon');
  await closeError(page);
  // Two rounds show that the message comes back for each failure. It is closed in between, so the
  // second round cannot find the first message.
  for (let tap = 1; tap <= 2; tap++) {
    await page.getByRole('button', { name: 'Utiliser ma position actuelle' }).click();
    await expect(page.locator('app-error')).toContainText('Problème de connexion');
    await closeError(page);
  }
  await page.evaluate(() => pelmPhone.goOnline());
  // The text is still in the field and nothing is typed, so the tap alone has to start the failed
  // search again.
  await field.click();
  await expect(suggestion(page, 'Lyon')).toBeVisible();
});

test('a travel that was given up does not open when it is ready, but is among the saved ones', async ({
  page,
  openApp,
  visit,
  sandbox,
}) => {
  await openApp();
  await planFromTab(page, 'Valence');
  await useCurrentPosition(page);
  const loader = page.locator('app-travel-loader');
  const givenUp = Promise.withResolvers<void>();
  await page.route(/travel\/light/, async (route) => {
    const response = await route.fetch();
    await givenUp.promise;
    await route.fulfill({ response });
  });
  const listsRead = async () => (await sandbox.requests('/preview/all')).length;
  // The count is taken before the creation, so a later rise can only come from a list that was
  // read afterwards.
  const before = await listsRead();
  await create(page);
  await loader.waitFor();
  await pressBack(page);
  await expect(loader).toHaveCount(0);
  await page.getByRole('button', { name: 'Annuler' }).click();
  await expect(page).toHaveURL('/tabs/motorway');
  await expect(page.locator('app-travel-create')).toHaveCount(0);
  givenUp.resolve();
  // A new read of the list shows that the app has dealt with the held answer. Checking sooner for
  // a travel page that opened by itself would prove nothing.
  await expect.poll(listsRead).toBeGreaterThan(before);
  await visit('/travel/my-travels');
  await expect(page.locator('app-travel-card')).toHaveText([/Valence/]);
  await expect(page.locator('app-travel-display')).toHaveCount(0);
});

test('a place found on the map, or one from a link, is the destination of a new travel', async ({ page, openApp }) => {
  // The platform is stored before the scripts of the app run, so the app already finds it when it
  // starts.
  await page.addInitScript(() => localStorage.setItem('pelmPhone.platform', 'ios'));
  await openApp();
  await page.getByPlaceholder('Rechercher un lieu').fill('Gare');
  await expect(suggestion(page, 'Gare')).toBeVisible();
  const height = async () => (await page.locator('app-location-suggestions-list').boundingBox())!.height;
  const before = await height();
  // No real keyboard opens in the browser, so its event is sent by hand. The list must become
  // shorter to make room for it.
  await page.evaluate(() => pelmPhone.emit('Keyboard', 'keyboardWillShow', { keyboardHeight: 500 }));
  await expect.poll(height).toBeLessThan(before);

  await suggestion(page, 'Gare').click();
  await page.getByRole('button', { name: 'Créer un trajet' }).click();
  await useCurrentPosition(page);
  await expect(points(page)).toHaveText([/Rue/, /Gare/]);
  await page.getByRole('button', { name: 'Annuler' }).click();
  await expect(page).toHaveURL('/tabs/motorway');

  // The phone knows the user's address by now, so the app asks only for the destination.
  await openLink(page, 'tous-mes-trajets');
  await chooseDestination(page, 'Lyon');
  await expect(page).toHaveURL('/travel/create');
  await expect(points(page)).toHaveText([/Rue/, 'Lyon']);
});
