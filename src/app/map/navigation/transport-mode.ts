/**
 * String-valued travel mode, with driving as its single choice.
 */
export enum TransportMode {
  Driving = 'driving',
}
