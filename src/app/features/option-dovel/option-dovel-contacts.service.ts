/*
 * Builds the addresses of documents, phone numbers and mailbox from environment tokens and hands
 * them to the launcher of the device. The public methods differ just in the address they pass to
 * one private method, which also deals with failures. They return nothing, so a caller cannot
 * learn whether the address was opened.
 */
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
  /**
   * Has to stay above the document addresses, which are put together from it while the fields are
   * initialised.
   */
  private readonly documents = `${inject(DOCUMENTS_WEBSITE)}/public`;
  private readonly appointment = inject(VEHICLE_CHECK_WEBSITE);
  private readonly hotline = inject(DOVEL_HOTLINE_PHONE);
  private readonly claimPhone = inject(DOVEL_CLAIM_PHONE);
  private readonly claimMailbox = inject(DOVEL_CLAIM_MAILBOX);

  /** These addresses also stand in links. */
  readonly conditions = `${this.documents}/cp_option_dovel`;
  readonly centres = `${this.documents}/cp_option_dovel-liste_centres_FV`;

  withdraw(): void {
    this.open(`${this.documents}/bordereaudertractation`);
  }

  openConditionsUrl(): void {
    this.open(this.conditions);
  }

  openFeuVertUrl(): void {
    this.open(this.centres);
  }

  openFeuVertAppointmentUrl(): void {
    this.open(this.appointment);
  }

  callHotline(): void {
    this.open(`tel:${this.hotline}`);
  }

  callClaim(): void {
    this.open(`tel:${this.claimPhone}`);
  }

  mail(): void {
    // The subject contains spaces and an accent, which must be encoded inside a mailto address: a
    // space becomes %20 and é becomes %C3%A9.
    this.open(`mailto:${this.claimMailbox}?subject=${encodeURIComponent("Déclaration d'un sinistre")}`);
  }

  private open(address: string): void {
    this.appLauncherService.openUrl(address).catch((error: unknown) => this.loggerService.error(error));
  }
}
