import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import type { AlternateRoute, TravelWayPointViewModel } from '@domain/travel/travel';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { StepComponent } from '@kit/step/step.component';

import { stepConfigDestination, stepConfigOrigin, stepOf } from '../my-travels/step-configs';

/** The points of a travel, how long the way takes, and the link to all that is to do on it. */
@Component({
  selector: 'app-travel-sheet',
  imports: [FormatDurationPipe, IonIcon, RouterLink, SkeletonBlockComponent, StepComponent, TranslatePipe],
  templateUrl: './travel-sheet.component.html',
  styleUrl: './travel-sheet.component.scss',
  host: { class: 'card', '[class.stuck]': 'isSticky()' },
})
export class TravelSheetComponent {
  private readonly trackingService = inject(TrackingService);

  readonly travelId = input.required<number>();
  readonly travelPoints = input<TravelWayPointViewModel[]>();
  /** Undefined while it loads, null when no road leads there. */
  readonly travelSummary = input<AlternateRoute | null>();
  /** While it stands under the page's header. */
  readonly isSticky = input(false, { transform: booleanAttribute });

  protected readonly steps = computed(() =>
    this.travelPoints()?.map((point, i, all) => ({
      ...stepOf(point, i, all),
      name: point.streetName ? [point.streetNumber, point.streetName].filter(Boolean).join(' ') : point.name,
    })),
  );
  protected readonly placeholderSteps = [stepConfigOrigin, stepConfigDestination];

  protected trackRoadMap(): void {
    this.trackingService.sendCTAEvent('/carnet-voyage/', 'feuille-route');
  }
}
