/*
 * Turns a tap on a help entry into its effect: a website link handed to the account service, a
 * feedback mail or a phone call. `open` picks the target by action and also reports the tap under
 * the name of the screen it came from. Calling customer service is a separate path, in which a
 * number is looked up first and then passed on to the device as a `tel:` link. The class keeps no
 * state between calls.
 */
import { Injectable, inject } from '@angular/core';

import { WebsiteLinks } from '@core/config/website-links';
import { AppLauncherService } from '@core/device/app-launcher.service';
import { CUSTOMER_RELATIONS_WEBSITE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';

import { AccountService } from './account.service';
import { MailFeedbackService } from './mail-feedback.service';

export type HelpAction = 'faq' | 'support' | 'contact' | 'shop' | 'privacy';

/** The ways to help that customers and guests share. */
@Injectable({ providedIn: 'root' })
export class HelpService {
  private readonly accountService = inject(AccountService);
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly mailFeedbackService = inject(MailFeedbackService);
  private readonly trackingService = inject(TrackingService);
  private readonly websiteLinks = inject(WebsiteLinks);
  private readonly customerRelationsWebsite = inject(CUSTOMER_RELATIONS_WEBSITE);

  /** `screen` is what analytics call the page with the tap. */
  open(action: HelpAction, screen: string): void {
    const { contact, faq, personalDataPolicy, shop } = this.websiteLinks;
    // Gives back nothing, which lets the cases below end with `return track(...)` in a method that
    // returns void.
    const track = (name: string): void => this.trackingService.sendCTAEvent(screen, name);
    switch (action) {
      case 'faq':
        void this.accountService.performAction(faq);
        return track('faq');
      case 'support':
        track('contact-support-tech');
        // Not awaited: `openAppMail` catches and logs its own failures, so no rejection is left
        // unhandled.
        return void this.mailFeedbackService.openAppMail('');
      case 'contact':
        void this.accountService.performAction(contact, this.customerRelationsWebsite);
        return track('contact-formulaire');
      case 'shop':
        void this.accountService.performAction(shop);
        return track('boutiques');
      case 'privacy':
        void this.accountService.performAction(personalDataPolicy);
        return track('données-personnelles');
    }
  }

  async callCustomerService(): Promise<void> {
    // The inner callback waits for the lookup and for the launch, so the loading cover has both as
    // its work. `call` logs a failed launch itself, whereas a failed lookup is not caught in this
    // class.
    await this.loadingService.cover(async () => this.call(await this.accountService.getCustomerServiceNumber()));
  }

  async call(number: string): Promise<void> {
    try {
      // The number goes in as it is given: "0123" becomes "tel:0123".
      await this.appLauncherService.openUrl(`tel:${number}`);
    } catch (error) {
      this.loggerService.error(error, 'HelpService - call');
    }
  }
}
