/*
 * Filters log lines by level and hands them to a replaceable implementation. Every importer of the
 * instance shares its level and output, and without an implementation lines are dropped.
 */
import { MkLoggerLevel } from './mk-logger-level';

export interface MkLoggerImplementation {
  log(...details: unknown[]): void;
  warn(...details: unknown[]): void;
  error(...details: unknown[]): void;
}

/** Passes on the lines of the map library that its level lets through. */
export class MkLogger {
  loggerImpl?: MkLoggerImplementation;
  loggerLevel = MkLoggerLevel.Verbose;

  log(...details: unknown[]): void {
    if (this.loggerLevel === MkLoggerLevel.Verbose) {
      this.loggerImpl?.log(...details);
    }
  }

  warn(...details: unknown[]): void {
    // Verbose (0) and Warnings (1) pass, Errors (2) does not, so the order of the enum matters.
    if (this.loggerLevel <= MkLoggerLevel.Warnings) {
      this.loggerImpl?.warn(...details);
    }
  }

  error(...details: unknown[]): void {
    this.loggerImpl?.error(...details);
  }
}

export const mkLogger = new MkLogger();
