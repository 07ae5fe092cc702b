/*
 * Decides whether a partner's offer is advertised and reacts to taps on it. isShown combines three
 * things: the offer's visibility flag for the place given by offerAdBannerStyle, the customer's
 * own offer code and whether the banner was closed. Closing hides it at once and has the banner
 * service note the date; tapping it opens the offer page in a modal.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { PlanService } from '@domain/customer/plan.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

import type { ChargingOffer } from './charging-location';
import { PelmElectricOfferAdBannerService } from './pelm-electric-offer-ad-banner.service';

/**
 * Selects which visibility flag of the offer counts; OnMap also gives the banner square corners.
 */
export enum OfferAdBannerStyle {
  OnMap = 'ON_MAP',
  OnDrawer = 'ON_DRAWER',
}

/** Invites drivers to charge for less with the pass at a partner's stations, unless their pass has this offer. */
@Component({
  selector: 'app-pelm-electric-offer-ad-banner',
  imports: [CloseButtonComponent, TranslatePipe],
  template: `
    @if (isShown() && chargingOffer(); as offer) {
      <aside
        class="curved ad"
        [class.square]="offerAdBannerStyle() === onMap"
        [style.--ground]="offer.backgroundColor"
        [style.--curve]="offer.backgroundColorIcon"
      >
        <button type="button" (click)="ctaClick()">
          <img [src]="'/assets/images/pelm-electric/' + offer.iconName" alt="" />
          <span>
            <b>{{ 'features.pelm-electric.offer-ad-banner.title-' + offer.translateExtend | translate }}</b>
            {{ 'features.pelm-electric.offer-ad-banner.cta-' + offer.translateExtend | translate }}
          </span>
        </button>
        @if (displayCloseBtn()) {
          <app-close-button class="on-dark" (click)="close()" />
        }
      </aside>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    aside {
      --reach: 46px;
    }
    .square {
      border-radius: 0;
    }
    img {
      width: 40px;
      margin-left: -4px;
    }
  `,
})
export class PelmElectricOfferAdBannerComponent {
  private readonly adBannerService = inject(PelmElectricOfferAdBannerService);
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  readonly screenName = input('');
  readonly chargingOffer = input<ChargingOffer | null>(null);
  readonly displayCloseBtn = input(true);
  readonly offerAdBannerStyle = input(OfferAdBannerStyle.OnMap);

  protected readonly onMap = OfferAdBannerStyle.OnMap;
  /**
   * Undefined until the service emits for the first time, which keeps the banner hidden until
   * then.
   */
  private readonly ownOfferCode = toSignal(inject(PlanService).getEmspOfferCode());
  /**
   * Goes back to false whenever chargingOffer receives another object, so closing the banner for
   * one offer does not hide the next one. A new object for the same offer also brings the banner
   * back.
   */
  private readonly isClosed = linkedSignal({ source: this.chargingOffer, computation: () => false });
  protected readonly isShown = computed(() => {
    // Without an offer all three are undefined, so isVisible is falsy and nothing shows.
    const { codeOffer, isVisibleOnDrawer, isVisibleOnMap } = this.chargingOffer() ?? {};
    const isVisible = this.offerAdBannerStyle() === this.onMap ? isVisibleOnMap : isVisibleOnDrawer;
    const ownOfferCode = this.ownOfferCode();
    // as long as the pass is not known, the customer may have this offer already
    const isNew = typeof ownOfferCode === 'string' && ownOfferCode !== codeOffer;
    // Own code 'PELM' against offer 'SMOYS' shows the banner where the flag is set; own code
    // 'SMOYS' hides it. The stored date plays no part here: it counts only through
    // canDisplayAdBanner, which this component does not call.
    return isVisible && isNew && !this.isClosed();
  });

  /**
   * The banner disappears without waiting for the date to be written.
   */
  protected close(): void {
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-offre-banniere-fermer');
    this.isClosed.set(true);
    void this.adBannerService.refreshAdBannerLastInteractionDate();
  }

  protected async ctaClick(): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-offre-banniere-voir-offre');
    // The page's code is loaded on the first tap only. The offer cannot be null here, because the
    // button is rendered only while there is one.
    await this.modalService.open(
      () => import('./pelm-electric-offer-ad-page.component').then((m) => m.PelmElectricOfferAdPageComponent),
      { screenName: this.screenName(), chargingOffer: this.chargingOffer()! },
    );
  }
}
