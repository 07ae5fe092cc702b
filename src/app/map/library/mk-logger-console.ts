/* eslint-disable no-console -- the map library's own lines, marked as such */
import type { MkLoggerImplementation } from './mk-logger';

const PREFIX = '[MkMapboxPlugin]';

export class MkLoggerConsole implements MkLoggerImplementation {
  log(...details: unknown[]): void {
    console.log(PREFIX, ...details);
  }

  warn(...details: unknown[]): void {
    console.warn(PREFIX, ...details);
  }

  error(...details: unknown[]): void {
    console.error(PREFIX, ...details);
  }
}
