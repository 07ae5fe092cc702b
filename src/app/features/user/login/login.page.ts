/*
 * Decides which of three offers the login page makes and handles the taps that lead on from it. At
 * each entry, and at each resume of the app while the page is open, a check looks for a stored
 * token, then for a stored serial number, and asks the service about the subscription only if it
 * finds just the number. The result goes into pageDisplayMode, and hasTokenBluetooth remembers the
 * token for checks made offline. Some ways out pass through leaveOnline and need a network, while
 * login and activateBadge do not.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import type { Subscription } from 'rxjs';

import { AuthenticationService } from '@core/auth/authentication.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { oneTap } from '@core/overlays/one-tap';
import { TabsService } from '@core/routing/tabs.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { type BluetoothActivationRoute, activationPath } from '@domain/badge/bluetooth-activation-config';
import { BluetoothSubscriptionState } from '@domain/badge/bluetooth-subscription-state';
import { BluetoothService } from '@domain/badge/bluetooth.service';
import { PelmBlocInfoComponent } from '@domain/badge/pelm-bloc-info.component';
import { VersionLabelComponent } from '@domain/customer/version-label.component';
import { HeaderLoginComponent } from '@kit/header-login/header-login.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { LoginPageDisplayMode } from './login-page-display-mode';

const { SUSCRIPTION_ENABLE, SUSCRIPTION_IN_PROGRESS, ACTIVATE_BADGE } = LoginPageDisplayMode;

/** Where guests sign in, and where the activation of a badge bought in a shop begins and ends. */
@Component({
  selector: 'app-login',
  imports: [
    HeaderLoginComponent,
    IonContent,
    PelmBlocInfoComponent,
    SecondaryButtonComponent,
    TranslatePipe,
    VersionLabelComponent,
  ],
  templateUrl: './login.page.html',
  styleUrl: './login.page.scss',
})
export class LoginPage {
  private readonly authenticationService = inject(AuthenticationService);
  private readonly bluetoothService = inject(BluetoothService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly platform = inject(Platform);
  private readonly tabsService = inject(TabsService);
  private readonly trackingService = inject(TrackingService);

  /**
   * Exposed because a template cannot reach an imported enum by itself.
   */
  protected readonly modes = LoginPageDisplayMode;
  protected readonly pageDisplayMode = signal(SUSCRIPTION_ENABLE);
  /**
   * Starts as true, since nothing is known about the badge until the first check has ended.
   */
  protected readonly isPageLoading = signal(true);

  private readonly trackScreenName = '/abonnement/';
  /** Whether the last check online has found a badge to activate. */
  private hasTokenBluetooth = false;
  private onResumeSub?: Subscription;

  ionViewWillEnter(): void {
    // Ionic's view hooks do not run when the app returns from the background, so the resume needs
    // its own subscription. With ??= a second entry before the page is left does not add another
    // one.
    this.onResumeSub ??= this.platform.resume.subscribe(() => this.checkBluetoothSuscription());
    void this.checkBluetoothSuscription();
    this.tabsService.setTabsVisibility(true);
  }

  ionViewDidEnter(): void {
    this.trackingService.trackScreen(this.trackScreenName);
  }

  ionViewDidLeave(): void {
    // Ionic can keep a page alive after it is left, and a resume would then start checks for a
    // page out of view. Clearing the field lets the next ionViewWillEnter subscribe again.
    this.onResumeSub?.unsubscribe();
    this.onResumeSub = undefined;
  }

  protected login(): void {
    void this.authenticationService.login(this.trackScreenName);
  }

  protected activateBadge(): void {
    this.trackingService.sendCTAEvent('rappel-activation-badge', '/bluetooth/cta-jai-achete-un-badge');
    // This way into the activation begins at scanSerialNumber and does not ask for the network
    // first, unlike the two below.
    void this.openActivation('scanSerialNumber');
  }

  protected openRegisterPage(): Promise<void> {
    return this.leaveOnline(() => {
      // Sent inside the callback, so a tap made offline leaves no event.
      this.trackingService.sendCTAEvent(this.trackScreenName, 'bluetooth/cta-jactive-mon-badge-hp');
      return this.openActivation('remindSteps');
    });
  }

  protected openBluetoothCheckPage(): Promise<void> {
    return this.leaveOnline(() => {
      this.trackingService.sendCTAEvent(this.trackScreenName, 'bluetooth/cta-jactive-mon-badge-hp-souscription-cas-ok');
      return this.openActivation('check');
    });
  }

  protected helpAndInformations(): Promise<void> {
    return this.leaveOnline(() => this.navController.navigateForward(['tabs', 'home', 'user', 'help-informations']));
  }

  /** Leaves the page if the phone is online. Further taps are ignored until that is known. */
  private leaveOnline(leave: () => Promise<unknown>): Promise<void> {
    return oneTap(async () => {
      if (await this.networkService.checkNetworkStatus()) {
        await leave();
      }
    });
  }

  private openActivation(page: keyof typeof BluetoothActivationRoute): Promise<boolean> {
    return this.navController.navigateForward(activationPath(page));
  }

  private async checkBluetoothSuscription(): Promise<void> {
    this.isPageLoading.set(true);
    if (await this.networkService.checkNetworkStatus()) {
      // A failed check is logged and falls back to the plain offer. Without this catch the
      // rejection would skip the last line of the method, and the page would stay in its loading
      // state.
      const mode = await this.findDisplayMode().catch((error) => {
        this.loggerService.warn('LoginPage - badge subscription', error);
        return SUSCRIPTION_ENABLE;
      });
      this.pageDisplayMode.set(mode);
      this.trackDisplayMode(mode);
    } else {
      // Offline, neither the storage nor the service is asked. A token found earlier keeps the
      // activation on offer, while a subscription that was in progress falls back to
      // SUSCRIPTION_ENABLE, because the flag is false then. No screen is tracked here either.
      this.pageDisplayMode.set(this.hasTokenBluetooth ? ACTIVATE_BADGE : SUSCRIPTION_ENABLE);
    }
    this.isPageLoading.set(false);
  }

  private async findDisplayMode(): Promise<LoginPageDisplayMode> {
    // Assigned at each online check and not only when a token is found, so the flag returns to
    // false once the token is gone.
    this.hasTokenBluetooth = !!(await this.bluetoothService.getCurrentEncodeToken());
    if (this.hasTokenBluetooth) {
      return ACTIVATE_BADGE;
    }
    const serialNumber = await this.bluetoothService.getCurrentSn();
    // Without a serial number there is nothing to ask about, so the service is not called.
    return serialNumber ? this.loadingService.cover(() => this.askForSubscription(serialNumber)) : SUSCRIPTION_ENABLE;
  }

  private async askForSubscription(serialNumber: string): Promise<LoginPageDisplayMode> {
    const { bluetoothSuscriptionState, bluetoothToken } =
      await this.bluetoothService.checkBluetoothSubscription(serialNumber);
    switch (bluetoothSuscriptionState) {
      case BluetoothSubscriptionState.IN_PROGRESS:
        return SUSCRIPTION_IN_PROGRESS;
      case BluetoothSubscriptionState.VALID:
        // A valid state without a token changes nothing on the page: a new page stays at
        // SUSCRIPTION_ENABLE, and one that showed a subscription in progress goes on showing it.
        return bluetoothToken ? this.keepToken(bluetoothToken) : this.pageDisplayMode();
      // REFUSED, SERIAL_ALREADY_USED and UNKNOWN end here, and the page makes the same offer as
      // without a subscription.
      default:
        return SUSCRIPTION_ENABLE;
    }
  }

  private async keepToken(token: string): Promise<LoginPageDisplayMode> {
    // The token is stored before the flag is set. If the storing fails, the flag stays false and
    // the catch in checkBluetoothSuscription chooses the plain offer.
    await this.bluetoothService.setCurrentEncodeToken(token);
    this.hasTokenBluetooth = true;
    return ACTIVATE_BADGE;
  }

  /**
   * Runs after each online check, so a resume with a badge ready reports the screen again.
   * SUSCRIPTION_ENABLE reports nothing.
   */
  private trackDisplayMode(mode: LoginPageDisplayMode): void {
    if (mode === ACTIVATE_BADGE) {
      this.trackingService.trackScreen('/bluetooth/hp-souscription-validée');
    } else if (mode === SUSCRIPTION_IN_PROGRESS) {
      this.trackingService.trackScreen('/bluetooth/hp-souscription-validation-en-cours');
    }
  }
}
