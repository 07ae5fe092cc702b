import { Component, computed, input } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';

import { DEFAULT_STEP_CONFIG, type StepConfig } from './step-config';

/** One step of a list: its marker, the line to the next one, and the step's own content. */
@Component({
  selector: 'app-step',
  imports: [IonIcon],
  templateUrl: './step.component.html',
  styles: `
    :host,
    .marker {
      display: flex;
    }
    .marker {
      flex: none;
      flex-direction: column;
      align-items: center;
    }
    ion-icon {
      display: block;
    }
    .content {
      flex: 1;
      min-width: 0;
    }
  `,
  host: { '[style.margin-left]': 'config().containerMarginLeft' },
})
export class StepComponent {
  readonly stepConfig = input<StepConfig>({});

  protected readonly config = computed<StepConfig>(() => ({ ...DEFAULT_STEP_CONFIG, ...this.stepConfig() }));
}
