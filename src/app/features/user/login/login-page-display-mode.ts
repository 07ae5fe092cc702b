/** What the login page offers, by the badge subscription that was begun on this phone. */
export enum LoginPageDisplayMode {
  SUSCRIPTION_ENABLE = 'unknown',
  SUSCRIPTION_IN_PROGRESS = 'in-progress',
  ACTIVATE_BADGE = 'valid',
}
