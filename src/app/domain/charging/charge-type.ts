/** The speed class of a charging connector. */
export enum ChargeType {
  Unknown = 'Unknown',
  Standard = 'Standard',
  MidAccelerated = 'MidAccelerated',
  Accelerated = 'Accelerated',
  Fast = 'Fast',
}
