/*
 * Shows a heading, and below it either placeholders or the plan's name, rate and description,
 * depending on the loading flag. It holds no state of its own: the parent supplies both inputs.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { Plan } from '@domain/customer/plan';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/** The name, the description and the price of the selected subscription. */
@Component({
  selector: 'app-plans',
  imports: [SkeletonBlockComponent, TranslatePipe],
  template: `
    <h2>{{ 'pages.badges.components.plan.title-card-plan' | translate }}</h2>
    @if (loading()) {
      <div class="rate">
        <app-skeleton-block [style]="{ width: '30vw', height: '1.3333rem', margin: '0 0 .1333rem' }" />
        <app-skeleton-block [style]="{ width: '20vw', height: '1.3333rem', margin: '0 0 .1333rem' }" />
      </div>
      <app-skeleton-block [style]="{ height: '2.4rem', margin: '0' }" />
    } @else {
      <p class="rate">
        <b>{{ plan().name }}</b>
        <b>{{ plan().monthlyRate }}</b>
      </p>
      @if (plan().description; as description) {
        <p class="soft">{{ description }}</p>
      }
    }
  `,
  styles: `
    .rate {
      display: flex;
      justify-content: space-between;
      gap: 12px;
    }
    b:last-child {
      white-space: nowrap;
    }
  `,
  host: { class: 'card card-block' },
})
export class PlansComponent {
  /**
   * Required even while loading, though the template reads it just in the branch for loaded plans.
   * An empty description leaves out its paragraph.
   */
  readonly plan = input.required<Plan>();
  /**
   * True by default, so the placeholders stay until the parent binds false.
   */
  readonly loading = input(true);
}
