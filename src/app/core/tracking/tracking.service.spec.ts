/*
 * Checks what the tracking service sends to each channel: the page's data layer, the push SDK and
 * Firebase. `createBatch` and a fresh `dataLayer` are put on the global object before each test,
 * while calls to native plugins are collected in `phone.calls`. A test starts the service for a
 * platform, triggers something, waits with `settled` and compares the three records. The last
 * cases cover the marking of links, which needs no instance.
 */
import { TestBed } from '@angular/core/testing';

import { DeviceService } from '@core/device/device.service';
import { ENABLE_TRACKING, TAG_MANAGER_URL } from '@core/environment/environment.tokens';
import { environment } from '@env/environment';
import { AdvertisingId } from '@plugins/advertising-id/advertising-id';
import { FirebaseAnalytics } from '@plugins/firebase-analytics/firebase-analytics';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import { TrackingService } from './tracking.service';

/** The push service's SDK, with what it was told. */
function createBatch() {
  // Holds the calls to the SDK in the order they came, each as its name followed by its arguments.
  const told: unknown[] = [];
  // Returns the editor, as `unsetUserData` chains `clearAttributes().setIdentifier(null)`.
  // `editor` is declared below, but is read only when a call comes.
  const tell =
    (name: string) =>
    (...details: unknown[]): unknown => {
      told.push([name, ...details]);
      return editor;
    };
  const editor: Record<string, unknown> = {};
  for (const name of ['setIdentifier', 'setAttribute', 'removeAttribute', 'clearAttributes', 'save']) {
    editor[name] = tell(name);
  }
  class EventData {
    readonly values: [string, unknown][] = [];
    put(key: string, value: unknown): void {
      this.values.push([key, value]);
    }
  }
  // Leaves out the label and turns the collected pairs into an object, so an event without
  // attributes is told as {}.
  const trackEvent = (name: string, _label: unknown, data: EventData): unknown =>
    told.push(['trackEvent', name, Object.fromEntries(data.values)]);
  return { told, sdk: { user: { eventData: EventData, getEditor: () => editor, trackEvent } } };
}

describe('TrackingService', () => {
  const page = globalThis as { batch?: unknown; dataLayer?: unknown[] };
  let told: unknown[];

  // Providers have to be set before the first injection. The device's data is filled in before the
  // tracking service is created, which reads it for its first event.
  function start(platform: 'ios' | 'web', isTrackingEnabled = true): TrackingService {
    TestBed.configureTestingModule({
      providers: [environment.providers, { provide: ENABLE_TRACKING, useValue: isTrackingEnabled }],
    });
    Object.assign(TestBed.inject(DeviceService), {
      deviceInfo: { platform, model: 'Model' },
      appVersion: '22.12.1',
    });
    vi.spyOn(console, 'log').mockImplementation(() => {});
    return TestBed.inject(TrackingService);
  }
  // Other plugins, such as the storage of the session id, may add calls to the same list, hence
  // the filter.
  const toFirebase = () =>
    phone.calls.filter(({ plugin }) => plugin === 'FirebaseAnalytics').map(({ method, options }) => [method, options]);
  // A timeout runs after all pending promise callbacks, so the chains behind the `void` calls have
  // got through by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  // The plugins load on first use. Once they are loaded, their answers come within one turn of the event loop.
  beforeAll(() =>
    Promise.all([Preferences.clear(), FirebaseAnalytics.setUserId({ userId: '' }), AdvertisingId.getInfo()]),
  );

  beforeEach(() => {
    const batch = createBatch();
    told = batch.told;
    page.batch = batch.sdk;
    page.dataLayer = [];
    // Empties the list in place, because the plugins' side holds the same array.
    phone.calls.length = 0;
  });

  // Takes the globals away again, so that no SDK or data layer is left over for whatever runs
  // next.
  afterEach(() => {
    delete page.batch;
    delete page.dataLayer;
    vi.restoreAllMocks();
  });

  it('sends a screen to all channels', async () => {
    const tracking = start('ios');
    // Lets the constructor's read of the session id finish. Otherwise the record could still carry
    // null.
    await settled();
    // The "?" and "#" at the end are to be gone in every channel.
    tracking.trackScreen('/pop-up/problème-serveur/?#');
    await settled();

    const screen = '/pop-up/problème-serveur/';
    const record = {
      sessionID: expect.stringMatching(/^[0-9a-f-]{36}$/),
      idfa: null,
      event: 'appScreenView',
      screenPath: screen,
      screenName: screen,
      email: null,
      emailSha256: null,
      appVersion: '22.12.1',
      deviceModel: 'Model',
      deviceResolution: `${innerWidth}x${innerHeight}`,
    };
    expect(page.dataLayer).toEqual([record]);
    // `toEqual` doesn't look at the order of keys, so that order is compared on its own.
    expect(Object.keys(page.dataLayer![0] as object)).toEqual(Object.keys(record));
    expect(told).toEqual([['trackEvent', '_pop_up_probl_me_serveur_', record]]);
    expect(toFirebase()).toEqual([['setScreenName', { screenName: screen, screenClassOverride: screen }]]);
  });

  it('sends an action with its parameters, and under its category too', async () => {
    // One action arrives in three spellings: without "!" in the data layer, with underscores at
    // the push SDK and unchanged at Firebase.
    start('ios').sendCTAEvent('/abonnement/', 'je-me-connecte!', new Map([['borne', 12]]));
    await settled();

    expect(page.dataLayer).toEqual([
      expect.objectContaining({
        event: 'appEvent',
        appEventCategory: 'call-to-action',
        appEventAction: 'je-me-connecte',
        appEventProperties: '{"borne":12}',
        appEventLabel: '/abonnement/',
      }),
    ]);
    // The action goes first and bare. The category follows with the whole record, once the
    // device's data is known.
    expect(told).toEqual([
      ['trackEvent', 'je_me_connecte_', {}],
      ['trackEvent', 'call_to_action', page.dataLayer![0]],
    ]);
    expect(toFirebase()).toEqual([
      ['logEvent', { name: 'click_view', parameters: '{"action":"je-me-connecte!","borne":12}' }],
    ]);
  });

  it('keeps the data layer and the categories out when tracking is off', async () => {
    const tracking = start('ios', false);
    tracking.trackScreen('/a');
    tracking.sendCTAEvent('/a', 'b');
    await settled();

    expect(page.dataLayer).toEqual([]);
    // The action overtakes the screen although it was sent later: `sendCTAEvent` tells the SDK at
    // once, `sendScreen` only after waiting for the device's data. There is no "call_to_action",
    // as that depends on the data layer.
    expect(told).toEqual([
      ['trackEvent', 'b', {}],
      ['trackEvent', '_a', expect.anything()],
    ]);
    expect(toFirebase()).toHaveLength(2);
  });

  // False and 0 both reach Firebase as "0", but only 0 removes the attribute at the push SDK;
  // false is a value worth keeping there.
  it.each([
    [false, '0', ['setAttribute', 'name', false]],
    [true, '1', ['setAttribute', 'name', true]],
    [0, '0', ['removeAttribute', 'name']],
    [undefined, 'null', ['removeAttribute', 'name']],
    ['7204', '7204', ['setAttribute', 'name', '7204']],
  ])('sets the user property %s', async (value, text, attribute) => {
    start('ios').setUserProperty('name', value);
    await settled();

    expect(toFirebase()).toEqual([['setUserProperty', { name: 'name', value: text }]]);
    expect(told).toEqual([attribute, ['save']]);
  });

  // The empty address comes first, since nothing takes the script out of the head again after the
  // second case.
  it.each([
    ['', []],
    ['/tag-manager.js', ['gtm.js']],
  ])('loads the tag manager from "%s"', async (url, events) => {
    // Has to come before `start`, which creates the service and with it reads the address.
    TestBed.overrideProvider(TAG_MANAGER_URL, { useValue: url });
    await start('web').initGTM(null);
    expect(document.head.querySelectorAll('script[src="/tag-manager.js"]')).toHaveLength(events.length);
    expect(page.dataLayer).toEqual(events.map((event) => expect.objectContaining({ event })));
  });

  it('tells Firebase nothing from a browser, and outlives a missing SDK', async () => {
    delete page.batch;
    const tracking = start('web');
    tracking.sendCTAEvent('/a', 'b');
    tracking.setUserUnauthenticated();
    await settled();

    // The one record is that of the action; logging the user out adds none.
    expect(page.dataLayer).toHaveLength(1);
    expect(toFirebase()).toEqual([]);
  });

  // In turn: a "?" is added where there is no query; the mark goes before the fragment; escaped
  // separators stay escaped; a lone "%", an escaped "%" and bytes that aren't valid UTF-8 stay as
  // they are.
  it.each([
    ['https://a.test/x', 'https://a.test/x?utm_medium=pelm-app'],
    ['https://a.test/?q=caf%C3%A9%20noir#top', 'https://a.test/?q=café noir&utm_medium=pelm-app#top'],
    ['https://a.test/?q=a%26b%23c%3Dd', 'https://a.test/?q=a%26b%23c%3Dd&utm_medium=pelm-app'],
    ['https://a.test/?q=100%&r=%2526%E9%5c', 'https://a.test/?q=100%&r=%2526%E9%5c&utm_medium=pelm-app'],
  ])('marks the address %s without changing what it says', (url, marked) => {
    expect(TrackingService.addSubscriberWebsiteGoogleAnalyticsUrlParams(url)).toBe(marked);
  });
});
