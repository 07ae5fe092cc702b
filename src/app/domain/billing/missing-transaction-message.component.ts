/*
 * Renders one of two translated notices, chosen by the type of plan. The text is bound as HTML, so
 * markup and entities in the translations take effect.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PlanType } from '@domain/customer/plan-type';

/** Why a journey or a charge may not be listed yet. */
@Component({
  selector: 'app-missing-transaction-message',
  imports: [TranslatePipe],
  template: `
    <p class="info-box">
      <span
        [innerHTML]="
          (planType() === emsp ? 'components.missing-transaction.emsp' : 'components.missing-transaction.telepeage')
            | translate
        "
      ></span>
    </p>
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      justify-content: center;
      text-align: center;
    }
  `,
})
export class MissingTransactionMessageComponent {
  /**
   * Anything but the Emsp type, null and undefined included, gives the telepeage text.
   */
  readonly planType = input<PlanType | null>();

  /**
   * A template reaches only members of its class, so the enum value is exposed here.
   */
  protected readonly emsp = PlanType.Emsp;
}
