/**
 * Tells a running charge from a finished or unknown one.
 */
export enum ChargeState {
  Unknown = 'Unknown',
  InProgress = 'InProgress',
  Finished = 'Finished',
}
