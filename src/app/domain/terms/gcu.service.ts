/*
 * Keeps the acceptance of the terms on the device and reports it to the back end. Accepting sets a
 * flag in memory and writes a record; questions about acceptance compare the version in that
 * record with the current one. Each time the authentication status becomes connected, a current
 * record without an upload date is posted and then stamped. The missing stamp is thus the only
 * mark of work left to do, and storage or network failures are logged rather than thrown.
 */
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { DeviceService } from '@core/device/device.service';
import { GCU_VERSION } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { CustomerV2ApiService } from '@domain/customer/customer-v2-api.service';
import { Preferences } from '@plugins/preferences/preferences';

import type { GcuAcceptanceStatus } from './gcu-acceptance-status';

const STORAGE_KEY = 'GcuAcceptanceStatus';
const CONTEXT = { className: 'GcuService' };

/** Which terms of use this installation has accepted. The back end is told once a customer is signed in. */
@Injectable({ providedIn: 'root' })
export class GcuService {
  private readonly gcuVersion = inject(GCU_VERSION);
  private readonly authService = inject(AuthService);
  private readonly customerV2ApiService = inject(CustomerV2ApiService);
  private readonly deviceService = inject(DeviceService);
  private readonly loggerService = inject(LoggerService);

  /**
   * Only ever goes from false to true; a restart falls back on the stored record.
   */
  private gcuAccepted = false;

  constructor() {
    // Has to run within the constructor, because takeUntilDestroyed() without an argument needs an
    // injection context.
    this.listenToAuthenticationStatus();
  }

  /** An acceptance that cannot be stored counts until the app stops. */
  async acceptGcu(): Promise<void> {
    // Set before the write, so the acceptance holds even if storing fails. The record written
    // below has no upload date, which makes it due for upload.
    this.gcuAccepted = true;
    try {
      await this.saveGcuAcceptanceStatusToStorage({
        acceptedGcuVersion: this.gcuVersion,
        appVersion: this.getAppVersion(),
        acceptanceDate: new Date(),
      });
    } catch (error) {
      this.loggerService.error('Failed to accept GCU', { error, ...CONTEXT });
    }
  }

  async hasAcceptedGcu(): Promise<boolean> {
    // The storage is read only when the flag is not set.
    return this.gcuAccepted || this.isCurrent(await this.getGcuAcceptanceStatusFromStorage());
  }

  /** Whether the user once accepted other terms than the current ones. */
  async updatedGcu(): Promise<boolean> {
    const status = await this.getGcuAcceptanceStatusFromStorage();
    // An empty or unreadable record gives false: a user who never accepted has not seen an update.
    // With "21.1.0" stored and "22.9.1" current the result is true.
    return !!status?.acceptedGcuVersion && !this.isCurrent(status);
  }

  private listenToAuthenticationStatus(): void {
    this.authService
      .getAuthenticationStatus()
      .pipe(
        filter((status) => status === AuthenticationStatus.CONNECTED),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.uploadGcuAcceptance());
  }

  private async uploadGcuAcceptance(): Promise<void> {
    const status = await this.getGcuAcceptanceStatusFromStorage();
    // An acceptance of another version is not sent, and one already stamped is not sent twice.
    if (this.isCurrent(status) && !status?.uploadedDate) {
      await this.postGcuAcceptance();
    }
  }

  private async postGcuAcceptance(): Promise<void> {
    try {
      await firstValueFrom(
        this.customerV2ApiService.postTermsConditions({
          accepted: true,
          appVersion: this.getShortAppVersion(this.getAppVersion()),
          termsConditionsVersion: this.gcuVersion,
        }),
      );
      // Read again after the request, so the stamp is added to the record as it is now. The stamp
      // comes only after the back end has answered; an error skips it and leaves the upload for
      // the next sign-in.
      const status = await this.getGcuAcceptanceStatusFromStorage();
      if (status) {
        await this.saveGcuAcceptanceStatusToStorage({ ...status, uploadedDate: new Date() });
      }
    } catch (error) {
      this.loggerService.error(error, CONTEXT);
    }
  }

  private isCurrent(status: Partial<GcuAcceptanceStatus> | null): boolean {
    // Strict equality, with no ordering of versions: a later one does not count either. Null and
    // an empty record give false.
    return status?.acceptedGcuVersion === this.gcuVersion;
  }

  /** "22.10.0-local" is version 22.10.0 to the back end. */
  private getShortAppVersion(version: string): string {
    // parseInt stops at the first character that is not a digit, so "0-local" becomes 0. Missing
    // parts count as 0: "22.10" gives "22.10.0".
    const [major, minor = '0', patch = '0'] = version.split('.');
    return [major, minor, parseInt(patch, 10)].join('.');
  }

  private getAppVersion(): string {
    // Used when the device gives no version.
    return this.deviceService.appVersion || '22.10.0-local';
  }

  /** Null when it cannot be read. */
  private async getGcuAcceptanceStatusFromStorage(): Promise<Partial<GcuAcceptanceStatus> | null> {
    try {
      const { value } = await Preferences.get({ key: STORAGE_KEY });
      // No stored value gives an empty record, which stays distinct from the null of a failed
      // read.
      return value ? (JSON.parse(value) as GcuAcceptanceStatus) : {};
    } catch (error) {
      this.loggerService.error(error, CONTEXT);
      return null;
    }
  }

  private saveGcuAcceptanceStatusToStorage(status: Partial<GcuAcceptanceStatus>): Promise<void> {
    return Preferences.set({ key: STORAGE_KEY, value: JSON.stringify(status) });
  }
}
