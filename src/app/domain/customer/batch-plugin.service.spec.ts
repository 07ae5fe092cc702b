/*
 * Runs the push service against a simulated SDK and phone, and watches which opt-in preferences
 * reach the back end. Sign-in is driven by one status subject, and requests are collected and
 * answered by `sent`. The tests go through first sign-in, a changed permission, a refused request
 * and a missing SDK.
 */
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { BehaviorSubject } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import { environment } from '@env/environment';
import { simulateBatch } from '@plugins/batch/batch.simulation';
import { Diagnostics } from '@plugins/diagnostics/diagnostics';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import { BatchPluginService } from './batch-plugin.service';

describe('BatchPluginService', () => {
  const page = globalThis as { batch?: unknown };
  const status = new BehaviorSubject<AuthenticationStatus | null>(null);
  let service: BatchPluginService;

  // A timer fires after the pending promise callbacks, so the service's chain of awaits gets as
  // far as it can without an answer.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  /** What the back end is told, which answers with the given status. */
  async function sent(status = 200): Promise<unknown[]> {
    await settled();
    // `match` also takes the requests out of the controller, so each call of `sent` returns just
    // those made since the last one.
    const requests = TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/optin-preferences'));
    requests.forEach((request) => request.flush(null, { status, statusText: '' }));
    // Gives the service time to store the permission, or to log the failure, before the test goes
    // on.
    await settled();
    return requests.map(({ request }) => request.body);
  }
  const preferences = (isSelected: boolean) =>
    ['GoodDeals', 'TrafficInformation', 'PelmElectronicToll'].map((type) => ({ type, isSelected }));

  beforeEach(async () => {
    simulateBatch();
    phone.allow('notifications');
    await Promise.all([Preferences.clear(), Diagnostics.isRemoteNotificationsEnabled()]);
    status.next(AuthenticationStatus.NOT_CONNECTED);
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideHttpClient(),
        provideHttpClientTesting(),
        {
          provide: AuthService,
          useValue: {
            // Read from the same subject as the status stream, so that both ways of asking agree.
            isAuthorized: async () => status.value === AuthenticationStatus.CONNECTED,
            getAuthenticationStatus: () => status,
          },
        },
        { provide: LoggerService, useValue: { error: vi.fn(), warn: vi.fn(), info: vi.fn(), debug: vi.fn() } },
      ],
    });
    service = TestBed.inject(BatchPluginService);
  });

  afterEach(() => delete page.batch);

  it("tells the back end of a customer's permission, and of each change", async () => {
    await service.init();
    expect(await sent()).toEqual([]);

    status.next(AuthenticationStatus.CONNECTED);
    expect(await sent()).toEqual([preferences(true)]);
    // Can be awaited because the permission is the one already told, so no request has to be
    // answered.
    await service.start();
    expect(await sent()).toEqual([]);

    phone.refuse('notifications');
    // Must not be awaited: `start` waits for an answer that comes only when `sent` flushes the
    // request, and the test would hang.
    void service.start();
    expect(await sent()).toEqual([preferences(false)]);
  });

  it('tells it again when the back end did not take it', async () => {
    await service.init();
    status.next(AuthenticationStatus.CONNECTED);
    // After the 500 nothing is stored, so the next start sends the same preferences again. Once
    // those are taken, a third start is silent.
    expect(await sent(500)).toHaveLength(1);
    void service.start();
    expect(await sent()).toEqual([preferences(true)]);
    void service.start();
    expect(await sent()).toEqual([]);
  });

  it('does nothing where the SDK is missing', async () => {
    // The service looks for the SDK on each call, so removing it after the injection still counts.
    // `init` then does not subscribe to the sign-in status.
    delete page.batch;
    status.next(AuthenticationStatus.CONNECTED);
    await service.init();
    expect(await sent()).toEqual([]);
    expect(await service.getInstallationId()).toBeNull();
  });
});
