import { Component } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';

import { ButtonComponent } from './button.component';

/** A white row that leads to another page: the component around it listens to its clicks. */
@Component({
  selector: 'app-arrow-button',
  imports: [ButtonComponent, IonIcon],
  template: `
    <app-button>
      <b><ng-content /></b>
      <ion-icon icon-end name="app-chevron-forward" color="primary" aria-hidden="true" />
    </app-button>
  `,
  styles: `
    b {
      font-weight: 600;
    }
  `,
})
export class ArrowButtonComponent {}
