/*
 * Shows the screen that ends a guided trip and offers two ways out, the feedback form or a plain
 * finish. Both run through the same closing step and answer the modal with true, so the opener
 * cannot tell them apart by the answer; the difference lies in the tracking event that is sent.
 * The screen view is reported once, on construction.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { LoggerService } from '@core/logging/logger.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { FeedbackService } from '@domain/customer/account/feedback.service';
import { DomNativeService } from '@map/navigation/dom-native.service';

const SCREEN = '/navigation/arrivee';

/** Thanks the driver at the destination. The guidance ends with it, whichever way out he takes. */
@Component({
  selector: 'app-travel-end',
  imports: [TranslatePipe],
  template: `
    <img src="assets/images/svg/flag.svg" alt="" />
    <h2>{{ 'pages.navigation.components.travel-end.thanks' | translate }}</h2>
    <div class="buttons">
      <button type="button" class="button" (click)="sendFeedback()">
        {{ 'pages.navigation.components.travel-end.feedback' | translate }}
      </button>
      <button type="button" class="button outline" (click)="close()">
        {{ 'pages.navigation.components.travel-end.finish' | translate }}
      </button>
    </div>
  `,
  host: { class: 'dialog-box' },
})
export class TravelEndPage {
  private readonly feedbackService = inject(FeedbackService);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);

  /** True once the driver has chosen his way out. */
  readonly modalRef = injectModalRef<boolean>();

  constructor() {
    inject(DomNativeService).sendFullScreenRect();
    this.trackingService.trackScreen(SCREEN);
  }

  protected sendFeedback(): void {
    this.trackingService.sendCTAEvent(SCREEN, 'contact-pelm-fin-navigation');
    // Passing false keeps close() from adding the event of the finish button, so this way out
    // sends one event and not two. Nothing waits for the closing, and the form is requested while
    // the modal may still be on its way out.
    void this.close(false);
    void this.feedbackService.openFeedBackForm();
  }

  protected async close(sendCTA = true): Promise<void> {
    if (sendCTA) {
      this.trackingService.sendCTAEvent(SCREEN, 'terminer-voyage');
    }
    // A failed closing ends in the log, so callers can drop the promise without causing an
    // unhandled rejection.
    await this.modalRef.close(true).catch((error: unknown) => this.loggerService.error(error, 'TravelEndPage - close'));
  }
}
