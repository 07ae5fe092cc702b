/*
 * Walks through the map of the traffic nearby, from a failed read of the events to the way back to
 * the motorway tab. The failure is set before the app opens and lifted before the retry. The
 * places to tap come from the sandbox, so they match what the map is given.
 */
import { expect, test } from './fixtures.ts';
import { expectRoadColours, placeOfEvent, placeOfWebcam, tapPlace } from './place.ts';

test('the traffic around the driver: events, webcams that can be left out, and a way to try again', async ({
  page,
  openApp,
  sandbox,
  visit,
}) => {
  await sandbox.answer({ path: 'layers=TrafficEvents', status: 404 });
  await openApp();
  await visit('/traffic-around-me');
  const map = page.locator('app-traffic-around-me');
  const again = map.getByRole('button', { name: 'Je rafraîchis' });
  await expect(again).toBeVisible();
  await sandbox.answer({ path: 'layers=TrafficEvents' });
  await again.click();

  const event = map.locator('app-traffic-event-preview');
  await tapPlace(page, await placeOfEvent(sandbox, 'Accident'), event);
  await expectRoadColours(page);
  await event.getByRole('button', { name: 'Fermer' }).click();
  const webcam = map.locator('app-webcam-preview-card');
  const place = await placeOfWebcam(sandbox);
  await tapPlace(page, place, webcam);
  await map.getByRole('button', { name: 'Fermer' }).click();
  await expect(webcam).toHaveCount(0);

  // `uncheck` fails if the switch does not end up off, so this line is a check as well as a tap.
  await map.getByRole('switch', { name: 'Webcams sur la carte' }).uncheck();
  await map.getByRole('button', { name: 'Retour' }).click();
  await expect(page).toHaveURL('/tabs/motorway');
});
