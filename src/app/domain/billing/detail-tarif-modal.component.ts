/*
 * Shows an operator's tariff for one charge in a pop-in, or a message when there is no text. The
 * tariff is bound as HTML, which Angular sanitises. Elements inserted that way lack the
 * component's style scope, so the rules for lists need ::ng-deep to reach them.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

/** What the energy of a charge cost, in its operator's own words. */
@Component({
  selector: 'app-detail-tarif-modal',
  imports: [CloseButtonComponent, FormatDateTimePipe, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'components.detail-tarif-modal.title' | translate }} {{ chargingDate() | formatDateTime: 'DD/MM/YY' }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    <div class="tariff" tabindex="0">
      <h3>{{ operatorName() }}</h3>
      @if (chargingPrice(); as price) {
        <div [innerHTML]="price"></div>
      } @else {
        <p>{{ 'components.detail-tarif-modal.tarif-unavailable' | translate }}</p>
      }
    </div>
    <button type="button" class="button" (click)="modalRef.close()">
      {{ 'components.detail-tarif-modal.got-it' | translate }}
    </button>
  `,
  styles: `
    h2 {
      text-wrap: balance;
    }
    h3 {
      margin-bottom: 4px;
      font-size: 1rem;
    }
    .tariff {
      max-height: 80vh;
      overflow: auto;
    }
    :host ::ng-deep ul {
      margin: 4px 0 0;
      padding-left: 18px;
    }
    :host ::ng-deep li::marker {
      color: var(--ion-color-primary);
    }
  `,
  host: { class: 'pop-in' },
})
export class DetailTarifModalComponent {
  /**
   * The cross and the button at the bottom both close through this, without handing back a result.
   */
  readonly modalRef = injectModalRef();

  /**
   * ChargingTransactionComponent sets these three inputs by name when it opens the modal, so
   * renaming one means changing it there too.
   */
  readonly operatorName = input('');
  /**
   * The empty default counts as no price and brings up the message that the tariff is unavailable.
   */
  readonly chargingPrice = input('');
  readonly chargingDate = input('');
}
