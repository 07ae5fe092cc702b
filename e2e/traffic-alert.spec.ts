/*
 * Plays the life of a traffic alert through the travel cards and the alert page, and ends with the
 * feed of messages about a travel. Most steps go through the page, while the sandbox supplies
 * alerts that exist beforehand, makes answers late or faulty, and tells which requests arrived.
 * Each test makes its own travel, then opens the list of travels or goes straight to the page it
 * needs. The footer of a card is both the way to the alert and the place where the result is read.
 */
import type { Locator, Page } from '@playwright/test';

import { expect, test } from './fixtures.ts';
import { createAlert, createTravel } from './travel.ts';

const alertOf = (page: Page): Locator => page.locator('app-travel-card .footer');
const confirm = (page: Page): Locator => page.getByRole('button', { name: 'Je confirme' });

test.beforeEach(({ openApp }) => openApp('Camille Marchand'));

test('an alert for one day is created, found again after a restart, switched off and deleted', async ({
  page,
  sandbox,
  visit,
}) => {
  await createTravel(page, sandbox);
  await visit('/travel/my-travels');
  await alertOf(page).click();
  // The day offered at first is either of these two, so both labels are accepted.
  await page.getByRole('button', { name: /Aujourd'hui|Demain/ }).click();
  const nextYear = new Date().getFullYear() + 1;
  // The space after the 1 keeps out days such as the 11th. The first match has to be 1 January of
  // next year, as the text of the card confirms below.
  await page
    .getByRole('button', { name: /^1 \S+ 2/ })
    .first()
    .dblclick();
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await page.getByRole('button', { name: 'Plage horaire' }).click();
  const hours = page.locator('app-alert-timeranges');
  await hours.getByLabel('Début').fill('07:45');
  await hours.getByLabel('Fin').fill('09:15');
  // Emptying the field must not lose the end of the range: the card still has to say 09:15.
  await hours.getByLabel('Fin').fill('');
  await hours.getByRole('button', { name: 'Je confirme' }).dblclick();
  await expect(hours).toHaveCount(0);
  await confirm(page).dblclick();
  await expect(alertOf(page)).toHaveText(`1er janvier ${nextYear}07:45 - 09:15`);

  // After the reload the alert can no longer come from the memory of the page, so what is opened
  // next has been read again.
  await page.reload();
  await expect(page).toHaveURL('/tabs/motorway');
  await visit('/travel/my-travels');
  await alertOf(page).click();
  await page.getByRole('switch').click();
  await expect(page.getByRole('button', { name: 'Plage horaire' })).toBeDisabled();
  await confirm(page).click();
  await expect(alertOf(page).locator('img')).toHaveAttribute('src', /bell-off/);

  await alertOf(page).click();
  await page.getByRole('button', { name: "Supprimer l'alerte" }).dblclick();
  await expect(alertOf(page)).toHaveText('Créer une alerte trafic');
  await expect(page).toHaveURL('/travel/my-travels');
  const sent = (await sandbox.requests('/trafficalert')).map(({ method }) => method);
  // Reads are left out, as their number does not matter. The exact list also proves that the
  // double clicks on the confirm and delete buttons sent one request each.
  expect(sent.filter((method) => method !== 'GET')).toEqual(['POST', 'PUT', 'DELETE']);
});

test('an alert on weekdays that is refused can be completed', async ({ page, sandbox, visit }) => {
  await createTravel(page, sandbox);
  await visit('/travel/my-travels');
  await alertOf(page).click();
  await page.getByRole('switch').click();
  // No weekday is chosen yet, and that is what gets the alert refused. The page has to stay open
  // with its choices, so that the days can be added.
  await confirm(page).click();
  await expect(page.getByRole('alert')).toContainText("Une erreur serveur s'est produite");
  await page.getByRole('button', { name: 'mardi' }).click();
  await page.getByRole('button', { name: 'dimanche' }).click();
  await confirm(page).click();
  // The list is exact: "M" for mardi and "D" for dimanche, and no other day selected.
  await expect(alertOf(page).locator('app-day-letter.selected')).toHaveText(['M', 'D']);
});

test('an alert is created although the answer is lost', async ({ page, sandbox, visit }) => {
  await createTravel(page, sandbox);
  await visit('/travel/my-travels');
  await alertOf(page).click();
  // The request does reach the server before the connection is cut, so the alert exists although
  // the page sees a failure. The pattern ends at `trafficalert`, so reads under longer paths pass,
  // and after one loss the route is removed.
  await page.route('**/trafficalert', async (route) => {
    await route.fetch();
    await route.abort();
    await page.unroute('**/trafficalert');
  });
  await confirm(page).click();
  await expect(alertOf(page)).toContainText(/Aujourd'hui|Demain/);
});

test('an alert page that is left open over midnight makes an alert for the new day', async ({
  page,
  sandbox,
  visit,
}) => {
  // The clock is installed before the reload, so that the app starts with it and its timers follow
  // the jumps below.
  await page.clock.install();
  await page.reload();
  await createTravel(page, sandbox);
  await visit('/travel/my-travels');
  await alertOf(page).click();
  const day = page.locator('app-alert-create .date button').first();
  await expect(day).toHaveText(/Aujourd'hui|Demain/);
  // Opening the picker and closing it again chooses no day, so the label must still be free to
  // follow the clock.
  await day.click();
  await page.locator('app-alert-date-picker').getByRole('button', { name: 'Fermer' }).click();
  // One day later both possible starts end at the same label: "Demain" has become today, and
  // "Aujourd'hui" must have moved on to the new day.
  await page.clock.fastForward('24:00:00');
  await expect(day).toHaveText("Aujourd'hui");
  await confirm(page).click();
  await expect(alertOf(page)).toContainText("Aujourd'hui");
  await page.clock.fastForward('24:00:00');
  await expect(alertOf(page)).not.toContainText("Aujourd'hui");
});

test('an alert that cannot be read can be asked for again', async ({ page, sandbox, visit }) => {
  const travelId = await createTravel(page, sandbox);
  await createAlert(sandbox, travelId);
  // Only the first read fails, so the reload button gets the stored alert.
  await sandbox.answer({ path: `/trafficalert/travel/${travelId}`, status: 500, once: true });
  await visit('/travel/my-travels');
  await alertOf(page).click();
  await expect(page.getByText("Une erreur serveur s'est produite")).toBeVisible();
  await page.getByRole('button', { name: 'Recharger la page' }).click();
  await expect(page.getByRole('button', { name: 'lundi' })).toHaveAttribute('aria-pressed', 'true');
});

test('an alert that is read late does not take the place of the one on screen', async ({ page, sandbox, visit }) => {
  const [late, shown] = [await createTravel(page, sandbox), await createTravel(page, sandbox)];
  await createAlert(sandbox, late);
  const { alertId } = await createAlert(sandbox, shown);
  await sandbox.answer({ path: `/trafficalert/travel/${late}`, delay: 1500 });
  // The wait starts before the visit that causes the request, which could otherwise be missed.
  const request = page.waitForRequest(`**/trafficalert/travel/${late}`);
  await visit(`/travel/${late}/alert-create?update=true`);
  await expect(page.locator('app-alert-create [aria-busy]')).toBeVisible();
  await visit(`/travel/${shown}/alert-create?update=true`);
  const deletion = page.getByRole('button', { name: "Supprimer l'alerte" });
  await expect(deletion).toBeVisible();
  // The late answer must have arrived before the deletion is tapped. Otherwise the test would pass
  // without the two alerts ever competing.
  await (await request).response();
  await deletion.click();
  // The address of the last deletion tells which alert the page held: it must carry the id of the
  // alert on screen, not that of the late one.
  await expect
    .poll(async () => (await sandbox.requests('/trafficalert')).findLast(({ method }) => method === 'DELETE')?.url)
    .toBe(`/trafficalert/${alertId}`);
});

test('what people write about a travel, with their pictures', async ({ page, sandbox, visit }) => {
  const travelId = await createTravel(page, sandbox);
  const feed = page.locator('app-twitter-feed');
  await sandbox.answer({ path: '/tweets', status: 404, once: true });
  await visit(`/travel/${travelId}/twitter-feed`);
  await page.locator('ion-modal').getByRole('button', { name: 'Fermer' }).click();
  await feed.getByRole('button', { name: 'Recharger la page' }).click();

  await expect(feed.getByRole('heading', { name: 'En direct sur mon trajet' })).toBeVisible();
  const stuck = feed.getByRole('article').filter({ hasText: 'Bouchon' }).first();
  await expect(stuck).toContainText(/Trafic A\d+ *@trafic_a\d+ • \d+ min/);
  // An image that failed to load has a natural width of 0, so this proves that the picture really
  // arrived and not just its element.
  await expect(stuck.locator('.media')).not.toHaveJSProperty('naturalWidth', 0);
  await expect(feed.getByRole('article').filter({ hasNotText: 'Bouchon' }).first().locator('.media')).toHaveCount(0);

  await sandbox.answer({ path: '/tweets', body: [] });
  await visit(`/travel/${await createTravel(page, sandbox)}/twitter-feed`);
  await expect(page.getByText("Il n'y a aucun tweets sur votre trajet")).toBeVisible();
});
