/*
 * Draws an intermediate stop: a badge on the same row as the time and distance, then the two lines
 * of text. It combines the badge of the origin and destination with the quiet style of a
 * navigation step. The flex row may wrap, so on a narrow screen the time moves below the badge
 * instead of overflowing.
 */
import { Component, input } from '@angular/core';

import type { RoadMapPart } from '@domain/travel/travel';
import { BadgeComponent } from '@kit/badge/badge.component';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import type { StepConfig } from '@kit/step/step-config';
import { StepComponent } from '@kit/step/step.component';

import { ROAD_MAP_STEP } from './road-map-step';

/** A stop on the way. */
@Component({
  selector: 'app-waypoint-step',
  imports: [BadgeComponent, FormatDurationPipe, StepComponent],
  template: `
    @if (step(); as step) {
      <app-step [stepConfig]="stepConfig">
        <div>
          <app-badge bgColor="var(--ion-color-secondary)">Étape</app-badge>
          <p>
            <b>{{ step.travellingTimeInMinute | formatDuration }}</b><span class="quiet">
              - à {{ step.distance }} km</span
            >
          </p>
        </div>
        <p>{{ step.line1 }}</p>
        <p class="quiet">{{ step.line2 }}</p>
      </app-step>
    }
  `,
  styleUrl: './road-map-step.scss',
  styles: `
    div {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 8px;
    }
    /* White cannot be read on this orange. */
    app-badge {
      color: var(--ion-color-warning-contrast);
    }
  `,
})
export class WaypointStepComponent {
  /**
   * Undefined until bound; the whole step, icon included, stays out of the page until then.
   */
  readonly step = input<RoadMapPart>();

  /**
   * Shares its icon offset of 3.5 with the navigation step, but with a wider icon, 22 against 16.
   */
  protected readonly stepConfig: StepConfig = {
    ...ROAD_MAP_STEP,
    iconUrl: 'assets/images/travel/waypoint.svg',
    iconWidth: 22,
    iconMarginTop: 3.5,
  };
}
