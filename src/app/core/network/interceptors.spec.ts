/*
 * Sends requests through the whole chain of interceptors, with the test back end of Angular in
 * place of the network. Each test sets the shared token and page, adds a configuration where it
 * needs one, sends a request, and answers or fails what has left. It then looks at the headers, at
 * what the caller received and at which modals were asked for. Time is faked, except in the cache
 * tests, which replace just the clock. A request that no test has taken from the back end fails
 * the test in afterEach.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting, type TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import type { Observable } from 'rxjs';

import { environment } from '@env/environment';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { ConfigApiBffService } from '@core/config/config-api-bff.service';
import { APIM_BASE_URL, BFF_BASE_URL, VERSION_NAME } from '@core/environment/environment.tokens';
import { LanguageService } from '@core/language/language.service';
import { AppInsightsService } from '@core/logging/app-insights.service';
import { AreaBffService } from '@domain/areas/area-bff.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import { Network } from '@plugins/network/network';
import { phone } from '@plugins/phone/phone';

import { HttpRequestMethod } from './http-request-method';
import { interceptors } from './interceptors';
import { NetworkService } from './network.service';
import type { RequestToIntercept } from './request-to-intercept';
import { RequestsToInterceptService } from './requests-to-intercept.service';

/**
 * The tests of the headers build look-alike addresses from this one, so it has neither a path nor
 * a closing slash.
 */
const BACK_END = 'https://back.test';
const GATEWAY = 'https://gate.test';
const AREAS = `${BACK_END}/area`;

describe('The interceptors', () => {
  // An empty string plays a guest, an Error makes the lookup of the token reject.
  let token: string | Error;
  let page: string;
  let back: HttpTestingController;
  let http: HttpClient;
  // Records the names of the modals that NetworkService was asked to open; no real modal appears.
  const modal = vi.fn();

  // The network plugin loads on first use, which takes real time.
  beforeAll(() => Network.getStatus());

  beforeEach(() => {
    // Lets the tests pass time-outs and retry delays of many seconds at once.
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    // The cache is kept in localStorage here, so an answer left by one test would be served in the
    // next.
    localStorage.clear();
    token = 'secret';
    page = '/tabs/home';
    modal.mockClear();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: BFF_BASE_URL, useValue: BACK_END },
        { provide: APIM_BASE_URL, useValue: GATEWAY },
        { provide: VERSION_NAME, useValue: '22.12.01-beta' },
        { provide: AppInsightsService, useValue: { logWarning() {} } },
        {
          provide: APP_AUTH,
          useValue: {
            // Reads token at the time of the call, so a test can change it between two requests.
            getAccessToken: () =>
              token instanceof Error ? Promise.reject(token) : Promise.resolve({ accessToken: token }),
          },
        },
        provideHttpClient(withInterceptors(interceptors)),
        provideHttpClientTesting(),
        provideIonicAngular(),
      ],
    });
    TestBed.inject(LanguageService).setAppLanguage('nl');
    // Configurations are looked up by page, so the router has to report the page that the test has
    // set.
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockImplementation(() => page);
    const network = TestBed.inject(NetworkService);
    for (const name of ['openModalNetworkDisabled', 'openModalErrorServer', 'openModalErrorTimeout'] as const) {
      vi.spyOn(network, name).mockImplementation(async () => modal(name));
    }
    back = TestBed.inject(HttpTestingController);
    http = TestBed.inject(HttpClient);
  });

  afterEach(() => {
    // Fails when a request is still open. match and expectOne take a request off that list, even
    // if it is never answered.
    back.verify();
    vi.useRealTimers();
    vi.restoreAllMocks();
    // The phone is shared by the tests, so one that went offline must not leave it so.
    phone.goOnline();
  });

  // Adds a configuration for a GET of AREAS on the page as it is at the time of the call. It opens
  // modals for failures and neither retries nor caches, unless fields say otherwise.
  function configure(fields: Partial<RequestToIntercept>): void {
    TestBed.inject(RequestsToInterceptService).addRequestToIntercept({
      url: AREAS,
      httpRequestMethod: HttpRequestMethod.Get,
      page,
      openModalNetworkDisabled: true,
      openModalHttpError: true,
      openModalForEachRequest: false,
      retryRequest: false,
      cache: false,
      ...fields,
    });
  }

  /** Sends a request. The returned object is filled when the answer arrives. */
  function get(url: string, method = 'GET'): { body?: unknown; error?: { message: string; status?: number } } {
    // The same object is returned now and filled later, so tests must keep the object and read its
    // fields after the answer.
    const result: ReturnType<typeof get> = {};
    http.request(method, url).subscribe({
      next: (body) => (result.body = body),
      error: (error: { message: string }) => (result.error = error),
    });
    return result;
  }

  /** The one request that has left by now, if any. */
  async function sent(): Promise<TestRequest | undefined> {
    // Advancing by 0 ms lets pending promises settle, among them the lookup of the token, without
    // passing any time-out.
    await vi.advanceTimersByTimeAsync(0);
    const [request, ...others] = back.match(() => true);
    expect(others).toEqual([]);
    return request;
  }

  describe('answers to the clients of the back end', () => {
    const answers = (call: Observable<unknown>): unknown[] => {
      const seen: unknown[] = [];
      // Bodies and failures land in one list; of a failure it keeps the error field, which holds
      // the reason or body of an HttpErrorResponse.
      call.subscribe({ next: (body) => seen.push(body), error: ({ error }) => seen.push(error) });
      return seen;
    };

    it('lack what is null, but for the entries of lists and what says something by it', async () => {
      const seen = answers(TestBed.inject(CustomerV3ApiService).getProfile());
      const whole = { city: 'Lyon' };
      // Covers four cases at once: contact is dropped, isPelmTeamEligible stays null, the null
      // entry of the list keeps its place, and the field a inside a list entry is dropped while
      // the 0 beside it stays.
      (await sent())!.flush({ contact: null, isPelmTeamEligible: null, lines: [null, { a: null, b: 0 }], whole });
      expect(seen).toEqual([{ isPelmTeamEligible: null, lines: [null, { b: 0 }], whole }]);
      // Needed because toEqual treats a key with the value undefined like a missing key.
      expect(Object.keys(seen[0] as object)).not.toContain('contact');
    });

    it.each<[string, () => Observable<unknown>, object]>([
      [
        'what an area does not have',
        () => TestBed.inject(AreaBffService).getAreaByCode('7'),
        { servicesAvailability: { Bathroom: true, Shower: null } },
      ],
      [
        'that a plan has no name',
        () => TestBed.inject(CustomerV3ApiService).getPendingTransaction(),
        { transactions: [{ tollTransaction: { planName: null } }] },
      ],
    ])('tell by null %s', async (_, call, body) => {
      const seen = answers(call());
      (await sent())!.flush(body);
      expect(seen).toMatchObject([body]);
    });

    it('are failures without a body, unless there may be nothing to tell', async () => {
      // Without this configuration the failure would reach the caller but open no modal.
      configure({ url: `${BACK_END}/config$` });
      const api = TestBed.inject(ConfigApiBffService);
      const configuration = answers(api.getConfigurations());
      (await sent())!.flush(null);
      // The back end answered with success, so this text comes from the interceptors, and the
      // modal shows that they treat the answer like a server error.
      expect(configuration).toEqual(['The answer has no body.']);
      expect(modal.mock.calls).toEqual([['openModalErrorServer']]);

      const update = answers(api.getApplicationUpdateConfiguration());
      (await sent())!.flush(null);
      // Here null is delivered as the body, not as a failure.
      expect(update).toEqual([null]);
    });
  });

  describe('headers', () => {
    // The last column tells whether the version is sent. Some addresses begin with the text of the
    // back end's address but lead to another host or port, and one merely holds it in its query;
    // none of them may get the token or the version.
    it.each([
      [`${BACK_END}/bluetooth/check-bluetooth-subscription`, 'never', true],
      [`${BACK_END}/customer-service`, 'optional', true],
      [`${BACK_END}/customer-service/hours`, 'optional', true],
      [`${BACK_END}/customer/profile`, 'required', true],
      [`${BACK_END}/loyalty/operations`, 'required', true],
      [`${BACK_END}/loyalty/operations/7`, 'required', true],
      [`${BACK_END}/event/promoted-event`, 'optional', true],
      [BACK_END, 'optional', true],
      [`${GATEWAY}/remote-configs`, 'never', true],
      [`${BACK_END}.evil.test/customer/profile`, 'never', false],
      [`${BACK_END}@evil.test/customer/profile`, 'never', false],
      [`${BACK_END}:8443/customer/profile`, 'never', false],
      ['https://map.test/?to=https://back.test/customer', 'never', false],
      ['/assets/i18n/fr.json', 'never', false],
    ])('%s: token %s, version %s', async (url, rule, version) => {
      get(url);
      // Three requests follow for each address: with a token, as a guest, and with a lookup that
      // fails. For a required token the second and the third must not leave.
      const signedIn = (await sent())!.request.headers;
      token = '';
      const refused = get(url);
      const guest = (await sent())?.request.headers;
      token = new Error('no token');
      get(url);

      expect(signedIn.get('Accept-Language')).toBe('nl');
      expect(signedIn.get('x-application-version')).toBe(version ? '22.12.1' : null);
      expect(signedIn.get('Authorization')).toBe(rule === 'never' ? null : 'Bearer secret');
      // When the request was refused there are no headers at all, so has() gives undefined;
      // otherwise it gives false.
      expect(guest?.has('Authorization')).toBe(rule === 'required' ? undefined : false);
      expect((await sent()) === undefined).toBe(rule === 'required');
      expect(refused.error?.message).toBe(
        rule === 'required'
          ? 'The authentication token must be defined to perform this request.' +
              `The request is not sent to the back - end. Request URL : ${url}`
          : undefined,
      );
      expect(modal).not.toHaveBeenCalled();
    });
  });

  describe('failures', () => {
    // Status 0 is what Angular reports when no answer came, which is why it leads to the modal
    // about the network.
    it.each([
      [500, 'openModalErrorServer'],
      [404, 'openModalErrorServer'],
      [0, 'openModalNetworkDisabled'],
    ])('tell of the status %s with %s and reach the caller', async (status, name) => {
      configure({});
      const result = get(AREAS);
      fail(await sent(), status);

      expect(modal.mock.calls).toEqual([[name]]);
      expect(result.error?.status).toBe(status);
    });

    it.each([true, false])(
      'of what the app asks unasked are told when somebody waits by then: %s',
      async (isAwaited) => {
        configure({ url: 'customer/profile$' });
        let isQuiet = true;
        TestBed.inject(CustomerV3ApiService)
          .getProfile(() => isQuiet)
          .subscribe({ error: () => {} });
        const request = await sent();
        // Changed after the request has left: whether anybody waits must be read when the failure
        // arrives, not when the request is sent.
        isQuiet = !isAwaited;
        fail(request, 500);

        expect(modal).toHaveBeenCalledTimes(isAwaited ? 1 : 0);
      },
    );

    it('stay silent without a configuration, and come after 30 seconds', async () => {
      // One request fails at once, the other is never answered, so both kinds of failure are seen
      // without a configuration.
      const [failed, late] = [get(AREAS), get(`${AREAS}/late`)];
      await vi.advanceTimersByTimeAsync(0);
      fail(back.expectOne(AREAS), 500);
      // Stops 100 ms before the limit to show that the second request is still waiting; the next
      // step ends 100 ms after it.
      await vi.advanceTimersByTimeAsync(29_900);
      expect([failed.error?.status, late.error]).toEqual([500, undefined]);
      await vi.advanceTimersByTimeAsync(200);

      expect(late.error?.message).toBe('Timeout has occurred');
      // The time-out must also cancel the request itself. Taking it from the back end here keeps
      // verify() from counting it as open.
      expect(back.expectOne(`${AREAS}/late`).cancelled).toBe(true);
      expect(modal).not.toHaveBeenCalled();
    });

    const silent = { openModalNetworkDisabled: false, openModalHttpError: false };
    // Without a time-out of its own a configuration waits 30 seconds, and the silent flags also
    // hold back the modal. With its own time-out the modal opens despite those flags, unless
    // openModalTimeout is false.
    it.each([
      [{}, 29_000, undefined, []],
      [{}, 31_000, 'Timeout has occurred', [['openModalErrorTimeout']]],
      [silent, 31_000, 'Timeout has occurred', []],
      [{ ...silent, timeout: 2_000 }, 2_100, 'Timeout has occurred', [['openModalErrorTimeout']]],
      [{ timeout: 2_000, openModalTimeout: false }, 2_100, 'Timeout has occurred', []],
    ])('come after the time-out of the configuration: %j, %s ms', async (fields, waited, message, modals) => {
      configure(fields);
      const result = get(AREAS);
      await sent();
      await vi.advanceTimersByTimeAsync(waited);

      expect(result.error?.message).toBe(message);
      expect(modal.mock.calls).toEqual(modals);
    });

    // The last column counts all sendings, the first included: a GET is sent three times after a
    // 503, or after a status 0 while online. Being offline, a 404 or a POST leaves it at one.
    it.each([
      ['GET', 503, true, 3],
      ['GET', 0, true, 3],
      ['GET', 0, false, 1],
      ['GET', 404, true, 1],
      ['POST', 503, true, 1],
    ])('send a %s that failed with %s (online: %s) %s times', async (method, status, online, times) => {
      configure({ retryRequest: true, httpRequestMethod: method as HttpRequestMethod });
      if (!online) {
        phone.goOffline();
      }
      const result = get(AREAS, method);
      let count = 0;
      // Waiting times before each sending: at once, 1 second after the first failure, 3 seconds
      // after the second. The last minute shows that no fourth follows.
      for (const delay of [0, 1_000, 3_000, 60_000]) {
        if (delay) {
          await vi.advanceTimersByTimeAsync(delay - 100);
          // Still nothing 100 ms before the delay is over, so a retry that comes too early fails
          // the test.
          back.expectNone(AREAS);
          await vi.advanceTimersByTimeAsync(100);
        }
        const request = await sent();
        if (request) {
          count++;
          fail(request, status);
        }
      }

      expect(count).toBe(times);
      expect(result.error?.status).toBe(status);
      // The retries stay silent; the user is told once, after the last failure.
      expect(modal).toHaveBeenCalledOnce();
    });

    function fail(request: TestRequest | undefined, status: number): void {
      if (status) {
        request!.flush(null, { status, statusText: 'failed' });
      } else {
        // A lost connection has no status to flush, so it is raised as an error event.
        request!.error(new ProgressEvent('error'));
      }
    }
  });

  describe('cache', () => {
    // Where the answer to a GET of AREAS without a body is stored. It changes whenever keyOf
    // builds its key in another way.
    const KEY = 'CapacitorStorage.c5e5912683f49a18aaaa497e53018c03';
    /** Waits for the request: the code that makes the key of the cache loads on first use. */
    const leaving = (): Promise<TestRequest> => vi.waitFor(() => back.expectOne(AREAS));

    async function answerOnce(): Promise<void> {
      get(AREAS);
      (await leaving()).flush(['first']);
      // The answer is written without anybody waiting for it, so the test polls until the entry is
      // there.
      await vi.waitFor(() => expect(localStorage.getItem(KEY)).toContain('first'));
    }

    let now: number;

    beforeEach(() => {
      // Undoes the fake timers of the outer beforeEach, since loading modules takes real time.
      // Date.now is replaced alone, so that the age of an entry is exact.
      vi.useRealTimers();
      now = 1_000_000;
      vi.spyOn(Date, 'now').mockImplementation(() => now);
    });

    // The limit itself still counts as fresh: at 200,000 ms the first answer is served, at 200,001
    // ms a new request leaves. A maximum age of 0 behaves like none given.
    it.each([
      [undefined, 200_000, true],
      [undefined, 200_001, false],
      [0, 200_000, true],
      [60_000, 60_000, true],
      [60_000, 60_001, false],
    ])('with a maximum age of %s serves an answer of %s ms: %s', async (maxCacheAge, age, served) => {
      configure({ cache: true, maxCacheAge });
      await answerOnce();
      now += age;
      const again = get(AREAS);
      // When the cached answer is served no request may leave; verify() would find it open
      // afterwards.
      if (!served) {
        (await leaving()).flush(['second']);
      }

      await vi.waitFor(() => expect(again.body).toEqual([served ? 'first' : 'second']));
    });

    // In turn: broken JSON, an entry without fields, one that is not an object, and one whose time
    // is not a number.
    it.each(['{"response":', '{}', 'null', '{"entryTime":"now","response":{}}'])(
      'takes the entry %s for none',
      async (entry) => {
        configure({ cache: true });
        localStorage.setItem(KEY, entry);

        // Succeeds just when the stored entry is passed over: a request has to leave, and its
        // answer has to replace the entry.
        await answerOnce();
      },
    );

    it('keeps neither failures nor what arrives on another page', async () => {
      configure({ cache: true });
      get(AREAS);
      (await leaving()).flush(null, { status: 500, statusText: 'failed' });
      get(AREAS);
      const request = await leaving();
      // The configuration belongs to the home page, so the lookup at the arrival of the answer
      // finds none and nothing is stored.
      page = '/tabs/motorway';
      request.flush(['late']);

      // A second request, configured for the new page, serves as a marker. Once its answer is
      // stored, an unwanted write of the earlier ones would have had its time too, so the missing
      // key means something.
      configure({ url: `${AREAS}/2`, cache: true });
      get(`${AREAS}/2`);
      (await vi.waitFor(() => back.expectOne(`${AREAS}/2`))).flush(['later']);
      await vi.waitFor(() => expect(JSON.stringify(localStorage)).toContain('later'));
      expect(localStorage.getItem(KEY)).toBeNull();
    });
  });
});
