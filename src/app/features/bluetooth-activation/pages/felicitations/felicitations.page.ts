import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { type BadgeErrorEvent, BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';
import { PelmBlocInfoComponent } from '@domain/badge/pelm-bloc-info.component';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';

/** The badge is active: the phone forgets it, and the sign-in hears who is expected. */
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
    // The badge is active, whatever is maintained.
    super(BluetoothActivationRoute.felicitations, LOGIN_ROUTE, false);
  }

  override ionViewDidEnter(): void {
    super.ionViewDidEnter();
    void this.finishActivation().then(() => this.pluginBluetoothService.disconnect().catch(this.logFailure));
  }

  /** Nothing that a badge reports now changes that it is active. */
  protected override manageErrors(event: BadgeErrorEvent, payload: unknown): void {
    void super.manageErrors(event, payload);
    if (event === 'encodagePeripheralDidDisconnect') {
      this.pluginBluetoothService.removeAllListners();
    }
  }

  /** A finger may be quicker than the page's entry. */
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
