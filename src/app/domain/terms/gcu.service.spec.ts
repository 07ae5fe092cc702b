/*
 * Exercises the terms service against stored preferences, a fake HTTP back end and an
 * authentication status driven by the test. Helpers write and read the stored record and simulate
 * a sign-in, returning the requests it caused. The cases follow an acceptance from storage to its
 * upload, including an unreadable record, a refused upload and a device that cannot store.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, type TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import type { GcuAcceptanceStatus } from './gcu-acceptance-status';
import { GcuService } from './gcu.service';

describe('GcuService', () => {
  const key = 'GcuAcceptanceStatus';
  const error = vi.fn();
  let status: BehaviorSubject<AuthenticationStatus | null>;

  // A timer fires after the pending promise callbacks, which gives the service time to finish its
  // chain of reads and writes.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const stored = async () => JSON.parse((await Preferences.get({ key })).value ?? '{}') as Partial<GcuAcceptanceStatus>;
  // A text is stored as it stands, so that a case can plant broken JSON.
  const store = (value: object | string) =>
    Preferences.set({ key, value: typeof value === 'string' ? value : JSON.stringify(value) });
  // The service must have been injected before, as its constructor subscribes to the status.
  // Emitting CONNECTED again counts as a new sign-in. match() also takes the requests it finds off
  // the pending list, so a later call returns only newer ones.
  const signIn = async (): Promise<TestRequest[]> => {
    status.next(AuthenticationStatus.CONNECTED);
    await settled();
    return TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/customer/terms-conditions'));
  };

  beforeEach(async () => {
    error.mockClear();
    // Failures set up by one case must not leak into the next.
    phone.failing.clear();
    await Preferences.clear();
    status = new BehaviorSubject<AuthenticationStatus | null>(null);
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AuthService, useValue: { getAuthenticationStatus: () => status } },
        { provide: LoggerService, useValue: { error } },
      ],
    });
  });

  // An empty text counts as no record at all and logs nothing. A later version than the current
  // one is treated like an older one, since only equality counts.
  it.each([
    ['nothing', '', false, false],
    ['the current version', { acceptedGcuVersion: '22.9.1' }, true, false],
    ['an older version', { acceptedGcuVersion: '21.1.0' }, false, true],
    ['a later version', { acceptedGcuVersion: '23.1.0' }, false, true],
    ['something unreadable', '{', false, false],
  ])('with %s stored', async (_, value, accepted, updated) => {
    await store(value);
    const gcu = TestBed.inject(GcuService);
    expect([await gcu.hasAcceptedGcu(), await gcu.updatedGcu()]).toEqual([accepted, updated]);
    // Each of the two questions reads the storage anew, so broken JSON is logged twice.
    expect(error).toHaveBeenCalledTimes(value === '{' ? 2 : 0);
  });

  it('reports an acceptance once, at the first sign-in after it', async () => {
    await store({ acceptedGcuVersion: '21.1.0', uploadedDate: '2025-01-01T00:00:00.000Z' });
    const gcu = TestBed.inject(GcuService);
    // The stored acceptance is of an older version, so there is nothing to report.
    expect(await signIn()).toEqual([]);
    await gcu.acceptGcu();
    // The new acceptance replaces the whole record; the upload date of the older one must not
    // survive, or the new one would never be sent.
    expect(await stored()).toEqual({
      acceptedGcuVersion: '22.9.1',
      appVersion: '22.10.0-local',
      acceptanceDate: expect.any(String),
    });

    // A refused upload leaves the record without an upload date, which is what makes the next
    // sign-in try again.
    const [refused] = await signIn();
    refused.flush(null, { status: 500, statusText: 'Down' });
    await settled();
    expect(await stored()).not.toHaveProperty('uploadedDate');

    const [request] = await signIn();
    expect(request.request.body).toEqual({
      accepted: true,
      appVersion: '22.10.0',
      termsConditionsVersion: '22.9.1',
    });
    request.flush({});
    await settled();
    expect(await stored()).toMatchObject({ acceptedGcuVersion: '22.9.1', uploadedDate: expect.any(String) });
    // Once the upload date is stored, a further sign-in sends nothing.
    expect(await signIn()).toEqual([]);
  });

  it('counts an acceptance that could not be stored until the app stops', async () => {
    phone.failing.add('Preferences.set');
    const gcu = TestBed.inject(GcuService);
    await gcu.acceptGcu();
    expect(await gcu.hasAcceptedGcu()).toBe(true);
    // The single error comes from the failed write; the question after it is answered from memory
    // without reading the storage.
    expect(error).toHaveBeenCalledOnce();
  });
});
