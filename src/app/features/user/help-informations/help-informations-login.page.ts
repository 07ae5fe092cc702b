import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { WebsiteLinks } from '@core/config/website-links';
import { AppLauncherService } from '@core/device/app-launcher.service';
import { CUSTOMER_RELATIONS_WEBSITE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';
import { AccountService } from '@domain/customer/account/account.service';
import { MailFeedbackService } from '@domain/customer/account/mail-feedback.service';
import { VersionLabelComponent } from '@domain/customer/version-label.component';
import { TosModalService } from '@domain/terms/tos-modal.service';
import { LinkListComponent } from '@kit/link-list/link-list.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

type AssistanceAction = 'faq' | 'support' | 'contact' | 'privacy' | 'openGcu';

/** Help for those who are not signed in. */
@Component({
  selector: 'app-help-informations-login',
  imports: [
    IonContent,
    LinkListComponent,
    PelmHeaderArianeComponent,
    SecondaryButtonComponent,
    TranslatePipe,
    VersionLabelComponent,
  ],
  templateUrl: './help-informations-login.page.html',
  styleUrl: './help-informations-login.page.scss',
})
export class HelpInformationsLoginPage extends BluetoothActivationBasePage {
  private readonly accountService = inject(AccountService);
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly mailFeedbackService = inject(MailFeedbackService);
  private readonly tosModalService = inject(TosModalService);
  private readonly websiteLinks = inject(WebsiteLinks);
  private readonly customerRelationsWebsite = inject(CUSTOMER_RELATIONS_WEBSITE);

  protected readonly assistancesLinks: { label: string; action: AssistanceAction }[] = [
    { label: 'pages.assistance.faq-label', action: 'faq' },
    { label: 'pages.assistance.support-label', action: 'support' },
    { label: 'pages.assistance.contact-label', action: 'contact' },
    { label: 'pages.assistance.personal-data-policy-label', action: 'privacy' },
  ];
  protected readonly onGreyBackground = SecondaryButtonStyle.onGreyBackground;

  constructor() {
    super(BluetoothActivationRoute.remindSteps, LOGIN_ROUTE);
  }

  /** A page above the tab bar only tells that it has come. */
  ionViewDidLeave(): void {
    this.ionViewWillLeave();
  }

  protected async callServiceCustomer(): Promise<void> {
    this.sendEvent('appel-servce-clients');
    try {
      await this.loadingService.cover(async () =>
        this.appLauncherService.openUrl(`tel:${await this.accountService.getCustomerServiceNumber()}`),
      );
    } catch (error) {
      this.loggerService.error(error, 'HelpInformationsLoginPage - callServiceCustomer');
    }
  }

  protected showShop(): void {
    void this.accountService.performAction(this.websiteLinks.shop);
    this.sendEvent('boutiques');
  }

  protected performAssistanceAction(action: AssistanceAction): void {
    const { contact, faq, personalDataPolicy } = this.websiteLinks;
    switch (action) {
      case 'faq':
        void this.accountService.performAction(faq);
        return this.sendEvent('faq');
      case 'support':
        this.sendEvent('contact-support-tech');
        return void this.mailFeedbackService.openAppMail('');
      case 'contact':
        void this.accountService.performAction(contact, this.customerRelationsWebsite);
        return this.sendEvent('contact-formulaire');
      case 'privacy':
        void this.accountService.performAction(personalDataPolicy);
        return this.sendEvent('données-personnelles');
      case 'openGcu':
        void this.tosModalService.open(false);
        return this.sendEvent('conditions-generales-dutilisation');
    }
  }

  private sendEvent(action: string): void {
    this.trackingService.sendCTAEvent('/abonnement/', action);
  }
}
