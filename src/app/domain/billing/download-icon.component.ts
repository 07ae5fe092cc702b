/*
 * Draws the download sign. Screen readers skip it, so the control around it has to carry a label.
 */
import { Component } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';

@Component({
  selector: 'app-download-icon',
  imports: [IonIcon],
  template: `<ion-icon name="app-download" aria-hidden="true" />`,
  styles: `
    :host(.sign) {
      background: var(--ion-color-primary);
      color: #fff;
    }
  `,
  host: { class: 'sign' },
})
export class DownloadIconComponent {}
