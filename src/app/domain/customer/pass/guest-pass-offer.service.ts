/*
 * Opens the charging pass page for guests, whose address comes from the electric configuration and
 * is read at each call. If the configuration or its link is missing, nothing opens and an error is
 * logged.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';

/** The page that presents the charging pass to whoever is not signed in. */
@Injectable({ providedIn: 'root' })
export class GuestPassOfferService {
  private readonly browserService = inject(BrowserService);
  private readonly configService = inject(ConfigService);
  private readonly loggerService = inject(LoggerService);

  async open(): Promise<void> {
    // Takes the first answer only. A configuration stream that fails rejects here, which
    // `PelmElectricSubscriptionService` catches.
    const infos = await firstValueFrom(this.configService.getPelmElecConfigInfos());
    if (infos?.linkPassPelmNotAuthenticated) {
      await this.browserService.open(infos.linkPassPelmNotAuthenticated);
    } else {
      this.loggerService.error('Cannot open pelm pass unauthenticated link. Impossible to fetch pelmElecConfigInfos');
    }
  }
}
