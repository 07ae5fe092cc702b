/*
 * Shows a running subscription and lets the customer use its services, extend it or withdraw from
 * it. Subscription and validity come from the option service as streams turned into signals, so
 * the page follows changes while it is open. Opening a service depends on the current validity,
 * whereas extending and withdrawing do not check it here. Failures to open an address are logged
 * and not shown to the customer.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { BrowserService } from '@core/device/browser.service';
import { ACA_WEBSITE, DOCUMENTS_WEBSITE } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { oneTap } from '@core/overlays/one-tap';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { CommitmentStatus } from '@domain/options/commitment-status';
import { OptionTavikService } from '@domain/options/tavik/option-tavik.service';
import { ArrowButtonComponent } from '@kit/button/arrow-button.component';
import { InformationBoxComponent } from '@kit/information-box/information-box.component';
import { PageComponent } from '@kit/page/page.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** The customer's option Tavik: until when, what it brings and where, and how to keep it or give it back. */
@Component({
  selector: 'app-option-tavik-detail',
  imports: [
    ArrowButtonComponent,
    FormatDateTimePipe,
    InformationBoxComponent,
    IonIcon,
    PageComponent,
    SecondaryButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './option-tavik-detail.page.html',
  styleUrls: ['../../domain/options/paid-option.scss', './option-tavik-detail.page.scss'],
})
export default class OptionTavikDetailPage {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);
  protected readonly optionTavikService = inject(OptionTavikService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);
  /**
   * The one address behind all three services; only the analytics event tells them apart.
   */
  private readonly partnerUrl = `${inject(ACA_WEBSITE)}/morva/signin`;
  private readonly withdrawalFormUrl = `${inject(DOCUMENTS_WEBSITE)}/data/public/bordereaudertractation`;

  protected readonly screenName = '/accueil/detail-services-option-tavik/';
  /** All services are on the partner's site, behind the same sign-in. */
  protected readonly services = [
    { name: 'training', cta: 'option-tavik-stage-profiter' },
    { name: 'legal-advice', cta: 'option-tavik-conseil-profiter' },
    { name: 'online-legal-guide', cta: 'option-tavik-guide-consulter' },
  ];
  /**
   * Templates reach only members of the class, so the enum has to be exposed as a field.
   */
  protected readonly CommitmentStatus = CommitmentStatus;
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onGreyBackground;
  /**
   * Undefined until the service first emits, so the template has to cope with a missing value. The
   * subscription ends when the page is destroyed.
   */
  protected readonly subscription = toSignal(this.optionTavikService.getOptionTavikSubscription());
  /** Whether the option is valid now: it may end while the page is open. */
  private readonly canUse = toSignal(this.optionTavikService.canUse());

  protected async openService(cta: string): Promise<void> {
    // Validity is read at the tap, although the route guard checked it on entry. Before the first
    // emission the signal is undefined, which counts as not valid and also ends in the error
    // message.
    if (!this.canUse()) {
      const message = this.translateService.instant('features.option-tavik.access-error-message') as string;
      return this.toastMessageService.error(message);
    }
    // Clears a toast that may still be up, such as the access error of an earlier tap. It is not
    // awaited, so opening the site doesn't wait for it.
    void this.toastMessageService.dismissTopToast();
    this.trackingService.sendCTAEvent(this.screenName, cta);
    // The catch sits on the whole chain, so a failed opening is logged and openService still
    // resolves for the template that called it.
    await oneTap(() => this.browserService.open(this.partnerUrl)).catch((error: unknown) =>
      this.loggerService.error(error),
    );
  }

  protected async extendEngagement(): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenName, 'option-tavik-prolonger-page-detail');
    // The argument sets an extension apart from a first order, for which the presentation page
    // calls the same method without it.
    await this.optionTavikService.presentSubscribeConfirmation(true);
  }

  protected retract(): void {
    // Not awaited: the event below is sent whether or not the form opens. The catch is needed
    // because nobody else would handle a rejection.
    this.appLauncherService.openUrl(this.withdrawalFormUrl).catch((error: unknown) => this.loggerService.error(error));
    this.trackingService.sendCTAEvent(this.screenName, 'retractation-option-tavik');
  }
}
