/*
 * Drives AuthService through a sign-in plugin whose state and tokens the tests set. They emit the
 * plugin's events with tell and read from phone.calls what the service asked of it. The phone
 * object is shared by all tests: its calls are emptied before each one and its listeners dropped
 * after each one, but a test that adds to phone.failing has to clear it itself.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { of } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';
import type { AppAuth, Claims } from '@plugins/app-auth/app-auth';
import { browserPlugin } from '@plugins/phone/browser-plugin';
import { phone } from '@plugins/phone/phone';

import { APP_AUTH } from './app-auth.token';
import { AuthService } from './auth.service';
import { AuthenticationStatus } from './authentication-status';

describe('AuthService', () => {
  const toll = 'mk_numero_client_teq';
  const charging = 'mk_numero_client_emsp';
  const logger = { error: vi.fn(), warn: vi.fn(), info: vi.fn(), debug: vi.fn() };
  const network = { openModalErrorServer: vi.fn() };
  // The answer is there at once and is undefined, like a message closed without a choice.
  const show = vi.fn(async () => ({ answer: Promise.resolve() }));
  const navigateRoot = vi.fn();
  // The plugin's methods read this variable on each call, so a test can change state and tokens
  // after the service exists.
  let plugin: { accessToken: Claims; idToken: Claims; isAuthorized: boolean };
  let platforms: string[];
  let auth: AuthService;

  // A timeout runs after the promise callbacks already queued, so the service has caught up by
  // then. Under fake timers this would wait until the clock is moved.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const tell = async (event: string, payload: unknown = {}): Promise<void> => {
    phone.emit('AppAuth', event, payload);
    await settled();
  };
  const start = async (): Promise<unknown> => {
    const onRefreshTokenExpired = vi.fn();
    await auth.initializeAuthenticationStatus(onRefreshTokenExpired);
    return onRefreshTokenExpired;
  };
  // Leaves just the requests to sign in or out; reads of state and tokens would clutter the
  // comparison.
  const asked = () => phone.calls.filter(({ method }) => method.endsWith('Request')).map(({ method }) => method);

  beforeEach(() => {
    // Forgets calls but keeps implementations, so show still answers. The mocks are made once for
    // the whole suite.
    vi.clearAllMocks();
    phone.calls.length = 0;
    platforms = ['mobileweb'];
    plugin = { accessToken: {}, idToken: {}, isAuthorized: false };
    const appAuth = browserPlugin<AppAuth>('AppAuth', {
      authorizationRequest: async () => {},
      endSessionRequest: async () => {},
      getState: async () => ({ isAuthorized: plugin.isAuthorized }),
      getDecodedAccessToken: async () => plugin.accessToken,
      getDecodedIdToken: async () => plugin.idToken,
    });
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: APP_AUTH, useValue: appAuth },
        { provide: ConfigService, useValue: { getAppSecurityCustomerEnabled: () => of(true) } },
        { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
        { provide: LoggerService, useValue: logger },
        { provide: ModalService, useValue: { show } },
        { provide: NavController, useValue: { navigateRoot } },
        { provide: NetworkService, useValue: network },
        { provide: Platform, useFactory: () => ({ platforms: () => platforms }) },
        { provide: TrackingService, useValue: { sendAuthEvent: vi.fn(), sendCTAEvent: vi.fn() } },
      ],
    });
  });

  // Keeps the service of a finished test from hearing the events of the next one.
  afterEach(() => phone.stopListening('AppAuth'));

  describe('on a browser', () => {
    // The iPhone test stands outside this block, as it has to override a provider and set the
    // platforms before the service is first injected.
    beforeEach(() => (auth = TestBed.inject(AuthService)));

    it('publishes each change of the status once', async () => {
      const statuses: unknown[] = [];
      auth.getAuthenticationStatus().subscribe((status) => statuses.push(status));
      const onRefreshTokenExpired = await start();
      // Not awaited yet: the login ends only with the event emitted below.
      const outcome = auth.login('');
      await settled();
      await tell('authenticationSuccess', { isAuthorized: true });
      auth.setAuthenticationStatus(AuthenticationStatus.CONNECTED);
      await tell('refreshTokenExpired');

      // Null comes before the status is known. Start, success and expiry each add one value;
      // setting CONNECTED a second time adds none, hence four.
      expect(statuses).toEqual([null, 'not_connected', 'connected', 'not_connected']);
      expect(await outcome).toBe('success');
      expect(onRefreshTokenExpired).toHaveBeenCalledOnce();
    });

    it('takes everybody for a guest while the plugin cannot answer, and no longer', async () => {
      plugin.isAuthorized = true;
      // The plugin fails only during the start. Later isAuthorized asks it again, and the answer
      // also corrects the published status.
      phone.failing.add('AppAuth.getState');
      await start();
      phone.failing.clear();
      expect(auth.authenticationStatus).toBe('not_connected');
      expect(await auth.isAuthorized()).toBe(true);
      expect(auth.authenticationStatus).toBe('connected');
    });

    // The arguments are not interchangeable. A number that just the id token has makes a
    // difference, but one that it lacks does not. An account id in the access token, id_zimet or
    // id_nask, rules a difference out even where "1" meets "2".
    it.each([
      ['the same numbers', { [toll]: '1' }, { [toll]: '1' }, false],
      ['another number', { [toll]: '1' }, { [toll]: '2' }, true],
      ['a number that only one token has', { [toll]: '1' }, { [toll]: '1', [charging]: '3' }, true],
      ['another number, but a toll account', { [toll]: '1', id_zimet: '4' }, { [toll]: '2' }, false],
      ['another number, but a charging account', { [toll]: '1', id_nask: '4' }, { [toll]: '2' }, false],
      ['no number in the id token', { [toll]: '1' }, {}, false],
    ])('compares tokens with %s', (_, accessToken, idToken, isDifferent) => {
      expect(auth.checkForProfileClaimsDifference(accessToken, idToken)).toBe(isDifferent);
    });

    it('signs out a customer about whom the tokens disagree, however the message is closed', async () => {
      await start();
      Object.assign(plugin, { accessToken: { [toll]: '1' }, idToken: { [toll]: '2' } });
      await tell('tokenRequestPerformed');
      // Sign-out follows only after the message has been shown and answered, so the test polls for
      // it.
      await vi.waitFor(() => expect(asked()).toEqual(['endSessionRequest']));
      expect(show).toHaveBeenCalledOnce();
    });

    it('signals new accounts in the access token, but not those of the first one', async () => {
      const signal = vi.fn();
      auth.idClaimsUpdatedInAccessToken().subscribe(signal);
      await start();
      // The second entry is the total of signals so far. The first "1" only sets what later tokens
      // are compared with, the repeated one is no change, "2" brings the total to 1, and its
      // repetition leaves it there.
      for (const [id_zimet, signals] of [
        ['1', 0],
        ['1', 0],
        ['2', 1],
        ['2', 1],
      ] as const) {
        plugin.accessToken = { id_zimet };
        await tell('tokenRequestPerformed');
        expect(signal).toHaveBeenCalledTimes(signals);
      }
    });

    it('signs in again after a change of account, and reports a failure without its code', async () => {
      // Awaited only further down, as it ends after both the sign-out and the new sign-in have
      // reported back.
      const changed = auth.changeAccount('7204');
      await settled();
      await tell('endSessionSuccess');
      expect(asked()).toEqual(['endSessionRequest', 'authorizationRequest']);
      expect(phone.calls.at(-1)?.options).toMatchObject({ extras: { login_hint: '7204' } });

      // The code occurs in the message as well as in the request; the log must keep "refused" and
      // lose both.
      await tell('authenticationFailed', { message: 'refused /?code=s3cret&state=1', request: { code: 's3cret' } });
      await changed;
      expect(network.openModalErrorServer).toHaveBeenCalledOnce();
      expect(JSON.stringify(logger.error.mock.calls)).toContain('refused');
      expect(JSON.stringify(logger.error.mock.calls)).not.toContain('s3cret');
    });

    // The numbers are error modals and visits to the login page. A failed sign-out gives 1 and 0,
    // a failed sign-in after it 1 and 1. The empty name matches no method, so in the last row both
    // requests work and the cancellation leads to the login page without an error: 0 and 1.
    it.each([
      ['cannot sign out', 'endSessionRequest', 1, 0],
      ['cannot sign in again', 'authorizationRequest', 1, 1],
      ['gives up', '', 0, 1],
    ])('ends for a customer who %s', async (_, failing, errors, ways) => {
      phone.failing.add(`AppAuth.${failing}`);
      const changed = auth.changeAccount();
      await settled();
      await tell('endSessionSuccess');
      await tell('authenticationCancelled');
      phone.failing.clear();
      await changed;
      expect(network.openModalErrorServer).toHaveBeenCalledTimes(errors);
      expect(navigateRoot.mock.calls).toEqual(Array(ways).fill(['tabs/home/user/login']));
    });

    it('signs in whose claims cannot be read, and ends a request that another one replaces', async () => {
      phone.failing.add('AppAuth.getDecodedAccessToken');
      // The second login replaces the first, which has to end as cancelled instead of staying
      // pending.
      const outcomes = [auth.login(''), auth.login('')];
      await settled();
      await tell('authenticationSuccess', { isAuthorized: true });
      phone.failing.clear();
      expect(await Promise.all(outcomes)).toEqual(['cancelled', 'success']);
    });

    it('knows who is signed in', async () => {
      plugin.accessToken = { sub: '20417735' };
      // The token already has a sub, but it does not count until the plugin reports an authorized
      // state.
      expect(await auth.getRdqId()).toBeNull();
      plugin.isAuthorized = true;
      expect(await auth.getRdqId()).toBe('20417735');
    });
  });

  it("signs out of the web sites in an iPhone's browser first, waiting 3 s for one that never loads", async () => {
    vi.useFakeTimers();
    const steps: string[] = [];
    let pageLoaded = (): void => {};
    TestBed.overrideProvider(BrowserService, {
      useValue: {
        open: async (url: string) => steps.push(new URL(url).pathname + new URL(url).search),
        close: async () => steps.push('close'),
        browser: { addListener: async (_: string, listener: () => void) => ((pageLoaded = listener), { remove() {} }) },
      },
    });
    platforms = ['ios', 'iphone', 'capacitor'];
    // Not awaited, as it cannot finish before the fake clock is moved on.
    void TestBed.inject(AuthService).logout();
    await vi.advanceTimersByTimeAsync(10);
    expect(steps).toEqual(['/subscriber/logout?sid=true']);

    // Loading the first page closes it and opens the second, whose load is never reported. After
    // 2999 ms nothing has been asked of the plugin; one more millisecond completes the 3 s, and
    // the session ends.
    pageLoaded();
    await vi.advanceTimersByTimeAsync(2999);
    expect(steps).toEqual(['/subscriber/logout?sid=true', 'close', '/account-security/logout']);
    expect(asked()).toEqual([]);

    await vi.advanceTimersByTimeAsync(1);
    expect(asked()).toEqual(['endSessionRequest']);
    vi.useRealTimers();
  });
});
