import { Component, DestroyRef, Injector, inject, input } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, catchError } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { TransponderNumberComponent } from '@domain/customer/transponder-number.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { PendingTransactionsService } from './pending-transactions.service';
import type { TollTransaction } from './pending-transactions';
import { RealTimePriceComponent } from './real-time-price.component';

/** A journey through toll stations. In the month's list it offers its receipt. */
@Component({
  selector: 'app-toll-transaction',
  imports: [
    FormatDateTimePipe,
    IonIcon,
    RealTimePriceComponent,
    SecondaryButtonComponent,
    TransponderNumberComponent,
    TranslatePipe,
  ],
  templateUrl: './toll-transaction.component.html',
  styleUrl: './toll-transaction.component.scss',
})
export class TollTransactionComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly trackingService = inject(TrackingService);

  readonly tollTransaction = input.required<TollTransaction>();
  /** What analytics call the screen. */
  readonly screenPath = input('');
  readonly isDetailDisplay = input(false);
  readonly multipleBadges = input(false);
  readonly badgeNumber = input<string | null>();

  protected readonly isReceiptEnabled = toSignal(inject(ConfigService).getReceiptConsumptionEnabled());

  /** A failure is ignored here, as the user has already been told. */
  protected downloadReceipt(): void {
    // The service loads plans and transactions as soon as it exists, so it is created only on a tap.
    this.injector
      .get(PendingTransactionsService)
      .openReceipt(this.tollTransaction().transactionId)
      .pipe(
        catchError(() => EMPTY),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.trackingService.sendCTAEvent(this.screenPath(), 'telecharger-recu-telepeage'));
  }
}
