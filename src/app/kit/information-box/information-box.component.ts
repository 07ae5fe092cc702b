/*
 * Puts a text beside an icon, as it is given and without translating it.
 */
import { Component, input } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';

@Component({
  selector: 'app-information-box',
  imports: [IonIcon],
  template: `
    @if (text(); as text) {
      <p class="info-box">
        <ion-icon name="app-information" aria-hidden="true" />
        {{ text }}
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class InformationBoxComponent {
  /**
   * An empty text renders no box, so the parent needs no condition.
   */
  readonly text = input('');
}
