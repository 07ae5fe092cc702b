/** What the app makes of a travel's eligibility to traffic alerts. */
export enum EligibleToAlerting {
  Yes = 'Yes',
  No = 'No',
  /** Alerts are not for this customer. */
  Hidden = 'Hidden',
  /** Not determined yet. */
  Unknown = 'Unknown',
}
