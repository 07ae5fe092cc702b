import { Component, booleanAttribute, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { DateFromStringPipe } from '@kit/pipes/date-from-string.pipe';
import { PriceComponent } from '@kit/price/price.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { MonthNameComponent } from './month-name.component';
import { PendingTransactionsRealtimeHelpComponent } from './pending-transactions-realtime-help.component';

/** A month and what it costs, on one line; `--amount-size` makes the amount larger. */
@Component({
  selector: 'app-month-with-amount',
  imports: [DateFromStringPipe, IonIcon, MonthNameComponent, PriceComponent, SkeletonBlockComponent, TranslatePipe],
  template: `
    @if (loading()) {
      <div class="month"><app-skeleton-block [style]="{ width: '66%', height: '25px', margin: '0' }" /></div>
    } @else {
      <app-month-name class="month" [date]="month() | dateFromString" />
    }
    @if (!hideEmptyAmount()) {
      @if (loading()) {
        <app-skeleton-block class="amount" [style]="{ height: '25px', margin: '0' }" />
      } @else {
        <app-price [class.real-time]="isRealTime()" [price]="amount()" />
        @if (isRealTime()) {
          <button
            type="button"
            class="touch"
            [attr.aria-label]="'common.a11y.information' | translate"
            (click)="openInformation()"
          >
            <ion-icon name="app-question" aria-hidden="true" />
          </button>
        }
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 25px;
    }
    .month {
      flex: 1;
    }
    .amount {
      width: 20%;
    }
    app-price {
      font-size: var(--amount-size, 1.3333rem);
      line-height: 1.2;
    }
    .real-time {
      color: var(--ion-color-medium-dark);
    }
    button {
      display: grid;
      color: var(--ion-color-primary);
      font-size: 20px;
    }
  `,
})
export class MonthWithAmountComponent {
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  readonly month = input<string | Date | null>();
  readonly amount = input<number | null>();
  readonly loading = input(false, { transform: booleanAttribute });
  readonly hideEmptyAmount = input(false, { transform: booleanAttribute });
  /** Whether the amount may still change. */
  readonly isRealTime = input(false, { transform: booleanAttribute });
  /** The hosting screen, as the statistics call it. */
  readonly screenPath = input<string>();

  protected async openInformation(): Promise<void> {
    const settings = { cssClass: 'pop-in-modal', isTracked: true };
    const screenPath = this.screenPath();
    if ((await this.modalService.show(PendingTransactionsRealtimeHelpComponent, {}, settings)) && screenPath) {
      this.trackingService.sendCTAEvent(screenPath, 'info-conso-en-temps-reel');
    }
  }
}
