/*
 * Draws one driving instruction inside the shared step layout: time in bold, distance and second
 * line in the quiet style, first line plain. The component holds no state of its own; the bound
 * part and a constant configuration decide the whole output.
 */
import { Component, input } from '@angular/core';

import type { RoadMapPart } from '@domain/travel/travel';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import type { StepConfig } from '@kit/step/step-config';
import { StepComponent } from '@kit/step/step.component';

import { ROAD_MAP_STEP } from './road-map-step';

/** A step of a road map that tells the driver what to do, and when. */
@Component({
  selector: 'app-navigation-step',
  imports: [FormatDurationPipe, StepComponent],
  template: `
    @if (step(); as step) {
      <app-step [stepConfig]="stepConfig">
        <p>
          <b>{{ step.travellingTimeInMinute | formatDuration }}</b><span class="quiet">
            - à {{ step.distance }} km</span
          >
        </p>
        <p>{{ step.line1 }}</p>
        <p class="quiet">{{ step.line2 }}</p>
      </app-step>
    }
  `,
  styleUrl: './road-map-step.scss',
})
export class NavigationStepComponent {
  readonly step = input<RoadMapPart>();

  protected readonly stepConfig: StepConfig = {
    ...ROAD_MAP_STEP,
    iconUrl: 'assets/images/travel/step.svg',
    iconWidth: 16,
    iconColor: 'var(--ion-color-dark)',
    iconMarginTop: 3.5,
  };
}
