import { Injectable, inject } from '@angular/core';
import { type Observable, firstValueFrom, map } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { unlessDone } from '@core/utils/unless-done';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import type { NewLocationReview } from '@domain/charging/charging-location';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';

import { hasPendingReview } from './has-pending-review';

type WrittenReview = Pick<NewLocationReview, 'locationCode' | 'rating' | 'review' | 'vehicle'>;

/** Stands for all vehicles that the list does not name. */
const OTHER_VEHICLE = /^autre/i;

/** Sends what customers say of charging locations; it is shown once it has been moderated. */
@Injectable({ providedIn: 'root' })
export class LocationReviewsService {
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly loggerService = inject(LoggerService);
  private readonly profileService = inject(ProfileService);

  /** Answers whether the back end has accepted the review. */
  async send({ locationCode, rating, review, vehicle }: WrittenReview): Promise<boolean> {
    const dateCreation = new Date().toISOString();
    try {
      const { profile } = await firstValueFrom(this.profileService.getProfile());
      if (!profile) {
        return false;
      }
      const { customerNumber } = profile;
      const request = this.chargingBffService.createLocationReview({
        rdqId: customerNumber ?? '',
        customerName: shownName(profile),
        locationCode,
        dateCreation,
        rating,
        review,
        vehicle: OTHER_VEHICLE.test(vehicle) ? '' : vehicle,
      });
      const isThere = (): Observable<boolean> =>
        this.chargingBffService
          .getLocationByCode(locationCode)
          .pipe(map((location) => hasPendingReview(location, customerNumber)));
      return !!(await firstValueFrom(request.pipe(unlessDone(isThere))));
    } catch (error) {
      this.loggerService.error('Failed to send a review', error);
      return false;
    }
  }
}

/** Other drivers see no more of the name than "Camille M". */
function shownName({ personalInfo }: Profile): string {
  const { firstname, lastname } = personalInfo ?? {};
  return `${firstname ?? ''} ${lastname?.charAt(0).toLocaleUpperCase() ?? ''}`;
}
