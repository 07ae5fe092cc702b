import { Injectable, inject } from '@angular/core';
import type { FeatureCollection, Point, Position } from 'geojson';
import { BehaviorSubject, type Observable, catchError, map, of } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { MORVA_RADIO_URL } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';

import { NavigationBffService } from './navigation-bff.service';
import { NO_PLACEMARKS } from './placemark';
import { PlacemarkApiBffService } from './placemark-api-bff.service';
import { PlacemarkLayer } from './placemark-layer';
import type { TrafficColorSegment, TrafficEvent, TrafficEventMarker, Webcam } from './traffic';
import { getFeaturePoints } from './traffic-event-features';

/** The traffic by layer, events first. Records stand in the order of their features. */
export interface TrafficMapData {
  dataByType: Map<
    PlacemarkLayer,
    { featureCollection: FeatureCollection<Point>; viewModels: (TrafficEvent | Webcam)[] }
  >;
}

/** Live traffic: what happens on the roads, how freely they flow, and what their cameras see. */
@Injectable({ providedIn: 'root' })
export class TrafficEventsService {
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);
  private readonly morvaRadioUrl = inject(MORVA_RADIO_URL);
  private readonly navigationBffService = inject(NavigationBffService);
  private readonly placemarkApiBffService = inject(PlacemarkApiBffService);

  /** The events that guidance has marked, by the ids of their markers. */
  readonly trafficEvents = new Map<string, TrafficEvent>();
  /** Nothing selects an event or draws lines of its own yet: only the reset writes this stream and the next one. */
  readonly selectedTrafficEvent$ = new BehaviorSubject<TrafficEvent | null>(null);
  private readonly customPolylines = new BehaviorSubject<readonly string[] | null>([]);

  /** Forgets the markers of a guidance that is over, and all that was selected or drawn. */
  stopListeningToMarkerStateChange(): void {
    this.trafficEvents.clear();
    this.selectedTrafficEvent$.next(null);
    this.customPolylines.next(null);
  }

  getCustomPolylines(): Observable<readonly string[] | null> {
    return this.customPolylines.asObservable();
  }

  /** The colours of the road segments; empty when they cannot be read. */
  getTrafficColor(): Observable<TrafficColorSegment[]> {
    return this.navigationBffService.getTrafficColor().pipe(
      catchError((error: unknown) => {
        this.loggerService.error('Failed to load TrafficColor', error);
        return of([]);
      }),
    );
  }

  /** The events along a route, which is given as the JSON text of its encoded polyline. */
  getTrafficEventsFromPolyline(polyline: string): Observable<TrafficEvent[]> {
    return this.navigationBffService.getTrafficEvents(polyline);
  }

  /** Makes a marker at the start of each event. Earlier markers still lead to their events. */
  getTrafficEventMarkers(events: readonly TrafficEvent[]): TrafficEventMarker[] {
    return events.flatMap((event) => {
      const [coordinates] = Utils.polylineToGeoJSON(event.geometry?.polyline || event.geometry?.point) ?? [];
      if (!coordinates) {
        return [];
      }
      const markerId = crypto.randomUUID();
      this.trafficEvents.set(markerId, event);
      return { markerId, coordinates, imageUrl: event.logoUrl };
    });
  }

  getTravelWebcams(travelId: number): Observable<Webcam[]> {
    return this.navigationBffService.getWebcamsByTravelId(travelId);
  }

  /** The events of all of France, with its webcams if wanted. */
  fetchAllTrafficEvents(withWebcams = false): Observable<TrafficMapData> {
    const [[west, south], [east, north]] = FRANCE_MAX_BOUNDS;
    const layers = [PlacemarkLayer.TrafficEvents, ...(withWebcams ? [PlacemarkLayer.Webcams] : [])];
    return this.placemarkApiBffService.getPlacemarksInBoxAsGeoJson(south, west, north, east, layers).pipe(
      map(({ trafficEvents, webcams }) => ({
        dataByType: new Map(
          layers.map((layer) => {
            const placemarks = (layer === PlacemarkLayer.Webcams ? webcams : trafficEvents) ?? NO_PLACEMARKS;
            const features = getFeaturePoints(placemarks, layer);
            return [
              layer,
              { featureCollection: { type: 'FeatureCollection', features }, viewModels: placemarks.viewModel },
            ];
          }),
        ),
      })),
    );
  }

  async openMorvaRadioWebsite(): Promise<void> {
    await this.browserService.open(this.morvaRadioUrl).catch((error: unknown) => this.loggerService.error(error));
  }
  /** The distance in metres; null when one of the two places is not known. */
  distanceFromPosition(position?: LatLng | null, event?: Pick<TrafficEvent, 'geometry'> | null): number | null {
    const [first, second] = event?.geometry?.points ?? [];
    const point = Array.isArray(first) ? (first as Position) : first && second ? [first, second as number] : null;
    return position && point ? Utils.getDistanceBetweenPoints(position, Utils.toLatLng(point)) : null;
  }
}
