/**
 * Names directions of a manoeuvre by lower-case strings, some with a space.
 */
export enum ManeuverModifier {
  Left = 'left',
  Right = 'right',
  SlightLeft = 'slight left',
  SlightRight = 'slight right',
  Straight = 'straight',
}
