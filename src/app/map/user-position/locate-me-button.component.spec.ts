/*
 * Runs the locate-me button against the simulated phone, with the error modal and the tracking
 * mocked. Each test gathers the emitted events in one list, which begins with the default position
 * sent at the start, and then taps the button. The simulated phone and the mocks outlive a single
 * test, so their state is reset around each one.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import { LocationNotFoundService } from '@core/geolocation/location-not-found.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { LocateMeButtonComponent, type PositionEvent } from './locate-me-button.component';

describe('LocateMeButtonComponent', () => {
  const openModal = vi.fn();
  const tracking = { trackScreen: vi.fn(), sendCTAEvent: vi.fn() };
  // Repeats the component's default position, which is not exported: both have to change together.
  const nowhere = { position: { lat: 46.3415466, lng: 2.6019912 }, isDefaultPosition: true };
  const at = (lat: number, lng: number) => ({ position: { lat, lng }, isDefaultPosition: false });

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideTranslateService(),
        { provide: LocationNotFoundService, useValue: { openModal } },
        { provide: TrackingService, useValue: tracking },
      ],
    });
    // Any platform but 'web' makes the component run the location diagnostic first, which the
    // tests on permission and failure depend on.
    TestBed.inject(DeviceService).deviceInfo = { platform: 'android' };
    phone.moveTo(47, 4.8);
  });

  afterEach(() => {
    phone.failing.clear();
    phone.allow('location');
  });

  // Subscribes before waiting for stability, because the first event is sent from ngOnInit and an
  // output does not replay it to late subscribers.
  async function createButton() {
    const fixture = TestBed.createComponent(LocateMeButtonComponent);
    fixture.componentRef.setInput('screenPath', '/en-route/carte-aires/');
    fixture.componentRef.setInput('screenName', 'carte-en-route');
    const told: PositionEvent[] = [];
    fixture.componentInstance.positionEvent.subscribe((event) => told.push(event));
    await fixture.whenStable();
    const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    return { fixture, told, button };
  }

  it('keeps the first position that it finds', async () => {
    const { told, button } = await createButton();
    await vi.waitFor(() => expect(told).toEqual([nowhere, at(47, 4.8)]));

    // The phone moves, yet the tap must still yield 47 and 4.8, which shows that the stored
    // position is used.
    phone.moveTo(45, 4);
    button.click();

    await vi.waitFor(() => expect(told.slice(2)).toEqual([at(47, 4.8)]));
    expect(tracking.sendCTAEvent.mock.calls).toEqual([['/en-route/carte-aires/', 'autour-de-moi']]);
  });

  it('asks for the permission only when it is tapped', async () => {
    phone.forget('location', 'denied');
    const { told, button } = await createButton();
    // One event only: without permission the silent attempt returns before it emits a second time.
    await vi.waitFor(() => expect(told).toEqual([nowhere]));
    expect(tracking.trackScreen).not.toHaveBeenCalled();

    button.click();
    // Renders the disabled state, without which the second click would start another request.
    TestBed.tick();
    button.click(); // the first tap is still being answered

    await vi.waitFor(() => expect(told).toEqual([nowhere, nowhere]));
    expect(tracking.trackScreen.mock.calls).toEqual([['/en-route/carte-aires/autorisation-geoloc']]);
    expect(tracking.sendCTAEvent.mock.lastCall?.slice(0, 2)).toEqual([
      '/en-route/carte-aires/autorisation-geoloc',
      'carte-en-route-autorisation-geoloc-refuser',
    ]);
  });

  it('ends with the default position when the check fails', async () => {
    phone.failing.add('Diagnostics.isLocationAvailable');
    const { fixture, told, button } = await createButton();
    // Two events here: a diagnostic that throws, unlike a missing permission, still ends in an
    // emission.
    await vi.waitFor(() => expect(told).toEqual([nowhere, nowhere]));

    button.click();
    TestBed.tick();
    expect(button.querySelector('ion-spinner')).not.toBeNull();

    await vi.waitFor(() => expect(told).toHaveLength(3));
    expect(told[2]).toEqual(nowhere);
    // The last event is emitted before the progress signal is reset, so the spinner needs another
    // render to go.
    await fixture.whenStable();
    expect(button.querySelector('ion-spinner')).toBeNull();
  });
});
