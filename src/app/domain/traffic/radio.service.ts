import { Injectable, inject } from '@angular/core';
import { type Observable, catchError, of } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import type { LatLng } from '@core/utils/distance-calculator';

import { RadioApiService } from './radio-api.service';
import type { Radio } from './traffic';

/** The bulletins of the motorway radio. */
@Injectable({ providedIn: 'root' })
export class RadioService {
  private readonly loggerService = inject(LoggerService);
  private readonly radioApiService = inject(RadioApiService);

  /** The latest bulletin for a position; null when it cannot be read. */
  getRadio({ lat, lng }: LatLng): Observable<Radio | null> {
    return this.radioApiService.getRadio(lat, lng).pipe(
      catchError((error: unknown) => {
        this.loggerService.error(error);
        return of(null);
      }),
    );
  }
}
