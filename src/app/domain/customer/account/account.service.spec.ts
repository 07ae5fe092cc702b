/*
 * Checks which number customer service is called at: the one in the answer with its spaces
 * removed, or the default when the answer has none, fails or does not come.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { CUSTOMER_SERVICE_PHONE } from '@core/environment/environment.tokens';
import { environment } from '@env/environment';

import { AccountService } from './account.service';

beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: CUSTOMER_SERVICE_PHONE, useValue: '3900' },
    ],
  });
});

it.each([
  [{ phone: '01 99 00 12 34' }, 200, '0199001234'],
  [{}, 200, '3900'],
  [null, 500, '3900'],
])('calls customer service, told %j with status %i, at %s', async (answer, status, number) => {
  const found = TestBed.inject(AccountService).getCustomerServiceNumber();
  // The call above has already subscribed, so its request is waiting here; the answer must be
  // given before the promise is awaited.
  TestBed.inject(HttpTestingController).expectOne({ method: 'GET' }).flush(answer, { status, statusText: 'Answered' });
  expect(await found).toBe(number);
});

it('calls customer service at the usual number when no answer comes', async () => {
  // Must precede the call, so that its timeout runs on the fake clock.
  vi.useFakeTimers();
  const found = TestBed.inject(AccountService).getCustomerServiceNumber();
  // As long as the service's own patience, PATIENCE_MS.
  await vi.advanceTimersByTimeAsync(5000);
  expect(await found).toBe('3900');
  vi.useRealTimers();
});
