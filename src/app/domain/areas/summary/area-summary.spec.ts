/*
 * Renders the pieces of an area's summary and checks the pictures and words that a driver would
 * see. Each test builds an area from a few facts, creates one component with it, then changes
 * inputs on the same instance to see the display follow. No translations are loaded, so the pipe
 * returns the keys themselves, and the tests read states and tags from the last part of a key.
 */
import { type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { AreasListMode } from '@core/config/areas-list-mode';
import { DisplayOptionsService } from '@core/config/display-options.service';
import { RewardService } from '@domain/options/club/reward.service';
import { environment } from '@env/environment';

import { type AreaGetV2, type AreaPlacemark, fillArea } from '../area';
import { AreaOfferType } from '../area-offer-type';
import { AreaDetailPreviewComponent } from './area-detail-preview.component';
import { AreaDetailTitleComponent } from './area-detail-title.component';
import { AreaOfferTagsComponent } from './area-offer-tags.component';
import { AreaServicesIconsComponent } from './area-services-icons.component';
import { AreaServicesStatusComponent } from './area-services-status.component';

/**
 * An open service area on the operator's network unless the facts say otherwise; they are spread
 * last and so replace these defaults.
 */
const area = (facts: Partial<AreaGetV2> = {}): AreaGetV2 =>
  fillArea({
    guid: '7',
    name: 'Taponas',
    isService: true,
    isOpen: true,
    isMorva: true,
    road: 'A6',
    ...facts,
  });

/**
 * Creates a component and returns the means to change its inputs and read its text. The first
 * inputs are set before anything is awaited, so the component does not settle without them.
 */
async function create(component: Type<unknown>, inputs: Record<string, unknown>) {
  const fixture = TestBed.createComponent(component);
  const element: HTMLElement = fixture.nativeElement;
  const give = async (more: Record<string, unknown>): Promise<void> => {
    Object.entries(more).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    // Offer tags are loaded asynchronously, so the display may be read only after this wait.
    await fixture.whenStable();
  };
  await give(inputs);
  // Runs of white space, including the non-breaking spaces of the templates, become one space, so
  // that expected texts can be written plainly.
  const texts = (selector: string) =>
    [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim().replace(/[\s\u00a0]+/g, ' '));
  return { fixture, element, give, texts };
}

// Storage is emptied first, so that nothing one test keeps there changes the next.
beforeEach(() => {
  localStorage.clear();
  TestBed.configureTestingModule({
    providers: [...environment.providers, provideTranslateService(), { provide: APP_AUTH, useValue: {} }],
  });
});

it('shows each brand of a service area once, then its services, and what a rest area has', async () => {
  const brands = ['A', 'A', 'B'].map((logoBrand) => ({ type: 'BOUTIQUE', brand: logoBrand, logoBrand }));
  const services = ['S1', 'S2', 'S3', 'S4'].map((logo) => ({ code: logo, name: logo, logo }));
  const full = area({ prestations: brands, services });
  const { element, give } = await create(AreaServicesIconsComponent, { area: full });
  const pictures = () => [...element.querySelectorAll('img')].map((image) => image.getAttribute('src')).join(' ');

  expect(pictures()).toBe('A B S1 S2 S3');
  await give({ max: 6 });
  expect(pictures()).toBe('A B S1 S2 S3 S4');
  await give({ max: 1 });
  expect(pictures()).toBe('A');
  await give({ area: { ...full, isService: false } });
  expect(pictures()).toBe('assets/images/areas/toilets.svg');
});

it('tells an open service from a closed, an absent and an unmentioned one', async () => {
  const servicesAvailability = { Bathroom: true, Shower: null, OnSiteRestaurant: false };
  const { give, texts } = await create(AreaServicesStatusComponent, { area: area({ servicesAvailability }) });
  // Cuts off the service's name up to the colon, then the key up to its last dot. A row without a
  // state leaves an empty string, as Shop does below, being absent from the record.
  const states = () => texts('li').map((row) => row.replace(/.*: ?/, '').replace(/.*\./, ''));

  expect(states()).toEqual(['open', 'not-applicable', 'closed', '']);
  await give({ area: area() });
  expect(states()).toEqual(Array(4).fill('not-applicable'));
});

// In the first row a distance of 0 gives way to the one from the origin; in the second, a real
// distance wins over it.
it.each([
  [{ distance: 0 }, { distanceFromOrigin: 5000 }, '5 km - A6'],
  [{ distance: 800 }, { distanceFromOrigin: 5000 }, '800 m - A6'],
  [{}, {}, 'A6'],
])('tells how far an area is, given %o and %o', async (inputs, facts, line) => {
  const { texts } = await create(AreaDetailTitleComponent, { ...inputs, area: area(facts) });

  expect(texts('p')).toEqual([line]);
});

it('shows in a health crisis what is open, for as long as it stands', async () => {
  const options = new BehaviorSubject({ areasListMode: AreasListMode.HealthCrisis });
  // Providers can be overridden only until the test bed creates its first component or service, so
  // this comes before create.
  TestBed.overrideProvider(DisplayOptionsService, { useValue: { getDisplayOptions: () => options } });
  // The key Bathroom is enough for the services to count as known, even with null as its value.
  const elsewhere = { isMorva: false, servicesAvailability: { Bathroom: null } };
  const { element, give } = await create(AreaDetailPreviewComponent, { area: area(elsewhere) });
  const shown = () =>
    ['app-area-services-status', 'p', 'app-area-services-icons'].filter((piece) => element.querySelector(piece));

  expect(shown()).toEqual(['app-area-services-status']);
  // The mode leaves the crisis, yet the expectations below still ask for the crisis pieces: a
  // preview keeps the mode it was created with.
  options.next({ areasListMode: AreasListMode.Default });
  await give({ area: area({ isMorva: false }) });
  expect(shown()).toEqual(['p']);
  await give({ area: area() });
  expect(shown()).toEqual(['app-area-services-status']);
  await give({ area: area({ isOpen: false }) });
  expect(shown()).toEqual([]);
});

it('names the offers of an area, and drops its coupon once another was revealed elsewhere', async () => {
  const operation = { id: 'summer', titleVoucher: '', pagePelmTeamIconUrl: '', coupons: [] };
  const here = area({ operation, events: [{ title: 'Village' }] });
  const { fixture, give, texts } = await create(AreaOfferTagsComponent, { area: here, fullPage: true });
  const tags = () => texts('.icon-tag').map((text) => text.replace(/.*\./, ''));

  expect(tags()).toEqual(['REWARD', 'EVENT']);
  // The coupon is used at area 8, but both areas share the operation summer, so the reward of area
  // 7 must go too. The second wait lets its tags load again.
  await TestBed.inject(RewardService).useCoupon(area({ guid: '8', operation }), 0, new Date(Date.now() + 60_000));
  await fixture.whenStable();
  expect(tags()).toEqual(['EVENT']);

  // A placemark carries its kinds of offer in a list. Event stands first in it, yet the reward is
  // expected first, so the order on screen does not follow the list.
  const short: Partial<AreaPlacemark> = {
    isService: true,
    animationAndEvent: [AreaOfferType.Event, AreaOfferType.Reward],
    chipUrls: [],
  };
  await give({ area: short });
  expect(tags()).toEqual(['REWARD', 'EVENT']);
  await give({ area: { ...here, isService: false } });
  expect(tags()).toEqual([]);
});
