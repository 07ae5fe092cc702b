/*
 * Reports which partner offers members look at and opens the partners' web site, in both cases
 * keeping failures away from the caller. The public tracking methods differ only in the event type
 * and share one private method, which subscribes by itself, so there is nothing to wait for.
 */
import { Injectable, inject } from '@angular/core';

import { BrowserService } from '@core/device/browser.service';
import { OBIZ_WEBSITE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import type { PelmTeamOffer } from '@domain/areas/area';

import { ObizTrackingEventType } from './obiz-tracking-event-type';
import { PelmTeamApiBffService } from './pelm-team-api-bff.service';

/** The partner offers of the loyalty club: their web site, and which of them members look at. */
@Injectable({ providedIn: 'root' })
export class PelmTeamService {
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);
  private readonly obizWebsite = inject(OBIZ_WEBSITE);
  private readonly pelmTeamApiBffService = inject(PelmTeamApiBffService);

  trackOfferDisplay(offer: PelmTeamOffer): void {
    this.trackOffer(offer, ObizTrackingEventType.PartnerDisplayed);
  }

  trackOfferUsage(offer: PelmTeamOffer): void {
    this.trackOffer(offer, ObizTrackingEventType.VoucherDisplayed);
  }

  /**
   * Resolves even when the browser cannot be opened: the rejection is caught and logged.
   */
  async goToObizWebsite(): Promise<void> {
    await this.browserService.open(this.obizWebsite).catch((error: unknown) => this.loggerService.error(error));
  }

  private trackOffer(pelmTeamOffer: PelmTeamOffer, type: ObizTrackingEventType): void {
    const { partnerId, offerId } = pelmTeamOffer;
    // An offer with a missing or empty number is skipped without a log entry.
    if (partnerId && offerId) {
      // For the log only: it holds the whole offer, while the request carries just the numbers and
      // the type.
      const event = { pelmTeamOffer, obizTrackingEventType: type };
      // The subscription belongs to this service, so leaving a page does not cancel the report.
      this.pelmTeamApiBffService.postTrackingEvent({ partnerId, offerId, type }).subscribe({
        next: (value) => this.loggerService.debug({ description: 'Obiz tracking HTTP POST success', ...event, value }),
        error: (error: unknown) =>
          this.loggerService.info({ description: 'Obiz tracking HTTP POST failure', ...event, error }),
      });
    }
  }
}
