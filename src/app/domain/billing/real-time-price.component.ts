/*
 * Shows a price through `app-price` and, while the amount is flagged as real-time, mutes it and
 * adds a button that opens an explanation. The `journey` input decides between two modals: one
 * filled with that journey's date, class and amount, the other without inputs. Once the modal
 * service has answered with something truthy, a tracking event goes out under the hosting screen's
 * path.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { PriceComponent } from '@kit/price/price.component';

import { PendingTransactionsRealtimeHelpComponent } from './pending-transactions-realtime-help.component';
import { PendingTransactionsRealtimeTipComponent } from './pending-transactions-realtime-tip.component';
import type { TollTransaction } from './pending-transactions';

/** An amount. One that may still change is muted, and tells why when asked; `--amount-size` makes it larger. */
@Component({
  selector: 'app-real-time-price',
  imports: [IonIcon, PriceComponent, TranslatePipe],
  template: `
    <app-price [class.real-time]="isRealTime()" [price]="price()" />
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
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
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
export class RealTimePriceComponent {
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  readonly price = input<number | null>();
  readonly isRealTime = input(false);
  /** The hosting screen, as the statistics call it. */
  readonly screenPath = input<string>();
  /** The journey that the help explains. Without one, the help is about all amounts. */
  readonly journey = input<TollTransaction>();

  protected async openInformation(): Promise<void> {
    // Both inputs are read before the `await`, so the event names the screen that was set at the
    // tap, even if the inputs change while the modal is being shown.
    const [journey, screenPath] = [this.journey(), this.screenPath()];
    const settings = { cssClass: 'pop-in-modal', isTracked: true };
    const shown = journey
      ? this.modalService.show(
          PendingTransactionsRealtimeTipComponent,
          { date: journey.date, vehicleClass: journey.vehicleClass, price: journey.amount },
          settings,
        )
      : this.modalService.show(PendingTransactionsRealtimeHelpComponent, {}, settings);
    // The modal is requested with or without a screen path; only the event depends on it. The
    // default of `screenPath` is undefined, so a host that sets none is not counted.
    if ((await shown) && screenPath) {
      this.trackingService.sendCTAEvent(screenPath, 'info-conso-en-temps-reel');
    }
  }
}
