/** Whether a saved travel may carry a traffic alert. */
export enum AlertingEligibility {
  Eligible = 'Eligible',
  NotEligibleZone = 'NotEligibleZone',
  NotEligibleWhitelist = 'NotEligibleWhitelist',
  Unknown = 'Unknown',
}
