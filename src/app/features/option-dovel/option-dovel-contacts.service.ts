import { Injectable, inject } from '@angular/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import {
  DOCUMENTS_WEBSITE,
  DOVEL_CLAIM_MAILBOX,
  DOVEL_CLAIM_PHONE,
  DOVEL_HOTLINE_PHONE,
  VEHICLE_CHECK_WEBSITE,
} from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';

/** The documents of the option, and the ways to its partners. */
@Injectable({ providedIn: 'root' })
export class OptionDovelContactsService {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly loggerService = inject(LoggerService);
  private readonly documents = inject(DOCUMENTS_WEBSITE);

  readonly conditions = `${this.documents}/public/cp_option_dovel`;
  readonly withdrawal = `${this.documents}/public/bordereaudertractation`;
  readonly centres = `${this.documents}/public/cp_option_dovel-liste_centres_FV`;
  readonly appointment = inject(VEHICLE_CHECK_WEBSITE);
  readonly hotline = `tel:${inject(DOVEL_HOTLINE_PHONE)}`;
  readonly claim = `tel:${inject(DOVEL_CLAIM_PHONE)}`;
  readonly claimMail = `mailto:${inject(DOVEL_CLAIM_MAILBOX)}?subject=${encodeURIComponent("Déclaration d'un sinistre")}`;

  open(address: string): void {
    this.appLauncherService.openUrl(address).catch((error: unknown) => this.loggerService.error(error));
  }
}
