/*
 * Offers two ways on: customers with a badge go to the page that scans its number, the others are
 * handed the subscription link through the account service. Both choices are reported to tracking.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { WebsiteLinks } from '@core/config/website-links';
import { BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothActivationConfig, BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';
import { AccountService } from '@domain/customer/account/account.service';

/** Begins the activation for customers who have a badge already, and leads all others to the shop. */
@Component({
  selector: 'app-remind-steps',
  imports: [IonContent, PelmHeaderArianeComponent, TranslatePipe],
  templateUrl: './remind-steps.page.html',
  styleUrl: './remind-steps.page.scss',
})
export default class RemindStepsPage extends BluetoothActivationBasePage {
  private readonly accountService = inject(AccountService);
  private readonly websiteLinks = inject(WebsiteLinks);

  constructor() {
    super(BluetoothActivationRoute.remindSteps, LOGIN_ROUTE, false);
  }

  /** Each visit to this page begins a new activation. */
  protected override initSuscriptions(): void {
    // The base class's own version is not called, so this page does nothing here but reset the
    // plugin service.
    this.pluginBluetoothService.reset();
  }

  protected confirmClick(): void {
    this.trackingService.sendCTAEvent(this.pageName, '/bluetooth/cta-jai-achete-un-badge');
    this.openPage('scanSerialNumber');
  }

  protected order(): void {
    // Not awaited, so the click is reported without waiting for the outcome.
    void this.accountService.performAction(this.websiteLinks.subscribe);
    // Reported under the root path of the whole activation, whereas confirmClick reports under
    // this page's name.
    this.trackingService.sendCTAEvent(BluetoothActivationConfig.trackingRootPath, 'cta-je-commande-un-badge');
  }
}
