/*
 * Shows one charge with details that fold away, and opens a modal with its tariff. The fold itself
 * holds the open or closed state; this component reads it and passes orders on. Taps and the
 * surrounding component share openDetails and closeDetails, but a tap also emits, so a parent can
 * tell the two apart.
 */
import { Component, computed, inject, input, output, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { FoldComponent, type FoldState } from '@kit/fold/fold.component';
import { FormatDateLiteralDurationPipe } from '@kit/pipes/format-date-literal-duration.pipe';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { PriceComponent } from '@kit/price/price.component';

import { DetailTarifModalComponent } from './detail-tarif-modal.component';
import type { ChargingTransaction } from './pending-transactions';

/** A charge. Its details unfold on a tap, or when the component around it asks for them. */
@Component({
  selector: 'app-charging-transaction',
  imports: [FoldComponent, FormatDateLiteralDurationPipe, FormatDateTimePipe, IonIcon, PriceComponent, TranslatePipe],
  templateUrl: './charging-transaction.component.html',
  styleUrl: './charging-transaction.component.scss',
})
export class ChargingTransactionComponent {
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  readonly chargingTransaction = input.required<ChargingTransaction>();
  /** Emits when a tap opens or closes the details, not when the component around it does. */
  readonly toggleStateChange = output<Exclude<FoldState, 'open'>>();

  /**
   * Exists once the view is created; reading details or calling the methods below before that
   * throws.
   */
  private readonly fold = viewChild.required(FoldComponent);
  readonly details = computed(() => this.fold().state());
  /** What each charge costs besides the energy. */
  protected readonly fee = computed(() => {
    const { markupPrice } = this.chargingTransaction();
    // 0.5 becomes '0.50', whereas 0 stays '0' without decimals and a missing price stays
    // undefined.
    return markupPrice ? markupPrice.toFixed(2) : markupPrice?.toString();
  });

  /**
   * Tracks each call, whether it comes from a tap or from the parent. Closing is not tracked.
   */
  openDetails(): void {
    this.trackingService.sendCTAEvent(this.router.url, 'detail-recharge-deplier-infos');
    this.fold().open();
  }

  closeDetails(): void {
    this.fold().close();
  }

  protected toggleDetails(): void {
    // Both open states lead to the other branch. The event goes out before the fold moves, so a
    // listener that reads details at once still sees the old state.
    if (this.details() === 'closed') {
      this.toggleStateChange.emit('openWithText');
      this.openDetails();
    } else {
      this.toggleStateChange.emit('closed');
      this.closeDetails();
    }
  }

  protected openDetailTarifModal(): void {
    // The pricingType is the text the modal displays as the price, not a category.
    const { date, cpoName, pricingType } = this.chargingTransaction();
    void this.modalService.open(
      DetailTarifModalComponent,
      { chargingDate: date, operatorName: cpoName, chargingPrice: pricingType },
      { cssClass: 'pop-in-modal', isTracked: true },
    );
  }
}
