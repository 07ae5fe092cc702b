import { type ErrorHandler, Injectable, Injector, inject } from '@angular/core';

import { LoggerService } from './logger.service';

/** Takes every error that nobody caught; the simulated phone tells the journeys of them. */
@Injectable({ providedIn: 'root' })
export class GlobalErrorHandler implements ErrorHandler {
  private readonly injector = inject(Injector);

  handleError(error: unknown): void {
    globalThis.pelmPhone?.recordError(error);
    // looked up at each call: the logger itself may be what failed
    this.injector.get(LoggerService).error(error);
  }
}
