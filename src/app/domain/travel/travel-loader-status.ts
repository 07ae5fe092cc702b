/**
 * The two states the travel loader switches between: waiting, and failed.
 */
export enum TravelLoaderStatus {
  Loading = 'LOADING',
  Error = 'ERROR',
}
