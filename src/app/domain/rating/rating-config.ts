import type { NewsMessageDestination } from '@core/config/news-message-destination';

/** The pages that ask whether the customer likes the app. */
export type RatingDestination = NewsMessageDestination.Invoices | NewsMessageDestination.Rates;

/** What happened around the prompt on one page: the latest dates of each kind, oldest first. */
export interface RatingConfig extends Record<RatingDates, Date[]> {
  destination: RatingDestination;
}

export const ANSWER_DATES = [
  'lastRatingLaterAnswerDates',
  'lastRatingYesAnswerDates',
  'lastRatingNoAnswerDates',
] as const;

export type RatingDates = (typeof ANSWER_DATES)[number] | 'lastFeatureUseDates';

export const emptyRatingConfig = (destination: RatingDestination): RatingConfig => ({
  destination,
  lastFeatureUseDates: [],
  lastRatingLaterAnswerDates: [],
  lastRatingYesAnswerDates: [],
  lastRatingNoAnswerDates: [],
});
