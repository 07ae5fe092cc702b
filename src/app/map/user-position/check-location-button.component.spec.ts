/*
 * Taps the location button with a simulated phone and checks its answer, its look while busy and
 * what it reports for tracking. The geolocation service comes from the environment's providers,
 * while the network, the not-found dialog and tracking are replaced by spies. Every case goes
 * through one helper that sets the inputs, waits for the first rendering and listens to the
 * location output.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LocationNotFoundService } from '@core/geolocation/location-not-found.service';
import { NetworkService } from '@core/network/network.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { CheckLocationBtnComponent } from './check-location-button.component';

describe('CheckLocationBtnComponent', () => {
  const openModalNetworkDisabled = vi.fn();
  const openModal = vi.fn();
  const tracking = { trackScreen: vi.fn(), sendCTAEvent: vi.fn() };

  beforeEach(() => {
    // The spies are made once for the whole suite, so calls from one test would count in the next.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideTranslateService(),
        { provide: NetworkService, useValue: { openModalNetworkDisabled } },
        { provide: LocationNotFoundService, useValue: { openModal } },
        { provide: TrackingService, useValue: tracking },
      ],
    });
    TestBed.inject(DeviceService).deviceInfo = { platform: 'android' };
  });

  afterEach(() => {
    // Undoes whatever a case did to the phone, which outlives the TestBed.
    phone.goOnline();
    phone.allow('location');
    phone.moveTo(47, 4.8);
  });

  // Inputs are set before the first rendering, and the listener is added after it, so found
  // records what follows from then on.
  async function createButton(inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(CheckLocationBtnComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const found = vi.fn();
    fixture.componentInstance.location.subscribe(found);
    const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
    return { fixture, found, button };
  }

  // Each row gives the state of the phone, the expected answer and how often each dialog opens; a
  // count left out means 0. A refusal answers null and opens neither of the two.
  it.each<[string, () => void, unknown, { network?: number; position?: number }]>([
    ['the position', () => {}, expect.objectContaining({ coords: expect.objectContaining({ latitude: 47 }) }), {}],
    ['nothing offline', () => phone.goOffline(), null, { network: 1 }],
    ['nothing when the user refuses', () => phone.forget('location', 'denied'), null, {}],
    ['nothing when no position comes in time', () => phone.losePosition(), null, { position: 1 }],
  ])('answers a tap, be it double, with %s', async (_, prepare, answer, { network = 0, position = 0 }) => {
    // Comes before prepare, so that a case which loses the position has the last word.
    phone.moveTo(47, 4.8);
    prepare();
    await TestBed.inject(GeolocationService).locationDiagnostic();
    const { fixture, found, button } = await createButton();
    const tapAround = vi.fn();
    // Sits on the host element, around the button, to prove that a tap does not bubble up to what
    // surrounds it.
    (fixture.nativeElement as HTMLElement).addEventListener('click', tapAround);

    // Both taps come before any wait, yet a single answer and at most one dialog are expected.
    button.click();
    button.click();
    // Renders the busy state, which is checked before the answer can arrive.
    TestBed.tick();
    expect(button.disabled).toBe(true);

    await vi.waitFor(() => expect(found).toHaveBeenCalledExactlyOnceWith(answer));
    await fixture.whenStable();
    expect(button.disabled).toBe(false);
    expect(tapAround).not.toHaveBeenCalled();
    expect(openModalNetworkDisabled).toHaveBeenCalledTimes(network);
    expect(openModal).toHaveBeenCalledTimes(position);
  });

  it('reports each prompt under the names of its page', async () => {
    await createButton({ trackingScreenNameContext: '/stationnement', trackingCtaPrefix: 'carte-parkings' });
    await createButton({ trackingScreenNameContext: '/bornes/', trackingCtaPrefix: 'bornes' });
    // A button without tracking names stays silent: three buttons listen, but two reports are
    // expected for each event.
    await createButton();
    const { trackingEvent } = TestBed.inject(GeolocationService);

    trackingEvent.next({ type: 'screen', screen: 'openLocationServiceSettingsPage' });
    trackingEvent.next({ type: 'cta', screen: 'openAppSettingsPage', userChoice: 'rejected' });

    // The slash at the end of /bornes/ is not doubled, so both ways of writing the context give
    // the same form of name.
    expect(tracking.trackScreen.mock.calls).toEqual([['/stationnement/service-geoloc'], ['/bornes/service-geoloc']]);
    const params = new Map([['borne_location_type', 'normal']]);
    expect(tracking.sendCTAEvent.mock.calls).toEqual([
      ['/stationnement/autorisation-geoloc', 'carte-parkings-autorisation-geoloc-refuser', params],
      ['/bornes/autorisation-geoloc', 'bornes-autorisation-geoloc-refuser', params],
    ]);
  });

  // The columns are the inputs, whether the button is disabled and its text. A text of false
  // stands for a button without an icon, as with the spinner; an empty text means that the icon is
  // there alone.
  it.each([
    [{ showSpinner: true }, true, false],
    [{ showSpinner: true, enableSpinner: false, label: 'À', distance: '2 KM' }, false, 'À 2 KM'],
    [{ label: 'À', distance: '2 KM', distanceOnly: true }, false, '2 KM'],
    [{ label: 'À', inlineButton: true }, false, 'À'],
    [{ label: 'À', iconOnly: true }, false, ''],
  ])('with %j is busy: %s, and says %j', async (inputs, busy, text) => {
    const { button } = await createButton(inputs);

    expect(button.disabled).toBe(busy);
    // Yields false when there is no icon and the trimmed text otherwise, so one comparison checks
    // both.
    expect(button.querySelector('ion-icon') !== null && button.textContent?.trim()).toBe(text);
  });
});
