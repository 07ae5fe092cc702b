/*
 * Checks the requests that the back-end clients build, and how addToHttpParams writes values into
 * a query. Each row of the main table pairs an expected request with a call on a real client; one
 * test body subscribes, takes the request from Angular's testing back end and compares address,
 * headers and body. No request is answered and no interceptor is installed, so the handling of
 * answers plays no part here.
 */
import { HttpParams, provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';

import { ConfigApiBffService } from '@core/config/config-api-bff.service';
import { ConfigsApiService } from '@core/config/configs-api.service';
import { API_MANAGEMENT_API_KEY, APIM_BASE_URL, BFF_BASE_URL } from '@core/environment/environment.tokens';
import { AreaBffService } from '@domain/areas/area-bff.service';
import { PlacemarkV3ApiBffService } from '@domain/areas/placemark-v3-api-bff.service';
import { AssistanceApiBffService } from '@domain/assistance/assistance-api-bff.service';
import { BluetoothApiBffService } from '@domain/badge/bluetooth-api-bff.service';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { CustomerV2ApiService } from '@domain/customer/customer-v2-api.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import { ObizTrackingEventType } from '@domain/options/club/obiz-tracking-event-type';
import { OptionType } from '@domain/options/option-type';
import { PelmTeamApiBffService } from '@domain/options/club/pelm-team-api-bff.service';
import { ServiceApiBffService } from '@domain/options/service-api-bff.service';
import { NavigationBffService } from '@domain/traffic/navigation-bff.service';
import { PlacemarkApiBffService } from '@domain/traffic/placemark-api-bff.service';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { TrafficAlertApiBffService } from '@domain/traffic/traffic-alert-api-bff.service';
import { TravelOption } from '@domain/travel/travel-option';
import { TravelV2ServiceApi } from '@domain/areas/travel-v2-service-api';
import { TravelV4ServiceApi } from '@domain/travel/travel-v4-service-api';
import { TravelV5ServiceApi } from '@domain/travel/travel-v5-service-api';

import { ApiParameterCodec } from './api-parameter-codec';
import { addToHttpParams } from './http-params';

/**
 * Whole "name: value" texts, as the test joins them from the request. Rows list them in the order
 * in which ApiClient sets them: the client's default headers, Accept, Content-Type. Another order
 * fails the comparison.
 */
const ACCEPT = 'Accept: application/json';
const CONTENT = 'Content-Type: application/json';
const V2 = 'x-api-version: 2';
const V3 = 'x-api-version: 3';
/**
 * Has to match what beforeEach provides for API_MANAGEMENT_API_KEY.
 */
const KEY = 'Ocp-Apim-Subscription-Key: 0123456789abcdef';

/** Method and address of a request, the call that sends it, all its headers, its body. */
type Row = [request: string, call: () => Observable<unknown>, headers: string[], body?: string];

/**
 * Looks the client up only when a row's call runs. The tables are built while tests are collected,
 * before beforeEach has configured the TestBed, so a client injected there would lack its base
 * address.
 */
const api = <T>(client: Type<T>): T => TestBed.inject(client);

describe('back-end clients', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: BFF_BASE_URL, useValue: 'https://bff' },
        { provide: APIM_BASE_URL, useValue: 'https://gateway' },
        { provide: API_MANAGEMENT_API_KEY, useValue: '0123456789abcdef' },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  // Fails a test that leaves a request unclaimed; expectOne claims the one it returns.
  afterEach(() => http.verify());

  // The rows fix the edge cases of building a request. In the path, 0 counts as present and "+33
  // 6/12" becomes %2B33%206%2F12. In the query, an empty text stays as "iosVersion=" and false is
  // sent, but null and an empty list leave no trace, and two layers repeat the name. In a body
  // null stays, and a text that is JSON already is not serialized again. A POST without a body,
  // such as createLocationFavorite, has no Content-Type.
  it.each<Row>([
    // Version 2
    [
      'GET https://bff/assistance/assistance-phone-number/0/2.5/%2B33%206%2F12',
      () => api(AssistanceApiBffService).getAssistancePhoneNumber(0, 2.5, '+33 6/12'),
      [V2, ACCEPT],
    ],
    [
      'GET https://bff/config/application-update?iosVersion=&androidVersion=22.12.01&webVersion=',
      () => api(ConfigApiBffService).getApplicationUpdateConfiguration('', '22.12.01', ''),
      [V2, ACCEPT],
    ],
    [
      'POST https://bff/service/subscribe',
      () =>
        api(ServiceApiBffService).postSubscribe({
          planId: 1,
          customerReference: '250 01 0000001',
          type: OptionType.OptionTavik,
          startDate: null,
          endDate: null,
        }),
      [V2, ACCEPT, CONTENT],
      '{"planId":1,"customerReference":"250 01 0000001","type":"OptionTavik","startDate":null,"endDate":null}',
    ],
    ['PUT https://bff/trafficalert/7/enable', () => api(TrafficAlertApiBffService).putEnableAlert(7), [V2, ACCEPT]],
    [
      'POST https://bff/pelmteam/track',
      () =>
        api(PelmTeamApiBffService).postTrackingEvent({
          partnerId: 'p',
          offerId: 'o',
          type: ObizTrackingEventType.VoucherDisplayed,
        }),
      [V2, CONTENT],
      '{"partnerId":"p","offerId":"o","type":"VoucherDisplayed"}',
    ],
    ['GET https://bff/area/area/123', () => api(AreaBffService).getAreaByCode('123'), [V2, ACCEPT]],
    [
      'POST https://bff/charging/location/favorites/42',
      () => api(ChargingBffService).createLocationFavorite('42'),
      [V2, ACCEPT],
    ],
    [
      'GET https://bff/customer/pending-transaction/receipt?transactionId=T%3A1&offerLibelle=Pelm%20%C3%89t%C3%A9%2C%202%2B1',
      () => api(CustomerV2ApiService).getTransactionReceipt('T:1', 'Pelm Été, 2+1'),
      [V2, ACCEPT],
    ],
    [
      'PUT https://bff/customer/application-last-usage',
      () => api(CustomerV2ApiService).putApplicationLastUsage(),
      [V2],
    ],
    [
      'POST https://bff/navigation/toll-stations?vehicleCategory=2',
      () => api(NavigationBffService).getTollStations(2, JSON.stringify('_p~iF\\U')),
      [V2, ACCEPT, CONTENT],
      '"_p~iF\\\\U"',
    ],
    [
      'GET https://bff/placemark/35.407938/-11.42587/56.947234/15.828614/geojson?layers=TrafficEvents&layers=Webcams&isPelmTeamEligible=false',
      () =>
        api(PlacemarkApiBffService).getPlacemarksInBoxAsGeoJson(
          35.407938,
          -11.42587,
          56.947234,
          15.828614,
          [PlacemarkLayer.TrafficEvents, PlacemarkLayer.Webcams],
          null,
          false,
        ),
      [V2, ACCEPT],
    ],
    [
      'POST https://bff/travel/phone',
      () => api(TravelV2ServiceApi).postDeleteTravels('phone', [1, 2, 3]),
      [V2, ACCEPT, CONTENT],
      '[1,2,3]',
    ],
    [
      'GET https://bff/navigation/7/summary?summaryOptions=Toll&summaryOptions=Areas',
      () => api(NavigationBffService).getSummary(7, ['Toll', 'Areas']),
      [V2, ACCEPT],
    ],
    [
      'GET https://bff/1/2/3/4?zoom=5',
      () => api(PlacemarkApiBffService).getPlacemarksInBox(1, 2, 3, 4, [], 5),
      [V2, ACCEPT],
    ],
    ['DELETE https://bff/travel/phone', () => api(TravelV2ServiceApi).deleteOldTravels('phone'), [V2, ACCEPT]],
    // Version 3
    [
      'GET https://bff/customer/plans?includeOptionsBeingUpdated=true&includeUnsubscribedPlans=true',
      () => api(CustomerV3ApiService).getPlans(true, true),
      [V3, ACCEPT],
    ],
    [
      'POST https://bff/customer/activate-emsp-pass?planId=2&card=1234567890123',
      () => api(CustomerV3ApiService).activateEmspPass(2, '1234567890123'),
      [V3, ACCEPT],
    ],
    ['GET https://bff/placemark/geojson', () => api(PlacemarkV3ApiBffService).getAllPlacemarkGeoJSON([]), [V3, ACCEPT]],
    // Versions 4 and 5
    [
      'PATCH https://bff/travel/5/phone',
      () => api(TravelV4ServiceApi).patchTravel(5, 'phone', [{ op: 'replace', path: '/vehiculeCategory', value: 2 }]),
      ['x-api-version: 4', ACCEPT, CONTENT],
      '[{"op":"replace","path":"/vehiculeCategory","value":2}]',
    ],
    [
      'POST https://bff/travel/light?travelOptions=AreasLight&travelOptions=TrafficColor',
      () =>
        api(TravelV5ServiceApi).postTravelLightArea([TravelOption.AreasLight, TravelOption.TrafficColor], null, {
          deviceId: 'phone',
          travelPoints: [],
        }),
      ['x-api-version: 5', ACCEPT, CONTENT],
      '{"deviceId":"phone","travelPoints":[]}',
    ],
    // The gateway
    [
      'GET https://gateway/v1/configs/configs?application=pelm&appVersion=22.12.1',
      () => api(ConfigsApiService).getConfigs('pelm', '22.12.1'),
      [KEY, ACCEPT],
    ],
    [
      'GET https://gateway/v1/configs/configs/kv/a%2Fb',
      () => api(ConfigsApiService).getConfigsKvKey('a/b'),
      [KEY, ACCEPT],
    ],
  ])('sends %s', (request, call, headers, body) => {
    // The request goes out on subscription only; without this line expectOne would find none.
    call().subscribe();

    // Accepts whatever was sent, but throws unless it is exactly one request, so a client that
    // sends twice fails here.
    const sent = http.expectOne(() => true).request;
    expect(`${sent.method} ${sent.urlWithParams}`).toBe(request);
    expect(sent.headers.keys().map((name) => `${name}: ${sent.headers.get(name)}`)).toEqual(headers);
    // A request without a body serializes to null, while a row without a fourth entry gives
    // undefined; this makes the two equal.
    expect(sent.serializeBody() ?? undefined).toBe(body);
    expect(sent.responseType).toBe('json');
  });

  // The type never fits every parameter, so null can be passed where the signature forbids it.
  const missing = null as never;

  // The calls are not subscribed to: the error has to come from the call itself and not through
  // the observable. The text names the first required parameter that is missing.
  it.each<[string, () => Observable<unknown>]>([
    [
      'Required parameter checkBluetoothSubscriptionViewModel was null or undefined when calling postCheckBluetoothSubscription.',
      () => api(BluetoothApiBffService).postCheckBluetoothSubscription(missing),
    ],
    [
      'Required parameter offerLibelle was null or undefined when calling getTransactionReceipt.',
      () => api(CustomerV2ApiService).getTransactionReceipt('1', missing),
    ],
  ])('throws "%s" before anything is sent', (message, call) => expect(call).toThrow(message));
});

describe('addToHttpParams', () => {
  // The first two values are objects, so "name" is dropped and their own fields name the
  // parameters: b holding c: [2, 3] gives b.c twice, and d, being null, vanishes. A bare date
  // keeps "name". It is written as its UTC day: midnight at +02:00 on 1 June is 22:00 on 31 May.
  it.each([
    ['the fields of an object', { a: 1, b: { c: [2, 3], d: null } }, 'a=1&b.c=2&b.c=3'],
    ['a date within an object', { a: new Date('2022-06-01') }, 'a=2022-06-01'],
    ['the UTC day of a date', new Date('2022-06-01T00:00:00+02:00'), 'name=2022-05-31'],
  ])('writes %s', (_, value, query) => {
    // The same codec as in ApiClient, so the expected texts are escaped as in real requests.
    const params = new HttpParams({ encoder: new ApiParameterCodec() });
    expect(addToHttpParams(params, value, 'name').toString()).toBe(query);
  });

  it.each([
    [new Date(), 'key may not be null if value is Date'],
    [1, 'key may not be null if value is not object or array'],
  ])('refuses what has no key: %s', (value, message) => {
    expect(() => addToHttpParams(new HttpParams(), value)).toThrow(message);
    // A name does not help a list: addToHttpParams drops it for anything that has fields, lists
    // included, so the entry is left without a key. ApiClient takes a list apart first and passes
    // each element with the name.
    expect(() => addToHttpParams(new HttpParams(), [value], 'name')).toThrow(message);
  });
});
