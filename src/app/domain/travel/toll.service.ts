import { Injectable, inject } from '@angular/core';
import {
  type Observable,
  catchError,
  defaultIfEmpty,
  defer,
  distinctUntilChanged,
  forkJoin,
  map,
  of,
  switchMap,
  take,
  tap,
} from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { NavigationBffService } from '@domain/traffic/navigation-bff.service';

import type { TollStationsSummary, Travel } from './travel';
import { TravelService } from './travel.service';

/** The tolls of a travel's routes, which the back end computes for a vehicle class. They are published in the travel. */
@Injectable({ providedIn: 'root' })
export class TollService {
  private readonly loggerService = inject(LoggerService);
  private readonly navigationBffService = inject(NavigationBffService);
  private readonly travelService = inject(TravelService);

  /** The toll of the selected route; null when it is not known. */
  getSelectedRouteTollStationsSummary(travelId: number): Observable<TollStationsSummary | null> {
    return this.travelService.getSelectedAlternateRouteSummary(travelId).pipe(
      map((summary) => summary?.route.tollStations ?? null),
      distinctUntilChanged(),
    );
  }

  /**
   * Reads the tolls of all routes anew, if forced or if one is not known. Yields once done, and never fails: known tolls
   * then stay, unless they are for another vehicle class than the travel's.
   */
  updateTollAmounts(travelId: number, force = false, isOtherClass = false): Observable<null> {
    return this.travelService.getTravel(travelId).pipe(
      take(1),
      switchMap((travel) => {
        const isDue = travel && (force || travel.alternateRoutes.some(({ tollStations }) => !tollStations));
        return isDue ? this.fetchTolls(travel, isOtherClass) : of(null);
      }),
      map(() => null),
    );
  }

  private fetchTolls({ id, vehicleCategory, alternateRoutes }: Travel, isOtherClass: boolean): Observable<unknown> {
    const requests = alternateRoutes.map(({ routing }) =>
      defer(() => this.navigationBffService.getTollStations(vehicleCategory, JSON.stringify(routing.geometry))).pipe(
        catchError((error: unknown) => {
          this.loggerService.error('Failed to fetch toll stations in TollService', { travelId: id, error });
          return of(undefined);
        }),
        map((toll) => [routing.geometry, toll] as const),
      ),
    );
    return forkJoin(requests).pipe(
      defaultIfEmpty([]),
      map((tolls) => new Map(tolls)),
      tap((tolls) =>
        this.travelService.changeTravel(id, (travel) =>
          // Tolls for another vehicle class come too late: the user has changed the class since.
          travel.vehicleCategory === vehicleCategory
            ? {
                ...travel,
                alternateRoutes: travel.alternateRoutes.map((route) => {
                  const known = isOtherClass && tolls.has(route.routing.geometry) ? undefined : route.tollStations;
                  return { ...route, tollStations: tolls.get(route.routing.geometry) ?? known };
                }),
              }
            : travel,
        ),
      ),
    );
  }
}
