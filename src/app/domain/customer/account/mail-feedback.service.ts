/*
 * Builds the text of a feedback mail and opens it as a `mailto:` link. The installation id and the
 * customer's details are gathered side by side under a loading cover; the details travel through
 * two fields, the id as a plain result. Once both are there, the lines are joined into the body
 * and the link is launched. Failures on the way are logged and not passed to the caller.
 */
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AppLauncherService } from '@core/device/app-launcher.service';
import { DeviceService } from '@core/device/device.service';
import { FEEDBACK_MAILBOX } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';

import { BatchPluginService } from '../batch-plugin.service';
import { ProfileService } from '../profile.service';

/** Starts a mail to the app's makers that says which phone, app and customer it comes from. */
@Injectable({ providedIn: 'root' })
export class MailFeedbackService {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly authService = inject(AuthService);
  private readonly batchPluginService = inject(BatchPluginService);
  private readonly deviceService = inject(DeviceService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly profileService = inject(ProfileService);
  private readonly mailbox = inject(FEEDBACK_MAILBOX);

  /**
   * Both fields are filled by `loadUserConnectedInfo` and read by `write`, which must wait for it
   * first.
   */
  private name: string | null = null;
  private customerNumber: string | null = null;

  async openAppMail(subject: string, text = ''): Promise<void> {
    try {
      const body = await this.loadingService.cover(() => this.write(text));
      // Without the encoding, an `&` would end a value and a `#` would cut off the rest of the
      // link. "Aire & #1" becomes "Aire%20%26%20%231".
      await this.appLauncherService.openUrl(
        `mailto:${this.mailbox}?body=${encodeURIComponent(body)}&subject=${encodeURIComponent(subject)}`,
      );
    } catch (error) {
      this.loggerService.error(error, 'MailFeedbackService');
    }
  }

  /** Never fails: if the customer cannot be read, the mail does without the name and the number. */
  async loadUserConnectedInfo(): Promise<void> {
    // Cleared before anything can fail, so that the details of a customer who has signed out do
    // not get into the next mail.
    this.name = null;
    this.customerNumber = null;
    try {
      if (await this.authService.isAuthorized()) {
        // Takes the first profile that arrives and ends the subscription.
        const { profile } = await firstValueFrom(this.profileService.getProfile());
        this.name = profile && this.profileService.getFullName(profile);
        this.customerNumber = profile && profile.customerNumber;
      }
    } catch (error) {
      this.loggerService.error(error, 'MailFeedbackService');
    }
  }

  private async write(text: string): Promise<string> {
    // Neither part can make the whole fail: a rejected id becomes null, and the loading of the
    // customer catches its own errors. Its result stays in the fields, so just the id is taken
    // from the list.
    const [installationId] = await Promise.all([
      this.batchPluginService.getInstallationId().catch(() => null),
      this.loadUserConnectedInfo(),
    ]);
    const { manufacturer, model, osVersion } = this.deviceService.deviceInfo;
    // Optional blocks spread to nothing when they do not apply. The customer block needs both name
    // and number; with one of them missing it is left out whole.
    return [
      ...(text ? [text, '', '---'] : []),
      '',
      'Version du matériel utilisé :',
      `- ${manufacturer}`,
      `- ${model}`,
      `- ${osVersion}`,
      '',
      `Version de l'app : ${this.deviceService.appVersion}`,
      `Installation Id : ${installationId}`,
      ...(this.name && this.customerNumber ? ['', 'Client :', `- ${this.name}`, `- ${this.customerNumber}`, ''] : []),
    ].join('\n');
  }
}
