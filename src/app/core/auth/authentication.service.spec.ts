import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { RoutingService } from '@core/routing/routing.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';

import { AuthService, type AuthCallbacks } from './auth.service';
import { AuthenticationService } from './authentication.service';

@Component({ template: '' })
class EmptyPage {}

describe('AuthenticationService', () => {
  const open = vi.fn();
  const sendCTAEvent = vi.fn();
  const goToAuthenticatedHomepage = vi.fn();
  const openModalErrorServer = vi.fn();
  const login = vi.fn<AuthService['login']>();
  let isOnline: boolean;
  let loaders: Set<object>;
  let service: AuthenticationService;

  const present = async () => {
    const loader = { dismiss: async () => loaders.delete(loader) };
    loaders.add(loader);
    return loader;
  };

  beforeEach(() => {
    vi.resetAllMocks();
    isOnline = true;
    loaders = new Set();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideRouter([{ path: '**', component: EmptyPage }]),
        { provide: AuthService, useValue: { login } },
        { provide: BrowserService, useValue: { open } },
        { provide: LoadingService, useValue: { present } },
        { provide: LoggerService, useValue: { error: vi.fn() } },
        { provide: NetworkService, useValue: { checkNetworkStatus: async () => isOnline, openModalErrorServer } },
        { provide: RoutingService, useValue: { goToAuthenticatedHomepage } },
        { provide: TrackingService, useValue: { sendCTAEvent } },
      ],
    });
    service = TestBed.inject(AuthenticationService);
  });

  it.each<[string, (callbacks: AuthCallbacks) => void, { home?: number; error?: number }]>([
    ['signs in', ({ onSuccess }) => onSuccess({ isAuthorized: true }), { home: 1 }],
    ['is not let in', ({ onSuccess }) => onSuccess({ isAuthorized: false }), {}],
    ['gives up', ({ onCancel }) => onCancel(), {}],
    ['meets a failure', ({ onFail }) => onFail(), { error: 1 }],
    ['cannot even begin', () => Promise.reject(new Error('No plugin')), { error: 1 }],
  ])('leaves no loading indicator when the guest %s', async (_, outcome, { home = 0, error = 0 }) => {
    login.mockImplementation(async (_hint, callbacks) => {
      expect(loaders.size).toBe(1);
      await outcome(callbacks);
    });
    await service.login('/abonnement/');
    await Promise.resolve();
    expect(loaders.size).toBe(0);
    expect(goToAuthenticatedHomepage).toHaveBeenCalledTimes(home);
    expect(openModalErrorServer).toHaveBeenCalledTimes(error);
  });

  it('shows one loading indicator however often the guest taps', async () => {
    await Promise.all([service.login(''), service.login('')]);
    expect(loaders.size).toBe(1);
  });

  it('expects the customer whom the page before has named', async () => {
    await TestBed.inject(Router).navigate(['login'], { state: { customerNum: '7204' } });
    await TestBed.inject(Router).navigate(['elsewhere']);
    await service.login('');
    expect(login).toHaveBeenCalledWith('7204', expect.anything());
  });

  it('opens the registration page, but does nothing without a network', async () => {
    await service.register('/autoroute/');
    isOnline = false;
    await service.register('/autoroute/');
    await service.login('/autoroute/');
    expect(open).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/les-offres.*utm_medium=pelm-app$/));
    expect(sendCTAEvent.mock.calls).toEqual([['/autoroute/', 'devenir-client']]);
    expect(login).not.toHaveBeenCalled();
  });
});
