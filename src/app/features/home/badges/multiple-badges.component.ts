/*
 * Draws a card for each listed badge, then a link to the rest if there are more, then one card of
 * actions for them all. With a count of 5 and 3 badges listed the link shows; with 3 and 3 it does
 * not.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { Badge } from '@domain/customer/plan';

import { BadgeLinksComponent } from './badge-links.component';
import { BadgeWithOptionsComponent } from './badge-with-options.component';
import { WebMoreBadgesComponent } from './web-more-badges.component';

/** The badges of a plan that has several: the back end may list some of them only. */
@Component({
  selector: 'app-multiple-badges',
  imports: [BadgeLinksComponent, BadgeWithOptionsComponent, TranslatePipe, WebMoreBadgesComponent],
  template: `
    @for (badge of badges(); track badge.number) {
      <app-badge-with-options [badge]="badge" />
    }
    @if (badgeCount() > badges().length) {
      <app-web-more-badges />
    }
    <section class="card card-block">
      <h2>{{ 'pages.badges.components.badges.title-plural' | translate }}</h2>
      <app-badge-links [badgeNumber]="firstNumber()" />
    </section>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class MultipleBadgesComponent {
  /**
   * The numbers have to differ, as the template tracks the cards by them.
   */
  readonly badges = input<Badge[]>([]);
  readonly badgeCount = input(0);

  /**
   * The shared actions work with the first badge's number; the fallback covers an empty list.
   */
  protected readonly firstNumber = computed(() => this.badges()[0]?.number ?? '');
}
