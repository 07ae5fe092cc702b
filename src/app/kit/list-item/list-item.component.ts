import { Component } from '@angular/core';

/** One row of a plain list. */
@Component({
  selector: 'app-list-item',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      padding: 16px 0;
      border-bottom: 1px solid var(--ion-color-light);
    }
    :host(:last-of-type) {
      padding-bottom: 0;
      border-bottom: 0;
    }
  `,
})
export class ListItemComponent {}
