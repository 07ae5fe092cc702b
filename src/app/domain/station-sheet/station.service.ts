/*
 * Fetches a charging location or its service area from the back end by code. Both reads go through
 * one private helper that adds a log entry on failure and leaves values untouched, so callers
 * still have to handle the error themselves.
 */
import { Injectable, inject } from '@angular/core';
import { type Observable, tap } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { AreaBffService } from '@domain/areas/area-bff.service';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import type { ChargingLocation } from '@domain/charging/charging-location';

/** Reads what is shown of one charging location; a failure is logged and passed on. */
@Injectable({ providedIn: 'root' })
export class StationService {
  private readonly areaBffService = inject(AreaBffService);
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly loggerService = inject(LoggerService);

  getLocation(code: string): Observable<ChargingLocation> {
    return this.logged(this.chargingBffService.getLocationByCode(code), `chargingLocation info, code:${code}`);
  }

  /** The service area to which a charging location belongs. */
  getArea(code: string): Observable<AreaGetV2> {
    return this.logged(this.areaBffService.getAreaByCode(code), `area of a charging location, code:${code}`);
  }

  /**
   * tap only watches the stream: the error is logged and then still reaches the subscriber. The
   * name completes the sentence "Could not load ...".
   */
  private logged<T>(answer: Observable<T>, name: string): Observable<T> {
    return answer.pipe(tap({ error: (error: unknown) => this.loggerService.error(error, `Could not load ${name}`) }));
  }
}
