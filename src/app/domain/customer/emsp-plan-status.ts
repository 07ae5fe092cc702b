/**
 * The values that a plan's `emspPlanStatus` is compared with, as plain strings.
 */
export enum EmspPlanStatus {
  Unknown = 'Unknown',
  NoPassSent = 'NoPassSent',
  HasFirstPassToActivate = 'HasFirstPassToActivate',
  HasPassToActivate = 'HasPassToActivate',
  Active = 'Active',
}
