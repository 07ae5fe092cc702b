/*
 * Shows projected content in white on a box that is as wide as its text.
 */
import { Component, input } from '@angular/core';

/** A small coloured label around a short text. */
@Component({
  selector: 'app-badge',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      width: fit-content;
      margin-bottom: 8px;
      padding: 4px 12px;
      border-radius: var(--pelm-radius-small);
      color: #fff;
      font-size: 0.8667rem;
      line-height: 1.3333rem;
      font-weight: 700;
    }
  `,
  host: { '[style.background]': 'bgColor()' },
})
export class BadgeComponent {
  /**
   * Takes whatever CSS accepts as `background`; the text stays white on it.
   */
  readonly bgColor = input('var(--ion-color-dark)');
}
