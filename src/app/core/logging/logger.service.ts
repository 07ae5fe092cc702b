/* eslint-disable no-console -- the one place that writes to the console */
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';

import { PRODUCTION } from '@core/environment/environment.tokens';

import { AppInsightsService } from './app-insights.service';
import { isExpected } from './expected';
import { LogLevel } from './log-level';
import { withoutSecrets } from './without-secrets';

/** Every part of the app logs here: to telemetry always, to the console outside production. Tokens are masked. */
@Injectable({ providedIn: 'root' })
export class LoggerService {
  /**
   * Telemetry gets each entry that log() builds; the console is an extra that depends on the
   * production flag below.
   */
  private readonly appInsightsService = inject(AppInsightsService);
  private readonly router = inject(Router);
  private readonly production = inject(PRODUCTION);

  /**
   * A falsy first argument is dropped, so error(null, 'a') logs "a" and not "null a".
   */
  error(error: unknown, ...details: unknown[]): void {
    this.log(LogLevel.Error, error ? [error, ...details] : details);
  }

  warn(...details: unknown[]): void {
    this.log(LogLevel.Warning, details);
  }

  info(...details: unknown[]): void {
    this.log(LogLevel.Info, details);
  }

  debug(...details: unknown[]): void {
    this.log(LogLevel.Debug, details);
  }

  /**
   * Masks the details first, then splits them into one Error and one line of text. For error(new
   * Error('x'), 'a', { b: 1 }) the exception is x and the message is a {"b":1}.
   */
  private log(level: LogLevel, details: unknown[]): void {
    const safe = details.map(withoutSecrets);
    // The original details are asked, because masking can replace an object by a copy. One
    // expected detail keeps the whole entry off the console, while telemetry still gets it.
    if (!this.production && !details.some(isExpected)) {
      writeToConsole(level, safe);
    }
    // Of several errors the last one wins; null stands for none.
    const exception = safe.findLast((detail) => detail instanceof Error) ?? null;
    const message = safe
      .filter((detail) => !(detail instanceof Error))
      .map(asText)
      .join(' ')
      .trim();
    // The page's address is masked as well, since its query can carry a token.
    const routeUrl = withoutSecrets(this.router.url);
    switch (level) {
      case LogLevel.Error:
        return this.appInsightsService.logError(exception, { message, routeUrl });
      case LogLevel.Warning:
        return this.appInsightsService.logWarning(message, { routeUrl });
      case LogLevel.Info:
        return this.appInsightsService.logInformation(message, { routeUrl });
      case LogLevel.Debug:
        return this.appInsightsService.logVerbose(message, { routeUrl });
    }
  }
}

function writeToConsole(level: LogLevel, details: unknown[]): void {
  switch (level) {
    case LogLevel.Error:
      return console.error(...details);
    case LogLevel.Warning:
      return console.warn(...details);
    case LogLevel.Info:
      return console.info(...details);
    case LogLevel.Debug:
      return console.log(...details);
  }
}

function asText(value: unknown): string {
  if (typeof value === 'string') {
    return value;
  }
  try {
    // JSON.stringify returns undefined for undefined and for functions, so String() fills in.
    return JSON.stringify(value) ?? String(value);
  } catch {
    // Reached for values that JSON refuses, such as circular objects and BigInts.
    return String(value);
  }
}
