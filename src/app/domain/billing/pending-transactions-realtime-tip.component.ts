/*
 * Explains in a pop-in the provisional price of one journey, recalled by its date, vehicle class
 * and price. The opener supplies these three values, and the pop-in answers through its modal
 * reference when it closes.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { PriceComponent } from '@kit/price/price.component';

/** Why the price of a new journey may still change. */
@Component({
  selector: 'app-pending-transactions-realtime-tip',
  imports: [CloseButtonComponent, FormatDateTimePipe, PriceComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'components.pending-transactions-realtime-tip.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    <h3>
      {{ 'components.pending-transactions-realtime-tip.toll-date-label' | translate }}
      {{ date() | formatDateTime: 'D MMMM YYYY' : 'fr' }}
    </h3>
    <p class="journey">
      {{ 'components.pending-transactions-realtime-tip.vehicle-class-label' | translate }}
      {{ vehicleClass() }} - <app-price [price]="price()" />
    </p>
    <p>{{ 'components.pending-transactions-realtime-tip.error-info' | translate }}</p>
    <button type="button" class="button" (click)="modalRef.close('confirm')">
      {{ 'components.pending-transactions-realtime-tip.got-it' | translate }}
    </button>
  `,
  styles: `
    h3 {
      font-size: 1rem;
    }
    .journey {
      margin-bottom: 12px;
    }
  `,
  host: { class: 'pop-in' },
})
export class PendingTransactionsRealtimeTipComponent {
  /**
   * Yields 'confirm' from the button at the bottom and no result from the cross.
   */
  readonly modalRef = injectModalRef<'confirm'>();

  /**
   * Formatted as day, month name and year, with French asked for explicitly in the template.
   */
  readonly date = input.required<string>();
  /**
   * Printed as the bare number after its label, on the same line as the price.
   */
  readonly vehicleClass = input.required<number>();
  /**
   * Required like the other two, so the opener has to set it before the pop-in first renders.
   */
  readonly price = input.required<number>();
}
