/*
 * Shows the number in a dialog and closes it with true or false, which is all the opener gets
 * back. Nothing is verified here: the opener goes on to that only after true.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { PelmBlocInfoComponent } from '@domain/badge/pelm-bloc-info.component';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/**
 * Names the dialog both when it is shown and when its button is reported.
 */
const SCREEN = '/bluetooth/verification-badge';

/** Has the user compare a number with the badge's before it is verified. */
@Component({
  selector: 'app-confirm-serial-number',
  imports: [CloseButtonComponent, PelmBlocInfoComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'pages.bluetooth-activation.confirmation-serial-number.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close(false)" />
    </header>
    <p>
      {{ 'pages.bluetooth-activation.confirmation-serial-number.my-num-badge' | translate }}
      <b>{{ serialNumber() }}</b>
    </p>
    <app-pelm-bloc-info customClass="on-white" imgPath="./assets/images/bluetooth/white-danger.svg">
      {{ 'pages.bluetooth-activation.confirmation-serial-number.info' | translate }}
    </app-pelm-bloc-info>
    <button type="button" class="button" (click)="confirme()">
      {{ 'pages.bluetooth-activation.confirmation-serial-number.valid-btn' | translate }}
    </button>
  `,
  styles: `
    p {
      text-align: center;
    }
    b {
      display: block;
      margin-top: 4px;
      font-size: 1.6rem;
      line-height: 1.334;
      font-variant-numeric: tabular-nums;
    }
  `,
  host: { class: 'pop-in' },
})
export class ConfirmSerialNumberComponent {
  private readonly trackingService = inject(TrackingService);

  /**
   * Displayed as it is given, so the opener has to group the digits beforehand.
   */
  readonly serialNumber = input('');
  /** Whether the number was typed just now, not kept from before. */
  readonly fromManualInput = input(false);

  /**
   * The close button answers false and the confirm button true.
   */
  readonly modalRef = injectModalRef<boolean>();

  constructor() {
    // Sent once for each dialog. Angular has not set the inputs yet at this point, so the number's
    // source can be reported only on confirmation.
    this.trackingService.trackScreen(SCREEN);
  }

  protected confirme(): void {
    // A typed number gives "cta/confirmer-saisie-manuelle-numero-serie-badge". Every other number
    // is reported as a scan, even one that was kept from an earlier visit.
    const source = this.fromManualInput() ? 'saisie-manuelle' : 'scan';
    this.trackingService.sendCTAEvent(SCREEN, `cta/confirmer-${source}-numero-serie-badge`);
    void this.modalRef.close(true);
  }
}
