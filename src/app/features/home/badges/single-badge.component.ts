/*
 * Shows one badge or pass in a card, with its title, number and actions. The plan type selects the
 * title and is handed on to the number and the links. An unsubscribed plan gets a message in place
 * of the links.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PlanType } from '@domain/customer/plan-type';
import { TransponderNumberComponent } from '@domain/customer/transponder-number.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { BadgeLinksComponent } from './badge-links.component';

/** The only badge or pass of a plan. */
@Component({
  selector: 'app-single-badge',
  imports: [BadgeLinksComponent, SkeletonBlockComponent, TranslatePipe, TransponderNumberComponent],
  template: `
    <h2>
      {{
        (planType() === PlanType.Emsp
          ? 'pages.badges.components.badges.title-singular-emsp'
          : 'pages.badges.components.badges.title-singular-telepeage'
        ) | translate
      }}
    </h2>
    @if (loading()) {
      <app-skeleton-block [style]="{ height: '2.6667rem', margin: '0' }" />
    } @else {
      <app-transponder-number [planType]="planType()" [transponderNumber]="badgeNumber()" />
    }
    @if (isUnsubscribed()) {
      <p>{{ 'pages.badges.components.badges.isunsubscribed-emsp' | translate }}</p>
    } @else {
      <app-badge-links [planType]="planType()" [badgeNumber]="badgeNumber()" />
    }
  `,
  styles: `
    p {
      margin-top: 12px;
    }
  `,
  host: { class: 'card card-block' },
})
export class SingleBadgeComponent {
  readonly planType = input.required<PlanType>();
  readonly badgeNumber = input('');
  /**
   * Puts a skeleton where the number goes; the title and the part below it stay as they are.
   */
  readonly loading = input(false);
  readonly isUnsubscribed = input(false);

  /**
   * A template reaches the members of its class but not the imports, so the enum has to be a field
   * to be compared there.
   */
  protected readonly PlanType = PlanType;
}
