import { Component } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';

@Component({
  selector: 'app-download-icon',
  imports: [IonIcon],
  template: `<ion-icon name="app-download" aria-hidden="true" />`,
  styles: `
    :host {
      display: grid;
      place-items: center;
      width: 40px;
      height: 40px;
      border-radius: 50%;
      background: var(--ion-color-primary);
      color: #fff;
      font-size: 24px;
    }
  `,
})
export class DownloadIconComponent {}
