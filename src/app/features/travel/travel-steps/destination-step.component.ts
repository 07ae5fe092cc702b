/*
 * Draws one road map part as the arrival: a badge, the formatted travelling time with the
 * distance, and two lines of text. The template renders nothing until a part is bound, and its
 * local `step` is then the defined value.
 */
import { Component, input } from '@angular/core';

import type { RoadMapPart } from '@domain/travel/travel';
import { BadgeComponent } from '@kit/badge/badge.component';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import type { StepConfig } from '@kit/step/step-config';
import { StepComponent } from '@kit/step/step.component';

import { ROAD_MAP_STEP } from './road-map-step';

/** The last step of a road map: the destination. */
@Component({
  selector: 'app-destination-step',
  imports: [BadgeComponent, FormatDurationPipe, StepComponent],
  template: `
    @if (step(); as step) {
      <app-step [stepConfig]="stepConfig">
        <app-badge>Arrivée</app-badge>
        <p class="total">{{ step.travellingTimeInMinute | formatDuration }} - à {{ step.distance }} km</p>
        <p>{{ step.line1 }}</p>
        <p>{{ step.line2 }}</p>
      </app-step>
    }
  `,
  styleUrl: './road-map-step.scss',
  styles: `
    .total {
      font-size: 1.1333rem;
      line-height: 2rem;
      font-weight: 600;
    }
  `,
})
export class DestinationStepComponent {
  readonly step = input<RoadMapPart>();

  /**
   * The spread comes first, so a key repeated below it would win over the shared one. Of the four
   * steps only this one sets `verticalLineStep` to false: nothing follows a destination, so no
   * line has to lead on from it.
   */
  protected readonly stepConfig: StepConfig = {
    ...ROAD_MAP_STEP,
    iconUrl: 'assets/images/travel/destination.svg',
    iconWidth: 32,
    iconMarginTop: -4,
    verticalLineStep: false,
  };
}
