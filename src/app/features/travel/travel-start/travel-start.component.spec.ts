/*
 * Tests how guidance starts from a travel's route, both through the question which app guides and
 * through the check of the driver's location. `show` sets which of the two applies, then renders
 * the component with a travel and a route. The tests read the configuration left in
 * NavigationService and the calls of `navigateForward` to see whether guidance was prepared,
 * opened or given up.
 */
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { NavController } from '@ionic/angular/nav-controller';
import { of } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { ModalService } from '@core/overlays/modal.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import type { AlternateRoute, Travel, TravelWayPointViewModel } from '@domain/travel/travel';
import { CheckLocationBtnComponent } from '@map/user-position/check-location-button.component';
import { startTravelTest, travelOf } from '../../../../testing/travels';

import { TravelStartComponent } from './travel-start.component';

const points = [
  { name: 'Lyon', latitude: 45.76, longitude: 4.83 },
  { name: 'Avignon', latitude: 43.95, longitude: 4.81 },
] as TravelWayPointViewModel[];
const travel: Travel = { ...travelOf(7), travelPoints: points };
/**
 * `routing` only has to be there for the button to appear; the distance tells one route from
 * another in the expectations.
 */
const route = (distance: number) => ({ distance, routing: { geometry: '' }, polylineVersion: 6 }) as AlternateRoute;

describe('TravelStartComponent', () => {
  // The configuration must be mocked before the component is created, since its field initializer
  // asks for it.
  async function show(asksFirst: boolean, shownRoute: AlternateRoute | null = route(1), shownTravel = travel) {
    vi.spyOn(TestBed.inject(ConfigService), 'getTravelNavigationConfirmModalEnabled').mockReturnValue(of(asksFirst));
    const fixture = TestBed.createComponent(TravelStartComponent);
    fixture.componentRef.setInput('travel', shownTravel);
    fixture.componentRef.setInput('route', shownRoute);
    await fixture.whenStable();
    return fixture;
  }

  beforeEach(() => startTravelTest());
  // Takes the spies off again, so that no mocked answer reaches the next test.
  afterEach(() => vi.restoreAllMocks());

  it('guides along the route on the page, once the driver has chosen this app', async () => {
    const navigateForward = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
    // The first question is closed without an answer, the later ones are answered with yes.
    const open = vi
      .spyOn(TestBed.inject(ModalService), 'open')
      .mockResolvedValueOnce(undefined)
      .mockResolvedValue(true as never);
    const fixture = await show(true);
    // Replaces the route after the first rendering; the distance of 2 expected at the end proves
    // that the tap takes the route shown then, not the first one of 1.
    fixture.componentRef.setInput('route', route(2));
    await fixture.whenStable();
    const navigationService = TestBed.inject(NavigationService);
    // A configuration from before, with a distance that no route here has. It must still be there
    // after the question was closed without an answer.
    navigationService.setCurrentNavigationTravelConfig({ navigationConfig: { waypoints: [] }, travelDistance: 9 });
    const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    button.click();
    await fixture.whenStable();
    expect(open).toHaveBeenCalledOnce();
    expect(navigationService.getCurrentNavigationTravelConfig()).toMatchObject({ travelDistance: 9 });

    button.click();
    await vi.waitFor(() => expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/travel/navigation'));
    // Compares only the properties named here, so Avignon's coordinates are left out. The travel's
    // `latitude` and `longitude` have become `lat` and `lng`.
    expect(navigationService.getCurrentNavigationTravelConfig()).toMatchObject({
      navigationConfig: { waypoints: [{ name: 'Lyon', lat: 45.76, lng: 4.83 }, { name: 'Avignon' }] },
      travelDistance: 2,
      userCreatedTravelId: 7,
    });
  });

  it('starts once a driver is found on the page, and only once', async () => {
    const navigateForward = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
    const navigationService = TestBed.inject(NavigationService);
    // Lets the first start through and refuses the next, as for a second tap while the first is
    // under way.
    vi.spyOn(navigationService, 'presentLoading').mockResolvedValueOnce(true).mockResolvedValue(false);
    const fixture = await show(false);
    // Emits the child's output directly, so the test needs no real location.
    const { location } = fixture.debugElement.query(By.directive(CheckLocationBtnComponent))
      .componentInstance as CheckLocationBtnComponent;
    const position = { timestamp: 0, coords: {} } as never;
    const page = (fixture.nativeElement as HTMLElement).parentElement!;
    // No position, then a position while the page is hidden: neither may start anything. They must
    // not reach `presentLoading` either, or they would use up its only true and the real start
    // below would fail.
    location.emit(null);
    page.classList.add('ion-page-hidden');
    location.emit(position);
    page.classList.remove('ion-page-hidden');
    await fixture.whenStable();
    expect(navigationService.getCurrentNavigationTravelConfig()).toBeUndefined();

    // The second emission gets false from `presentLoading`, so there is still one navigation.
    location.emit(position);
    location.emit(position);
    await vi.waitFor(() => expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/travel/navigation'));
    expect(navigationService.getCurrentNavigationTravelConfig()).toMatchObject({ travelDistance: 1 });
  });

  // A navigation that resolves to false must take the loading cover away and drop the prepared
  // configuration.
  it('gives the screen back when a link leads elsewhere before the guidance opens', async () => {
    vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(false);
    vi.spyOn(TestBed.inject(ModalService), 'open').mockResolvedValue(true as never);
    const navigationService = TestBed.inject(NavigationService);
    const uncover = vi.spyOn(navigationService, 'dismissLoading');
    const fixture = await show(true);
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    await vi.waitFor(() => expect(uncover).toHaveBeenCalledOnce());
    expect(navigationService.isPrepared()).toBe(false);
  });

  // Asks for the variant with its own button, so its absence is due to the route or the travel.
  // The cases are no route, a route without `routing`, and a destination whose latitude of 0
  // counts as unknown.
  it.each([
    ['without a route', null, travel],
    ['along a route without a line', {} as AlternateRoute, travel],
    ['to a point that nobody knows', route(1), { ...travel, travelPoints: [points[0], { ...points[1], latitude: 0 }] }],
  ])('starts nothing %s', async (_, shownRoute, shownTravel) => {
    const fixture = await show(true, shownRoute, shownTravel);
    expect((fixture.nativeElement as HTMLElement).querySelector('button')).toBeNull();
  });
});
