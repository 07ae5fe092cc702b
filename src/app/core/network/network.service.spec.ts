import { TestBed } from '@angular/core/testing';

import { environment } from '@env/environment';

import { AppInsightsService } from '@core/logging/app-insights.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { phone } from '@plugins/phone/phone';

import { HttpRequestMethod } from './http-request-method';
import { NetworkService } from './network.service';
import type { RequestToIntercept } from './request-to-intercept';

/**
 * Returns a new object at each call, so two requests with equal fields are still different
 * objects.
 */
const request = (fields: Partial<RequestToIntercept> = {}): RequestToIntercept => ({
  url: 'customer/profile$',
  httpRequestMethod: HttpRequestMethod.Get,
  page: '/tabs/home',
  openModalNetworkDisabled: true,
  openModalHttpError: true,
  openModalForEachRequest: false,
  retryRequest: false,
  cache: false,
  ...fields,
});

describe('NetworkService', () => {
  const show = vi.fn();
  const trackScreen = vi.fn();
  let close: () => void;
  let service: NetworkService;

  /** The title of the modal that this opened, if any; the modal is closed again. */
  async function titleOf(open: () => Promise<void>): Promise<string | undefined> {
    // Forgets earlier calls, so lastCall belongs to this opening or is undefined when nothing was
    // shown.
    show.mockClear();
    await open();
    // Closes the modal and then lets one round of promises run, so that the service can notice it
    // before the next step.
    close?.();
    await Promise.resolve();
    // The title is a translation key, and its third part names the message: "a.b.server-error"
    // would give "server-error".
    return show.mock.lastCall?.[1].title.split('.')[2];
  }

  beforeEach(() => {
    // The answer of the modal stays pending until close is called, as if the user had not reacted
    // yet.
    show.mockReset().mockImplementation(async () => {
      const { promise, resolve } = Promise.withResolvers<void>();
      close = resolve;
      return { answer: promise };
    });
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: ModalService, useValue: { show } },
        { provide: AppInsightsService, useValue: { logError() {} } },
        { provide: TrackingService, useValue: { trackScreen } },
      ],
    });
    service = TestBed.inject(NetworkService);
    // The mock outlives each test, so earlier calls would spoil the counts.
    trackScreen.mockClear();
  });

  it('tells of one request only, for each page and method, also after the modal was closed', async () => {
    const open = (configuration: RequestToIntercept) => titleOf(() => service.openModalErrorServer(configuration));
    const [first, second] = [request(), request({ url: 'customer/plans$' })];
    expect(await open(first)).toBe('server-error');
    // Same page and method as the first but another address, so it stays silent, while the first
    // may open its modal again.
    expect(await open(second)).toBeUndefined();
    expect(await open(first)).toBe('server-error');
    expect(await open(request({ httpRequestMethod: HttpRequestMethod.Post }))).toBe('server-error');
    expect(await open(request({ page: '/' }))).toBe('server-error');

    expect(await open(request({ openModalForEachRequest: true }))).toBe('server-error');
    // The first request was told of before, but no longer after the modal of the one with
    // openModalForEachRequest.
    expect(await open(first)).toBeUndefined();
  });

  it('follows the flags of the request, except for the time-out', async () => {
    const quiet = request({ openModalNetworkDisabled: false, openModalHttpError: false });

    expect(await titleOf(() => service.openModalNetworkDisabled(quiet))).toBeUndefined();
    expect(trackScreen).not.toHaveBeenCalled();
    expect(await titleOf(() => service.openModalErrorServer(quiet))).toBeUndefined();
    // The screen is tracked although the modal is held back; for the missing network neither
    // happens.
    expect(trackScreen).toHaveBeenCalledExactlyOnceWith('/pop-up/problème-serveur/');
    expect(await titleOf(() => service.openModalErrorTimeout(quiet))).toBe('no-content-error');
    expect(await titleOf(() => service.openModalErrorServer())).toBe('server-error');
  });

  it('opens one modal for two failures reported together', async () => {
    // Both start before either modal is there, so the service has to remember an opening that is
    // still under way.
    await Promise.all([service.openModalErrorServer(), service.openModalNetworkDisabled()]);

    expect(show).toHaveBeenCalledOnce();
  });

  it('can open a modal after one could not be created', async () => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // The rejection must neither reach the caller nor leave the service thinking that a modal is
    // open.
    show.mockRejectedValueOnce(new Error('no modal'));

    await service.openModalErrorServer();

    expect(await titleOf(() => service.openModalErrorServer())).toBe('server-error');
  });

  it('tells whether the phone is online', async () => {
    expect(await service.checkNetworkStatus()).toBe(true);
    phone.goOffline();
    // With false the state is reported without a modal.
    expect(await service.checkNetworkStatus(false)).toBe(false);
    expect(show).not.toHaveBeenCalled();
    expect(await service.checkNetworkStatus()).toBe(false);
    // The modal is not awaited by the check, hence the polling.
    await vi.waitFor(() => expect(show).toHaveBeenCalledOnce());
    phone.failing.add('Network.getStatus');
    // The rejection is a plain string, not an Error.
    await expect(service.checkNetworkStatus()).rejects.toBe('Unable to get Network status.');

    phone.failing.clear();
    phone.goOnline();
  });
});
