/*
 * Opens parks on the map of the parking tab and checks the drawers, the back button and the
 * reloading of the data. openParking returns the very answer that the page received, so names and
 * coordinates in the tests come from the data on screen. tapPark then taps the first park of a
 * kind and waits for the given element. The answer is caught while the tab opens, so openParking
 * has to be what triggers the loading.
 */
import { expect, pressBack, test } from './fixtures.ts';
import { shiftsSoFar, watchShifts } from './layout-shift.ts';
import { handles, openParking, openTab, tapPark } from './parks.ts';
import { returnAfterNight } from './start.ts';

declare const pelmPhone: { pressBack(): void };

test('each kind of park tells what it offers, and the back button lowers it step by step', async ({
  page,
  openApp,
}) => {
  await openApp();
  // Must start before the tab opens, so that shifts during its loading are counted as well.
  await watchShifts(page);
  const { carParks, carPoolingParks, multimodalParks } = await openParking(page);
  await expect(
    page.locator('app-car-parks-around-me').getByRole('button', { name: 'Je me connecte' }),
  ).toBeInViewport();
  expect(await shiftsSoFar(page)).toBeLessThan(0.02);
  const heading = (name: string) => page.locator('app-car-parks-around-me').getByRole('heading', { name });

  // tapPark taps the first feature, so the name comes from the first view model; the two lists
  // must have the same order.
  const tollPark = heading(`Parking télépéage ${carParks.viewModel[0].name}`);
  await tapPark(page, carParks, tollPark);
  await page.getByRole('button', { name: 'Covoiturage' }).click();
  await expect(tollPark).not.toBeInViewport();
  const sharedPark = heading(`Parking covoiturage ${carPoolingParks.viewModel[0].name}`);
  await tapPark(page, carPoolingParks, sharedPark);

  const multimodal = heading('LE PARC MULTIMODAL DE DADAZORERADO');
  await tapPark(page, multimodalParks, multimodal);
  await expect(sharedPark).toHaveCount(0);
  await handles(page).first().click();
  const spaces = page.getByText('P1 : 84 places restantes sur 120');
  await expect(spaces).toBeInViewport();
  const website = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'Zaziro Var Udor' }).click();
  await (await website).close();

  const picture = page.locator('app-multimodal-park-detail img');
  // Each pair names what one press of the back button hides and what it leaves. The three presses
  // go from the places to the heading, from the heading to the picture, and from the picture to
  // the bare map with its locating button.
  for (const [gone, left] of [
    [spaces, multimodal],
    [multimodal, picture],
    [picture, page.getByRole('button', { name: 'Me localiser' })],
  ]) {
    await pressBack(page);
    await expect(gone).not.toBeInViewport();
    await expect(left).toBeInViewport();
  }
});

test('an open park tells how many places are free after a night', async ({ page, openApp, sandbox }) => {
  await openApp();
  const parks = await openParking(page);
  const detail = page.locator('app-multimodal-park-detail');
  await tapPark(page, parks.multimodalParks, detail);
  await handles(page).first().click();
  await expect(detail).toContainText('P1 : 84 places restantes sur 120');

  const [park] = parks.multimodalParks.viewModel;
  // Copies the first park and gives it one car park with 3 free places of 120 instead of 84. The
  // features stay untouched, so the park keeps its place on the map.
  const viewModel = [{ ...park, carParks: [{ capacity: 120, availableSpaces: 3 }] }];
  const body = { ...parks, multimodalParks: { ...parks.multimodalParks, viewModel } };
  // Has to be set before the return, which makes the app read the parks again while the detail is
  // still open.
  await sandbox.answer({ path: 'layers=CarParks', body });
  await returnAfterNight(page);
  const spaces = detail.getByText('P1 : 3 places restantes sur 120');
  await expect(spaces).toBeInViewport();
});

test('the last parking leads to the month of its plan', async ({ page, openApp }) => {
  await openApp('Camille Marchand');
  await openTab(page, 'parking');
  const tab = page.locator('app-car-parks-around-me');
  await expect(tab.locator('app-parking-transaction')).toContainText('Part-Dieu');
  // With no park open, the last handle is that of the lower drawer, which holds the last parking.
  await handles(page).last().click();
  const more = tab.getByRole('button', { name: 'Voir mes consos' });
  await more.click();
  await expect(page.locator('app-pending-transactions app-parking-transaction')).toContainText('Part-Dieu');
  await pressBack(page);
  await expect(more).toBeInViewport();

  // The user goes back at once, while the next page still comes in.
  await page.evaluate(() => {
    // The timeout puts the press into the next task, after the listeners of the leaving page have
    // run but while the change of pages is under way.
    const goBack = () => setTimeout(() => pelmPhone.pressBack());
    // Listening on the window in the capture phase catches the event from whichever page leaves,
    // even though it does not bubble. It is removed after one use, so going back does not trigger
    // another press.
    addEventListener('ionViewWillLeave', goBack, { capture: true, once: true });
  });
  // The address lasts only a moment, so the waiting has to begin before the click.
  const opened = page.waitForURL('/pending-transactions');
  await more.click();
  await opened;
  await expect(page).toHaveURL('/tabs/parking');
  await expect(more).toBeInViewport();
});

test('parks that did not load are asked for again, at once or on the next visit', async ({
  page,
  openApp,
  sandbox,
}) => {
  const requests = async () => (await sandbox.requests('layers=CarParks')).length;
  await openApp();
  await sandbox.answer({ path: '/geojson.*CarParks', status: 404 });
  await openTab(page, 'parking');
  const refresh = page.getByRole('button', { name: 'Je rafraîchis' });
  await expect(refresh).toBeVisible();
  const first = await requests();
  await refresh.click();
  // Counts are compared rather than fixed, because the first visit may send more than one request.
  await expect.poll(requests).toBeGreaterThan(first);
  const failure = page.locator('app-loading-error-modal');
  await failure.getByRole('button', { name: 'Fermer' }).click();
  await expect(failure).toHaveCount(0);
  // Taken after the failure is closed, as the base for the exact count at the end.
  const asked = await requests();

  await openTab(page, 'electric');
  // Replaces the 404 while another tab is open, so that the next visit succeeds.
  await sandbox.answer({ path: '/geojson.*CarParks', delay: 1 });
  const { carParks } = await openParking(page);
  await tapPark(page, carParks, page.getByRole('heading', { name: carParks.viewModel[0].name }));
  // The new visit must ask exactly once more, and tapping a park must not ask again.
  expect(await requests()).toBe(asked + 1);
});
