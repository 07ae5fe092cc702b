/*
 * Checks that an offer is reported only with both of its numbers, and that neither a lost report
 * nor a browser that fails to open reaches the caller. Both failures must end in the log.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { OBIZ_WEBSITE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';

import { PelmTeamApiBffService } from './pelm-team-api-bff.service';
import { PelmTeamService } from './pelm-team.service';

it('reports offers that have their numbers, and keeps failures to itself', async () => {
  const failure = new Error('lost');
  // Fails once and then succeeds, so the first report that is really sent meets the failure.
  const postTrackingEvent = vi
    .fn()
    .mockReturnValueOnce(throwError(() => failure))
    .mockReturnValue(of(null));
  const logger = { debug: vi.fn(), info: vi.fn(), error: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: BrowserService, useValue: { open: () => Promise.reject(failure) } },
      { provide: LoggerService, useValue: logger },
      { provide: OBIZ_WEBSITE, useValue: 'https://offers.example/fr/sso-direct' },
      { provide: PelmTeamApiBffService, useValue: { postTrackingEvent } },
    ],
  });
  const service = TestBed.inject(PelmTeamService);
  const offer = { title: 'Cinéma', partnerId: 'cine', offerId: '20' };
  // The empty offer number stops this one before the request, which leaves the failure to the next
  // call.
  service.trackOfferDisplay({ ...offer, offerId: '' });
  service.trackOfferDisplay(offer);
  service.trackOfferUsage(offer);
  expect(postTrackingEvent.mock.calls).toEqual([
    [{ partnerId: 'cine', offerId: '20', type: 'PartnerDisplayed' }],
    [{ partnerId: 'cine', offerId: '20', type: 'VoucherDisplayed' }],
  ]);
  // Only the failed report is logged as info; the successful one goes to debug.
  expect(logger.info).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ error: failure }));

  // A rejection that came through would fail the test here.
  await service.goToObizWebsite();
  expect(logger.error).toHaveBeenCalledWith(failure);
});
