/*
 * Works out the rates of a station's connectors from the offer code of the customer's pass, and
 * leads from there to an offer of the pass. Three sources feed the computed signals: the station
 * input, the customer's code and the list of partners' offers. The prices wait for the code alone,
 * so a failed list of offers costs the partner's name and not the prices. Opening an offer is
 * separate: it asks for the customer's eligibility at the time of the click.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, catchError, firstValueFrom } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { getPricedConnectors, getRates } from '@domain/charging/connector-rates';
import { ConnectorTariffComponent } from '@domain/charging/connector-tariff.component';
import {
  OfferAdBannerStyle,
  PelmElectricOfferAdBannerComponent,
} from '@domain/charging/pelm-electric-offer-ad-banner.component';
import { GuestPassOfferService } from '@domain/customer/pass/guest-pass-offer.service';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { AcceptedPaymentsComponent } from './accepted-payments.component';

/** What a charge costs at a station with the charging pass, by the customer's own offer, and how it can be paid. */
@Component({
  selector: 'app-charging-location-pricing',
  imports: [
    AcceptedPaymentsComponent,
    ConnectorTariffComponent,
    IonIcon,
    PelmElectricOfferAdBannerComponent,
    SecondaryButtonComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './charging-location-pricing.component.html',
  styleUrl: './charging-location-pricing.component.scss',
})
export class ChargingLocationPricingComponent {
  private readonly browserService = inject(BrowserService);
  private readonly guestPassOfferService = inject(GuestPassOfferService);
  private readonly loggerService = inject(LoggerService);
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly profileService = inject(ProfileService);

  readonly chargingLocation = input<ChargingLocation>();
  readonly screenPath = input('');
  /** Whether each price has a link to the charging pass. */
  readonly showDecouvrirOffre = input(false);

  protected readonly onDrawer = OfferAdBannerStyle.OnDrawer;
  /** The offer of the customer's pass: undefined while it loads, null when it could not be read. */
  protected readonly offerCode = toSignal(inject(PlanService).getEmspOfferCode());
  private readonly offers = toSignal(
    inject(ChargingLocationService)
      .getChargingOffers()
      .pipe(
        catchError((error: unknown) => {
          this.loggerService.error(error, 'The offers of partners could not be read');
          // An error left in the stream would be thrown wherever the signal is read. Completing
          // without a value keeps it undefined, and partnerOffer then finds nothing.
          return EMPTY;
        }),
      ),
  );
  /** The offer of a partner for this station. */
  protected readonly partnerOffer = computed(() => {
    // The station names its offer by code; the details come from the list, and are undefined until
    // that has loaded.
    const code = this.chargingLocation()?.chargingOffer?.codeOffer;
    return this.offers()?.find(({ codeOffer }) => codeOffer === code);
  });
  /** The name of that offer, for a customer who has it. */
  protected readonly ownOffer = computed(() =>
    this.offerCode() && this.offerCode() === this.partnerOffer()?.codeOffer
      ? (this.chargingLocation()?.chargingOffer?.label ?? '')
      : undefined,
  );
  protected readonly tariffs = computed(() => {
    const offerCode = this.offerCode();
    // Tests the type and not the truth of the code: an empty string is an answer too and gets
    // rates, while undefined and null give no rows.
    return typeof offerCode === 'string'
      ? getPricedConnectors(this.chargingLocation()).map((connector) => ({
          connector,
          rates: getRates(connector, offerCode),
        }))
      : [];
  });
  /**
   * One connector with rates is enough: with a price at 22 kW and none at 11 kW this is true. It
   * is also false while the code loads, so offerCode has to tell loading from having no price.
   */
  protected readonly areRatesAvailable = computed(() => this.tariffs().some(({ rates }) => rates));

  protected async openDecouvrirOffre(): Promise<void> {
    // Read before the try, so that the catch can log it.
    const url = this.chargingLocation()?.chargingOffer?.urlOffer;
    try {
      // Eligibility comes first: a customer who may order the pass is led to the order even if the
      // station has an address for its offer. Should the stream complete without an answer,
      // firstValueFrom rejects and the catch takes over.
      if (await firstValueFrom(this.profileService.isPelmElecEligible())) {
        this.pelmWebsitesLinksService.addPlan(PlanType.Emsp);
      } else if (url) {
        await this.browserService.open(url);
      } else {
        // Neither an order nor an address at the station: the general offer for guests is left.
        await this.guestPassOfferService.open();
      }
    } catch (error) {
      // The new error names the action that failed; its cause goes along in the details with the
      // address, which is undefined if the station has none.
      this.loggerService.error(new Error('Unable to open the offer of the charging pass'), { url, error });
    }
  }
}
