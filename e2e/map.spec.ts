/*
 * Checks the map that the tabs share and the maps of the pages above them: how they move, follow
 * the user, and cope with a slow or absent network. Positions on the screen are pixel pairs from
 * `userAt` and `userRestsAt`, compared before and after a gesture or a move of the phone. Places
 * on earth come as longitude and latitude, while the phone's `moveTo` takes the latitude first.
 * Orders to the phone go through `phone`, and delays of the map's server through `sandbox`, set
 * before the map that they are to hit is opened.
 */
import type { Page } from '@playwright/test';

import { closeError } from './finger.ts';
import { expect, mapStands, pageStands, test } from './fixtures.ts';
import { openParking, openTab } from './parks.ts';
import {
  PIN,
  expectRoadColours,
  expectStations,
  placeOfWebcam,
  tapPlace,
  userAt,
  userRestsAt,
  zoomOf,
} from './place.ts';
import { createTravel } from './travel.ts';

declare const pelmPhone: { account: { settled(): Promise<void> } };

/** Gives the simulated phone an order, such as to move. */
const phone = (page: Page, order: string, ...values: (number | string)[]) =>
  page.evaluate(
    ([name, args]) =>
      (globalThis as unknown as { pelmPhone: Record<string, (...values: unknown[]) => void> }).pelmPhone[name](...args),
    [order, values] as const,
  );

test('the tabs share one map, which follows the fingers, stands without network or through links, and finds the user', async ({
  page,
  openApp,
}) => {
  const canvas = page.locator('canvas.maplibregl-canvas');
  const user = page.locator('.maplibregl-user-location-dot');

  await openApp();
  await expect(user).toBeInViewport();
  // Marks this very element. The last line of the test looks for the mark, so a canvas built anew
  // along the way would fail it.
  await canvas.evaluate((element) => (element.id = 'first'));

  await phone(page, 'openLink', 'https://pelm.example/app/pelm?page=en-route-aires');
  await expect(page.getByRole('button', { name: 'Aires', pressed: true })).toBeVisible();
  await expect(canvas).toBeVisible();

  // Read before the drag, this pair is the reference for the checks that follow, including the one
  // after the user is located again.
  const [x, y] = await userAt(page);
  await page.mouse.move(200, 350); // above the drawer, which rises as soon as the areas are there
  await page.mouse.down();
  await page.mouse.move(200, 250, { steps: 10 });
  // The map does not glide on when the finger rests before it leaves the screen.
  await page.evaluate(async () => {
    await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
    await new Promise((rested) => setTimeout(rested, 300));
  });
  await page.mouse.up();
  // The map follows the pointer one to one: dragged from 350 to 250, it takes the user's dot 100
  // pixels up.
  await expect.poll(() => userAt(page)).toEqual([x, y - 100]);
  // The pointer now rests 100 pixels below the dot. Zooming in around it pushes the dot further
  // up, past `y - 120`.
  await page.mouse.move(x, y);
  await page.mouse.wheel(0, -600);
  await expect.poll(async () => (await userAt(page))[1]).toBeLessThan(y - 120);
  const moved = await userRestsAt(page);

  await phone(page, 'goOffline');
  await openTab(page, 'electric');
  await closeError(page);
  // Changing the tab without a network must leave the view exactly where the wheel had left it.
  expect(await userAt(page)).toEqual(moved);
  await phone(page, 'goOnline');
  await openTab(page, 'home');
  // The home tab shows no map, so the canvas is out of the document here and has to come back as
  // the same element.
  await expect(canvas).toHaveCount(0);

  const { carParks } = await openParking(page);
  const { coordinates: place } = carParks.featureCollection.features[7].geometry;
  // The coordinates are longitude first, as GeoJSON has them, hence the swap.
  await phone(page, 'moveTo', place[1], place[0]);
  await page.locator('.maplibregl-ctrl-geolocate').click();
  await expect.poll(() => userAt(page)).toEqual([x, y]);
  // Index 7 is used in both lists, which relies on the features and the view models being in the
  // same order.
  await tapPlace(page, place, page.getByRole('heading', { name: carParks.viewModel[7].name }));
  await expect(page.locator('#first')).toBeVisible();
});

test('the map finds a user who allows it only in the settings of the phone', async ({ page, openApp }) => {
  const locate = page.locator('.maplibregl-ctrl-geolocate');
  const user = page.locator('.maplibregl-user-location-dot');
  await openApp();
  await expect(user).toBeInViewport();
  await phone(page, 'refuse', 'location');
  await phone(page, 'moveTo', 45.76, 4.84);
  await expect(locate).toBeDisabled();

  // The permission changes while the app is in the background, as it does when a user goes to the
  // phone's settings. The button must work once the app is back.
  await phone(page, 'sendToBackground');
  await phone(page, 'allow', 'location');
  await phone(page, 'bringToForeground');
  await locate.click();
  await expect(user).toBeInViewport();
  await expect(locate).toHaveAttribute('aria-pressed', 'true');
});

for (const path of ['/tabs/motorway', '/traffic-around-me']) {
  test(`the map of ${path} follows a driver at his own zoom, until he looks at something else`, async ({
    page,
    openApp,
    sandbox,
    visit,
  }) => {
    const follows = page.getByRole('button', { name: 'Me localiser', pressed: true });
    const user = page.locator('.maplibregl-user-location-dot');
    const [longitude, latitude] = await placeOfWebcam(sandbox);
    await openApp();
    await visit(path);
    await pageStands(page);
    await phone(page, 'moveTo', latitude, longitude);
    await expect(follows).toBeVisible();
    await expect(user).toBeInViewport();
    const middle = await userRestsAt(page);

    // The wheel turns 100 pixels above the dot. As the map zooms around the pointer, the dot
    // leaves the middle, which shows that the zoom took effect.
    await page.mouse.move(middle[0], middle[1] - 100);
    await page.mouse.wheel(0, 300);
    await expect.poll(() => userAt(page)).not.toEqual(middle);
    await userRestsAt(page);
    // Read after the map has come to rest, since a value from the middle of the zoom would differ
    // from the later one.
    const zoom = await zoomOf(page);
    // A thousandth of a degree of latitude is about 111 metres. The map must bring the dot back to
    // the middle without touching the driver's zoom.
    await phone(page, 'moveTo', latitude + 0.001, longitude);
    await expect.poll(() => userAt(page)).toEqual(middle);
    expect(await zoomOf(page)).toBe(zoom);

    await phone(page, 'moveTo', latitude, longitude);
    await expect.poll(() => userAt(page)).toEqual(middle);
    // A click can come too early to hit the pin, so click and check are repeated together. The
    // short timeout lets a miss lead to the next try soon.
    await expect(async () => {
      await page.mouse.click(middle[0], middle[1] - PIN);
      await expect(page.locator('app-webcam-preview-card')).toBeInViewport({ timeout: 1000 });
    }).toPass();
    await expect(follows).toHaveCount(0);
    // One degree is about 111 kilometres, far off the screen. The dot can leave the view only if
    // the map has stopped following.
    await phone(page, 'moveTo', latitude + 1, longitude);
    await expect(user).not.toBeInViewport();
  });
}

test('one tile that never answers keeps nothing else off the maps', async ({ page, openApp, sandbox, visit }) => {
  // Holds back one matching tile for ten minutes. As `once` covers a single request, the second
  // map needs a call of its own.
  const loseTile = () =>
    sandbox.answer({ server: 'mapProvider', path: 'streets-v8/.*pbf', delay: 600_000, once: true });
  await loseTile();
  await openApp();
  await openTab(page, 'electric');
  await expectStations(page);
  await loseTile();
  await visit('/traffic-around-me');
  await pageStands(page);
  await expectRoadColours(page);
});

for (const path of ['/areas-around-me', '/traffic-around-me', '/travel/ID/areas/map']) {
  test(`a map that does not come can be left, and asked for again without a network (${path})`, async ({
    page,
    openApp,
    sandbox,
    visit,
  }) => {
    await openApp();
    await mapStands(page);
    // Two of the three paths have no "ID" and pass unchanged, though a travel is created for them
    // too.
    const address = path.replace('ID', String(await createTravel(page, sandbox)));
    // Set after the first map stands, so that the two-minute delay hits the style of the map
    // opened next.
    await sandbox.answer({ server: 'mapProvider', path: '/styles/', delay: 120_000 });
    await visit(address);
    await pageStands(page);
    await page.evaluate(() => pelmPhone.account.settled());
    const map = page.locator('.ion-page:not(.ion-page-hidden)').last();
    await expect(map.getByText('Chargement de la carte')).toBeVisible();

    await phone(page, 'goOffline');
    for (const name of ['Je rafraîchis', 'Annuler']) {
      // A trial click checks that the button is visible, enabled and not covered, but does not
      // press it. Both buttons can thus be tested and the page is still there for "Retour".
      await map.getByRole('button', { name }).click({ trial: true });
    }
    await map.getByRole('button', { name: 'Retour' }).click();
    await expect(page).not.toHaveURL(address);
  });
}
