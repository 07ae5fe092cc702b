/*
 * Renders a stay as a title with its day and price, then a list with the place and time and, for
 * some transactions, the plan. Everything comes from the single input: the same date gives the day
 * in the title and the time in the list.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { PriceComponent } from '@kit/price/price.component';

import type { ParkingTransaction } from './pending-transactions';

/** A stay in a car park. */
@Component({
  selector: 'app-parking-transaction',
  imports: [FormatDateTimePipe, IonIcon, PriceComponent, TranslatePipe],
  template: `
    @let parking = parkingTransaction();
    <p class="title">
      <b>
        {{ 'components.parking-transaction.parking-date-label' | translate }}
        {{ parking.date | formatDateTime: 'D MMMM YYYY' }}
      </b>
      <app-price [price]="parking.amount" />
    </p>
    <ul>
      <li>
        <ion-icon name="app-tab-parking" aria-hidden="true" />
        {{ 'components.parking-transaction.parking-transaction-label' | translate }}
        {{ parking.parkingName || 'Inconnu' }}
        {{ 'components.parking-transaction.at-date-label' | translate }}
        {{ parking.date | formatDateTime: 'p' }}
      </li>
      @if ('planName' in parking) {
        <li><ion-icon name="app-tab-home" aria-hidden="true" />{{ parking.planName }}</li>
      }
    </ul>
  `,
  styleUrl: './transaction.scss',
})
export class ParkingTransactionComponent {
  /**
   * An empty or missing parkingName is shown as 'Inconnu'. The line of the plan depends on whether
   * the object has a planName key at all, not on its value, so a key that holds undefined still
   * gives a line.
   */
  readonly parkingTransaction = input.required<ParkingTransaction>();
}
