/**
 * Ordered from most to least talkative, since the logger compares the numeric values.
 */
export enum MkLoggerLevel {
  Verbose,
  Warnings,
  Errors,
}
