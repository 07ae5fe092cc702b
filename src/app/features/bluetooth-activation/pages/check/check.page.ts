/*
 * Decides whether the badge can be reached and, if not, which settings button to show. On
 * entering, the page reads the stored customer and serial numbers, drops an old connection, asks
 * for permissions on Android, starts the plugin and then asks for the Bluetooth state. The answer
 * arrives as an event in bluetoothStateChange, passes through reportedStates and addPermissions,
 * and ends in the bluetoothState signal, from which the next step and the settings button are
 * computed. Coming back to the app asks for the state again, so a change made in the settings
 * takes the same path.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, switchMap } from 'rxjs';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { PRODUCTION } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { oneTap } from '@core/overlays/one-tap';
import { BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothActivationConfig, BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';
import { PelmBlocInfoComponent } from '@domain/badge/pelm-bloc-info.component';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';
import { Diagnostics } from '@plugins/diagnostics/diagnostics';
import {
  BluetoothCentralState,
  type BluetoothPermissions,
  EncodageBluetooth,
} from '@plugins/encodage-bluetooth/encodage-bluetooth';
import { NativeSettings } from '@plugins/native-settings/native-settings';
import { Preferences } from '@plugins/preferences/preferences';

/**
 * Stands in for an answer when the plugin call fails, so that a failure counts as a refusal and
 * not as a permission.
 */
const NO_PERMISSIONS: BluetoothPermissions = { bluetooth: 'denied', location: 'denied' };
const { poweredOn, unauthorizedBT, unauthorizedLocation } = BluetoothCentralState;

/** Checks that the phone can reach the badge, and leads to the settings that prevent it. */
@Component({
  selector: 'app-check-page',
  imports: [IonContent, IonFooter, IonIcon, PelmBlocInfoComponent, PelmHeaderArianeComponent, TranslatePipe],
  templateUrl: './check.page.html',
  styleUrl: './check.page.scss',
})
export default class CheckPage extends BluetoothActivationBasePage {
  private readonly platform = inject(Platform);
  private readonly production = inject(PRODUCTION);

  /**
   * A Subject replays nothing, but toSignal subscribes while the fields are set up, so each state
   * reported later gets through. switchMap drops a permission check still under way when a newer
   * state arrives; otherwise a slow old answer could overwrite the new one.
   */
  private readonly reportedStates = new Subject<BluetoothCentralState>();
  private readonly bluetoothState = toSignal(
    this.reportedStates.pipe(switchMap((state) => this.addPermissions(state))),
  );

  protected readonly isAndroid = this.deviceService.isAndroid();
  /**
   * On Android poweredOn already includes the permissions, because addPermissions replaces it when
   * one is missing. Outside production the web platform may go on without a badge reader.
   */
  protected readonly enableNextStep = computed(
    () =>
      (this.bluetoothState() === poweredOn && this.pluginBluetoothService.isInitializeDone()) ||
      (!this.production && this.deviceService.deviceInfo.platform === 'web'),
  );
  /** The button that leads to the settings for what is missing: Bluetooth or a permission. */
  protected readonly settingsButton = computed(() => {
    switch (this.bluetoothState()) {
      // The signal is undefined until the first report has passed addPermissions, so no button
      // shows before the state is known.
      case undefined:
      case poweredOn:
        return undefined;
      case unauthorizedLocation:
        return { icon: 'app-position', text: 'btn-turn-on-autorization-android' };
      case unauthorizedBT:
        return { icon: 'app-bluetooth', text: `btn-turn-on-autorization-${this.isAndroid ? 'android' : 'ios'}` };
      // Covers the remaining states, such as poweredOff, for which the Bluetooth settings are the
      // place to go.
      default:
        return { icon: 'app-bluetooth', text: 'btn-turn-on-bt' };
    }
  });

  constructor() {
    super(BluetoothActivationRoute.check, LOGIN_ROUTE);
  }

  /**
   * The order matters: an old connection is dropped and, on Android, the permissions are asked for
   * before the plugin is set up, and the state is requested last, when there is something to
   * answer it.
   */
  override async ionViewDidEnter(): Promise<void> {
    super.ionViewDidEnter();
    const [customer, serialNumber] = await Promise.all([
      this.bluetoothService.getCustomerNumber(),
      this.bluetoothService.getCurrentSn(),
    ]);
    this.loggerService.info(`Start process bluetooth for client ${customer ?? ''} SN : ${serialNumber}`);
    if (this.pluginBluetoothService.isInitializeDone()) {
      // A failed disconnect is only logged, so that it does not keep the page from asking for
      // permissions and state.
      await this.pluginBluetoothService.disconnect().catch(this.logFailure);
    }
    if (this.isAndroid) {
      await this.askBluetoothPermission();
    }
    await this.initPluginService();
    this.askBluetoothState();
  }

  protected override initSuscriptions(): void {
    super.initSuscriptions();
    // The user returns from the phone's settings through a resume, which is when a changed
    // permission or Bluetooth switch is noticed.
    this.subscriptions.add(this.platform.resume.subscribe(() => this.askBluetoothState()));
  }

  protected override bluetoothStateChange(state: BluetoothCentralState): void {
    void super.bluetoothStateChange(state);
    this.reportedStates.next(state);
    if (!this.isAndroid) {
      this.keepPlace(state);
    }
  }

  protected openSettings(): void {
    // Before the first report the state is undefined, which is not in the list, so a tap then
    // leads to the Bluetooth settings.
    const isPermissionMissing = [unauthorizedBT, unauthorizedLocation].includes(this.bluetoothState()!);
    oneTap(() => (isPermissionMissing ? this.openAppDetails() : this.openBluetoothSettings())).catch(this.logFailure);
  }

  protected goToNextPage(): void {
    void oneTap(async () => {
      // The pairing page opens only with a network connection; without one the user stays here.
      if (await this.isNetworkConnected()) {
        this.openPage('pairing');
      }
    });
  }

  protected geolocExplanation(): void {
    this.trackClick('popin-geoloc');
    const inputs = {
      title: 'pages.bluetooth-activation.check.geoloc-title',
      message: 'pages.bluetooth-activation.check.geoloc-message',
      closeButton: true,
    };
    void this.modalService.open(PopInComponent, inputs, { cssClass: 'pop-in-modal', signal: this.visit.signal });
  }

  /** On Android the badge encoder reports only whether Bluetooth is on, so the permissions are read here. */
  private async addPermissions(state: BluetoothCentralState): Promise<BluetoothCentralState> {
    if (!this.isAndroid || state !== poweredOn) {
      return state;
    }
    // Example: on Android 11, bluetooth 'denied' with location 'granted' keeps poweredOn; on
    // Android 12 the same answer gives unauthorizedBT. Bluetooth is looked at first, so when both
    // are missing the button speaks of Bluetooth.
    const { bluetooth, location } = await EncodageBluetooth.checkPermissions().catch(() => NO_PERMISSIONS);
    if (this.deviceService.isAndroid12OrAbove() && bluetooth !== 'granted') {
      return unauthorizedBT;
    }
    // Location is required on each Android version, and only 'granted' will do. This is stricter
    // than askBluetoothPermission, which merely looks for a 'denied'.
    return location === 'granted' ? state : unauthorizedLocation;
  }

  /** Allowing Bluetooth in an iPhone's settings may end the app: the stored key leads its next start back here. */
  private keepPlace(state: BluetoothCentralState): void {
    const key = BluetoothActivationConfig.activationProcessStorageKey;
    if (state === unauthorizedBT) {
      void Preferences.set({ key, value: 'true' });
    } else if (state !== unauthorizedLocation) {
      // unauthorizedLocation leaves the key as it is; other states, poweredOff included, remove
      // it, so that a later start does not lead back here without need.
      void Preferences.remove({ key });
    }
  }

  private async openBluetoothSettings(): Promise<void> {
    this.trackClick('cta-jactive-le-bluetooth-de-mon-telephone');
    await (this.isAndroid ? Diagnostics.switchToBluetoothSettings() : NativeSettings.open({ name: 'bluetooth' }));
  }

  private async openAppDetails(): Promise<void> {
    this.trackClick(
      this.isAndroid ? 'cta-android-jautorise-localisation' : 'cta-ios-jautorise-lapplication-a-utiliser-bluetooth',
    );
    // Asking again may be enough. If nothing is refused, a new state request updates the button;
    // after a refusal only the app's settings can help, and the resume on return asks for the
    // state.
    if (await this.askBluetoothPermission()) {
      this.askBluetoothState();
    } else {
      await Diagnostics.switchToSettings();
    }
  }

  /** Asks for the permissions, and answers whether the user has refused none. */
  private async askBluetoothPermission(): Promise<boolean> {
    // A failed request counts as both refused, which makes openAppDetails go on to the settings.
    const { bluetooth, location } = await EncodageBluetooth.requestPermissions().catch(() => NO_PERMISSIONS);
    // Before Android 12 there is no permission for Bluetooth.
    const isBluetoothAllowed = bluetooth !== 'denied' || (this.isAndroid && !this.deviceService.isAndroid12OrAbove());
    return isBluetoothAllowed && location !== 'denied';
  }

  /** Asks for the state of Bluetooth, which `bluetoothStateChange` receives as an event. */
  private askBluetoothState(): void {
    // The callers may get here after long waits, for instance while the user answers a permission
    // dialog, and the page may have been left by then.
    if (!this.visit.signal.aborted) {
      this.pluginBluetoothService.centralStateBluetooh().catch(this.logFailure);
    }
  }

  private trackClick(action: string): void {
    this.trackingService.sendCTAEvent(this.pageName, BluetoothActivationConfig.trackingRootPath + action);
  }
}
