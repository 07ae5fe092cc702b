/*
 * Draws a single traffic event with its distances, road, description, source and last update, and
 * draws nothing without one. The event and the driver's position come in as inputs, and the
 * distances are derived from both. The card does not hide itself: a tap on the close button only
 * emits `closeEvent`, and the parent has to take the event away.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { LatLng } from '@core/utils/distance-calculator';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

import { LastUpdateComponent } from './last-update.component';
import type { TrafficEvent } from './traffic';
import { TrafficEventsService } from './traffic-events.service';

/** What happens on the road, and how far ahead. */
@Component({
  selector: 'app-traffic-event-preview',
  imports: [
    CloseButtonComponent,
    DangerousGarbageHtmlComponent,
    FormatDistancePipe,
    LastUpdateComponent,
    TranslatePipe,
  ],
  template: `
    @if (trafficEventData(); as event) {
      <header>
        <img [src]="event.logoUrl" alt="" />
        <h2>
          @for (metres of distances(); track $index) {
            {{ metres | formatDistance }} -
          }
          {{ event.road }}
        </h2>
        <app-close-button (click)="closeEvent.emit()" />
      </header>
      <app-dangerous-garbage-html [garbageHTML]="event.description" />
      <footer>
        @if (event.sourceDisplayableName; as source) {
          <p class="soft">{{ 'pages.travel-roadmap.preview-card.source-name' | translate }}{{ source }}</p>
        }
        <app-last-update [date]="event.lastUpdateDate" />
      </footer>
    }
  `,
  styleUrl: './event-preview.scss',
  host: { class: 'on-map' },
})
export class TrafficEventPreviewComponent {
  private readonly trafficEventsService = inject(TrafficEventsService);

  readonly trafficEventData = input<TrafficEvent | null>();
  readonly position = input<LatLng | null>();

  readonly closeEvent = output();

  /** The distances from the start of the travel and from the driver, where they are known. */
  protected readonly distances = computed(() => {
    // Both inputs are read inside the computation, so a new event or a move of the driver renews
    // the heading.
    const event = this.trafficEventData();
    const distance = this.trafficEventsService.distanceFromPosition(this.position(), event);
    // `Boolean` drops 0 along with undefined. 24 000 from the start and 3 000 from the driver give
    // two entries in that order, while 0 and 3 000 give `[3000]`.
    return [event?.distanceFromOrigin, distance].filter(Boolean);
  });
}
