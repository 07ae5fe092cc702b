/*
 * Follows a driver through the motorway tab: traffic and webcams, areas and their filters, links
 * into the app, the emergency call and long use. Server failures are set with `sandbox.answer`,
 * mostly before the step that sends the request, and the phone's network and position change
 * through `pelmPhone`. Cards on the map are opened with `tapPlace`, which takes a place from the
 * sandbox's data and the element that the tap should bring up. Where a test checks that something
 * is gone, it first waits for a state in which it would have been seen.
 */
import type { Page } from '@playwright/test';

import type { AreaGetV2 } from '../src/app/domain/areas/area.ts';
import { closeError } from './finger.ts';
import { expect, mapStands, pageStands, pressBack, test } from './fixtures.ts';
import { expectRoadColours, placeOfArea, placeOfEvent, placeOfWebcam, tapPlace } from './place.ts';
import { openLink, returnAfterNight, startWith } from './start.ts';

/**
 * `moveTo` wants the latitude first, whereas the `placeOf` helpers return the longitude first.
 */
declare const pelmPhone: {
  opened: string[];
  goOffline(): void;
  goOnline(): void;
  losePosition(): void;
  moveTo(latitude: number, longitude: number): void;
};

const sos = (page: Page) => page.getByRole('button', { name: 'Appel d’urgence' }).click();

test('traffic: an event, a closed motorway with its radio, and what a webcam sees', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp();
  const event = page.locator('app-traffic-event-preview');
  await tapPlace(page, await placeOfEvent(sandbox, 'Accident'), event);
  await expect(event).toContainText('Accident sur la voie de droite');
  await expectRoadColours(page);
  await expect(event).toContainText(/Dernière mise à jour le \d\d\/\d\d\/\d{4} à \d\d:\d\d/);
  await event.getByRole('button', { name: 'Fermer' }).click();
  await expect(event).toHaveCount(0);

  const closure = page.locator('app-road-closed-preview');
  await tapPlace(page, await placeOfEvent(sandbox, 'RouteFermee'), closure);
  await expect(closure.getByRole('heading', { name: /^Autoroute A\d+ coupée$/ })).toBeVisible();
  // The radio replay plays in a loop, as it would end before the last check on a slow machine.
  await page.evaluate(() => {
    // Keeps the browser's own `play` for the replacement to call. The change has to be in place
    // before "Écouter" is tapped, as `loop` is set at the moment of playing.
    const { play } = HTMLMediaElement.prototype;
    HTMLMediaElement.prototype.play = function () {
      this.loop = true;
      return play.call(this);
    };
  });
  await closure.getByRole('button', { name: 'Écouter' }).click();
  await expect(closure.getByRole('button', { name: 'Mettre en pause' })).toBeVisible();
  // Matches a time such as 0:12 but not 0:09, so the replay has to run for a while and not merely
  // start.
  await expect(closure).toContainText('0:1');
  // A tap beside the card puts it away, and the replay goes on.
  await page.mouse.click(30, 300);
  await expect(closure).toHaveCount(0);
  // The card is built anew, yet must show the pause button: the state of the replay has to outlive
  // the card.
  await tapPlace(page, await placeOfEvent(sandbox, 'RouteFermee'), closure);
  await expect(closure.getByRole('button', { name: 'Mettre en pause' })).toBeVisible();
  await closure.getByRole('button', { name: 'Fermer' }).click();
  await expect(closure).toHaveCount(0);

  const video = page.locator('app-webcam-preview-card video');
  await tapPlace(page, await placeOfWebcam(sandbox), video);
  // A time above zero proves that the film runs; a visible but frozen video would not pass.
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.currentTime)).toBeGreaterThan(0);
  await page.getByRole('button', { name: 'Aires' }).click();
  // The card leaves with the traffic view and returns with it, so the chosen webcam is remembered
  // while the areas are shown.
  await expect(video).toHaveCount(0);
  await page.getByRole('button', { name: 'Info trafic' }).click();
  await expect(video).toBeInViewport();
  await pressBack(page);
  await expect(video).toHaveCount(0);
});

test('traffic that did not load can be asked for again, and is anew after a night', async ({
  page,
  openApp,
  sandbox,
}) => {
  // Has to be set before the app opens, so that the first load of the traffic is the one that
  // fails.
  await sandbox.answer({ path: 'layers=TrafficEvents', status: 404, once: true });
  await openApp();
  await page.getByRole('button', { name: 'Je rafraîchis' }).click();
  const loads = async () => (await sandbox.requests('layers=TrafficEvents')).length;
  // Counts the failed request and its repetition, hence more than one.
  await expect.poll(loads).toBeGreaterThan(1);
  const before = await loads();

  // Playwright's clock takes over once the first loads are through, then jumps eight hours ahead
  // without waiting for them.
  await page.clock.install();
  await page.clock.fastForward('08:00:00');
  await page.locator('#tab-button-parking').click();
  // The motorway page must really have been left, as coming back to it is what triggers the load.
  await expect(page.locator('app-highway')).toBeHidden();
  await page.locator('#tab-button-motorway').click();
  // One visit after the night costs exactly one more request.
  await expect.poll(loads).toBe(before + 1);
});

test('who comes back without a network keeps the old maps, and is told of the network alone', async ({
  page,
  openApp,
}) => {
  await openApp();
  await mapStands(page);
  // The wait is set up before the tap, or a quick answer could slip by. The car parks have to be
  // loaded before the network goes, as the test is about keeping old data.
  const parks = page.waitForResponse(/layers=CarParks/);
  await page.locator('#tab-button-parking').click();
  await parks;
  await returnAfterNight(page);
  await page.evaluate(() => pelmPhone.goOffline());
  const message = page.locator('ion-modal');
  // The parking tab is in front at this point, so starting with the motorway makes both steps a
  // real change of tab.
  for (const tab of ['motorway', 'parking']) {
    await page.locator(`#tab-button-${tab}`).click();
    await expect(message).toContainText('Problème de connexion');
    await closeError(page);
    // Once the message about the network is closed, no second one about failed data may take its
    // place.
    await expect(message).toHaveCount(0);
  }
});

test('a link takes the driver away from the question whether to load the traffic again', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  // Without `once` the traffic keeps failing, so the question cannot vanish because a later load
  // succeeded.
  await sandbox.answer({ path: 'layers=TrafficEvents', status: 404 });
  await openApp();
  await expect(page.getByRole('button', { name: 'Je rafraîchis' })).toBeVisible();
  await visit('/travel/my-travels');
  await expect(page.locator('app-my-travels')).toBeVisible();
  await expect(page.locator('app-loading-error-modal')).toHaveCount(0);
});

test('areas: one with its details, those that pass the filters, and those of the event', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp();
  await page.getByRole('button', { name: 'Aires' }).click();
  await expect(page.getByRole('heading', { name: 'En ce moment sur nos aires' })).toBeVisible();
  // Serves twice: as the sign that the tap has hit the area, and as what is tapped next to open
  // the details.
  const title = page.getByText('Aire de Taponas');
  await tapPlace(page, await placeOfArea(sandbox, 'Taponas'), title);
  await title.click();
  await expect(page.getByRole('heading', { name: 'Carburants' })).toBeVisible();
  await expect(page.getByText('Gazole', { exact: true })).toBeVisible();
  await page.getByRole('button', { name: 'Fermer' }).click();

  // Names match on a part of the text by default. Without `exact`, "Filtrer" would also find
  // "Filtrer les aires participantes".
  await page.getByRole('button', { name: 'Filtrer', exact: true }).click();
  const filters = page.locator('app-area-filters');
  const results = filters.getByRole('button', { name: /^Voir les/ });
  // The label is kept before a filter is set, so that the later check can tell whether the filters
  // changed the result.
  const all = (await results.textContent())!;
  await filters.getByRole('button', { name: 'Carburants' }).click();
  await filters.getByText('Orvane', { exact: true }).click();
  await filters.getByRole('button', { name: 'Retour' }).click();
  await filters.getByRole('button', { name: 'Restaurants' }).click();
  await filters.getByText('Brasa', { exact: true }).click();
  await expect(results).not.toHaveText(all);
  await results.click();
  // The number counts the filters in force: one fuel brand and one restaurant. The shortcut for
  // the participating areas adds to them and makes three.
  await expect(page.getByRole('button', { name: 'Filtrer 2' })).toBeVisible();

  await page.getByRole('button', { name: 'Agrandir ou réduire' }).first().click();
  await page.getByRole('button', { name: 'Filtrer les aires participantes' }).click();
  await expect(page.getByRole('button', { name: 'Filtrer 3' })).toBeVisible();
});

test('an area waits for its details, is asked for again, and has the prices of the day after a night', async ({
  page,
  openApp,
  sandbox,
}) => {
  const details = '/area/area/';
  await openApp();
  await page.getByRole('button', { name: 'Aires' }).click();
  // The details fail from the first request on, until the next answer for the same path is set
  // below.
  await sandbox.answer({ path: details, status: 404 });
  const title = page.getByText('Aire de Taponas');
  await tapPlace(page, await placeOfArea(sandbox, 'Taponas'), title);
  await title.click();
  const raised = page.locator('app-area-drawer app-bottom-drawer-sliding-content');
  const again = raised.getByRole('button', { name: 'Recharger la page' });
  await expect(again).toBeInViewport();
  // The second of delay keeps the placeholders on the screen long enough to be seen.
  await sandbox.answer({ path: details, delay: 1000 });
  // Asks for a good response, so a late 404 cannot be taken for the answer. The wait begins before
  // the tap that sends the request.
  const answer = page.waitForResponse((response) => response.url().includes(details) && response.ok());
  await again.click();
  await expect(raised.locator('app-skeleton-block').first()).toBeInViewport();
  const area = (await (await answer).json()) as AreaGetV2;
  const fuels = raised.getByRole('heading', { name: 'Carburants' });
  await expect(fuels).toBeInViewport();

  // Reuses the real answer and changes a single price, so that a reload after the night can be
  // told from the old details.
  await sandbox.answer({ path: details, body: { ...area, fuel: { ...area.fuel, gazole: 2.345 } } });
  await returnAfterNight(page);
  // The price 2.345 appears with a French decimal comma; `\s*` allows for any space, or none,
  // between name and price.
  await expect(raised).toContainText(/Gazole\s*2,345/);
  // The reload must not lower the drawer or scroll the driver away from the prices.
  await expect(fuels).toBeInViewport();
});

test('a link shows the areas with a reward, at a cold start and again in the running app', async ({
  page,
  openApp,
  visit,
}) => {
  await openApp();
  const areas = page.getByRole('button', { name: 'Aires', pressed: true });
  // This link sets no filter, which the button without a number confirms. It is the contrast to
  // the link with `REWARD` below.
  await startWith(page, 'en-route-aires');
  await expect(areas).toBeVisible();
  await expect(page.getByRole('button', { name: 'Filtrer', exact: true })).toBeVisible();

  // The second round opens the same address after the driver has gone back to the traffic. A link
  // that is ignored because its address has not changed would fail here.
  for (let round = 0; round < 2; round++) {
    await visit('/tabs/motorway?area=true&filters=REWARD');
    await expect(page.getByRole('button', { name: 'Filtrer 1' })).toBeVisible();
    await expect(page.getByRole('heading', { name: 'En ce moment sur nos aires' })).toBeVisible();
    await expect(page.getByRole('button', { name: 'Filtrer les aires participantes' })).not.toBeInViewport();
    await page.getByRole('button', { name: 'Info trafic' }).click();
    await expect(areas).toHaveCount(0);
  }

  // The link counts only once: a driver who has left the areas does not find them again after a look at another tab.
  await page.locator('#tab-button-parking').click();
  await page.locator('#tab-button-motorway').click();
  await expect(page.getByRole('button', { name: 'Info trafic', pressed: true })).toBeVisible();
});

test('a link leads past a search and a dialog that are open', async ({ page, openApp }) => {
  await openApp();
  await page.getByPlaceholder('Rechercher un lieu').fill('Lyon');
  // The results must be open before the link arrives, or there would be no search to get past.
  await expect(page.getByRole('button', { name: 'Gare de Lyon' }).first()).toBeVisible();
  await openLink(page, 'en-route-aires');
  await expect(page.getByRole('button', { name: 'Aires', pressed: true })).toBeVisible();

  await page.getByRole('button', { name: 'Filtrer', exact: true }).click();
  const filters = page.locator('app-area-filters');
  await expect(filters).toBeVisible();
  await openLink(page, 'en-route-carte-parkings');
  await expect(page.locator('app-car-parks-around-me')).toBeVisible();
  // The new page alone is not enough: a dialog left open would still lie over it.
  await expect(filters).toHaveCount(0);
});

test('help is called on the motorway and beside it, and 112 whenever anything fails', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp();
  const modal = page.locator('app-sos-modal');
  const number = modal.getByLabel('Mon numéro de téléphone');
  const confirm = modal.getByRole('button', { name: 'Valider mon numéro' });
  const called = () => page.evaluate(() => pelmPhone.opened.at(-1));
  const close = async () => {
    await modal.getByRole('button', { name: 'Fermer' }).click();
    await expect(modal).toHaveCount(0);
  };

  // Swaps the pair inside the page, as the place comes longitude first.
  await page.evaluate(([lng, lat]) => pelmPhone.moveTo(lat, lng), await placeOfArea(sandbox, 'Taponas'));
  await sos(page);
  // A German number leaves the button disabled, while the French one passes with spaces here and
  // without them in the next call.
  await number.fill('+49 171 1234567');
  await expect(confirm).toBeDisabled();
  await number.fill('06 39 98 41 27');
  await confirm.click();
  await modal.getByRole('button', { name: 'Appeler le poste de sécurité' }).click();
  await expect.poll(called).toBe('tel:0199001515');
  await close();

  // Latitude 46, longitude 0 stands for a place beside the motorway. The same dialog then offers
  // 112 instead of the security post.
  await page.evaluate(() => pelmPhone.moveTo(46, 0));
  await sos(page);
  await number.fill('0639984127');
  await confirm.click();
  const call112 = modal.getByRole('button', { name: 'Appeler le 112' });
  await call112.click();
  await expect.poll(called).toBe('tel:112');
  await close();

  // The loop undoes none of the failures, so they pile up. In the last round the service, the
  // position and the network are all gone, and the message has to name the network. The 112 button
  // must stay usable throughout.
  for (const [fail, message] of [
    [() => sandbox.answer({ path: 'is-mk-network', status: 404 }), 'Service momentanément indisponible.'],
    [() => page.evaluate(() => pelmPhone.losePosition()), 'Nous ne trouvons pas votre position.'],
    [() => page.evaluate(() => pelmPhone.goOffline()), 'Pas de connexion Internet.'],
  ] as const) {
    // The entries are functions so that a failure sets in when its turn comes, not while the list
    // is built.
    await fail();
    await sos(page);
    await expect(modal).toContainText(message);
    await expect(call112).toBeEnabled();
    await close();
  }
});

test('a hundred changes of tab leave one map, no listener and the way back as it was', async ({ page, openApp }) => {
  test.slow();
  await openApp();
  await expect(page.locator('.maplibregl-user-location-dot')).toBeInViewport();
  const inspector = await page.context().newCDPSession(page);
  await inspector.send('Performance.enable');
  // Counts the listeners that the browser still holds. The garbage is collected first, since
  // listeners of elements already dropped would otherwise be counted too.
  const listeners = async () => {
    await pageStands(page);
    await inspector.send('HeapProfiler.collectGarbage');
    const { metrics } = await inspector.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'JSEventListeners')!.value;
  };
  // One round makes four changes and ends on the motorway, so the counts before and after are
  // taken on the same tab.
  const walk = async (rounds: number) => {
    for (let round = 0; round < rounds; round++) {
      for (const tab of ['parking', 'electric', 'home', 'motorway']) {
        await page.locator(`#tab-button-${tab}`).click();
        await expect(page).toHaveURL(new RegExp(`/tabs/${tab}`));
      }
    }
  };
  // Two rounds come first so that what is built on a first visit is already in the count.
  await walk(2);
  const before = await listeners();
  await walk(25);
  // Twenty-five rounds are a hundred changes. A single listener left behind per round would add 25
  // and fail, while a few stray ones are tolerated.
  expect(await listeners()).toBeLessThan(before + 20);
  await expect(page.locator('canvas.maplibregl-canvas')).toHaveCount(1);

  // The back button closes what lies over the page, then leaves the app.
  await page.evaluate(() => document.addEventListener('pause', () => (document.title = 'away')));
  await sos(page);
  const modal = page.locator('app-sos-modal');
  await expect(modal).toBeVisible();
  // The first press may close the dialog but not send the app away. The title tells the two apart,
  // as it turns to "away" when the `pause` event fires.
  await pressBack(page);
  await expect(modal).toHaveCount(0);
  await expect(page).not.toHaveTitle('away');
  await pressBack(page);
  await expect(page).toHaveTitle('away');
});
