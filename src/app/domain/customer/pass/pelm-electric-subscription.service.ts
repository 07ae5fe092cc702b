/*
 * Leads the user to the page for a charging pass. It records the click, then asks whether the user
 * is authorised: customers go on to add an `Emsp` plan, guests to the page of
 * `GuestPassOfferService`. An error on the way ends in the log.
 */
import { Injectable, inject } from '@angular/core';

import { AuthService } from '@core/auth/auth.service';
import { SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';

import { PlanType } from '../plan-type';
import { PelmWebsitesLinksService } from '../subscriber-site/pelm-websites-links.service';
import { GuestPassOfferService } from './guest-pass-offer.service';

/** The way to a charging pass, on the web. */
@Injectable({ providedIn: 'root' })
export class PelmElectricSubscriptionService {
  private readonly authService = inject(AuthService);
  private readonly guestPassOfferService = inject(GuestPassOfferService);
  private readonly loggerService = inject(LoggerService);
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  /**
   * Used only to give the log entry an address; the services called below bring their own links.
   */
  private readonly subscriptionUrl = `${inject(SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE)}/operation/electric/abonnement`;

  /** Never fails: the page opens when it can. */
  async subscribe(screenName: string): Promise<void> {
    this.trackingService.sendCTAEvent(screenName, 'je-souscris-pelm-electric');
    try {
      if (await this.authService.isAuthorized()) {
        this.pelmWebsitesLinksService.addPlan(PlanType.Emsp);
      } else {
        // Without `await` a rejection would escape the `try` and reach the caller.
        await this.guestPassOfferService.open();
      }
    } catch (error) {
      const url = this.subscriptionUrl;
      this.loggerService.error(`Unable to open Pelm Electric subscription URL (${url})`, { url, error });
    }
  }
}
