/*
 * Checks how long the assistance service reuses its answers, with a fake back end whose calls are
 * counted. The steps build on each other, as they share one service.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { environment } from '@env/environment';

import { AssistanceApiBffService } from './assistance-api-bff.service';
import { AssistanceService } from './assistance.service';

it('answers from what it knows until that is forgotten', async () => {
  const getIsMKNetwork = vi.fn(() => of({ isOnMKNetwork: true }));
  const getAssistancePhoneNumber = vi.fn(() => of({ assistancePhoneNumber: '0199001515' }));
  TestBed.configureTestingModule({
    providers: [
      ...environment.providers,
      { provide: APP_AUTH, useValue: {} },
      { provide: AssistanceApiBffService, useValue: { getIsMKNetwork, getAssistancePhoneNumber } },
    ],
  });
  const service = TestBed.inject(AssistanceService);
  await service.isOnMkNetwork('');
  await service.isOnMkNetwork('');
  // The second question is answered from memory, hence a single request.
  expect(getIsMKNetwork).toHaveBeenCalledTimes(1);
  service.initIsOnMKNetworkResponse();
  await service.isOnMkNetwork('');
  expect(getIsMKNetwork).toHaveBeenCalledTimes(2);

  await service.fetchAssistanceCallRAU('06 39 98 41 27', '');
  // Asked without a caller's number, the service falls back on the answer stored one line earlier.
  expect(await service.getAssistancePhoneNumber('')).toBe('0199001515');
  expect(getAssistancePhoneNumber).toHaveBeenCalledTimes(1);
  service.resetAssistanceGetViewModel();
  // With the memory empty and the request failing, 112 is returned internally but not stored. The
  // getter reads only the stored answer, so it rejects, with a plain string rather than an Error.
  getAssistancePhoneNumber.mockReturnValue(throwError(() => new Error('500')));
  await expect(service.getAssistancePhoneNumber('')).rejects.toBe('Assistance View Model Is Null');
});
