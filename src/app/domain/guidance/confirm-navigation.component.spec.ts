import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';

import { GeolocationService } from '@core/geolocation/geolocation.service';

import { foundTown } from '../../../testing/places';
import { requests, startTravelTest } from '../../../testing/travels';
import { ConfirmNavigationComponent } from './confirm-navigation.component';
import { NavigationService } from './navigation.service';

const DESTINATION = { name: 'Parc Chemillé', latLng: { lat: 47.2, lng: -0.7 } };
const places = (position: string) => requests(`/${position}.json`);

describe('ConfirmNavigationComponent', () => {
  const show = async (inputs: object = {}) => {
    const fixture = TestBed.createComponent(ConfirmNavigationComponent);
    Object.entries({ destination: DESTINATION, ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    fixture.detectChanges();
    return { fixture, element: fixture.nativeElement as HTMLElement };
  };

  beforeEach(startTravelTest);

  it('looks up the address of a place that came without one', async () => {
    const { fixture, element } = await show();
    places('-0.7,47.2')[0].flush({ features: [foundTown('Chemillé')] });
    await fixture.whenStable();
    expect(element.querySelector('.address')?.textContent).toContain('Chemillé');

    const known = await show({ addressLines: ['<b>Rue</b> haute'] });
    expect(known.element.querySelector('.address')?.textContent).toContain('Rue haute');
    expect(places('-0.7,47.2')).toEqual([]);
  });

  it('guides from the user’s position, also when that has no name', async () => {
    const navigationService = TestBed.inject(NavigationService);
    const coords = { latitude: 45.7, longitude: 4.8 };
    vi.spyOn(TestBed.inject(GeolocationService), 'getCurrentPosition').mockResolvedValue({ coords } as never);
    vi.spyOn(navigationService, 'getDirections').mockResolvedValue([{ distance: 9, duration: 1, geometry: 'a' }]);
    const open = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
    document.body.innerHTML = '<ion-app></ion-app>';
    const { element } = await show({ addressLines: [''], routingInfo: { distance: 12_000, duration: 14 } });

    element.querySelector<HTMLElement>('app-check-location-btn button')!.click();
    (await vi.waitFor(() => places('4.8,45.7').find(Boolean) ?? Promise.reject())).flush({ features: [] });
    await vi.waitFor(() => expect(open).toHaveBeenCalledExactlyOnceWith('/navigation'));
    expect(navigationService.getCurrentNavigationTravelConfig()).toMatchObject({
      travelDistance: 12_000,
      navigationConfig: { waypoints: [{ name: 'Votre position', lat: 45.7, lng: 4.8 }, { name: 'Parc Chemillé' }] },
    });
    await navigationService.dismissLoading();
  });
});
