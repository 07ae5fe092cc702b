import type { ChargingLocation } from '@domain/charging/charging-location';

/** Whether a review by this customer awaits moderation. */
export const hasPendingReview = ({ locationReviewPendings }: ChargingLocation, customerNumber?: string): boolean =>
  !!customerNumber && locationReviewPendings.some(({ rdqId }) => rdqId === customerNumber);
