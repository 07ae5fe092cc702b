import { DestroyRef, Injectable, inject, signal } from '@angular/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { NavigationService } from '@domain/guidance/navigation.service';
import type { TrafficEvent } from '@domain/traffic/traffic';
import { isClosedRoad } from '@domain/traffic/traffic-event-category';

import { type Banner, distanceTo, nextBanner } from './next-banner';

/** What the driver is told of the road ahead: always of a closed road, and of one event or area at a time. */
@Injectable()
export class NavigationInfoSheetService {
  private readonly navigationService = inject(NavigationService);
  private readonly trackingService = inject(TrackingService);

  /** The events of the route, in its order. */
  readonly trafficEvents = signal<readonly TrafficEvent[]>([]);
  readonly closedRoads = signal<readonly TrafficEvent[]>([]);
  readonly travelAreas = signal<readonly AreaGetV2[]>([]);

  readonly distanceTraveled = signal(0);
  readonly banner = signal<Banner | null>(null);
  readonly closedRoad = signal<TrafficEvent | null>(null);
  readonly isClosedRoadExpanded = signal(true);

  /** The area beside whose banner the driver has opened the text of a closed road. */
  private readonly openedBeside = signal<string | undefined>(undefined);
  private readonly announced = { areas: new Set<string>(), events: new Map<string, number>() };
  private selectedEventId?: string;
  private isClosedRoadSelected = false;
  private closeTimeout?: ReturnType<typeof setTimeout>;

  /** Aborted when the page of the guidance ends, which closes the modals over it. */
  readonly end = new AbortController();

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.closeTimeout);
      this.end.abort();
    });
  }

  /** For another travel, everything ahead may be announced again. */
  initNavigationInfoSheet(): void {
    this.announced.areas.clear();
    this.announced.events.clear();
  }

  /** On a new route, the banner goes: its distance was measured along the old one. */
  startAnew(): void {
    clearTimeout(this.closeTimeout);
    this.closeTimeout = undefined;
    this.selectedEventId = undefined;
    this.isClosedRoadSelected = false;
    this.banner.set(null);
  }

  /** Called at each progress on the route, to choose the banners for the new position. */
  follow(distanceTraveled: number): void {
    this.distanceTraveled.set(distanceTraveled);
    const isStillClosed = this.closedRoads().some(({ id }) => id === this.closedRoad()?.id);
    if (!this.isClosedRoadSelected || !isStillClosed) {
      this.isClosedRoadSelected = false;
      this.closedRoad.set(this.closedRoads().find((road) => distanceTo(road, distanceTraveled) > 0) ?? null);
    }
    this.displayNextInfoSheet();
  }

  /** The first tap on an event's marker opens its banner. After the second, the next progress decides again. */
  toggleMarker(markerId: string, event: TrafficEvent): void {
    const isSelected = event.id !== this.selectedEventId;
    this.selectedEventId = isSelected ? event.id : undefined;
    if (isClosedRoad(event.type)) {
      this.expandClosedRoad(true);
      this.isClosedRoadSelected = isSelected;
      if (isSelected) {
        this.trackingService.sendCTAEvent('navigation', 'clic-picto-autoroute-fermee-nav');
        this.banner.set(null);
        this.closedRoad.set(event);
      }
    } else if (isSelected) {
      this.trackingService.sendCTAEvent('navigation', 'clic-picto-info-trafic-nav');
      this.banner.set({ id: markerId, event });
    }
  }

  /** Beside another banner a closed road shows only its title, until the driver opens the text beside an area's. */
  isTextOpen(beside?: Banner | null): boolean {
    return this.isClosedRoadExpanded() && (!beside || this.openedBeside() === beside.id);
  }

  expandClosedRoad(isExpanded: boolean): void {
    this.isClosedRoadExpanded.set(isExpanded);
    const banner = this.banner();
    if (isExpanded && banner?.area) {
      this.openedBeside.set(banner.id);
    }
  }

  /** Closes the banner. A scheduled one then counts as announced, whether the driver or the schedule closes it. */
  closeInfoSheet(): void {
    clearTimeout(this.closeTimeout);
    this.closeTimeout = undefined;
    const banner = this.banner();
    if (!banner) {
      return;
    }
    if (banner.area) {
      this.announced.areas.add(banner.id);
    } else if (banner.window !== undefined) {
      this.announced.events.set(banner.id, banner.window + 1);
    }
    if (banner.window === undefined && banner.event?.id === this.selectedEventId) {
      this.selectedEventId = undefined;
    }
    this.banner.set(null);
    void this.navigationService.unselectPlacemark(banner.id);
  }

  private displayNextInfoSheet(): void {
    const shown = this.banner();
    const isAskedFor = shown?.event && shown.event.id === this.selectedEventId;
    if (this.closeTimeout || isAskedFor) {
      return;
    }
    const next = nextBanner(this.trafficEvents(), this.travelAreas(), this.distanceTraveled(), this.announced);
    if (!next) {
      this.closeInfoSheet();
      return;
    }
    this.banner.set(next);
    if (next.duration) {
      this.closeTimeout = setTimeout(() => {
        this.closeInfoSheet();
        this.displayNextInfoSheet();
      }, next.duration);
    }
  }
}
