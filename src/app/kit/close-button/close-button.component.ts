import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/first-ion-icon';

/** A close button that does nothing by itself: the component around it listens to its clicks. */
@Component({
  selector: 'app-close-button',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="touch" [class.shadow]="shadow()" [attr.aria-label]="'common.a11y.close' | translate">
      <ion-icon name="app-close" aria-hidden="true" />
    </button>
  `,
  styleUrl: './close-button.component.scss',
})
export class CloseButtonComponent {
  readonly shadow = input(true);
}
