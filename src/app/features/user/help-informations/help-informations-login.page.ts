/*
 * Offers help links, a call to customer service and the terms of use, and takes part in the badge
 * activation through its base class. The constructor hands that class the remindSteps route and
 * the login route. The handlers pass each tap on to a service, with one screen name shared by all
 * the tracking.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';
import { type HelpAction, HelpService } from '@domain/customer/account/help.service';
import { VersionLabelComponent } from '@domain/customer/version-label.component';
import { TosModalService } from '@domain/terms/tos-modal.service';
import { LinkListComponent } from '@kit/link-list/link-list.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

const SCREEN_NAME = '/abonnement/';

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
  private readonly helpService = inject(HelpService);
  private readonly tosModalService = inject(TosModalService);

  /**
   * The type ties each link to HelpAction, so an action that the help service does not declare
   * fails to compile.
   */
  protected readonly assistancesLinks: { label: string; action: HelpAction }[] = [
    { label: 'pages.assistance.faq-label', action: 'faq' },
    { label: 'pages.assistance.support-label', action: 'support' },
    { label: 'pages.assistance.contact-label', action: 'contact' },
    { label: 'pages.assistance.personal-data-policy-label', action: 'privacy' },
  ];
  /**
   * A template reaches only the members of its class, so the style is exposed as a field.
   */
  protected readonly onGreyBackground = SecondaryButtonStyle.onGreyBackground;

  constructor() {
    super(BluetoothActivationRoute.remindSteps, LOGIN_ROUTE, false);
  }

  /** Each visit to this page begins a new activation. */
  protected override initSuscriptions(): void {
    // pluginBluetoothService is inherited, like trackingService below. The override does not call
    // super, so this reset is all that runs under this name.
    this.pluginBluetoothService.reset();
  }

  protected callServiceCustomer(): void {
    // The event goes out before the call is started, so the tap is reported whether or not the
    // call comes about.
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'appel-servce-clients');
    void this.helpService.callCustomerService();
  }

  /**
   * Sends no event of its own, unlike its two neighbours: the help service receives the screen
   * name together with the action.
   */
  protected getHelp(action: HelpAction): void {
    this.helpService.open(action, SCREEN_NAME);
  }

  protected openTerms(): void {
    // The modal is not awaited, so the event is sent at the tap and not after the terms have been
    // read.
    void this.tosModalService.open(false);
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'conditions-generales-dutilisation');
  }
}
