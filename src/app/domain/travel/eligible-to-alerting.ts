import { AlertingEligibility } from '@domain/traffic/alerting-eligibility';

/** What the app makes of a travel's eligibility to traffic alerts. */
export enum EligibleToAlerting {
  Yes = 'Yes',
  No = 'No',
  /** Alerts are not for this customer. */
  Hidden = 'Hidden',
  /** Not determined yet. */
  Unknown = 'Unknown',
}

export function toEligibleToAlertingFromEligibilityEnum(eligibility: AlertingEligibility): EligibleToAlerting {
  switch (eligibility) {
    case AlertingEligibility.Eligible:
      return EligibleToAlerting.Yes;
    case AlertingEligibility.NotEligibleZone:
      return EligibleToAlerting.No;
    case AlertingEligibility.NotEligibleWhitelist:
      return EligibleToAlerting.Hidden;
    default:
      return EligibleToAlerting.Unknown;
  }
}

export const toEligibilityEnum = (eligible: EligibleToAlerting): AlertingEligibility =>
  Object.values(AlertingEligibility).find((value) => toEligibleToAlertingFromEligibilityEnum(value) === eligible) ??
  AlertingEligibility.Unknown;
