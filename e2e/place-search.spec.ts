/*
 * Runs one journey on two maps that have a search field: suggestions appear, a chosen place gets a
 * pin, and clearing the field removes it.
 */
import { expect, pressBack, test } from './fixtures.ts';
import { expectPin } from './place.ts';

for (const [path, name] of [
  ['/tabs/parking', 'app-car-parks-around-me'],
  ['/areas-around-me', 'app-areas-around-me'],
]) {
  test(`a searched place has its pin until it is cleared, and the back button closes only the list (${path})`, async ({
    page,
    openApp,
    visit,
  }) => {
    await openApp();
    await visit(path);
    const map = page.locator(name);
    const field = map.getByRole('textbox');
    const found = map.getByRole('button', { name: /^Lyon/ }).first();
    await field.fill('Lyon');
    await expect(found).toBeVisible();
    await pressBack(page);
    await expect(found).toHaveCount(0);
    // Had the back button also left the page, the list would be gone as well; the address tells
    // the two cases apart.
    await expect(page).toHaveURL(path);

    await field.click();
    // The field still holds 'Lyon', so a click on it is enough to bring the suggestions back.
    await found.click();
    await expectPin(page, true);
    await field.click();
    await map.getByRole('button', { name: 'Effacer' }).click();
    await expectPin(page, false);
  });
}
