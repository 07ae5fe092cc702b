/*
 * Draws a button that asks the links service for the page of all badges and reports the tap.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { ButtonComponent } from '@kit/button/button.component';

/** Leads to the badges that are not listed here. */
@Component({
  selector: 'app-web-more-badges',
  imports: [ButtonComponent, IonIcon, TranslatePipe],
  template: `
    <app-button (clicked)="viewAllBadges()">
      <span icon-start class="sign"><ion-icon name="app-other-badges" aria-hidden="true" /></span>
      {{ 'pages.badges.components.multiple-badges.label' | translate }}
      <ion-icon icon-end name="app-chevron-forward" color="primary" aria-hidden="true" />
    </app-button>
  `,
})
export class WebMoreBadgesComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  /**
   * Takes no badge number, since the page is meant for all of them. The event follows the call
   * without waiting for its result, so it tells of the tap and not of a page that has opened.
   */
  protected viewAllBadges(): void {
    this.pelmWebsitesLinksService.viewAllBadges();
    this.trackingService.sendCTAEvent('/mon-badge-abonnement/', 'voir-autre-badge-abo');
  }
}
