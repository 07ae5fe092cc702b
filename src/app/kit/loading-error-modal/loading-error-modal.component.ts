/*
 * Closes its own overlay with the user's answer: the main button passes `true`, while the close
 * and cancel buttons pass nothing. `offerRefresh` turns that answer into a boolean, so a way out
 * that must not refresh has to leave the data falsy. Nothing is loaded again here; that is left to
 * the caller.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** Offers to refresh a page whose data did not load, and answers whether the user wants it. */
@Component({
  selector: 'app-loading-error-modal',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'modals.error.loader.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    <p>
      <b>{{ 'modals.error.loader.oops' | translate }}</b>
      {{ 'modals.error.loader.content' | translate }}
    </p>
    <button type="button" class="button" (click)="modalRef.close(true)">
      {{ 'modals.error.loader.refresh' | translate }}
    </button>
    <app-secondary-button [text]="'modals.error.loader.cancel' | translate" (clicked)="modalRef.close()" />
  `,
  host: { class: 'pop-in' },
})
export class LoadingErrorModalComponent {
  /**
   * With `true` as the one possible answer, a dismissal without data reads as a refusal.
   */
  readonly modalRef = injectModalRef<true>();
}
