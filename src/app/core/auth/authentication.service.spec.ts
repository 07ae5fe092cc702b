/*
 * Checks what AuthenticationService does around a sign-in: where each outcome leads, which
 * customer number it passes on and that it stays idle without a network. Mocks stand in for the
 * services it calls, while the router is real, because the customer number arrives in its
 * navigation state.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import { BrowserService } from '@core/device/browser.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { RoutingService } from '@core/routing/routing.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';

import { AuthService, type AuthOutcome } from './auth.service';
import { AuthenticationService } from './authentication.service';

/**
 * Target of the catch-all route, so that the tests can navigate to whatever path they like.
 */
@Component({ template: '' })
class EmptyPage {}

describe('AuthenticationService', () => {
  const open = vi.fn();
  const sendCTAEvent = vi.fn();
  const goToAuthenticatedHomepage = vi.fn();
  const openModalErrorServer = vi.fn();
  const login = vi.fn<AuthService['login']>();
  let isOnline: boolean;
  let service: AuthenticationService;

  beforeEach(() => {
    // The mocks are shared by all tests, so their calls and prepared results have to be dropped
    // before each one.
    vi.resetAllMocks();
    isOnline = true;
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideRouter([{ path: '**', component: EmptyPage }]),
        { provide: AuthService, useValue: { login } },
        { provide: BrowserService, useValue: { open } },
        { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
        { provide: NetworkService, useValue: { checkNetworkStatus: async () => isOnline, openModalErrorServer } },
        { provide: RoutingService, useValue: { goToAuthenticatedHomepage } },
        { provide: TrackingService, useValue: { sendCTAEvent } },
      ],
    });
    // Created before a test navigates, as the constructor subscribes to the router events that
    // carry the number.
    service = TestBed.inject(AuthenticationService);
  });

  it.each<[AuthOutcome, number, number]>([
    ['success', 1, 0],
    ['cancelled', 0, 0],
    ['failure', 0, 1],
  ])('after a %s leads home %i times and tells of %i errors', async (outcome, home, errors) => {
    login.mockResolvedValue(outcome);
    await service.login('/abonnement/');
    expect(goToAuthenticatedHomepage).toHaveBeenCalledTimes(home);
    expect(openModalErrorServer).toHaveBeenCalledTimes(errors);
  });

  it('expects the customer whom the page before has named, until he has signed in', async () => {
    await TestBed.inject(Router).navigate(['login'], { state: { customerNum: '7204' } });
    // This navigation carries no state and must not erase the number passed before.
    await TestBed.inject(Router).navigate(['elsewhere']);
    // The cancelled attempt keeps 7204 for the next one; the first success uses it up, so the
    // third call gets "".
    for (const outcome of ['cancelled', 'success', 'success'] as const) {
      login.mockResolvedValueOnce(outcome);
      await service.login('');
    }
    expect(login.mock.calls.flat()).toEqual(['7204', '7204', '']);
  });

  it('opens the registration page, but does nothing without a network', async () => {
    await service.register('/autoroute/');
    // The network mock reads this variable at each call, so the two calls below find no network
    // and return before any tracking.
    isOnline = false;
    await service.register('/autoroute/');
    await service.login('/autoroute/');
    expect(open).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/les-offres.*utm_medium=pelm-app$/));
    expect(sendCTAEvent.mock.calls).toEqual([['/autoroute/', 'devenir-client']]);
    expect(login).not.toHaveBeenCalled();
  });
});
