/*
 * Shows a fixed explanation in a pop-in, without inputs. The icon between the first two pieces of
 * text stands inside the sentence, which is why the translation is cut in two there; its label
 * lets a screen reader speak it.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** Tells why amounts of the last days may still change. */
@Component({
  selector: 'app-pending-transactions-realtime-help',
  imports: [CloseButtonComponent, IonIcon, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'components.pending-transactions-realtime-help.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    <p>
      {{ 'components.pending-transactions-realtime-help.content.0' | translate }}
      <ion-icon name="app-question" [attr.aria-label]="'common.a11y.information' | translate" />
      {{ 'components.pending-transactions-realtime-help.content.1' | translate }}
    </p>
    <p>{{ 'components.pending-transactions-realtime-help.content.2' | translate }}</p>
    <button type="button" class="button" (click)="modalRef.close('confirm')">
      {{ 'components.pending-transactions-realtime-help.got-it' | translate }}
    </button>
  `,
  styles: `
    p + p {
      margin-top: 12px;
    }
    ion-icon {
      color: var(--ion-color-primary);
      font-size: 20px;
      vertical-align: -4px;
    }
  `,
  host: { class: 'pop-in' },
})
export class PendingTransactionsRealtimeHelpComponent {
  /**
   * The cross closes without a result and the button with 'confirm', so whoever opened the pop-in
   * can tell them apart.
   */
  readonly modalRef = injectModalRef<'confirm'>();
}
