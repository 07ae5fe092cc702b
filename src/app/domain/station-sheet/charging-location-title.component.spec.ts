/*
 * Drives the title through its inputs and through taps on the heart, and checks what it shows
 * after each step. Both tests start from create, which renders once and hands back give for
 * setting further inputs. The steps within a test build on each other, because the component keeps
 * its state between them.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { type LocationReview, fillChargingLocation } from '@domain/charging/charging-location';
import { environment } from '@env/environment';

import { ChargingLocationTitleComponent } from './charging-location-title.component';

const reviews = (...ratings: number[]): LocationReview[] => ratings.map((rating) => ({ rating, dateCreation: '' }));

async function create(first: Record<string, unknown>) {
  TestBed.configureTestingModule({ providers: [environment.providers, provideTranslateService()] });
  const fixture = TestBed.createComponent(ChargingLocationTitleComponent);
  const element: HTMLElement = fixture.nativeElement;
  const give = async (inputs: Record<string, unknown>): Promise<void> => {
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
  };
  // The component counts as loading unless told otherwise, so that is switched off before anything
  // is looked for.
  await give({ isLoading: false, ...first });
  return { fixture, element, give };
}

it('tells the address and the mean of at least five reviews in a raised drawer only', async () => {
  const place = { displayableLabel: 'Gare', address: '1 rue', postalCode: '69003', city: 'Lyon' };
  const chargingLocation = fillChargingLocation(place);
  // Four reviews are one short of the five that a rating needs, so raising the drawer brings the
  // address alone.
  const { element, give } = await create({
    chargingLocation: { ...chargingLocation, locationReviews: reviews(5, 5, 5, 5) },
  });
  const shown = () => [element.querySelector('p')?.textContent, element.querySelectorAll('.rating').length];
  expect(shown()).toEqual([undefined, 0]);

  await give({ drawerPosition: 'top' });
  expect(shown()).toEqual(['1 rue, 69003 Lyon', 0]);
  // The mean is (5 + 5 + 5 + 4 + 3) / 5 = 4.4, which gives four full stars and one outlined.
  await give({ chargingLocation: { ...chargingLocation, locationReviews: reviews(5, 5, 5, 4, 3) } });
  expect(shown()).toEqual(['1 rue, 69003 Lyon', 1]);
  expect([...element.querySelectorAll('.rating ion-icon')].map((star) => 'name' in star && star.name)).toEqual([
    ...Array(4).fill('app-star'),
    'app-star-outline',
  ]);
  await give({ chargingLocation });
  expect(shown()).toEqual(['1 rue, 69003 Lyon', 0]);
});

it('turns its heart at the tap, bursts until another location comes, and follows the list of favourites', async () => {
  const { fixture, element, give } = await create({
    chargingLocation: fillChargingLocation({ code: '7' }),
    isUserElectric: true,
    isChargingLocationFavoritesAvailable: true,
  });
  const happened: string[] = [];
  fixture.componentInstance.addToFavoriteChargingLocation.subscribe(() => happened.push('add'));
  fixture.componentInstance.deleteToFavoriteChargingLocation.subscribe(() => happened.push('delete'));
  // Listens on the host, to prove that a tap on the heart does not bubble up to whatever surrounds
  // the title.
  const tapAround = vi.fn();
  element.addEventListener('click', tapAround);
  const heart = () => element.querySelector('button')!;
  const tap = async (): Promise<void> => {
    heart().click();
    await fixture.whenStable();
  };
  const look = () => [heart().ariaPressed, !!element.querySelector('app-charging-location-favorites-iconsplash')];

  expect(look()).toEqual(['false', false]);
  await tap();
  expect(look()).toEqual(['true', true]);
  // The list catches up with the tap and now holds 7, so neither the heart nor the burst changes.
  await give({ chargingLocationFavorites: [12, 7], drawerPosition: 'top' });
  expect(look()).toEqual(['true', true]);
  // The list drops 7 again, which overrules the tap and ends the burst as well.
  await give({ chargingLocationFavorites: [12] });
  expect(look()).toEqual(['false', false]);

  await give({ chargingLocation: fillChargingLocation({ code: '12' }) });
  expect(look()).toEqual(['true', false]);
  await tap();
  expect(look()).toEqual(['false', false]);
  // Favourites are compared as text, so the number 12 does not match the code 012. The list that
  // comes after the tap therefore changes nothing for this location, and the tap stands.
  await give({ chargingLocation: fillChargingLocation({ code: '012' }), chargingLocationFavorites: [] });
  await tap();
  await give({ chargingLocationFavorites: [12] });
  expect(look()).toEqual(['true', true]);
  // 0012 is not listed either, but the change of code alone is enough to discard the earlier tap.
  await give({ chargingLocation: fillChargingLocation({ code: '0012' }) });
  expect(look()).toEqual(['false', false]);
  expect(happened).toEqual(['add', 'delete', 'add']);
  expect(tapAround).not.toHaveBeenCalled();
});
