/*
 * Drives the telemetry service with the real Application Insights client over a stubbed transport
 * and reads what would be sent. The first test records before the client is there, lets the
 * loading delay and the sending interval pass on a fake clock, and parses the request bodies. The
 * second needs no client, as it watches the page tracking that the modal methods call.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';

import { DeviceService } from '@core/device/device.service';
import { MAP_PROVIDER_ORIGIN } from '@core/environment/environment.tokens';
import { environment } from '@env/environment';

import { AppInsightsService } from './app-insights.service';

/**
 * Just the parts of a sent record that the assertions read.
 */
interface TelemetryRecord {
  tags: Record<string, string>;
  data: { baseData: object };
}

describe('AppInsightsService', () => {
  let telemetry: AppInsightsService;

  // Loading the client takes a busy machine seconds, which no fake clock counts.
  beforeAll(() => import('@microsoft/applicationinsights-web'));

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [environment.providers] });
    telemetry = TestBed.inject(AppInsightsService);
    TestBed.inject(DeviceService).appVersion = '22.12.1';
  });

  it('sends what was recorded before its client was loaded, without tokens and places', async () => {
    vi.useFakeTimers({ shouldAdvanceTime: true });
    // Stubbed before init, since the client wraps the fetch it finds when it loads in order to
    // record requests.
    vi.stubGlobal('fetch', async () => new Response());
    const send = vi.spyOn(XMLHttpRequest.prototype, 'send').mockImplementation(() => {});
    document.title = 'The first page';
    await TestBed.inject(Router).navigateByUrl('/');
    // Lets the `delay(0)` of the page view pass, so that it is queued ahead of the error and the
    // warning.
    await vi.advanceTimersByTimeAsync(1);
    telemetry.logError(null, { message: 'a text' });
    telemetry.logWarning('https://map.test/?access_token=s3cret');

    const loaded = telemetry.init();
    // As long as LOADING_DELAY; the import that follows is quick because beforeAll has done it.
    await vi.advanceTimersByTimeAsync(3_000);
    await loaded;
    // This origin is excluded from request tracking, so only the next request may show up in
    // `requests`.
    await fetch(`${TestBed.inject(MAP_PROVIDER_ORIGIN)}/geocoding/v5/mapbox.places/Beaune.json`);
    await fetch('https://back-end.test/radio/47.024/4.839');
    await vi.advanceTimersByTimeAsync(20_000);

    // Records come out in the order in which they were queued, with the client's own request
    // records after them.
    const [page, exception, trace, ...requests] = send.mock.calls.flatMap(
      ([body]) => JSON.parse(String(body)) as TelemetryRecord[],
    );
    expect(page.data.baseData).toMatchObject({ name: 'The first page', url: location.href });
    expect(exception.tags).toMatchObject({
      'ai.application.applicationId': 'Pelm',
      'ai.application.ver': '22.12.1',
      'ai.cloud.role': 'Pelm-Nav',
    });
    // null is no Error, so it is wrapped in one whose message is the text 'null'.
    expect(exception.data.baseData).toMatchObject({
      exceptions: [{ message: 'null' }],
      severityLevel: 3,
      properties: { message: 'a text' },
    });
    expect(trace.data.baseData).toMatchObject({
      message: 'https://map.test/?access_token=***',
      severityLevel: 2,
    });
    expect(requests.map(({ data }) => data.baseData)).toEqual([
      expect.objectContaining({ data: 'GET https://back-end.test/radio/***' }),
    ]);
    vi.useRealTimers();
  });

  it('names the page view of a modal after the page it shows', () => {
    const modal = document.createElement('ion-modal');
    const start = vi.spyOn(telemetry, 'startTrackPage');

    // The modal is still empty. The name is worked out before anything is queued, so the error
    // reaches the caller at once.
    expect(() => telemetry.startTrackModal(modal)).toThrow(
      'Impossible to start tracking of undefined modal. routeUrl: /',
    );
    modal.innerHTML = '<app-pop-in class="ion-page"></app-pop-in>';
    telemetry.startTrackModal(modal);
    // Without a modal nothing is tracked, which leaves the spy at one call.
    telemetry.startTrackModal(null);

    expect(start).toHaveBeenCalledExactlyOnceWith('MODAL-APP-POP-IN');
  });
});
