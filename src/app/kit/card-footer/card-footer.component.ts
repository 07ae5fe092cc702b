import { Component } from '@angular/core';

/** The last row of a card, for what it offers to do. */
@Component({
  selector: 'app-card-footer',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      margin: 8px 0 -8px;
    }
  `,
})
export class CardFooterComponent {}
