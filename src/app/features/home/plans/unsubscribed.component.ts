/*
 * Fills a modal with the end date of the contract between two pieces of translated text, and
 * reports a screen view once it has been entered. The close button at the top and the one at the
 * bottom share one handler, which closes the modal through its reference.
 */
import { Component, inject, input } from '@angular/core';
import type { ViewDidEnter } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

/** Tells customers since when their contract has ended. */
@Component({
  selector: 'app-unsubscribed',
  imports: [CloseButtonComponent, FormatDateTimePipe, IonIcon, TranslatePipe],
  template: `
    <app-close-button (click)="closeModal()" />
    <ion-icon name="app-warning" aria-hidden="true" />
    <h2>{{ 'modals.unsubscribed.title' | translate }}</h2>
    <p>
      {{ 'modals.unsubscribed.message-start' | translate }} {{ unsubscribedDate() | formatDateTime: 'DD/MM/YYYY' }}.
      <br />
      {{ 'modals.unsubscribed.message-end' | translate }}
    </p>
    <button type="button" class="button" (click)="closeModal()">
      {{ 'modals.unsubscribed.close-button' | translate }}
    </button>
  `,
  styleUrl: './unsubscribed.component.scss',
})
export class UnsubscribedComponent implements ViewDidEnter {
  private readonly trackingService = inject(TrackingService);

  /**
   * Optional, so the date pipe has to accept undefined. The pipe writes the date as day, month and
   * year.
   */
  readonly unsubscribedDate = input<string>();

  readonly modalRef = injectModalRef();

  /**
   * Ionic's hook for a view that has finished entering, so the screen is reported when it is in
   * sight and not when the component is created.
   */
  ionViewDidEnter(): void {
    this.trackingService.trackScreen('/message-résilié/');
  }

  protected closeModal(): void {
    void this.modalRef.close();
  }
}
