/**
 * Names levels of traffic congestion by lower-case strings.
 */
export enum CongestionLevel {
  Heavy = 'heavy',
  Low = 'low',
  Moderate = 'moderate',
  Unknown = 'unknown',
}
