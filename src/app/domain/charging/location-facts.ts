import type { ChargingLocation } from './charging-location';
import { PaymentMode } from './payment-mode';

export const getAddressLine1 = (location?: ChargingLocation): string => location?.address ?? '';

export const getAddressLine2 = (location?: ChargingLocation): string =>
  location ? `${location.postalCode ?? ''} ${location.city ?? ''}` : '';

/** The phone number in pairs of digits after the country code; one that does not divide so stays as it is. */
export function getFormatedPoolNumber({ phoneNumber = '' }: Pick<ChargingLocation, 'phoneNumber'> = {}): string {
  const groups = phoneNumber.match(/\+\d{3}|\d{2}/g) ?? [];
  return groups.join('') === phoneNumber ? groups.join(' ') : phoneNumber;
}

export const hasCardPaymentAvailable = (location?: ChargingLocation): boolean =>
  !!location?.paymentModes.includes(PaymentMode.CreditCard);

export const getIsFree = (location?: ChargingLocation): boolean => !!location?.paymentModes.includes(PaymentMode.Free);

/** Whether a review by this customer awaits moderation. */
export const hasPendingReview = ({ locationReviewPendings }: ChargingLocation, customerNumber?: string): boolean =>
  !!customerNumber && locationReviewPendings.some(({ rdqId }) => rdqId === customerNumber);
