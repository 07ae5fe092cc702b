/*
 * Tests the address lookup of the confirmation dialog and the start of guidance from it. HTTP
 * answers are flushed by hand, while the position, the directions and the page change are mocked.
 * The guidance tests share a setup that clicks the location button, and each then decides through
 * dismiss whether the modal still closes.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { NavController } from '@ionic/angular/nav-controller';

import { GeolocationService } from '@core/geolocation/geolocation.service';

import { foundTown } from '../../../testing/places';
import { requests, startTravelTest } from '../../../testing/travels';
import { ConfirmNavigationComponent } from './confirm-navigation.component';
import { NavigationService } from './navigation.service';

const DESTINATION = { name: 'Parc Chemillé', latLng: { lat: 47.2, lng: -0.7 } };
/**
 * Positions are written longitude first: latitude 47.2 and longitude -0.7 make '-0.7,47.2'.
 */
const places = (position: string) => requests(`/${position}.json`);

describe('ConfirmNavigationComponent', () => {
  const show = async (inputs: object = {}) => {
    const fixture = TestBed.createComponent(ConfirmNavigationComponent);
    // The inputs must be set before the first change detection, because reading the required
    // waypoints without a value throws.
    Object.entries({ waypointsWhitoutOrigin: [DESTINATION], ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    fixture.detectChanges();
    return { fixture, element: fixture.nativeElement as HTMLElement };
  };

  const dismiss = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({ providers: [{ provide: IonModalToken, useValue: { dismiss } }] });
    startTravelTest();
  });

  it('looks up the address of a place that came without one', async () => {
    const { fixture, element } = await show();
    // The lookup has to be answered before whenStable, which waits for a loading resource.
    places('-0.7,47.2')[0].flush({ features: [foundTown('Chemillé')] });
    await fixture.whenStable();
    expect(element.querySelector('.address')?.textContent).toContain('Chemillé');

    // Given lines keep the lookup idle, hence no request below. They are rendered as HTML, so the
    // tags are absent from the text.
    const known = await show({ addressLines: ['<b>Rue</b> haute'] });
    expect(known.element.querySelector('.address')?.textContent).toContain('Rue haute');
    expect(places('-0.7,47.2')).toEqual([]);
  });

  describe('asked to guide', () => {
    let navigationService: NavigationService;
    const open = vi.fn(async () => true);

    beforeEach(async () => {
      navigationService = TestBed.inject(NavigationService);
      const coords = { latitude: 45.7, longitude: 4.8 };
      vi.spyOn(TestBed.inject(GeolocationService), 'getCurrentPosition').mockResolvedValue({ coords } as never);
      // The route's distance of 9 differs from the 12,000 in routingInfo, so the stored
      // travelDistance tells which of them was taken.
      vi.spyOn(navigationService, 'getDirections').mockResolvedValue([{ distance: 9, duration: 1, geometry: 'a' }]);
      vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockImplementation(open);
      document.body.innerHTML = '<ion-app></ion-app>';
      // One empty line is still a line: the list has length 1, so the destination is not looked
      // up.
      const { element } = await show({ addressLines: [''], routingInfo: { distance: 12_000, duration: 14 } });
      element.querySelector<HTMLElement>('app-check-location-btn button')!.click();
    });

    // The request for the user's position goes out some awaits after the click. The rejection
    // makes waitFor try again until it is there.
    const answer = async () =>
      (await vi.waitFor(() => places('4.8,45.7').find(Boolean) ?? Promise.reject())).flush({ features: [] });

    it('begins at the user’s position, also when that has no name', async () => {
      dismiss.mockResolvedValue(true);
      await answer();
      await vi.waitFor(() => expect(open).toHaveBeenCalledExactlyOnceWith('/navigation'));
      expect(navigationService.getCurrentNavigationTravelConfig()).toMatchObject({
        travelDistance: 12_000,
        navigationConfig: { waypoints: [{ name: 'Votre position', lat: 45.7, lng: 4.8 }, { name: 'Parc Chemillé' }] },
      });
      // After a successful start isLocated does not dismiss the loading itself, so the test does.
      await navigationService.dismissLoading();
    });

    it('leaves a user alone whom a link has led elsewhere meanwhile', async () => {
      const uncover = vi.spyOn(navigationService, 'dismissLoading');
      // With false from dismiss the modal counts as not closed, so isLocated stops before
      // navigateForward.
      dismiss.mockResolvedValue(false);
      await answer();
      // The click gives no promise to await, so the uncovering marks the end of the attempt.
      await vi.waitFor(() => expect(uncover).toHaveBeenCalled());
      expect(navigationService.isPrepared()).toBe(false);
      expect(open).not.toHaveBeenCalled();
    });
  });
});
