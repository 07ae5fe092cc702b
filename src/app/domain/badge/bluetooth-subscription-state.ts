/** How far the subscription behind a badge bought in a shop is. */
export enum BluetoothSubscriptionState {
  VALID = 'validé',
  IN_PROGRESS = 'encours',
  REFUSED = 'nonvalidé',
  UNKNOWN = 'inconnu',
  SERIAL_ALREADY_USED = 'n°seriegrillé',
}
