import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, type Observable, combineLatest, distinctUntilChanged, map } from 'rxjs';

import type { AlternateRouteSummary } from './alternate-route-summary';
import type { AlternateRoute } from './travel';
import { TravelService } from './travel.service';

/** The route that is selected in each travel: the first one, until the user selects another. */
@Injectable({ providedIn: 'root' })
export class SelectedRouteService {
  private readonly travelService = inject(TravelService);

  private readonly indexes = new Map<number, BehaviorSubject<number>>();

  /**
   * The selected route and its later versions; null when the travel cannot be read or has no route. Forced, it reads the
   * travel anew and selects its first route.
   */
  getSelectedAlternateRouteSummary(travelId: number, force = false): Observable<AlternateRouteSummary | null> {
    if (force) {
      this.resetSelectedAlternateRouteSummary(travelId);
    }
    return combineLatest([this.travelService.getTravel(travelId, force), this.indexOf(travelId)]).pipe(
      map(([travel, wanted]) => {
        const routes = travel?.alternateRoutes ?? [];
        const index = wanted in routes ? wanted : 0;
        return index in routes ? { travelAlternateRoutesLength: routes.length, index, route: routes[index] } : null;
      }),
      distinctUntilChanged((a, b) => a?.index === b?.index && a?.route === b?.route),
    );
  }

  setSelectedAlternateRouteSummary(travelId: number, index: number): void {
    this.indexOf(travelId).next(index);
  }

  /** Selects the first route again, for when the travel is left. */
  resetSelectedAlternateRouteSummary(travelId: number): void {
    this.setSelectedAlternateRouteSummary(travelId, 0);
  }

  getSelectedRouteIndex(travelId: number): Observable<number> {
    return this.getSelectedAlternateRouteSummary(travelId).pipe(map((summary) => summary?.index ?? 0));
  }

  getAlternateRouteRoadMap(travelId: number): Observable<AlternateRoute['roadMap'] | null> {
    return this.getSelectedAlternateRouteSummary(travelId).pipe(map((summary) => summary?.route.roadMap ?? null));
  }

  private indexOf(travelId: number): BehaviorSubject<number> {
    const index = this.indexes.get(travelId) ?? new BehaviorSubject(0);
    this.indexes.set(travelId, index);
    return index;
  }
}
