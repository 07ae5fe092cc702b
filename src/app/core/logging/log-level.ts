/**
 * Numbered from 0 for Error to 3 for Debug: the lower, the graver.
 */
export enum LogLevel {
  Error,
  Warning,
  Info,
  Debug,
}
