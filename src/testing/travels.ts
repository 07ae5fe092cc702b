/*
 * Prepares tests of travels in which Angular's HTTP testing controller takes the place of the
 * network. startTravelTest() has to run first, as requests() finds that controller through the
 * TestBed it configures. The test then answers the requests it gets, with fail() or a flush of its
 * own, and reads from logged which errors the app reported.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, type TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { DeviceService } from '@core/device/device.service';
import { AppInsightsService } from '@core/logging/app-insights.service';
import { type AlternateRoute, type Travel, fillTravel } from '@domain/travel/travel';
import { environment } from '@env/environment';

export const logged = vi.fn();

/** The app's own services over a back end that the test plays. */
export function startTravelTest(): void {
  // The mock and localStorage outlive a single test, so both are emptied before the next one
  // begins.
  logged.mockClear();
  localStorage.clear();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideIonicAngular(),
      provideTranslateService(),
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: APP_AUTH, useValue: {} },
      { provide: AppInsightsService, useValue: { logError: logged, logVerbose: () => {}, logWarning: () => {} } },
    ],
  });
  // This first inject() creates the test's injector, after which TestBed refuses further
  // providers.
  TestBed.inject(DeviceService).deviceId = 'phone';
}

/** The requests to this path since the last call. */
export const requests = (path: string): TestRequest[] =>
  TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith(path));

/**
 * HttpClient turns the status 500 into an HttpErrorResponse for the subscriber.
 */
export const fail = (request: TestRequest): void => request.flush(null, { status: 500, statusText: 'Down' });

/** A travel with one route for each of these prices. */
export const travelOf = (id: number, ...prices: number[]): Travel =>
  fillTravel({
    id,
    vehicleCategory: 1,
    travelerCount: 2,
    alternateRoutes: prices.map(
      (totalPrice, i) => ({ routing: { geometry: `line\\${i}` }, tollStations: { totalPrice } }) as AlternateRoute,
    ),
  });
