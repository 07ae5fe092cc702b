/*
 * Draws the start of a road map with a badge and the two lines of the bound part. Unlike the other
 * steps it shows neither time nor distance, so those fields of the part have no effect here.
 */
import { Component, input } from '@angular/core';

import type { RoadMapPart } from '@domain/travel/travel';
import { BadgeComponent } from '@kit/badge/badge.component';
import type { StepConfig } from '@kit/step/step-config';
import { StepComponent } from '@kit/step/step.component';

import { ROAD_MAP_STEP } from './road-map-step';

/** The first step of a road map: the origin. */
@Component({
  selector: 'app-origin-step',
  imports: [BadgeComponent, StepComponent],
  template: `
    @if (step(); as step) {
      <app-step [stepConfig]="stepConfig">
        <app-badge>C’est parti&nbsp;!</app-badge>
        <p>{{ step.line1 }}</p>
        <p>{{ step.line2 }}</p>
      </app-step>
    }
  `,
  styleUrl: './road-map-step.scss',
})
export class OriginStepComponent {
  readonly step = input<RoadMapPart>();

  /**
   * Adds to the shared layout a bottom padding that the other steps leave unset; margin, width and
   * line padding still come from `ROAD_MAP_STEP`.
   */
  protected readonly stepConfig: StepConfig = {
    ...ROAD_MAP_STEP,
    iconUrl: 'assets/images/travel/origin.svg',
    iconWidth: 24,
    stepContentPaddingBottom: '30px',
  };
}
