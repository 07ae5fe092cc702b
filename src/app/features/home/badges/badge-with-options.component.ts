/*
 * Draws a card for one badge: its number, its options and a button to manage them on the web site.
 * The heading and the list appear when the badge has at least one option, while the button stays
 * in either case. The badge comes from the parent, and the card keeps no state of its own.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { Badge } from '@domain/customer/plan';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { TransponderNumberComponent } from '@domain/customer/transponder-number.component';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { ListItemComponent } from '@kit/list-item/list-item.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { BadgeOptionComponent } from './badge-option.component';

/** One of several badges, and what it holds. */
@Component({
  selector: 'app-badge-with-options',
  imports: [
    BadgeOptionComponent,
    CardFooterComponent,
    ListItemComponent,
    SecondaryButtonComponent,
    TranslatePipe,
    TransponderNumberComponent,
  ],
  template: `
    <app-transponder-number [highlightNumber]="true" [transponderNumber]="badge().number" />
    @if (badge().options.length) {
      <h3>{{ 'plan.my-options' | translate }}</h3>
      @for (option of badge().options; track $index) {
        <app-list-item><app-badge-option [option]="option" /></app-list-item>
      }
    }
    <app-card-footer>
      <app-secondary-button [text]="'plan.button-manage-my-options' | translate" (clicked)="manageOptions()" />
    </app-card-footer>
  `,
  styles: `
    h3 {
      margin-top: 16px;
    }
  `,
  host: { class: 'card card-block' },
})
export class BadgeWithOptionsComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  /**
   * Its options have to be an array, if need be an empty one, as the template reads their length
   * directly. They are tracked by index, so two equal options do not clash.
   */
  readonly badge = input.required<Badge>();

  /**
   * Nothing about the badge is passed on, so the request is the same whichever card the button
   * belongs to.
   */
  protected manageOptions(): void {
    this.trackingService.sendCTAEvent('/mon-badge-abonnement/', 'gérer-options');
    // The result is dropped with void, so the handler ends without waiting for the site.
    void this.pelmWebsitesLinksService.manageOptions('gerer-option');
  }
}
