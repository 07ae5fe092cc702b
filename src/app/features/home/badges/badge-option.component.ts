/*
 * Shows the name of an option beside a check mark, with the description beneath it when there is
 * one.
 */
import { Component, input } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { PlanOption } from '@domain/customer/plan';

/** One option of a plan or of a badge. */
@Component({
  selector: 'app-badge-option',
  imports: [IonIcon],
  template: `
    <p>
      <b>{{ option().name }}</b>
      @if (option().description; as description) {
        <span class="soft">{{ description }}</span>
      }
    </p>
    <ion-icon name="app-checkmark" color="success" aria-hidden="true" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
    }
    .soft {
      display: block;
    }
    ion-icon {
      font-size: 20px;
    }
  `,
})
export class BadgeOptionComponent {
  /**
   * Required, so the template reads it without a check; the parent has to bind it before the first
   * rendering.
   */
  readonly option = input.required<PlanOption>();
}
