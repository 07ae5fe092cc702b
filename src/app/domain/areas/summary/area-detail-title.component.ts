/*
 * Shows the name, road and distance of an area, with grey blocks in their place until the area is
 * there. A closed area gets a notice above its name unless the parent turns that off. The distance
 * comes from the parent or, failing that, from the area itself.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import type { AreaGetV2 } from '../area';

/** What an area is called and where it lies, over its drawer or in its card. */
@Component({
  selector: 'app-area-detail-title',
  imports: [FormatDistancePipe, SkeletonBlockComponent, TranslatePipe],
  template: `
    @if (area(); as shown) {
      @if (!shown.isOpen && tellsClosure()) {
        <p class="closed">{{ 'pages.area-detail.closed-area' | translate }}</p>
      }
      <h2>Aire de {{ shown.name }}</h2>
      <p class="soft">
        @if (metres(); as metres) {
          {{ metres | formatDistance }}&nbsp;-
        }
        {{ shown.road }}
      </p>
    } @else {
      <app-skeleton-block [style]="{ width: '60%', height: '1.6rem', margin: '0' }" />
      <div>
        <app-skeleton-block [style]="{ width: '30px', height: '1.2rem', margin: '0' }" />
        <app-skeleton-block [style]="{ width: '60px', height: '1.2rem', margin: '0' }" />
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--pelm-side);
    }
    h2 {
      font-size: 1.2rem;
      line-height: 1.334;
      text-transform: uppercase;
    }
    .closed {
      color: var(--ion-color-danger);
      font-size: 0.8667rem;
      font-weight: 700;
    }
    div {
      display: flex;
      gap: 8px;
    }
  `,
})
export class AreaDetailTitleComponent {
  readonly area = input<Pick<AreaGetV2, 'distanceFromOrigin' | 'isOpen' | 'name' | 'road'> | null>();
  readonly tellsClosure = input(true);
  /** In metres. Without it, the distance from the start of the travel is shown. */
  readonly distance = input<number | null>(null);

  /**
   * Zero counts as no distance, because of the || operator: with a distance of 0 and 5000 from the
   * origin, the line reads 5 km. When neither gives a usable number, the template leaves out both
   * the figure and the dash, and only the road remains.
   */
  protected readonly metres = computed(() => this.distance() || this.area()?.distanceFromOrigin);
}
