import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, type Observable, catchError, defer, forkJoin, map, of, take, throwIfEmpty } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { NavigationBffService } from '@domain/traffic/navigation-bff.service';

import type { TollStationsSummary, Travel } from './travel';
import { TravelService } from './travel.service';

/** The tolls of a travel's routes, which the back end computes for a vehicle class. */
@Injectable({ providedIn: 'root' })
export class TollService {
  private readonly loggerService = inject(LoggerService);
  private readonly navigationBffService = inject(NavigationBffService);
  private readonly travelService = inject(TravelService);

  /** The toll of the selected route on screen. */
  readonly selectedRouteTollStationsSummary$ = new BehaviorSubject<TollStationsSummary | null>(null);

  /** Asks anew for the tolls of all routes, by force or while none is published. Yields once it is done, and never fails. */
  updateTollAmounts(travel: Travel, force = false): Observable<null> {
    if (!force && this.selectedRouteTollStationsSummary$.value) {
      return of(null);
    }
    const { vehicleCategory, alternateRoutes } = travel;
    return defer(() =>
      forkJoin(
        alternateRoutes.map(({ routing }) =>
          this.navigationBffService.getTollStations(vehicleCategory, JSON.stringify(routing.geometry)),
        ),
      ),
    ).pipe(
      throwIfEmpty(),
      catchError((error: unknown) => {
        this.loggerService.error('Failed to fetch toll stations in TollService', { travel, error });
        // The tolls of another class must not stand under this one.
        return of((alternateRoutes ?? []).map(() => ({ totalPrice: 0, messageCode: 'PRICE_UNKNOWN' })));
      }),
      map((summaries) => {
        // A late answer leaves the tolls of a class that was chosen since.
        if (travel.vehicleCategory === vehicleCategory) {
          this.setTolls(travel, summaries);
        }
        return null;
      }),
    );
  }

  private setTolls(travel: Travel, summaries: TollStationsSummary[]): void {
    summaries.forEach((summary, i) => (travel.alternateRoutes[i].tollStations = summary));
    if (summaries.length && this.travelService.getCurrentTravelId() === travel.id) {
      this.travelService
        .getSelectedRouteIndex()
        .pipe(take(1))
        .subscribe((index) => this.selectedRouteTollStationsSummary$.next(summaries[index]));
    }
  }
}
