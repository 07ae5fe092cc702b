/*
 * Stands between HttpClient and the back end and alters calls according to a table of switches. On
 * creation the service hands `standIn` to the interceptor, but only with the debug menu enabled.
 * For each request `standIn` looks up the first matching entry, diverts or delays the request if
 * told to, and swaps the body of the answer. The setters and the switches component change those
 * same entries, so the table is the one shared state, and it lives in memory only.
 */
import { HttpEventType, type HttpEvent, type HttpHandlerFn, type HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { type Observable, delay, map, of, switchMap } from 'rxjs';

import { APIM_BASE_URL, ENABLE_DEBUG_MENU } from '@core/environment/environment.tokens';
import { MockApiInterceptor } from '@core/network/mock-api.interceptor';

import { type MockApiConfig, MockApiId, type MockResponse } from './mock-api';
import { invoices } from './mock-invoices';
import { pendingTransactions } from './mock-pending-transactions';
import { plans } from './mock-plans';
import { profiles } from './mock-profiles';

const SLOW_MS = 2500;
/**
 * Has to equal the key under which the response files list the back end's own answer; that entry
 * has no `value`, so its body must not be used.
 */
const NOMINAL = 'nominal';

/** Makes single calls of the back end fail, answer late or answer something else, until the app stops. */
@Injectable({ providedIn: 'root' })
export class MockApiService {
  /** An address that the gateway answers with an error. */
  private readonly errorEndPoint = `${inject(APIM_BASE_URL)}/fake-url`;

  /** The first entry that matches a request decides, so their order counts. */
  private readonly mockApis = new Map<MockApiId, MockApiConfig>([
    [MockApiId.PendingTransactions, createEntry(/customer\/pending-transactions/, pendingTransactions)],
    [MockApiId.Invoices, createEntry(/customer\/invoices(?!.*\/pdf)/, invoices)],
    [MockApiId.Plan, createEntry(/customer\/plans/, plans)],
    [MockApiId.Profile, createEntry(/profile/, profiles)],
    [
      MockApiId.TrafficEventGet,
      { ...createEntry(/placemark\/.+\/.+\/.+\/.+\/geojson/), query: /layers=TrafficEvents/ },
    ],
    [MockApiId.Peage, createEntry(/placemark/)],
    [MockApiId.TravelAreas, createEntry(/navigation\/[0-9]+\/areas/)],
    [MockApiId.TrafficAlertEligibility, createEntry(/trafficalert\/travel\/[0-9]+\/eligibility/)],
    [MockApiId.TrafficAlertGet, createEntry(/trafficalert\/travel\/[0-9]+/)],
    [MockApiId.TrafficAlertCrud, createEntry(/trafficalert(?!\/travel)/)],
  ]);

  constructor() {
    if (inject(ENABLE_DEBUG_MENU)) {
      inject(MockApiInterceptor).standIn = (request, next) => this.standIn(request, next);
    }
  }

  getMockApis(): Map<MockApiId, MockApiConfig> {
    return this.mockApis;
  }

  /** Answers the entry itself, not a copy: a change to it counts from the next request on. */
  getMockApiConfig(id: MockApiId): MockApiConfig {
    // The assertion holds because the table has an entry for each member of the enum; a new member
    // needs one too.
    return this.mockApis.get(id)!;
  }

  setMockApiStatus(id: MockApiId, up: boolean): void {
    this.getMockApiConfig(id).up = up;
  }

  setMockApiSlow(id: MockApiId, isSlow: boolean): void {
    this.getMockApiConfig(id).simulateSlowResponse = isSlow;
  }

  /**
   * Turns the keys into ids for a list of choices. An entry without responses gives an empty
   * array.
   */
  getResponsesArray({ responses }: MockApiConfig): (MockResponse & { id: string })[] {
    return Object.entries(responses).map(([id, response]) => ({ id, ...response }));
  }

  private standIn(request: HttpRequest<unknown>, next: HttpHandlerFn): Observable<HttpEvent<unknown>> {
    // `query` is tested against the address with its parameters. A placemark request with
    // `layers=TrafficEvents` stops at TrafficEventGet; with `layers=CarParks` that entry fails its
    // query and the search goes on to Peage.
    const config = [...this.getMockApis().values()].find(
      ({ url, query }) => url.test(request.url) && (!query || query.test(request.urlWithParams)),
    );
    if (!config) {
      return next(request);
    }
    // Requests are immutable, hence the clone; it keeps method, headers and body.
    const sent = config.up ? request : request.clone({ url: this.errorEndPoint });
    // The delay comes before sending, so a caller that unsubscribes within it prevents the request
    // altogether.
    const events = config.simulateSlowResponse
      ? of(sent).pipe(
          delay(SLOW_MS),
          switchMap((late) => next(late)),
        )
      : next(sent);
    // A replaced body still needs a successful answer from the back end, whose status and headers
    // stay. Errors bypass `map`, so a call that is down fails whichever response is chosen.
    // `config.response` is read only now, so a change made during the wait counts.
    return events.pipe(
      map((event) =>
        event.type === HttpEventType.Response && config.response !== NOMINAL
          ? event.clone({ body: config.responses[config.response].value })
          : event,
      ),
    );
  }
}

/**
 * Used by the class above it, which works because the table is built when the service is created,
 * after this module has been evaluated.
 */
const createEntry = (url: RegExp, responses: Record<string, MockResponse> = {}): MockApiConfig => ({
  url,
  up: true,
  simulateSlowResponse: false,
  response: NOMINAL,
  responses,
});
