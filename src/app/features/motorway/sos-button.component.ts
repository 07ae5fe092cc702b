/*
 * Draws a round button that asks the modal service to show the emergency modal. The tap is
 * tracked, and the parent told through an output, only once that service answers that the modal
 * was shown.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';

/** Opens the emergency call. */
@Component({
  selector: 'app-sos-button',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="round-button" [attr.aria-label]="'pages.highway.sos' | translate" (click)="open()">
      <img src="/assets/images/sos-phone.svg" width="24" height="24" alt="" />
    </button>
  `,
})
export class SosButtonComponent {
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  readonly screenPath = input('');

  readonly opened = output();

  protected async open(): Promise<void> {
    // The dynamic import defers loading the modal's code until a tap needs it, as long as nothing
    // imports it statically.
    const shown = await this.modalService.show(
      async () => (await import('@domain/assistance/sos-modal.component')).SosModalComponent,
      {},
      { cssClass: 'pop-in-modal', isTracked: true },
    );
    if (shown) {
      this.trackingService.sendCTAEvent(this.screenPath(), 'bouton-sos');
      this.opened.emit();
    }
  }
}
