import { DestroyRef, Injectable, inject } from '@angular/core';
import { EMPTY, type Observable, catchError, defer, merge, of, retry, startWith, switchMap, tap, timer } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { AreaService } from '@domain/areas/area.service';
import { AREA_IMAGE, NavigationService } from '@domain/guidance/navigation.service';
import { isClosedRoad, isTrafficEventForNavigation } from '@domain/traffic/traffic-event-category';
import { TrafficEventsService } from '@domain/traffic/traffic-events.service';
import { MapService } from '@map/navigation/map.service';
import { NavPlacemarkPoint } from '@map/navigation/nav-placemark-point';

import { NavigationInfoSheetService } from './banners/navigation-info-sheet.service';

const TRAFFIC_EVENTS_REFRESH_INTERVAL = 300_000;
/** The pause before a request that has failed is sent again, in milliseconds. */
const NEXT_TRY = 30_000;
const ICON = {
  'icon-size': 0.2,
  'icon-size-selected': 0.23,
  'icon-allow-overlap': true,
  'icon-ignore-placement': true,
};

/** Loads what lies along the driven route, for the banners and for the markers on the map. */
@Injectable()
export class Roadside {
  private readonly areaService = inject(AreaService);
  private readonly banners = inject(NavigationInfoSheetService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly loggerService = inject(LoggerService);
  private readonly mapService = inject(MapService);
  private readonly navigationService = inject(NavigationService);
  private readonly trafficEventsService = inject(TrafficEventsService);

  /**
   * Whether anything along the current route is known yet. Until then the banners keep what they show, as distances
   * along the new route mean nothing on the one before.
   */
  isKnown = false;

  private areaMarkers: NavPlacemarkPoint[] = [];
  private drawing = Promise.resolve();

  /** Loads what lies along the current route, and refreshes its traffic for as long as somebody subscribes. */
  follow(travelId?: number): Observable<unknown> {
    return defer(() => {
      this.isKnown = false;
      this.banners.trafficEvents.set([]);
      this.banners.closedRoads.set([]);
      this.banners.travelAreas.set([]);
      void this.drawMarkers();
      const polyline = this.navigationService.getRoutePolyline();
      if (!polyline) {
        return of(undefined);
      }
      const traffic = timer(0, TRAFFIC_EVENTS_REFRESH_INTERVAL).pipe(switchMap(() => this.loadTrafficEvents(polyline)));
      return merge(traffic, travelId ? this.loadAreas(travelId, polyline) : EMPTY).pipe(
        tap(() => {
          if (!this.isKnown) {
            this.banners.startAnew();
          }
          this.isKnown = true;
        }),
        switchMap(() => this.drawMarkers()),
      );
    });
  }

  hasAreaMarker(id: string): boolean {
    return this.areaMarkers.some((marker) => marker.id === id);
  }

  private loadTrafficEvents(polyline: string): Observable<unknown> {
    return this.showAll(this.trafficEventsService.getTrafficEventsFromPolyline(polyline), (events) => {
      this.banners.closedRoads.set(events.filter(({ type }) => isClosedRoad(type)));
      this.banners.trafficEvents.set(events.filter(({ type }) => isTrafficEventForNavigation(type)));
    });
  }

  private loadAreas(travelId: number, polyline: string): Observable<unknown> {
    return this.showAll(this.areaService.getNavigationAreas(travelId, polyline), (areas) =>
      this.banners.travelAreas.set(areas.filter(({ isService }) => isService)),
    );
  }

  /** After a failed or unreadable answer the driver is still warned of what is known, and the rest is asked for again. */
  private showAll<T>(answer: Observable<T[]>, show: (found: T[]) => void): Observable<unknown> {
    const shown = answer.pipe(tap({ next: show, error: (error: unknown) => this.loggerService.error(error) }));
    const later = timer(NEXT_TRY).pipe(switchMap(() => shown.pipe(retry({ delay: NEXT_TRY }))));
    return shown.pipe(catchError(() => later.pipe(startWith([]))));
  }

  /** Draws one after the other: two drawings at once would leave each marker twice. */
  private drawMarkers(): Promise<void> {
    const steps = [
      () => this.navigationService.deleteAllMarkers(),
      () => this.navigationService.addOriginDestinationMarkers(),
      () => this.addAreaMarkers(),
      () => this.addTrafficEventMarkers(),
    ];
    return (this.drawing = this.drawing.then(async () => {
      for (const step of steps) {
        if (!this.destroyRef.destroyed) {
          await step().catch((error: unknown) => this.loggerService.error(error));
        }
      }
    }));
  }

  private async addAreaMarkers(): Promise<void> {
    this.areaMarkers = this.banners.travelAreas().flatMap((area) => this.areaMarker(area));
    await this.navigationService.addAreaMarkers(this.areaMarkers, this.mapService.getAreaMarkerImageURL());
  }

  private areaMarker({ guid, geometry }: AreaGetV2): NavPlacemarkPoint[] {
    const [position] = this.navigationService.polylineToLatLngTuple(geometry?.points?.[0]) ?? [];
    return position ? [new NavPlacemarkPoint(guid, position, { ...ICON, 'icon-image': AREA_IMAGE })] : [];
  }

  private async addTrafficEventMarkers(): Promise<void> {
    const events = [...this.banners.trafficEvents(), ...this.banners.closedRoads()];
    const markers = this.trafficEventsService.getTrafficEventMarkers(events);
    await this.navigationService.addEventMarkers(
      markers.map(({ markerId, coordinates, imageUrl }) => {
        const position = this.navigationService.latLngToLatLngTuple(coordinates);
        return new NavPlacemarkPoint(markerId, position, { ...ICON, 'icon-image': imageUrl });
      }),
      new Set(markers.map(({ imageUrl }) => imageUrl)),
    );
  }
}
