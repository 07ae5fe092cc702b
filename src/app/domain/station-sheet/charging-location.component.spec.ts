/*
 * Renders the whole sheet for a guest and gives it one charging location after another. create
 * stubs authentication and tracking, and lets a test answer the HTTP requests by hand. The tests
 * follow the area request through cancelling, failure and retry, then the order of the payment
 * providers, and last the open tab and the analytics when the station changes.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { type ChargingLocation, fillChargingLocation } from '@domain/charging/charging-location';
import { environment } from '@env/environment';

import { ChargingLocationComponent } from './charging-location.component';

function create() {
  const guest = { isAuthorized: async () => false, getAuthenticationStatus: () => NEVER };
  const sendCTAEvent = vi.fn<(screen: string, action: string) => void>();
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: AuthService, useValue: guest },
      { provide: TrackingService, useValue: { sendCTAEvent } },
    ],
  });
  const fixture = TestBed.createComponent(ChargingLocationComponent);
  fixture.componentRef.setInput('screenPath', '/electric/');
  const element: HTMLElement = fixture.nativeElement;
  const give = (chargingLocation: Partial<ChargingLocation>): void => {
    fixture.componentRef.setInput('chargingLocation', fillChargingLocation(chargingLocation));
    // Runs effects and rendering at once, so the sheet has taken in the record when give returns.
    TestBed.tick();
  };
  return { element, give, sendCTAEvent };
}

it('shows the area of the station that it shows, and asks for it again after a failure', async () => {
  const { element, give } = create();
  const http = TestBed.inject(HttpTestingController);
  // Polls, because the request may leave a little later than the record comes; expectOne throws
  // until exactly one matches. A matched request is no longer counted as open, so the retry for B
  // is found as a new one.
  const asked = (code: string) => vi.waitFor(() => http.expectOne(({ url }) => url.endsWith(`/area/area/${code}`)));
  const areaTab = (): string => element.querySelector('.slide:last-of-type')!.textContent.trim();
  give({ locationAreas: [{ areaCode: 'A' }] });
  const first = await asked('A');
  give({ locationAreas: [{ areaCode: 'B' }] });
  const second = await asked('B');
  // B came before A was answered, and the resource gives up the older request when its area code
  // changes.
  expect(first.cancelled).toBe(true);
  expect(areaTab()).toBe('components.charging-location.loading');

  second.flush('', { status: 500, statusText: 'Down' });
  await vi.waitFor(() => expect(areaTab()).toContain('components.loading-error.button'));
  // The retry comes from the button in the error view, without a new record being given.
  element.querySelector<HTMLElement>('.slide:last-of-type app-secondary-button button')!.click();
  (await asked('B')).flush({ name: 'Aire B' });
  await vi.waitFor(() => expect(areaTab()).toContain('Aire B'));

  const tabs = () => element.querySelectorAll('[role=tab]').length;
  expect(tabs()).toBe(4);
  give({ locationAreas: [] });
  expect(tabs()).toBe(3);
});

it('names the charging pass first among the providers, and leaves the record as it came', () => {
  const { element, give } = create();
  const provider = (label: string, isPelmMsp = false) => ({ code: label, label, isPelmMsp });
  const msps = [provider('Voltam'), provider('Pelm', true), provider('Ondéa')];
  give({ msps });
  expect(
    [...element.querySelectorAll('app-accepted-payments li')].map(({ textContent }) => textContent.trim()),
  ).toEqual(['Pelm', 'Voltam', 'Ondéa']);
  // The provider shown first stood second in this array, so sorting it in place would have put
  // Pelm here.
  expect(msps[0].label).toBe('Voltam');
});

it('opens each further station on its details, and names every step in the statistics', () => {
  const { element, give, sendCTAEvent } = create();
  // Empties the recorded calls while reading them, so each expectation sees just what came since
  // the previous one.
  const actions = () => sendCTAEvent.mock.calls.splice(0).map(([, action]) => action);
  give({ code: '7', name: 'Gare' });
  expect(actions()).toEqual(['pool-details-gare']);
  element.querySelectorAll<HTMLElement>('[role=tab]')[2].click();
  // A new record with the same code: nothing is tracked, and the photo tab stays open.
  give({ code: '7', name: 'Gare' });
  // Another code leads back to the details before the visit is tracked, so the tab's action comes
  // ahead of the plain one, and both already carry the new name.
  give({ code: '8', name: 'Port' });
  expect(actions()).toEqual([
    'pool-details-gare-onglet-photo',
    'pool-details-port-onglet-détails',
    'pool-details-port',
  ]);
  expect(element.querySelector('[aria-selected=true]')!.textContent).toContain('details');
});
