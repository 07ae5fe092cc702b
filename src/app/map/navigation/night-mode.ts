/**
 * Numeric setting for the appearance of guidance; Auto is 0, hence falsy.
 */
export enum NightMode {
  Auto,
  Day,
  Night,
}
