/*
 * Checks which switch governs which address, and how a switched call behaves, by sending real
 * HttpClient requests through the interceptor to a fake back end. `start` builds the injector and
 * creates the service, `ask` sends a request, and `sent` answers whatever has reached the back end
 * and tells its address. That address shows whether the request was diverted, while `answered`
 * records what the caller received.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { inject } from '@angular/core';

import { APIM_BASE_URL, ENABLE_DEBUG_MENU } from '@core/environment/environment.tokens';
import { MockApiInterceptor } from '@core/network/mock-api.interceptor';

import { MockApiId } from './mock-api';
import { MockApiService } from './mock-api.service';

const BACK_END = 'https://back.test';
/**
 * The gateway address given in `start` plus the path that the service appends for a call that is
 * down.
 */
const DOWN = 'https://gate.test/fake-url';

describe('MockApiService', () => {
  let back: HttpTestingController;
  const answered = vi.fn();

  // Must run before `ask`, since it sets `back` and creates the service, whose constructor hooks
  // into the interceptor.
  function start(hasDebugMenu = true): MockApiService {
    TestBed.configureTestingModule({
      providers: [
        { provide: APIM_BASE_URL, useValue: 'https://gate.test' },
        { provide: ENABLE_DEBUG_MENU, useValue: hasDebugMenu },
        provideHttpClient(withInterceptors([(request, next) => inject(MockApiInterceptor).intercept(request, next)])),
        provideHttpClientTesting(),
      ],
    });
    back = TestBed.inject(HttpTestingController);
    return TestBed.inject(MockApiService);
  }

  /** The address to which the request was sent; undefined while the request waits. */
  function ask(path: string): string | undefined {
    TestBed.inject(HttpClient)
      .get(BACK_END + path)
      .subscribe(answered);
    // Undefined here means that the request is still held back by the delay.
    return sent();
  }

  const sent = (): string | undefined => {
    // `match` also takes the requests off the open list, so a later call does not see them again.
    const [request] = back.match(() => true);
    request?.flush('from the back end');
    return request?.request.url;
  };

  // Fake timers have to be in place before a request is delayed, or the test would wait for real.
  beforeEach(() => {
    vi.useFakeTimers();
    answered.mockClear();
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    ['/customer/pending-transactions', MockApiId.PendingTransactions],
    ['/customer/emsp-pending-transactions', undefined],
    ['/customer/invoices', MockApiId.Invoices],
    ['/customer/invoices/7/pdf', undefined],
    ['/customer/profile', MockApiId.Profile],
    ['/placemark/45/4/46/5/geojson?layers=TrafficEvents&layers=Webcams', MockApiId.TrafficEventGet],
    ['/placemark/45/4/46/5/geojson?layers=CarParks', MockApiId.Peage],
    ['/navigation/12/areas', MockApiId.TravelAreas],
    ['/trafficalert/travel/12/eligibility', MockApiId.TrafficAlertEligibility],
    ['/trafficalert/travel/12', MockApiId.TrafficAlertGet],
    ['/trafficalert/12/enable', MockApiId.TrafficAlertCrud],
    ['/travel/12/charging/locations', undefined],
  ])('%s belongs to the switch %s alone', (path, id) => {
    const service = start();
    // A numeric enum also maps its numbers back to names, so `Object.values` yields both; the
    // filter keeps the ids.
    const apis = Object.values(MockApiId).filter((api) => typeof api === 'number');
    // Takes down one switch at a time and keeps those that divert the request. For
    // `/trafficalert/travel/12/eligibility` two patterns match, yet only the earlier entry may
    // decide.
    const deciding = apis.filter((api) => {
      const config = service.getMockApiConfig(api);
      config.up = false;
      const isDown = ask(path) === DOWN;
      // Restored before the next round, so that just one switch is down at any time.
      config.up = true;
      return isDown;
    });
    expect(deciding).toEqual(id === undefined ? [] : [id]);
  });

  it('answers late, answers something else, and lets the back end answer again', () => {
    const config = start().getMockApiConfig(MockApiId.Invoices);
    config.simulateSlowResponse = true;
    expect(ask('/customer/invoices')).toBeUndefined();
    // Set while the request is waiting: the body is chosen when the answer arrives, not when the
    // request is made.
    config.response = 'empty';
    vi.advanceTimersByTime(2500);
    expect(sent()).toBe(`${BACK_END}/customer/invoices`);
    expect(answered).toHaveBeenLastCalledWith([]);

    // Changes the entry in place, as the service reads that same object.
    Object.assign(config, { simulateSlowResponse: false, response: 'nominal' });
    ask('/customer/invoices');
    expect(answered).toHaveBeenLastCalledWith('from the back end');
  });

  it('changes nothing in a build without the debug menu', () => {
    // The entry exists and can be changed even here, but the interceptor was never given the hook
    // that reads it.
    start(false).getMockApiConfig(MockApiId.Profile).up = false;
    expect(ask('/customer/profile')).toBe(`${BACK_END}/customer/profile`);
  });
});
