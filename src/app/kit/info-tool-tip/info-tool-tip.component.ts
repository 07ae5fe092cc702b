/*
 * Renders a short translated hint beside an icon, with no way for the user to close it. Two inputs
 * decide what is seen: one for the box, the other for its content.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

@Component({
  selector: 'app-info-tool-tip',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (show()) {
      <p>
        @if (description(); as description) {
          <ion-icon name="app-information" aria-hidden="true" />
          {{ description | translate }}
        }
      </p>
    }
  `,
  styles: `
    p {
      display: flex;
      align-items: center;
      gap: 8px;
      min-height: 40px;
      padding: 10px 12px;
      border-radius: var(--pelm-radius);
      background: rgba(255, 255, 255, 0.9);
      color: var(--pelm-soft);
      font-size: 0.8667rem;
      line-height: 1.385;
      text-wrap: balance;
    }
    ion-icon {
      flex: none;
      color: var(--ion-color-dark);
      font-size: 20px;
    }
  `,
})
export class InfoToolTipComponent {
  /** A translation key. */
  readonly description = input<string>();
  /**
   * Governs the whole box, and is false by default; the icon and the text depend on the
   * description as well.
   */
  readonly show = input(false);
}
