export interface BadgeSubscriptionCheck {
  /** Without blanks. */
  badgeSerialNumber: string;
}

export interface BadgeSubscription {
  isValid: boolean;
  /** Base64 text that activates the badge; only for a valid subscription. */
  bluetoothToken?: string;
  /** Why the subscription is not valid. */
  errorCode?: number;
}
