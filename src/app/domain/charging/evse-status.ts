/**
 * Four states, each with a string value equal to its name.
 */
export enum EvseStatus {
  Available = 'Available',
  Busy = 'Busy',
  OutOfOrder = 'OutOfOrder',
  Unknown = 'Unknown',
}
