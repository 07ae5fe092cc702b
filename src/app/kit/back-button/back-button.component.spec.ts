/*
 * Checks where the back button leads and that a tap is announced. The tests go through tap, which
 * creates the component among stubs, sets its inputs, clicks its button and returns the spies. In
 * the first table pop finds a page below; in the second it answers false, so the fallback
 * destinations come into play.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { BackButtonService } from '@core/device/back-button.service';
import { LoggerService } from '@core/logging/logger.service';
import { RoutingService } from '@core/routing/routing.service';

import { BackButtonComponent } from './back-button.component';

const PAGE = '/travel/1?from=home';
const { CONNECTED, NOT_CONNECTED } = AuthenticationStatus;

// The last column has three kinds of value: a string is the argument of navigateBack, undefined
// means one call of pop, and null means no navigation at all, as with avoidNavigate.
it.each([
  [{ defaultHref: '/' }, '', '/'],
  [{ defaultHref: '/' }, '/before', undefined],
  [{ defaultHref: '/', navigateTo: '/tabs' }, '/before', '/tabs'],
  [{ navigateTo: '/tabs', avoidNavigate: true }, '', null],
])('with %j after "%s" leads back to %s', async (inputs, previousUrl, destination) => {
  const { backButton, navController, wentBack } = await tap(inputs, previousUrl, true);
  expect(wentBack).toHaveBeenCalledExactlyOnceWith(true);
  expect(navController.navigateBack.mock.calls).toEqual(destination ? [[destination]] : []);
  expect(navController.pop).toHaveBeenCalledTimes(destination === undefined ? 1 : 0);
  backButton.destroy();
  // Looked up after the component is destroyed, so a destination has to outlast it. For null and
  // undefined alike, no destinationUrl is expected.
  const registered = TestBed.inject(BackButtonService).pageHasBackButtonNavigation(PAGE);
  expect(registered?.destinationUrl).toBe(destination ?? undefined);
});

it.each([
  [{ defaultHref: '/tabs/motorway' }, CONNECTED, '/tabs/motorway'],
  [{}, CONNECTED, ['tabs', 'home']],
  [{}, NOT_CONNECTED, ['tabs', 'motorway']],
])('with %j and no page below leads a user who is %s to %s', async (inputs, status, destination) => {
  const { navController } = await tap(inputs, '/before', false, status);
  // navigateBack follows only after the asynchronous pop has answered false, so the expectation is
  // repeated until it holds.
  await vi.waitFor(() => expect(navController.navigateBack.mock.calls).toEqual([[destination]]));
});

async function tap(inputs: object, previousUrl: string, hasPageBelow: boolean, authenticationStatus = CONNECTED) {
  const navController = { navigateBack: vi.fn(), pop: vi.fn(async () => hasPageBelow) };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: AuthService, useValue: { authenticationStatus } },
      { provide: Router, useValue: { url: PAGE } },
      { provide: RoutingService, useValue: { previousUrl } },
      { provide: NavController, useValue: navController },
      { provide: LoggerService, useValue: {} },
    ],
  });
  const backButton = TestBed.createComponent(BackButtonComponent);
  // The component has to take the previous URL at its creation. If it read the URL at the tap, the
  // first case would find '/start' instead of the empty string and would not lead to '/'.
  TestBed.inject(RoutingService).previousUrl = '/start'; // the page's own navigation ends
  const wentBack = vi.fn();
  backButton.componentInstance.goBackEvent.subscribe(wentBack);
  Object.entries(inputs).forEach(([name, value]) => backButton.componentRef.setInput(name, value));
  await backButton.whenStable();
  backButton.nativeElement.querySelector('button').click();
  return { backButton, navController, wentBack };
}
