/*
 * Presents a partner's offer in a modal that PelmElectricOfferAdBannerComponent opens, passing in
 * the screen name and the offer. The page can be left in two ways, each with its own event: close
 * only dismisses it, while open dismisses it and then leads on to the offer.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { BrowserService } from '@core/device/browser.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { GuestPassOfferService } from '@domain/customer/pass/guest-pass-offer.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import type { ChargingOffer } from './charging-location';

/** What a partner offers to drivers who charge with the pass. */
@Component({
  selector: 'app-pelm-electric-offer-ad-page',
  imports: [BackButtonComponent, IonContent, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './pelm-electric-offer-ad-page.component.html',
  styleUrl: './pelm-electric-offer-ad-page.component.scss',
})
export class PelmElectricOfferAdPageComponent {
  private readonly browserService = inject(BrowserService);
  private readonly guestPassOfferService = inject(GuestPassOfferService);
  private readonly trackingService = inject(TrackingService);

  /**
   * Handed on from the banner, so that events from both carry the same screen name.
   */
  readonly screenName = input('');
  readonly chargingOffer = input.required<ChargingOffer>();
  readonly modalRef = injectModalRef();

  protected async close(): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-offre-page-fermer');
    await this.modalRef.close();
  }

  protected async open(): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-offre-page-voir-offre');
    // Read before the modal closes, so the next step does not depend on the page still being
    // there.
    const { urlOffer } = this.chargingOffer();
    // The offer opens only once the modal reports that it has closed; otherwise the driver stays
    // on this page.
    if (await this.modalRef.close()) {
      // An offer without an address of its own leads to the guest pass offer instead.
      await (urlOffer ? this.browserService.open(urlOffer) : this.guestPassOfferService.open());
    }
  }
}
