/*
 * Checks ProfileService and ProfileCacheService, the first against Angular's fake HTTP back end
 * with fake sign-in, configuration, network and tracking services. A test calls start() with a
 * sign-in status, which builds the service and subscribes to the profile; from then on it answers
 * requests by hand and changes status, reconnected or the phone's foreground state. The states
 * array records what the subscriber was told, in order. Work inside the service is asynchronous,
 * so settled() has to stand between a trigger and the look at its requests or results.
 */
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { BehaviorSubject, Subject, firstValueFrom, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { IS_QUIET } from '@core/network/is-quiet';
import { NetworkService } from '@core/network/network.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';
import { App } from '@plugins/app/app';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import { type Profile, fillProfile } from './profile';
import { ProfileCacheService } from './profile-cache.service';
import { ProfileService, type ProfileState } from './profile.service';

const { CONNECTED, NOT_CONNECTED } = AuthenticationStatus;

describe('ProfileService', () => {
  // Expected for a guest and also after a failed fetch that is not kept quiet: subscribers cannot
  // tell the two apart by this state.
  const signedOut: ProfileState = { profile: null, error: { message: 'Error when fetching profile' } };
  const profileOf = (customerNumber: string): Profile => fillProfile({ customerNumber, isPro: false } as Profile);
  const stateOf = (customerNumber: string): ProfileState => ({ profile: profileOf(customerNumber), error: null });
  const tracking = { setUserId: vi.fn(), setUserProperty: vi.fn(), userProperties: { userAboNumber: 'number' } };
  const getPelmConfig = vi.fn((_force: boolean) => of({}));
  let reconnected: Subject<void>;
  let status: BehaviorSubject<AuthenticationStatus | null>;
  let service: ProfileService;
  let states: ProfileState[];

  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const requests = (path = '/customer/profile') =>
    TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith(path));

  async function start(first: AuthenticationStatus): Promise<void> {
    // Forgets the recorded calls but keeps the implementations, so getPelmConfig still returns its
    // Observable.
    vi.clearAllMocks();
    await Preferences.clear();
    status = new BehaviorSubject<AuthenticationStatus | null>(first);
    reconnected = new Subject();
    // Reads status on each call, so it follows the sign-ins and sign-outs that a test triggers
    // later.
    const isAuthorized = async () => status.value === CONNECTED;
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: AuthService,
          useValue: { isAuthorized, getAuthenticationStatus: () => status, getRdqId: async () => 'id' },
        },
        { provide: ConfigService, useValue: { getPelmConfig, getPelmTeamPresentationEnabled: () => of(true) } },
        { provide: LoggerService, useValue: { error: vi.fn(), info: vi.fn() } },
        { provide: NetworkService, useValue: { checkNetworkStatus: async () => true, reconnected } },
        { provide: TrackingService, useValue: tracking },
      ],
    });
    service = TestBed.inject(ProfileService);
    states = [];
    service.getProfile().subscribe((state) => states.push(state));
    await settled();
  }

  it('fetches once for all who ask together, and again only when forced', async () => {
    await start(CONNECTED);
    const second = vi.fn();
    service.getProfile(true).subscribe(second);
    await settled();
    // The subscription in start() and the forced one share a request that is still open, so a
    // second one here would mean that forcing had sent its own.
    const [request, ...others] = requests();
    expect(others).toEqual([]);
    request.flush(profileOf('1'));
    await settled();
    expect([states, second.mock.calls]).toEqual([[stateOf('1')], [[stateOf('1')]]]);

    service.getProfile().subscribe();
    await settled();
    expect(requests()).toEqual([]);
    service.getProfile(true).subscribe();
    await settled();
    // A forced fetch gives up the known profile when it fails: the last state has no customer.
    requests()[0].flush(null, { status: 500, statusText: 'Down' });
    await settled();
    expect(states.at(-1)).toEqual(signedOut);
  });

  it('keeps a customer who is known when newer data fails to come, and tells of that only when he is not', async () => {
    await start(CONNECTED);
    requests()[0].flush(profileOf('1'));
    await settled();
    const fail = async (reading: Promise<unknown>) => {
      await settled();
      const [sent] = requests();
      // The context holds a function, not a flag, so it is called while the request is still open,
      // before the failure is delivered.
      const isQuiet = sent.request.context.get(IS_QUIET)();
      sent.flush(null, { status: 500, statusText: 'Down' });
      await reading;
      return [states.at(-1), isQuiet];
    };
    expect(await fail(service.readAnew())).toEqual([stateOf('1'), true]);
    expect(await fail(firstValueFrom(service.getProfile(true)))).toEqual([signedOut, false]);
    // Depends on the step before, which left no known customer. The same readAnew() that was quiet
    // at first is therefore no longer quiet.
    expect(await fail(service.readAnew())).toEqual([signedOut, false]);
  });

  it('fetches what a lost network has kept back, and nothing else, once the network is there again', async () => {
    await start(CONNECTED);
    // Status 0 is how Angular reports that no response arrived, unlike a 500 from the server. This
    // is the failure that a reconnection makes good.
    requests()[0].flush(null, { status: 0, statusText: 'Unknown Error' });
    await settled();
    reconnected.next();
    await settled();
    requests()[0].flush(profileOf('1'));
    await settled();
    expect(states).toEqual([signedOut, stateOf('1')]);
    reconnected.next();
    await settled();
    expect(requests()).toEqual([]);
  });

  it('is read anew with the configuration when the customer comes back after an hour or more', async () => {
    await App.getInfo(); // the phone answers from now on
    phone.stopListening('App'); // the services of earlier tests
    await start(CONNECTED);
    requests()[0].flush(profileOf('1'));
    await settled();
    // Removes the stored expiry date, so the next return to the app counts as one after an hour
    // without moving the clock.
    sessionStorage.clear();
    // Here status is the HTTP status and hides the sign-in subject of the same name. The first
    // return fails and leaves customer 1 in place; the second may fetch again at once and brings
    // customer 2.
    for (const [status, customer] of [
      [0, '1'],
      [200, '2'], // a return without a network does not count
    ] as const) {
      phone.bringToForeground();
      await settled();
      requests()[0].flush(status ? profileOf('2') : null, { status, statusText: 'Answered' });
      await settled();
      expect(states.at(-1)).toEqual(stateOf(customer));
    }
    phone.bringToForeground();
    await settled();
    // The successful return has started a new hour, so the third one sends nothing. The two
    // configuration calls belong to the two earlier returns.
    expect([requests(), getPelmConfig.mock.calls]).toEqual([[], [[true], [true]]]);
  });

  it('sends nothing for a guest, even when forced', async () => {
    await start(NOT_CONNECTED);
    service.getProfile(true).subscribe();
    void service.renew();
    reconnected.next();
    await settled();
    expect(requests()).toEqual([]);
    expect(states).toEqual([signedOut]);
  });

  it('drops an answer that comes after the sign-out, and fetches anew for the next customer', async () => {
    await start(CONNECTED);
    const [late] = requests();
    status.next(NOT_CONNECTED);
    // Follows without a pause, so no promise callback runs between the sign-out and the next
    // sign-in. The old request must be cancelled all the same.
    status.next(CONNECTED);
    await settled();
    const [next] = requests();
    expect(late.cancelled).toBe(true);
    next.flush(profileOf('2'));
    await settled();

    // The undefined entry is the signed-out state, which is told even though a sign-in follows at
    // once.
    expect(states.map(({ profile }) => profile?.customerNumber)).toEqual([undefined, '2']);
    expect(tracking.setUserProperty).not.toHaveBeenCalledWith('number', '1');
    expect(tracking.setUserId).toHaveBeenCalledExactlyOnceWith('id');
  });

  it('reports the use of the app once a day, also after a failure', async () => {
    await start(NOT_CONNECTED);
    await service.pingAppUse();
    expect(requests('/application-last-usage')).toEqual([]);

    status.next(CONNECTED);
    // No call to pingAppUse() is needed here: the sign-in itself leads to the report.
    await settled();
    requests('/application-last-usage')[0].flush(null, { status: 500, statusText: 'Down' });
    await settled();
    await service.pingAppUse();
    expect(requests('/application-last-usage')).toEqual([]);

    // One day is 86,400,000 ms, so this lies one millisecond beyond it.
    const tomorrow = Date.now() + 86_400_001;
    vi.spyOn(Date, 'now').mockReturnValue(tomorrow);
    // Not awaited, because its request is left unanswered.
    void service.pingAppUse();
    await settled();
    expect(requests('/application-last-usage')).toHaveLength(1);
    vi.restoreAllMocks();
  });

  // A null eligibility is passed on as null, while a missing one becomes false. With the
  // presentation switched off, the answer is false even for an eligible customer.
  it.each([
    [{ isEnabled: true, profile: { isPelmTeamEligible: true } }, true],
    [{ isEnabled: true, profile: { isPelmTeamEligible: null } }, null],
    [{ isEnabled: true, profile: {} }, false],
    [{ isEnabled: false, profile: { isPelmTeamEligible: true } }, false],
  ])('answers whether the loyalty club is open for %j', async ({ isEnabled, profile }, isActive) => {
    await start(CONNECTED);
    requests()[0].flush(profile);
    TestBed.inject(ConfigService).getPelmTeamPresentationEnabled = () => of(isEnabled);
    expect(await service.checkPelmTeamActive()).toBe(isActive);
  });

  // A first name without a last name keeps the blank behind it, as in 'Ada ', but a last name
  // alone gets none in front. For a business, the company name serves as both names.
  it.each([
    [{ personalInfo: { firstname: 'Ada', lastname: 'Noël' } }, 'Ada', 'Ada Noël'],
    [{ personalInfo: { firstname: 'Ada' } }, 'Ada', 'Ada '],
    [{ personalInfo: { lastname: 'Noël' } }, '', 'Noël'],
    [{ isPro: true, companyInfo: { name: 'Garonne' }, personalInfo: null }, 'Garonne', 'Garonne'],
    [
      { isPro: true, companyInfo: { name: '' }, personalInfo: { firstname: 'Ada', lastname: 'Noël' } },
      'Ada',
      'Ada Noël',
    ],
    [{ personalInfo: null }, '', ''],
  ])('names %j', async (profile, name, fullName) => {
    await start(NOT_CONNECTED);
    expect(service.getName(profile as Profile)).toBe(name);
    expect(service.getFullName(profile as Profile)).toBe(fullName);
  });

  // Upper and lower case make no difference, and UnpaidUnsubscribed counts as both. A null status
  // counts as neither.
  it.each([
    ['UNPAID', true, false],
    ['UnpaidUnsubscribed', true, true],
    ['unsubscribed', false, true],
    [null, false, false],
  ])('reads the status %s', async (status, isUnpaid, isUnsubscribed) => {
    await start(NOT_CONNECTED);
    const state = { profile: { status } as Profile, error: null };
    expect(service.isCustomerStatusUnpaid(state)).toBe(isUnpaid);
    expect(service.isCustomerStatusUnsubscribed(state)).toBe(isUnsubscribed);
  });
});

describe('ProfileCacheService', () => {
  it('expires once an hour and on demand', () => {
    sessionStorage.clear();
    const cache = TestBed.inject(ProfileCacheService);
    const now = vi.spyOn(Date, 'now').mockReturnValue(1000);
    expect([cache.isProfileCacheExpired(), cache.isProfileCacheExpired()]).toEqual([true, false]);
    // The first call at 1,000 ms renewed the cache for 3,600,000 ms, and this is one millisecond
    // past that hour. The first of the two calls renews it again, so the second answers false.
    now.mockReturnValue(3_601_001);
    expect([cache.isProfileCacheExpired(), cache.isProfileCacheExpired()]).toEqual([true, false]);
    cache.setProfileCacheExpired();
    expect(cache.isProfileCacheExpired()).toBe(true);
    vi.restoreAllMocks();
  });
});
