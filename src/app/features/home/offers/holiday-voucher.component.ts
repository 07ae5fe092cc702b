/*
 * Shows a remaining amount as a card with one button. Both inputs come from the parent, and the
 * component keeps no state of its own. A click hands over to `PelmWebsitesLinksService` and, if
 * the parent named a screen, is reported to tracking.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { PriceComponent } from '@kit/price/price.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** The amount that is left of the customer's holiday vouchers. */
@Component({
  selector: 'app-holiday-voucher',
  imports: [CardFooterComponent, PriceComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    <h2>{{ 'pages.home.holidayVoucher.title' | translate }}</h2>
    <img src="/assets/images/holiday-voucher.svg" alt="" />
    <p>
      {{ 'pages.home.holidayVoucher.remaining-amount' | translate }}
      <br />
      <app-price [price]="amount()" />
    </p>
    <p class="soft" [innerHTML]="'pages.home.holidayVoucher.message' | translate"></p>
    <app-card-footer>
      <app-secondary-button
        [text]="'pages.home.holidayVoucher.button-label' | translate"
        (clicked)="manageMyHolidayVoucher()"
      />
    </app-card-footer>
  `,
  styles: `
    img {
      float: right;
      width: 104px;
      margin: -10px 0 -14px 12px;
    }
    app-price {
      font-size: 2.1333rem;
      line-height: 1.25;
      letter-spacing: -0.01em;
    }
    .soft {
      margin-top: 8px;
    }
  `,
  host: { class: 'card card-block' },
})
export class HolidayVoucherComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  /**
   * Optional: without a value from the parent it is undefined, and is passed on to `app-price` as
   * such.
   */
  readonly amount = input<number>();
  /**
   * Doubles as a switch: left at its empty default, the card works the same but sends no event.
   */
  readonly trackingScreenName = input('');

  /**
   * The link is opened first and does not depend on tracking. With a screen named `/accueil`, the
   * event goes out under that name; with an empty name the method ends after the link.
   */
  protected manageMyHolidayVoucher(): void {
    this.pelmWebsitesLinksService.manageChequesVacances();
    if (this.trackingScreenName()) {
      this.trackingService.sendCTAEvent(this.trackingScreenName(), 'gerer-solde-cheques-vacances');
    }
  }
}
