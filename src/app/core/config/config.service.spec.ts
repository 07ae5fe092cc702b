/*
 * Exercises the configuration service against a faked HTTP back end and a fixed clock. The tests
 * subscribe or call first, then answer the request that this has caused, and compare what came
 * out. Storage is cleared before each test, because both the hourly expiry and the local update
 * copy outlive a service instance. A request left unanswered makes its test fail at the end.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { environment } from '@env/environment';

import { DeviceService } from '@core/device/device.service';
import { AppInsightsService } from '@core/logging/app-insights.service';

import { ConfigService } from './config.service';
import { DEFAULT_CONFIGURATION } from './default-configuration';

const NOW = new Date('2026-07-14T10:00:00Z');

describe('ConfigService', () => {
  let back: HttpTestingController;
  let service: ConfigService;

  // expectOne fails unless exactly one request is open, so an answer also checks that subscribers
  // shared it. The document replaces whole top-level entries of the defaults: a featureToggles
  // given here drops all the default toggles.
  const answer = (document: object): void =>
    back.expectOne(({ url }) => url.endsWith('/config')).flush({ ...DEFAULT_CONFIGURATION, ...document });
  const fail = (path: string): void =>
    back.expectOne(({ url }) => url.endsWith(path)).flush(null, { status: 500, statusText: 'down' });

  beforeEach(() => {
    vi.useFakeTimers({ now: NOW });
    for (const level of ['error', 'warn'] as const) {
      vi.spyOn(console, level).mockImplementation(() => {});
    }
    sessionStorage.clear();
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AppInsightsService, useValue: { logError() {} } },
      ],
    });
    // An Android 13 device, which is why the update request below carries androidVersion=13.0.0
    // and leaves the others empty.
    Object.assign(TestBed.inject(DeviceService).deviceInfo, { platform: 'android', osVersion: '13' });
    back = TestBed.inject(HttpTestingController);
    service = TestBed.inject(ConfigService);
  });

  afterEach(() => {
    back.verify();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('publishes the defaults when the first fetch fails, and the document once the back end is back', () => {
    const seen: boolean[][] = [[], [], []];
    service.getPelmNavigationChoiceEnabled().subscribe((on) => seen[0].push(on));
    service.getPelmElectricEnabled().subscribe((on) => seen[1].push(on));
    service.getOptionDovelEnabled().subscribe((on) => seen[2].push(on));
    fail('/config');

    expect(seen).toEqual([[true], [false], [false]]);

    service.getPelmConfig().subscribe();
    // pelmNavigationChoiceEnabled is not among these toggles, so it goes from the default true to
    // false. The unforced call above fetches again because a failed first fetch leaves the service
    // uninitialized.
    answer({ featureToggles: { pelmElectricEnabled: true, optionDovelEnabled: true } });

    expect(seen).toEqual([
      [true, false],
      [false, true],
      [false, true],
    ]);
  });

  it('fetches again only when forced, and keeps the last good document when that fails', () => {
    const notices: unknown[] = [];
    service.getTollLegalNotice().subscribe((notice) => notices.push(notice));
    answer({ legalNotice: 'first', featureToggles: undefined });
    service.getOptionTavikEnabled().subscribe((on) => notices.push(on));
    service.getPelmConfig(true).subscribe();
    // The failure adds nothing to notices: the first document stays in force.
    fail('/config');
    service.getPelmConfig(true).subscribe();
    answer({ legalNotice: 'second', featureToggles: { optionTavikEnabled: true } });

    expect(notices).toEqual(['first', false, 'second', true]);
  });

  // The columns are the name, the switch, the start, the end and the expected status, as seen at
  // NOW. An end at exactly that moment still counts as during it; an end one second earlier does
  // not.
  it.each([
    ['during it', true, '2026-07-14T08:00:00Z', '2026-07-14T10:00:00Z', 'Closed'],
    ['when it is off', false, '2026-07-14T08:00:00Z', '2026-07-15T08:00:00Z', false],
    ['after it', true, '2026-07-13T08:00:00Z', '2026-07-14T09:59:59Z', false],
    ['when its dates are reversed', true, '2026-07-15T08:00:00Z', '2026-07-13T08:00:00Z', false],
    ['when a date cannot be read', true, 'soon', '2026-07-15T08:00:00Z', false],
  ])('tells of the invoice maintenance %s', (_, maintenanceEnabled, startDate, endDate, status) => {
    let seen: unknown;
    service.getInvoiceMaintenanceStatus().subscribe((message) => (seen = message));
    answer({ invoiceMaintenance: { maintenanceEnabled, startDate, endDate, message: 'Closed' } });

    expect(seen).toBe(status);
  });

  it('expires once an hour', () => {
    const expired = (): boolean => service.isConfigCacheExpired();

    expect([expired(), expired()]).toEqual([true, false]);
    vi.advanceTimersByTime(3_600_000);
    // Exactly one hour later is still within the hour; one millisecond more ends it, and that call
    // starts the next hour.
    expect(expired()).toBe(false);
    vi.advanceTimersByTime(1);
    expect([expired(), expired()]).toEqual([true, false]);
    // A stored date that cannot be read counts as expired.
    sessionStorage.setItem('next_configcache_invalidation_date', 'someday');
    expect(expired()).toBe(true);
  });

  it('asks for the update configuration at most every five minutes', async () => {
    const updates = ({ url }: { url: string }): boolean => url.endsWith('/application-update');
    const first = service.fetchAndApplyConfig();
    const request = back.expectOne(updates);
    expect(request.request.params.toString()).toBe('iosVersion=&androidVersion=13.0.0&webVersion=');
    request.flush({ forceUpdate: true });

    expect(await first).toEqual({ forceUpdate: true });
    // Answered from the replayed value: a second request would stay open and be reported after the
    // test.
    expect(await service.fetchAndApplyConfig()).toEqual({ forceUpdate: true });
    vi.advanceTimersByTime(300_000);
    const later = service.fetchAndApplyConfig();
    back.expectOne(updates).flush({});

    expect(await later).toEqual({});
    expect(service.appUpdateConfig).toEqual({});
  });

  it.each([
    ['the local copy', '{"forceUpdate":false}', { forceUpdate: false }],
    ['nothing without one', null, null],
    ['nothing when it cannot be read', '{', null],
  ])('falls back to %s', async (_, copy, expected) => {
    if (copy) {
      // On the web the Preferences plugin keeps the key 'config' in localStorage under this
      // prefix.
      localStorage.setItem('CapacitorStorage.config', copy);
    }
    const applied = service.fetchAndApplyConfig();
    fail('/application-update');

    expect(await applied).toEqual(expected);
  });

  it.each([
    ['17', '17.0.0'],
    ['14.2', '14.2.0'],
    ['16.4.1', '16.4.1'],
    ['', ''],
  ])('completes the version "%s" to "%s"', (version, padded) => expect(service.padVersionNumber(version)).toBe(padded));
});
