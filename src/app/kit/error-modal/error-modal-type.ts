/**
 * Names three kinds of failure by the string each carries.
 */
export enum ErrorModalType {
  NETWORK = 'Network error',
  CONNECTION = 'Connection error',
  GPS = 'GPS error',
}
