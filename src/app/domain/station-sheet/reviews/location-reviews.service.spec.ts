/*
 * Checks what LocationReviewsService sends and when it counts a review as sent, with the back end,
 * the logger and the profile replaced by stubs. Each test goes through send(), which sets up the
 * module with a given profile and a given answer to the request, then returns the service's
 * verdict.
 */
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { fillChargingLocation } from '@domain/charging/charging-location';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';

import { LocationReviewsService } from './location-reviews.service';

/**
 * Shared by all tests so that they can look at its calls; send() resets it before each use.
 */
const createLocationReview = vi.fn<ChargingBffService['createLocationReview']>();

/** The customer whose review awaits moderation. */
let pending: string | undefined;

function send(profile: Partial<Profile> | null, answer: Observable<unknown>, vehicle = ''): Promise<boolean> {
  // Stands for the lookup with which the service finds out whether a review has arrived after all.
  // It lists a pending review only if a customer number is set above.
  const getLocationByCode = () =>
    of(fillChargingLocation({ locationReviewPendings: pending ? [{ rdqId: pending }] : [] }));
  createLocationReview.mockReset().mockReturnValue(answer);
  TestBed.configureTestingModule({
    providers: [
      { provide: ChargingBffService, useValue: { createLocationReview, getLocationByCode } },
      { provide: LoggerService, useValue: { error() {} } },
      { provide: ProfileService, useValue: { getProfile: () => of({ profile }) } },
    ],
  });
  return TestBed.inject(LocationReviewsService).send({ locationCode: '100020', rating: 4, review: '', vehicle });
}

// The name is the first name, a space and the capital initial of the last name. The space stays
// when either part is missing, hence "Camille " and " Ö". Vehicles that start with "autre" in any
// case are sent as an empty string.
it.each([
  ['Camille', 'marchand', 'Renault Zoé', 'Camille M', 'Renault Zoé'],
  ['Camille', undefined, 'Autre véhicule', 'Camille ', ''],
  [undefined, 'Ölmez', 'AUTRES', ' Ö', ''],
])('signs the review of %s %s, who drives "%s"', async (firstname, lastname, vehicle, customerName, sentVehicle) => {
  const profile = { customerNumber: '7204', personalInfo: { firstname, lastname } };
  expect(await send(profile, of(true), vehicle)).toBe(true);
  expect(createLocationReview).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ rdqId: '7204', customerName, vehicle: sentVehicle }),
  );
});

// A null profile ends the attempt before any request. An empty profile does get that far, but has
// no customer number by which a pending review could be recognised as its own.
it.each([
  ['nobody is known', null, of(true)],
  ['the answer is empty', {}, of(null)],
  ['the request fails', {}, throwError(() => new Error('down'))],
])('counts as not sent when %s', async (_, profile, answer) => expect(await send(profile, answer)).toBe(false));

it('counts as sent when only the answer was lost', async () => {
  // Stays set from here on. The tests above rely on no review being pending.
  pending = '7204';
  const lost = throwError(() => new Error('Timeout'));
  expect(await send({ customerNumber: '7204' }, lost)).toBe(true);
  // The module cannot be configured a second time once a service has been injected from it.
  TestBed.resetTestingModule();
  // A review is pending here as well, but for 7204, so it does not count for 7205.
  expect(await send({ customerNumber: '7205' }, lost)).toBe(false);
});
