/*
 * Shows a route as a vertical line of steps: the origin, then areas and stops merged by distance,
 * then the destination. As long as the road map is empty a skeleton stands in for the whole list,
 * even if the areas are already there.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { AreaPlacemark } from '@domain/areas/area';
import type { RoadMapPart } from '@domain/travel/travel';

import { DestinationStepComponent } from '../travel-steps/destination-step.component';
import { OriginStepComponent } from '../travel-steps/origin-step.component';
import { RoadMapSkeletonComponent } from '../travel-steps/road-map-skeleton.component';
import { WaypointStepComponent } from '../travel-steps/waypoint-step.component';
import { AreaStepComponent } from './area-step.component';
import { areasAndStops } from './areas-and-stops';

/** The areas along a route from its start to its end, with the stops of the travel among them. */
@Component({
  selector: 'app-travel-areas-list',
  imports: [
    AreaStepComponent,
    DestinationStepComponent,
    OriginStepComponent,
    RoadMapSkeletonComponent,
    TranslatePipe,
    WaypointStepComponent,
  ],
  template: `
    @if (parts().length) {
      <p class="soft">{{ countKey() | translate: { areasCount: travelAreas().length } }}</p>
      <app-origin-step [step]="parts()[0]" />
      @for (step of steps(); track $index) {
        @if (step.area; as area) {
          <app-area-step [area]="area" [travelId]="travelId()" />
        } @else {
          <app-waypoint-step [step]="step.stop" />
        }
      }
      <app-destination-step [step]="parts().at(-1)" />
    } @else {
      <app-road-map-skeleton [count]="3" />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 18px var(--pelm-side) calc(96px + var(--safe-area-inset-bottom));
    }
    .soft {
      margin-bottom: 12px;
    }
  `,
})
export class TravelAreasListComponent {
  /**
   * The template prints the length of this list above the steps, so the count covers areas only
   * and leaves the stops out.
   */
  readonly travelAreas = input<readonly AreaPlacemark[]>([]);
  /** The road map of the route. */
  readonly parts = input<readonly RoadMapPart[]>([]);
  readonly travelId = input.required<number>();

  /**
   * Picks one of two translation keys: 0 and 1 take the singular, 2 and more the plural.
   */
  protected readonly countKey = computed(
    () => `pages.travel-areas.nb-available-areas-${this.travelAreas().length > 1 ? 'plural' : 'singular'}`,
  );
  /**
   * The merge keeps only waypoints from the road map. The template takes origin and destination
   * from its first and last part, so those two must stay at the ends, and they do not appear
   * twice.
   */
  protected readonly steps = computed(() => areasAndStops(this.parts(), this.travelAreas()));

  /**
   * Tracked once for each time the list is created; new areas or another route in the same list do
   * not count as a new visit.
   */
  constructor() {
    inject(TrackingService).trackScreen('/carnet-voyage/aires/liste/');
  }
}
