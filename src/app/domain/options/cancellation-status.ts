/**
 * Gives each state of a cancellation a string equal to its key.
 */
export enum CancellationStatus {
  None = 'None',
  CancellationInProgress = 'CancellationInProgress',
  Requested = 'Requested',
  CancelledStillCovered = 'CancelledStillCovered',
  Cancelled = 'Cancelled',
}
