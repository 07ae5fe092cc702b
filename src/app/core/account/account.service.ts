/*
 * Finds the phone number of customer service and opens web pages for the app. Neither method
 * rejects when its own request or page fails: the number falls back to a configured default, and
 * an error in opening a page is logged.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { CustomerServiceApiService } from '@core/api/bff-api-v2/customer-service-api.service';
import { BrowserService } from '@core/device/browser.service';
import { CUSTOMER_SERVICE_PHONE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';

/** Help for customers and guests: customer service and the pages of the web sites. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly browserService = inject(BrowserService);
  private readonly customerServiceApi = inject(CustomerServiceApiService);
  private readonly loggerService = inject(LoggerService);
  private readonly defaultPhone = inject(CUSTOMER_SERVICE_PHONE);

  async getCustomerServiceNumber(): Promise<string> {
    const contact = await firstValueFrom(this.customerServiceApi.getCustomerService()).catch(() => null);
    // Blanks are taken out, so "01 23" becomes "0123". The operator is || because a number made of
    // blanks only ends as an empty text, which must give the default, too.
    return contact?.phone?.replace(/\s/g, '') || this.defaultPhone;
  }

  /** Opens a page inside the app. */
  async performAction(link: string, prefix = ''): Promise<void> {
    try {
      await this.browserService.open(TrackingService.addSubscriberWebsiteGoogleAnalyticsUrlParams(prefix + link));
    } catch (error) {
      this.loggerService.error(error, 'AccountService - performAction');
    }
  }
}
