/*
 * Chooses the row that fits a transaction by looking at which nested object it holds, and passes
 * that object on. The badge number takes two paths: a toll row receives it with the flag for
 * several badges and deals with it itself, while for the other kinds it is added here, below the
 * row.
 */
import { Component, booleanAttribute, input } from '@angular/core';

import { TransponderNumberComponent } from '@domain/customer/transponder-number.component';

import { ChargingTransactionComponent } from './charging-transaction.component';
import { ParkingTransactionComponent } from './parking-transaction.component';
import type { PendingTransaction } from './pending-transactions';
import { TollTransactionComponent } from './toll-transaction.component';

/** The row of a transaction: a toll, a stay in a car park or a charge. */
@Component({
  selector: 'app-pending-transaction',
  imports: [
    ChargingTransactionComponent,
    ParkingTransactionComponent,
    TollTransactionComponent,
    TransponderNumberComponent,
  ],
  template: `
    @if (transaction().tollTransaction; as toll) {
      <app-toll-transaction
        [tollTransaction]="toll"
        [screenPath]="screenPath()"
        [isDetailDisplay]="isDetailDisplay()"
        [multipleBadges]="multipleBadges()"
        [badgeNumber]="transaction().badgeNumber"
      />
    } @else {
      @if (transaction().parkingTransaction; as parking) {
        <app-parking-transaction [parkingTransaction]="parking" />
      } @else if (transaction().chargingTransaction; as charge) {
        <app-charging-transaction [chargingTransaction]="charge" />
      }
      @if (multipleBadges() && transaction().badgeNumber; as number) {
        <app-transponder-number [transponderNumber]="number" [highlightNumber]="true" [showName]="false" />
      }
    }
  `,
  styles: `
    app-transponder-number {
      margin-top: 4px;
    }
  `,
})
export class PendingTransactionComponent {
  /**
   * The nested objects are tested in the order toll, parking, charge, and the first one present
   * wins. The badge number is read from the outer object, not from the nested one.
   */
  readonly transaction = input.required<PendingTransaction>();
  /**
   * Below a stay or a charge, the number needs both this flag and a badge number that is not
   * empty.
   */
  readonly multipleBadges = input(false);
  /** Whether to show the details that belong to the month's list, but not to a card. */
  readonly isDetailDisplay = input(false, { transform: booleanAttribute });
  /**
   * Handed to the toll row; the other rows do not use it.
   */
  readonly screenPath = input('');
}
