import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom, timeout } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { CUSTOMER_SERVICE_PHONE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { RoutesService } from '@core/routing/routes.service';
import { TrackingService } from '@core/tracking/tracking.service';

import { CustomerServiceApiService } from '../customer-service-api.service';

/** Who calls for help does not wait longer for the number of today: the usual one is known. */
const PATIENCE_MS = 5000;

/** The way to the account page, and help for customers and guests: customer service and the web sites. */
@Injectable({ providedIn: 'root' })
export class AccountService {
  private readonly browserService = inject(BrowserService);
  private readonly customerServiceApiService = inject(CustomerServiceApiService);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly routesService = inject(RoutesService);
  private readonly trackingService = inject(TrackingService);
  private readonly defaultPhone = inject(CUSTOMER_SERVICE_PHONE);

  goToAccountPage(): void {
    this.trackingService.sendCTAEvent('account', 'mon-compte');
    void this.navController.navigateForward([...this.routesService.authenticatedHomepage(), 'account']);
  }

  goBackToHomePage(): void {
    void this.navController.navigateBack(this.routesService.authenticatedHomepage());
  }

  async getCustomerServiceNumber(): Promise<string> {
    const answer = this.customerServiceApiService.getCustomerService().pipe(timeout(PATIENCE_MS));
    const contact = await firstValueFrom(answer).catch(() => null);
    return contact?.phone?.replace(/\s/g, '') || this.defaultPhone;
  }

  /** Opens a page inside the app. */
  async performAction(link: string, prefix = '', caller = 'AccountService'): Promise<void> {
    try {
      await this.browserService.open(TrackingService.addSubscriberWebsiteGoogleAnalyticsUrlParams(prefix + link));
    } catch (error) {
      this.loggerService.error(error, `${caller} - performAction`);
    }
  }
}
