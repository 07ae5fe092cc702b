/*
 * Puts the preview card of an area into a step of the road map line. The look of the step is fixed
 * when the component is created, while the card follows the inputs and the crisis signal. The
 * distance on the card is the one from the origin of the travel, although the card's input speaks
 * of the current position.
 */
import { Component, computed, input } from '@angular/core';

import { AreasListMode } from '@core/config/areas-list-mode';
import type { AreaPlacemark } from '@domain/areas/area';
import { AreaPreviewCardComponent } from '@domain/areas/area-preview-card.component';
import { injectIsInCrisis } from '@domain/areas/health-crisis';
import type { StepConfig } from '@kit/step/step-config';
import { StepComponent } from '@kit/step/step.component';

import { ROAD_MAP_STEP } from '../travel-steps/road-map-step';

/** An area on the line of a road map. */
@Component({
  selector: 'app-area-step',
  imports: [AreaPreviewCardComponent, StepComponent],
  template: `
    <app-step [stepConfig]="stepConfig">
      <app-area-preview-card
        screenPath="préparation"
        ctaPrefix="preparation-clic-aire"
        [area]="area()"
        [distanceFromCurrentPosition]="area().distanceFromOrigin"
        [displayMode]="displayMode()"
        [travelId]="'' + travelId()"
      />
    </app-step>
  `,
  styles: `
    /* A corner of the card points at the area's mark on the line. */
    app-area-preview-card::before {
      content: '';
      position: absolute;
      top: 19px;
      left: -5px;
      width: 10px;
      height: 10px;
      background: #fff;
      transform: rotate(45deg);
    }
  `,
})
export class AreaStepComponent {
  readonly area = input.required<AreaPlacemark>();
  readonly travelId = input.required<number>();

  private readonly isInCrisis = injectIsInCrisis();
  /**
   * Being computed, it also switches cards that are already on screen when the crisis signal
   * changes.
   */
  protected readonly displayMode = computed(() =>
    this.isInCrisis() ? AreasListMode.HealthCrisis : AreasListMode.Default,
  );
  /**
   * The shared settings are spread first so that the keys below win over them. The spread makes a
   * new object, which leaves ROAD_MAP_STEP as it is for the other steps.
   */
  protected readonly stepConfig: StepConfig = {
    ...ROAD_MAP_STEP,
    iconUrl: 'assets/images/travel/step.svg',
    iconWidth: 16,
    iconColor: 'var(--ion-color-dark)',
    iconMarginTop: 6,
    stepContentPaddingBottom: '30px',
  };
}
