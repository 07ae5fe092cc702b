/*
 * Fills the page with groups of three grey bars while there are no steps to draw, and marks itself
 * busy for assistive technology.
 */
import { Component, computed, input } from '@angular/core';

import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/** Steps of a road map that is not there yet. */
@Component({
  selector: 'app-road-map-skeleton',
  imports: [SkeletonBlockComponent],
  template: `
    @for (row of rows(); track $index) {
      <div>
        @for (width of ['33%', '75%', '33%']; track $index) {
          <app-skeleton-block [style]="{ width, height: '20px', margin: '0 0 6px' }" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    div {
      margin-bottom: 16px;
      padding-left: 17px;
    }
  `,
  host: { 'aria-busy': 'true' },
})
export class RoadMapSkeletonComponent {
  readonly count = input.required<number>();

  protected readonly rows = computed(() => Array(this.count()));
}
