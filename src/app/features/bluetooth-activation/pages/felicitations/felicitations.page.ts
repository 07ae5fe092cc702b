import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { type BadgeErrorEvent, BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';
import { PelmBlocInfoComponent } from '@domain/badge/pelm-bloc-info.component';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';

/** Congratulates on the active badge. The phone forgets the badge, and the login gets the customer's number. */
@Component({
  selector: 'app-felicitations',
  imports: [IonContent, PelmBlocInfoComponent, PelmHeaderArianeComponent, TranslatePipe],
  templateUrl: './felicitations.page.html',
  styleUrl: './felicitations.page.scss',
})
export default class FelicitationsPage extends BluetoothActivationBasePage {
  /** The customer number, once the phone has forgotten the badge. */
  private customerNum?: Promise<string | undefined>;

  constructor() {
    // The page stays open during maintenance, as the badge is active already.
    super(BluetoothActivationRoute.felicitations, LOGIN_ROUTE, false);
  }

  override ionViewDidEnter(): void {
    super.ionViewDidEnter();
    void this.finishActivation().then(() => this.pluginBluetoothService.disconnect().catch(this.logFailure));
  }

  /** Shows no error: the badge is active, whatever it reports now. */
  protected override manageErrors(event: BadgeErrorEvent, payload: unknown): void {
    void super.manageErrors(event, payload);
    if (event === 'encodagePeripheralDidDisconnect') {
      this.pluginBluetoothService.removeAllListners();
    }
  }

  /** Waits for the end of the activation, as the user may tap before the page has been entered. */
  protected async goToConnect(): Promise<void> {
    this.trackingService.sendCTAEvent(this.pageName, '/bluetooth/cta-je-me-connecte');
    this.navToHome({ customerNum: await this.finishActivation() });
  }

  private finishActivation(): Promise<string | undefined> {
    return (this.customerNum ??= this.forgetBadge());
  }

  private async forgetBadge(): Promise<string | undefined> {
    const token = await this.bluetoothService.getCurrentEncodeToken();
    if (!token) {
      this.loggerService.error(
        '[Bluetooth Activation] FelicitationPage: Unable to retrieve BluetoothSouscriptionToken',
      );
    }
    await this.bluetoothService.removeCurrentEncodeToken();
    await this.bluetoothService.deleteCurrentSn();
    return token?.NuM_CLI_TEQ?.toString();
  }
}
