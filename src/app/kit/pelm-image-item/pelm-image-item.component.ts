/*
 * Sets a picture and projected content side by side, in a plain form or a larger one on white that
 * `whiteItem` switches on through a host class. The empty `alt` hides the picture from screen
 * readers, so the content has to carry the meaning.
 */
import { Component, input } from '@angular/core';

/** A picture, and beside it the content of the element. */
@Component({
  selector: 'app-pelm-image-item',
  template: `
    <img alt="" [src]="imagePath()" [class]="customImageClass()" />
    <div><ng-content /></div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 24px;
    }
    img {
      flex: none;
      max-height: 24px;
      margin-right: 12px;
    }
    div {
      flex: 1;
      min-width: 0;
    }
    :host(.white) {
      background: #fff;
    }
    :host(.white) > img {
      width: 40px;
      height: 40px;
      max-height: none;
      margin-left: 16px;
    }
    :host(.white) > div {
      padding: 16px 16px 16px 0;
    }
  `,
  host: { '[class.white]': 'whiteItem()' },
})
export class PelmImageItemComponent {
  readonly imagePath = input.required<string>();
  readonly whiteItem = input(false);
  /**
   * Becomes the class of the inner `img`, which a parent's scoped styles do not reach.
   */
  readonly customImageClass = input('');
}
