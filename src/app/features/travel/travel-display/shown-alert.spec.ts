/*
 * Drives ShownAlert for travel 7 by answering its requests by hand and by sending events through
 * TrafficAlertService. After each step the signals for eligibility, alert and change are compared
 * as one triple. The order of the answers matters: the alert is asked for only after the
 * eligibility has come back as 'Eligible'. The helpers poll, as requests and signals follow with a
 * delay.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { TrackingService } from '@core/tracking/tracking.service';
import { EligibleToAlerting } from '@domain/travel/eligible-to-alerting';
import { TrafficAlert } from '@domain/travel/traffic-alert';
import { TrafficAlertPopupState } from '@domain/travel/traffic-alert-popup-state';
import { TrafficAlertService } from '@domain/travel/traffic-alert.service';
import { fail, requests, startTravelTest } from '../../../../testing/travels';

import { ShownAlert } from './shown-alert';

const { On, Off, Created, Removed } = TrafficAlertPopupState;

describe('ShownAlert', () => {
  let shown: ShownAlert;
  const sendCTAEvent = vi.fn();

  const eligibility = () => vi.waitFor(() => only(requests('/trafficalert/travel/7/eligibility/details')));
  const alertRead = () => vi.waitFor(() => only(requests('/trafficalert/travel/7')));
  // Takes the first request, and throws when there is none, which makes waitFor try again until it
  // appears or time runs out.
  const only = <T>([request]: T[]): T => request ?? expect.fail('nothing was asked');
  const expectState = (...expected: unknown[]) =>
    vi.waitFor(() => {
      // Runs pending effects, without which the resource would not react to changed parameters.
      TestBed.tick();
      // The middle entry is true or false for an alert, null for a travel without one, and
      // undefined while it is not known.
      expect([shown.eligibility(), shown.alert()?.isEnabled ?? shown.alert(), shown.change()]).toEqual(expected);
    });

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        ShownAlert,
        { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ travelId: '7' }) } } },
      ],
    });
    startTravelTest();
    vi.spyOn(TestBed.inject(AuthService), 'isAuthorized').mockResolvedValue(true);
    // The mock outlives a single test, so its calls are cleared each time it is put in place.
    vi.spyOn(TestBed.inject(TrackingService), 'sendCTAEvent').mockImplementation(sendCTAEvent.mockClear());
    // Created after the spies are set; the tick that follows starts its first read.
    shown = TestBed.inject(ShownAlert);
    TestBed.tick();
  });
  afterEach(() => vi.restoreAllMocks());

  it('tells what happens to the alert of its own travel', async () => {
    (await eligibility()).flush('Eligible');
    const answer = await alertRead();
    // The eligibility is published before the alert has been read.
    await expectState(EligibleToAlerting.Yes, undefined, null);
    answer.flush({ travelId: 7, alertId: 1, isEnabled: true, alertDate: null });
    await expectState(EligibleToAlerting.Yes, true, null);

    const service = TestBed.inject(TrafficAlertService);
    // Alert 2 is not the one shown, so nothing may change; alert 1 is.
    service.trafficAlertDisabled.next(2);
    await expectState(EligibleToAlerting.Yes, true, null);
    service.trafficAlertDisabled.next(1);
    await expectState(EligibleToAlerting.Yes, false, Off);
    service.trafficAlertEnabled.next(1);
    await expectState(EligibleToAlerting.Yes, true, On);
    service.trafficAlertDeleted.next(1);
    await expectState(EligibleToAlerting.Yes, null, Removed);
    service.trafficAlertCreated.next(new TrafficAlert(8));
    service.trafficAlertCreated.next(new TrafficAlert(7));
    await expectState(EligibleToAlerting.Yes, true, Created);
    // Switching off and on sends one event each, while creating and deleting send none from here.
    expect(sendCTAEvent.mock.calls.map(([, name]) => name as string)).toEqual([
      'alerte-recurrente-desactivee',
      'alerte-recurrente-activee',
    ]);
  });

  it('keeps an alert that is created while the old answer is on its way', async () => {
    (await eligibility()).flush('Eligible');
    const late = await alertRead();
    TestBed.inject(TrafficAlertService).trafficAlertCreated.next(new TrafficAlert(7));
    await expectState(EligibleToAlerting.Yes, true, Created);
    // Setting the new alert may cancel the read that is still open, and a cancelled test request
    // cannot be flushed.
    if (!late.cancelled) {
      late.flush(null);
    }
    // The late null must not wipe out the alert created meanwhile.
    await expectState(EligibleToAlerting.Yes, true, Created);
  });

  it.each([
    ['NotEligibleZone', EligibleToAlerting.No],
    [null, EligibleToAlerting.Hidden],
  ])('has none when the answer is %s', async (answer, expected) => {
    const request = await eligibility();
    // The row with null stands for a failed request, which hides the alert instead of showing an
    // error.
    if (answer) {
      request.flush(answer);
    } else {
      fail(request);
    }
    await expectState(expected, undefined, null);
  });

  it('asks again for what could not be read, and for whoever signs in', async () => {
    fail(await eligibility());
    await expectState(EligibleToAlerting.Hidden, undefined, null);
    // Hidden was only assumed after the failure, so it is asked again.
    shown.askIfUnknown();
    await expectState(undefined, undefined, null);
    (await eligibility()).flush('Eligible');
    fail(await alertRead());
    await expectState(EligibleToAlerting.Unknown, undefined, null);
    shown.askIfUnknown();
    await expectState(undefined, undefined, null);
    (await eligibility()).flush('NotEligibleWhitelist');
    await expectState(EligibleToAlerting.Hidden, undefined, null);
    // This time Hidden is a real answer, so the state stays and no new read begins.
    shown.askIfUnknown();
    await expectState(EligibleToAlerting.Hidden, undefined, null);

    // A change of sign-in state starts a new read even though the answer was known.
    TestBed.inject(AuthService).setAuthenticationStatus(AuthenticationStatus.CONNECTED);
    await expectState(undefined, undefined, null);
    (await eligibility()).flush('Eligible');
    (await alertRead()).flush(null);
    await expectState(EligibleToAlerting.Yes, null, null);
  });
});
