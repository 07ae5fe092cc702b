/**
 * Tells the kinds of transaction apart, with `Unknown` beside three others.
 */
export enum TransactionType {
  Unknown = 'Unknown',
  Parking = 'Parking',
  Toll = 'Toll',
  Charging = 'Charging',
}
