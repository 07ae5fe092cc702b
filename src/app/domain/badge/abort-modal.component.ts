/*
 * Puts a yes-or-no question in a pop-in, where the cross and the cancel button both answer false
 * and the confirm button answers true. All three go through `answer`, which reports the choice and
 * then closes the modal with it, so that whoever opened it gets a boolean.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

const SCREEN = 'encodage/popin-annulation-encodage';

/** Asks whether to stop while a badge is being written. The answer is true for yes. */
@Component({
  selector: 'app-abort-modal',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'pages.bluetooth-activation.encode.abort-modal.title' | translate }}</h2>
      <app-close-button (click)="answer(false)" />
    </header>
    <p>{{ 'pages.bluetooth-activation.encode.abort-modal.content' | translate }}</p>
    <div class="answers">
      <button type="button" class="button quiet" (click)="answer(false)">
        {{ 'pages.bluetooth-activation.encode.abort-modal.cancel-abort-btn' | translate }}
      </button>
      <button type="button" class="button" (click)="answer(true)">
        {{ 'pages.bluetooth-activation.encode.abort-modal.confirm-abort-btn' | translate }}
      </button>
    </div>
  `,
  host: { class: 'pop-in' },
})
export class AbortModalComponent {
  private readonly trackingService = inject(TrackingService);

  readonly modalRef = injectModalRef<boolean>();

  constructor() {
    this.trackingService.trackScreen(SCREEN);
  }

  protected answer(isConfirmed: boolean): void {
    // True gives `/bluetooth/encodage-popin-confirmer`, false `/bluetooth/encodage-popin-annuler`.
    // The cross is therefore counted like the cancel button, and analytics cannot tell the two
    // apart.
    const action = `/bluetooth/encodage-popin-${isConfirmed ? 'confirmer' : 'annuler'}`;
    this.trackingService.sendCTAEvent(SCREEN, action);
    void this.modalRef.close(isConfirmed);
  }
}
