/*
 * Draws a shimmering grey block, hidden from screen readers, whose size and class come from the
 * parent.
 */
import { Component, input } from '@angular/core';

/** Stands where something loads, in the size of what will come. */
@Component({
  selector: 'app-skeleton-block',
  template: `<div [class]="variant()" [style]="style()"></div>`,
  styles: `
    :host {
      display: block;
    }
    div {
      margin-bottom: 16px;
      border-radius: 2px;
      background: linear-gradient(-55deg, #e6e8eb 45vw, #f2f2f2 60vw, #e6e8eb 75vw) 0 / 100vw;
      animation: shimmer 1s linear infinite;
    }
    @keyframes shimmer {
      to {
        background-position-x: 100vw;
      }
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class SkeletonBlockComponent {
  /**
   * CSS properties by name, such as a height of '20px'. Without a height the empty block does not
   * show.
   */
  readonly style = input<Record<string, string>>({});
  readonly variant = input('');
}
