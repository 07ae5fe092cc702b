/** What the bell of a travel's alert tells after a change; each value ends the key of its text. */
export enum TrafficAlertPopupState {
  Created = 'created',
  Removed = 'removed',
  On = 'on',
  Off = 'off',
  NotEligible = 'not-eligible',
  Unknown = 'unknown',
}
