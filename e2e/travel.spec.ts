/*
 * Follows a saved travel through its page: opening, alert, road map, deletion, refreshing and
 * choice of route. Tests save their travels straight through the sandbox and then act as the
 * driver does, so the creation form plays no part here. Failures, delays and changed answers come
 * from `sandbox.answer` or from `page.route`, and are set before the step that sends the request.
 * Where the order of events matters, a promise holds an answer back until the page has reached the
 * state under test.
 */
import type { Page } from '@playwright/test';

import type { Travel } from '../src/app/domain/travel/travel.ts';
import { closeError, pullToRefresh } from './finger.ts';
import { expect, loseNetwork, test } from './fixtures.ts';
import { openLink, returnAfterNight } from './start.ts';
import { createAlert, createTravel } from './travel.ts';

declare const pelmPhone: { goOnline(): void };

/**
 * Ionic keeps the pages beneath the current one in the document, so two travels opened in turn
 * give two displays. The last is the one on top.
 */
const journal = (page: Page) => page.locator('app-travel-display').last();
const roadMap = (page: Page) => journal(page).getByRole('link', { name: 'Feuille de route' });

/** Pulls the page down once it shows its travel, and from its top: a tap may have scrolled it a little. */
async function refresh(page: Page): Promise<void> {
  await expect(journal(page).locator('app-pelm-loader')).toBeHidden();
  await journal(page)
    .locator('ion-content')
    .evaluate((content) => (content as HTMLElement & { scrollToTop(): Promise<void> }).scrollToTop());
  await pullToRefresh(page);
}

test('a saved travel is opened, watched, read step by step and deleted', async ({ openApp, page, sandbox, visit }) => {
  await openApp('Camille Marchand');
  await createAlert(sandbox, await createTravel(page, sandbox));
  await visit('/travel/my-travels');
  await page.locator('app-travel-card .points').click();
  await expect(journal(page).locator('app-travel-dashboard')).toContainText(
    /\d+ km\s*de voyage\s*\dh\d\d\s*de conduite/,
  );

  const bell = journal(page).locator('app-alert-toolbar-button');
  // The second click of the pair must not switch the alert on again: the list of PUT requests
  // below holds a single 'disable'.
  await bell.getByRole('button', { name: 'Désactiver l’alerte' }).dblclick();
  await expect(bell).toContainText('Votre alerte trafic a été désactivée');
  // With `once`, a single request fails. The refused 'enable' is still expected among the recorded
  // requests, because it was sent.
  await sandbox.answer({ path: '/enable', status: 500, once: true });
  await bell.getByRole('button', { name: 'Activer l’alerte' }).click();
  await expect(page.getByRole('alert')).toContainText("Une erreur serveur s'est produite");
  const switched = (await sandbox.requests('/trafficalert/')).filter(({ method }) => method === 'PUT');
  // The last part of the address tells which way the alert was switched:
  // /trafficalert/21001/disable gives 'disable'.
  expect(switched.map(({ url }) => url.split('/').at(-1))).toEqual(['disable', 'enable']);

  await roadMap(page).click();
  const steps = page.locator('app-travel-steps');
  await expect(steps.locator('app-origin-step')).toContainText(/C’est parti\s!\s*Lyon/);
  await expect(steps.locator('app-navigation-step').first()).toContainText(/min - à \d+ km\s*Suivre/);
  await expect(steps.locator('app-destination-step')).toContainText(/Arrivée\s*\dh\d\d - à \d+ km\s*Marseille/);
  await steps.getByRole('button', { name: 'Retour' }).click();

  const remove = journal(page).getByRole('button', { name: 'Supprimer mon trajet' });
  await remove.click();
  await expect(page.locator('ion-action-sheet')).toContainText("l'alerte trafic associée");
  await page.getByRole('button', { name: 'Non' }).click();
  // The refused sheet has to be gone before the button is pressed again, so that the next answer
  // goes to a new sheet and not to one that is closing.
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await remove.dblclick();
  await page.getByRole('button', { name: 'Oui, je supprime' }).dblclick();
  await expect(page).toHaveURL('/tabs/motorway');
  // Both the button and the confirmation were clicked twice. One DELETE shows that the extra
  // clicks sent nothing.
  const deletions = (await sandbox.requests('/travel/')).filter(({ method }) => method === 'DELETE');
  expect(deletions).toHaveLength(1);
  await visit('/travel/my-travels');
  await expect(page.locator('app-travel-card')).toHaveCount(0);
});

test('a travel that cannot be read can be asked for again, and so can its refreshing', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  const travelId = await createTravel(page, sandbox);
  // Used twice, first for the opening and then for the refreshing. Each use fails one request, so
  // the retry that follows gets the real answer.
  const fail = { path: `/travel/${travelId}/alternates-light`, status: 500, once: true };
  const retry = journal(page).getByRole('button', { name: 'Je rafraîchis' });
  await sandbox.answer(fail);
  await visit(`/travel/${travelId}`);
  await retry.click();
  await expect(roadMap(page)).toBeVisible();
  await sandbox.answer(fail);
  await refresh(page);
  await retry.click();
  await roadMap(page).click();
  await expect(page.locator('app-destination-step')).toContainText('Marseille');
});

test('a travel can be read before its map is there', async ({ openApp, page, sandbox, visit }) => {
  await openApp();
  const travelId = await createTravel(page, sandbox);
  // There is no `once` here, so the styles of the map keep failing for the whole test. The loader
  // must still go away and the road map must still open.
  await sandbox.answer({ server: 'mapProvider', path: '/styles/', status: 500 });
  await visit(`/travel/${travelId}`);
  await expect(journal(page).locator('app-pelm-loader')).toBeHidden();
  await roadMap(page).click();
  await expect(page.locator('app-destination-step')).toContainText('Marseille');
});

test('a travel that is opened without a network comes with it', async ({ openApp, page, sandbox, visit }) => {
  await openApp();
  const travelId = await createTravel(page, sandbox);
  // The network goes after the travel is saved but before its page opens, so the first reading is
  // the one that fails.
  await loseNetwork(page);
  await visit(`/travel/${travelId}`);
  await closeError(page);
  await expect(journal(page).getByRole('button', { name: 'Je rafraîchis' })).toBeVisible();
  // Nobody taps 'Je rafraîchis' after this. Being online again must be enough to bring both the
  // travel and its map.
  await page.evaluate(() => pelmPhone.goOnline());
  await expect(roadMap(page)).toBeVisible();
  await expect(journal(page).locator('canvas')).toBeVisible();
  await expect(journal(page).locator('app-pelm-loader')).toBeHidden();
});

test('a travel is deleted although the answer is lost, and whoever follows a link meanwhile stays there', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  const [first, second] = [await createTravel(page, sandbox), await createTravel(page, sandbox, 'Dijon')];
  const remove = async () => {
    await journal(page).getByRole('button', { name: 'Supprimer mon trajet' }).click();
    await page.getByRole('button', { name: 'Oui, je supprime' }).click();
  };
  // Opened by the test once the driver is on the other travel. Until then the answer to the
  // deletion is held back.
  const isElsewhere = Promise.withResolvers<void>();
  await page.route(/\/travel\/\d+\/[^/]+$/, async (route) => {
    // The pattern fits other requests for a travel too, such as /travel/1001/alternates-light,
    // which go on untouched.
    if (route.request().method() !== 'DELETE') {
      return route.fallback();
    }
    // The order makes the answer lost, and not the request: `fetch` lets the server delete the
    // travel, the wait outlasts the driver's departure, and `abort` then shows the app a broken
    // connection. Aborting first would leave the travel saved.
    await route.fetch();
    await isElsewhere.promise;
    await route.abort();
  });
  await visit(`/travel/${first}`);
  await remove();
  await openLink(page, `en-route&id=${second}`);
  await expect(page).toHaveURL(`/travel/${second}`);
  // From here the first deletion fails on a page that the driver has left. The address and the
  // Dijon sheet must not change because of it.
  isElsewhere.resolve();
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await expect(journal(page).locator('app-travel-sheet')).toContainText('Dijon');

  // The promise is already resolved, so this deletion is aborted as soon as the server has
  // answered. The driver has stayed this time, and must reach the tab without seeing an error.
  await remove();
  await expect(page).toHaveURL('/tabs/motorway');
  await expect(page.locator('app-error')).toHaveCount(0);
});

test('of two travels each page shows its own, whichever answer comes first', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  const [late, shown] = [await createTravel(page, sandbox), await createTravel(page, sandbox, 'Dijon')];
  // The first travel answers two seconds late, which leaves time to open the second one above it.
  await sandbox.answer({ path: `/travel/${late}/alternates-light`, delay: 2000, once: true });
  // Listening starts before the visit, since a request sent earlier than the listener would be
  // missed.
  const request = page.waitForRequest(new RegExp(`/travel/${late}/alternates-light`));
  await visit(`/travel/${late}`);
  // Left without `await` on purpose: it is the promise of the late response. Waiting here would
  // let the first travel finish before the second is opened.
  const answer = (await request).response();
  await openLink(page, `en-route&id=${shown}`);
  // The late answer has now arrived, so the checks below would catch it if it had overwritten the
  // page on top.
  await answer;
  // A locator is looked up again at each use: this one reads the Dijon page now, and the Marseille
  // page after the way back.
  const distances = journal(page).locator('app-travel-dashboard');
  await expect(distances).toContainText('195 km');
  await expect(journal(page).locator('app-travel-sheet')).toContainText('Dijon');
  await journal(page).getByRole('button', { name: 'Retour' }).click();
  await expect(distances).toContainText('299 km');
  await expect(journal(page).locator('app-travel-sheet')).toContainText('Marseille');
});

test('a travel that was planned in the evening tells in the morning what has happened on its road', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  // The real answer is kept so that the morning's answer can be built from it, with the same
  // travel and fewer routes.
  const read = page.waitForResponse(/alternates-light/);
  await visit(`/travel/${await createTravel(page, sandbox)}`);
  const travel = (await (await read).json()) as Travel;
  const closure = journal(page).locator('app-road-closed-preview');
  await expect(journal(page).locator('app-travel-dashboard')).toContainText('299 km');
  await expect(closure).toBeHidden();

  // The road of the second route is closed.
  await sandbox.answer({
    path: '/alternates-light',
    body: { ...travel, alternateRoutes: travel.alternateRoutes.slice(1) },
  });
  // `slice(1)` drops the first route, so the one that was second now comes first. The return must
  // read the travel again for its closure at 290 km to appear.
  await returnAfterNight(page);
  await expect(closure).toContainText('290 km - A51');
});

test('a travel that no road leads to shows its points, and says so', async ({ openApp, page, sandbox, visit }) => {
  await openApp();
  await visit(`/travel/${await createTravel(page, sandbox, 'Ajaccio')}`);
  // The `s` flag lets `.*` run across line breaks, as the two points may stand on separate lines.
  await expect(journal(page)).toContainText(/Aucun itinéraire n’a été trouvé.*Lyon.*Ajaccio/s);
  await expect(journal(page).locator('app-pelm-loader')).toBeHidden();
  await journal(page).getByRole('button', { name: 'Aires' }).click();
  await expect(page.getByText('Il n’y a aucune aire sur ce trajet')).toBeVisible();
  // Without a route there is nothing to guide along, so the button that starts guidance must be
  // absent.
  await expect(page.getByRole('button', { name: 'En route' })).toHaveCount(0);
});

test('the route that is chosen on the map brings its own figures, and the bulletin for the road that it finds closed', async ({
  openApp,
  page,
  sandbox,
  visit,
}) => {
  await openApp();
  const travelId = await createTravel(page, sandbox);
  await visit(`/travel/${travelId}`);
  const figures = journal(page).locator('app-travel-dashboard');
  const price = journal(page).locator('app-travel-toll-amount app-price');
  const closure = journal(page).locator('app-road-closed-preview');
  await expect(figures).toContainText('299 km');
  await expect(closure).toBeHidden();
  // `textContent` reads once and does not try again, unlike `expect`. It therefore comes after 299
  // km has shown that the figures of the first route are there.
  const first = await price.textContent();

  await journal(page).getByRole('button', { name: 'Carte' }).click();
  const map = page.locator('app-travel-multimap');
  await map.locator('app-alternate-routes-menu button').nth(1).click();
  await map.getByRole('button', { name: 'Retour' }).click();
  await expect(closure).toContainText('290 km - A51');
  await journal(page).getByRole('button', { name: 'Carte' }).click();
  // The same road is closed, further on.
  await map.getByRole('button', { name: '352 km' }).click();
  await map.getByRole('button', { name: 'Retour' }).click();
  await expect(closure).toContainText('331 km - A51');
  await expect(figures).toContainText('352 km');
  await expect(price).not.toHaveText(first!);
  await expect(closure.getByRole('heading', { name: 'Autoroute A51 coupée' })).toBeVisible();
  // Replaces `play` inside the page to get hold of the element that plays, wherever it was
  // created. The promise resolves at the first call, so it is not awaited before the click that
  // causes that call: the test would hang.
  const played = page.evaluateHandle(
    () =>
      new Promise<HTMLMediaElement>((resolve) => {
        const { play } = HTMLMediaElement.prototype;
        HTMLMediaElement.prototype.play = function () {
          resolve(this);
          // The real method still runs, so the sound starts and the button can change to 'Mettre
          // en pause'.
          return play.call(this);
        };
      }),
  );
  await closure.getByRole('button', { name: 'Écouter' }).click();
  const sound = await played;
  await expect(closure.getByRole('button', { name: 'Mettre en pause' })).toBeVisible();

  // Holds the refreshed travel back, which makes the time between asking and receiving long enough
  // to look at. Meanwhile the sheet is marked busy, and the closure and the option stay on screen.
  const isSeen = Promise.withResolvers<void>();
  await page.route(/alternates-light/, async (route) => {
    await isSeen.promise;
    await route.continue();
  });
  await refresh(page);
  await expect(journal(page).locator('app-travel-sheet [aria-busy]')).toBeVisible();
  await expect(closure).toBeVisible();
  await expect(journal(page).getByRole('button', { name: 'Avec l’option Dovel' })).toBeVisible();
  // The new answer brings the choice back to the first route: 352 km becomes 299 km, and the
  // closure at 331 km goes.
  isSeen.resolve();
  await expect(figures).toContainText('299 km');
  await expect(closure).toBeHidden();
  // The handle still points to the element that was playing, so its state can be read although the
  // button that controls it is hidden. A bulletin that has left the screen must not go on
  // speaking.
  expect(await sound.evaluate(({ paused }) => paused)).toBe(true);
});
