/*
 * Covers what people contribute to a station, reviews and photos, and what a guest may see of
 * them. Both sending tests let the first request fail through a one-time answer of the sandbox,
 * send again from the same form and then read the recorded requests, which must show equal
 * contents and no duplicate from a double tap. The guest's test looks through the photos and ends
 * in the sign-in.
 */
import { expect, pressBack, test } from './fixtures.ts';
import { STATIONS, openVoices, takePhoto } from './station.ts';

/**
 * The permission is narrowed to the camera, so a mistyped name fails to compile.
 */
declare const pelmPhone: { refuse(permission: 'camera'): void; allow(permission: 'camera'): void };

test('a customer rates a station and names the car, also when the first try fails', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp('Camille Marchand');
  await openVoices(page, sandbox);
  const review = page.getByRole('button', { name: 'Donner mon avis' });
  const send = page.getByRole('button', { name: 'Publier mon avis' });
  await review.click();
  // Nothing can be sent before a rating is given.
  await expect(send).toBeDisabled();
  await page.getByRole('button', { name: '4 sur 5' }).click();
  await page.getByRole('button', { name: 'Votre véhicule' }).click();
  await page.getByPlaceholder('Rechercher un véhicule').fill('renault');
  await page.getByRole('option', { name: 'Renault Zoé' }).click();
  await page.getByPlaceholder('Écrivez un avis').fill('Bornes bien éclairées.');

  // Set up right before sending and valid for one request: the first try fails, a later one
  // reaches the normal answer.
  await sandbox.answer({ path: '/charging/location/review', status: 500, once: true });
  await send.click();
  await expect(page.getByText('Une erreur est survenue')).toBeVisible();
  await send.click();
  // The car chosen before the failure must have survived it, as the test does not fill in the form
  // again.
  await expect(page.getByRole('button', { name: 'Votre véhicule' })).toContainText('Renault Zoé');
  await send.dblclick();
  await expect(page.getByText('Merci d’avoir donné votre avis')).toBeVisible();
  const sent = await sandbox.requests('/charging/location/review');
  // The send button is clicked four times in all, counting the double click as two, yet exactly
  // two POST requests may exist: the failed one and the successful one. Other methods on the same
  // path are filtered out, and objectContaining tolerates further fields in the body.
  expect(sent.filter(({ method }) => method === 'POST').map(({ body }) => body)).toEqual(
    Array(2).fill(
      expect.objectContaining({
        rating: 4,
        vehicle: 'Renault Zoé',
        review: 'Bornes bien éclairées.',
        locationCode: STATIONS.ressons,
      }),
    ),
  );

  // Going back waits until the cover is gone, so that the key press does not fall into unfinished
  // work.
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await pressBack(page);
  await expect(page.locator('app-charging-location-new-review')).toHaveCount(0);
  await review.click();
  // Opening the form a second time must lead to this message, which shows that the app has taken
  // note of the review.
  await expect(page.getByText('Vous avez déjà posté un avis')).toBeVisible();
});

test('a driver takes photos and sends them, also when the first try fails', async ({ openApp, page, sandbox }) => {
  await openApp();
  await openVoices(page, sandbox);
  // A refusal must not spoil the next attempt: the same button has to work as soon as the camera
  // is allowed.
  await page.evaluate(() => pelmPhone.refuse('camera'));
  await page.getByRole('button', { name: 'Ajouter des photos' }).click();
  await expect(page.locator('body[aria-busy]')).toHaveCount(0); // by then the camera has refused
  await page.evaluate(() => pelmPhone.allow('camera'));
  await takePhoto(page, 'Ajouter des photos');
  const photos = page.locator('app-charging-locations-add-photo-form').getByRole('img', { name: /^Photo/ });
  await expect(photos).toHaveCount(1);
  await takePhoto(page, 'Ajouter une photo');
  await takePhoto(page, 'Ajouter une photo');
  // Three photos are the limit, shown by the button for another one disappearing after the third.
  await expect(page.getByRole('button', { name: 'Ajouter une photo' })).toHaveCount(0);
  await page.getByRole('button', { name: 'Supprimer – Photo 2 sur 3' }).click();
  await expect(page.locator('app-pop-in p b')).toHaveText('cette action est irréversible.');
  await page.getByRole('button', { name: 'Je supprime ma photo' }).click();
  // Deleting one of three leaves two, the number both requests are expected to carry below.
  await expect(photos).toHaveCount(2);
  await page.getByPlaceholder('Votre commentaire ici').fill('De nuit');

  const send = page.getByRole('button', { name: 'Je Valide' });
  await sandbox.answer({ path: '/charging/location/photos', status: 500, once: true });
  await send.click();
  // After the failure this button leads back to the form, where the photos must still be present.
  await page.getByRole('button', { name: 'Je laisse une photo' }).click();
  await expect(photos).toHaveCount(2);
  await send.dblclick();
  await expect(page.getByText("Merci d'avoir partagé des photos")).toBeVisible();
  const sent = await sandbox.requests('/charging/location/photos');
  // Unlike the reviews, these bodies are compared in full, so an additional field would fail. The
  // image data varies and is checked for its type alone. Two equal entries prove that the retry
  // lost neither photo nor comment, and that the double click sent one request.
  expect(sent.filter(({ method }) => method === 'POST').map(({ body }) => body)).toEqual(
    Array(2).fill({
      base64Photos: Array(2).fill(expect.any(String)),
      comment: 'De nuit',
      rdqId: '',
      locationCode: STATIONS.ressons,
    }),
  );
});

test('a guest looks at the photos, and is led to the sign-in by the review button', async ({
  openApp,
  page,
  sandbox,
}) => {
  await openApp();
  await openVoices(page, sandbox);
  await page.getByRole('button', { name: '5 Photos' }).click();
  const photos = page.locator('app-charging-location-photos');
  // The viewer is expected to open at the third photo. The ratio asks for 90 percent of the
  // picture in view, so a neighbour that is still sliding in does not count.
  await expect(photos.getByRole('img', { name: 'Photo 3 sur 5' })).toBeInViewport({ ratio: 0.9 });
  await expect(photos.getByText('Les prises').first()).toBeVisible();
  await photos.getByRole('button', { name: 'Suivant' }).click();
  await expect(photos.getByRole('img', { name: 'Photo 4 sur 5' })).toBeInViewport({ ratio: 0.9 });
  await expect(photos.getByText('De nuit').first()).toBeVisible();
  await photos.getByRole('button', { name: 'Fermer' }).click();

  await page.getByRole('button', { name: 'Donner mon avis' }).click();
  // The sign-in opens in a window of its own, so the account is chosen there while the greeting is
  // awaited in the app.
  const provider = page.waitForEvent('popup');
  await page.locator('ion-modal').getByRole('button', { name: 'Je me connecte' }).click();
  await (await provider).getByRole('button', { name: 'Camille Marchand' }).click();
  await expect(page.getByRole('heading', { name: 'Bonjour Camille' })).toBeVisible();
});
