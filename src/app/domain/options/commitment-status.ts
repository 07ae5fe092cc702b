/**
 * Stages of a commitment; only SubscriptionInProgress keeps an option from counting as activated.
 */
export enum CommitmentStatus {
  SubscriptionInProgress = 'SubscriptionInProgress',
  Retractable = 'Retractable',
  Cancellable = 'Cancellable',
  Commited = 'Commited',
}
