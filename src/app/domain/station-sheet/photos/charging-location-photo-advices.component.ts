/*
 * Shows three numbered pieces of advice in a pop-in and closes it from either of two buttons. The
 * number is joined to the key before the translate pipe runs, so the texts are looked up under
 * keys ending in advice-1, advice-2 and advice-3.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** What makes a good photo of a charging location. */
@Component({
  selector: 'app-charging-location-photo-advices',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'pages.charging-location-add-photo-form.photo-advices.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    <ol class="step-list">
      @for (number of [1, 2, 3]; track number) {
        <li>
          <span class="count" aria-hidden="true">{{ number }}</span>
          {{ 'pages.charging-location-add-photo-form.photo-advices.advice-' + number | translate }}
        </li>
      }
    </ol>
    <button type="button" class="button" (click)="modalRef.close()">
      {{ 'pages.charging-location-add-photo-form.photo-advices.got-it' | translate }}
    </button>
  `,
  host: { class: 'pop-in' },
})
export class ChargingLocationPhotoAdvicesComponent {
  /**
   * Both buttons close without a value, so whoever opens this pop-in gets no answer to act on.
   */
  readonly modalRef = injectModalRef();
}
