/*
 * Starts the push SDK once and tells the back end whether the phone allows notifications. Sign-in
 * changes and repeated starts both lead to the same check, which compares the phone's permission
 * with the value last stored. A difference is posted for a signed-in customer and stored after the
 * back end has accepted it. Without the SDK, starting does nothing and the getters return null.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { BATCH_ANDROID_API_KEY, BATCH_IOS_API_KEY } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { StorageService } from '@core/storage/storage.service';
import { batchSdk, type Batch } from '@plugins/batch/batch';
import { Diagnostics } from '@plugins/diagnostics/diagnostics';

import { CustomerV2ApiService } from './customer-v2-api.service';
import { OptinType } from './optin-type';

/** The permission that the back end was last told. */
const OPTIN_KEY = 'rdqOptinNotificationsEnabled';
/**
 * These types get the same value together, as the phone has one permission for all notifications.
 */
const OPTIN_TYPES = [OptinType.GoodDeals, OptinType.TrafficInformation, OptinType.PelmElectronicToll];

/** Starts the push service and keeps the customer's opt-in preferences in line with the phone's permission. */
@Injectable({ providedIn: 'root' })
export class BatchPluginService {
  private readonly authService = inject(AuthService);
  private readonly customerV2ApiService = inject(CustomerV2ApiService);
  private readonly loggerService = inject(LoggerService);
  private readonly storageService = inject(StorageService);
  private readonly androidAPIKey = inject(BATCH_ANDROID_API_KEY);
  private readonly iOSAPIKey = inject(BATCH_IOS_API_KEY);

  private started = false;
  private authenticatedUser = false;

  async init(): Promise<void> {
    // Call this once, since each call adds another subscription. It is made after the first start,
    // so sign-in changes find the SDK running.
    if (this.getSdk()) {
      await this.start();
      this.authService
        .getAuthenticationStatus()
        .subscribe((status) => this.applySignInState(status === AuthenticationStatus.CONNECTED));
    }
  }

  /** Later calls only check the permission again. */
  async start(): Promise<void> {
    const sdk = this.getSdk();
    if (!sdk) {
      return;
    }
    if (this.started) {
      this.loggerService.debug('Batch plugin: already started, update optin-status...');
      return this.checkOptin();
    }
    this.loggerService.debug('Batch plugin: first start...');
    // The SDK needs its keys before it starts.
    sdk.setConfig({ androidAPIKey: this.androidAPIKey, iOSAPIKey: this.iOSAPIKey });
    sdk.start();
    sdk.push.requestNotificationAuthorization();
    sdk.push.refreshToken();
    // Set after the SDK calls, so that a throw in one of them lets the next call try again. No
    // await comes between the check and this line, so two overlapping calls cannot both start the
    // SDK.
    this.started = true;
    this.loggerService.debug('Batch plugin: initialization success (start & register)');
    // Left running on its own, as it logs its errors and the sign-in state does not depend on it.
    void this.updateBatchOptinStatus(true);
    await this.applySignInState(await this.authService.isAuthorized());
  }

  async getInstallationId(): Promise<string | null> {
    // Null without the SDK. A rejection goes on to the caller; the feedback mail turns it into
    // null.
    return (await this.getSdk()?.user.getInstallationID()) ?? null;
  }

  async getLastKnownPushToken(): Promise<string | null> {
    return (await this.getSdk()?.push.getLastKnownPushToken()) ?? null;
  }

  async updateBatchOptinStatus(isOptin: boolean): Promise<void> {
    const sdk = this.getSdk();
    if (!sdk) {
      return;
    }
    try {
      await (isOptin ? sdk.optIn() : sdk.optOut());
      this.loggerService.info(`Batch plugin: ${isOptin ? 'opt-in' : 'opt-out'} sent to Batch`);
    } catch (error) {
      this.loggerService.error(error);
    }
  }

  private getSdk(): Batch | undefined {
    const sdk = batchSdk();
    if (sdk) {
      this.loggerService.debug('Batch plugin: plugin is available');
    } else {
      this.loggerService.warn('Batch plugin: plugin is not available');
    }
    return sdk;
  }

  private async applySignInState(isSignedIn: boolean): Promise<void> {
    // Must be set before the check below, which sends nothing for a guest.
    this.authenticatedUser = isSignedIn;
    if (isSignedIn) {
      await this.checkOptin();
      this.loggerService.debug('Batch plugin: successfully set user data (authenticated user)');
    } else {
      this.loggerService.info('Batch plugin: successfully unset user data  (NO authenticated user)');
    }
  }

  private async checkOptin(): Promise<void> {
    try {
      const { enabled } = await Diagnostics.isRemoteNotificationsEnabled();
      const told = await this.storageService.get<boolean>(OPTIN_KEY);
      // With true stored and the permission refused, false is sent; with true stored and still
      // allowed, nothing is. A value that was not stored yet differs from both, so the first check
      // of a signed-in customer sends.
      if (this.authenticatedUser && told !== enabled) {
        await this.sendOptin(enabled);
      }
    } catch (error) {
      this.loggerService.error(error);
    }
  }

  /** The permission counts as told only once the back end has taken it. */
  private async sendOptin(isSelected: boolean): Promise<void> {
    try {
      const preferences = OPTIN_TYPES.map((type) => ({ type, isSelected }));
      await firstValueFrom(this.customerV2ApiService.postOptinPreferences(preferences));
      await this.storageService.set(OPTIN_KEY, isSelected);
    } catch (error) {
      // The failure ends here and nothing retries by itself. The stored value is still the old
      // one, so the next check finds the difference again.
      this.loggerService.error('Batch plugin: failed to POST optin preferences to RDQ', error);
    }
  }
}
